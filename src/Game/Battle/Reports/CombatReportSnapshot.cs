/*
 * Wraps the server's reply to a finished battle and answers what the report screen asks: outcome,
 * level rise, new heroes and hints after a defeat. The virtual members give plain defaults, mostly
 * nothing, null or zero, and a mode overrides those it needs. Open puts the report on screen with
 * itself as the snapshot; TurnForward leads away, and overrides call TakeTurnForwardLock first
 * where leaving twice must be prevented. The reply and levels are fixed at construction, while
 * player data is read afresh at each call.
 */
namespace Quarnel;

/// <summary>Turns the server's verdict into what a report shows, and leads on from there. Each mode has its own.</summary>
public abstract class CombatReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : ICombatReportInfo
{
    const string APPLIES = "true";

    public readonly MsgCombatEndRsp rsp = rsp;
    public readonly int m_levelUpFrom = levelUpFrom, m_levelUpTo = levelUpTo;

    /// <summary>
    /// Set by TakeTurnForwardLock and not cleared again, so it holds for the life of the report.
    /// </summary>
    bool m_turnforwardLock;

    public virtual bool PlayAnimation { get; set; } = playAnimation;
    /// <summary>
    /// The campaign's price, unless a mode has its own, as the dungeon report does.
    /// </summary>
    public virtual int foodCost => CampaignMgr.Instance.GetCampaignInfo().foodCost;
    public virtual int curFood => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;
    public virtual bool showStats => HasWon("ReportStatsUnlock");
    public virtual string? RewardCustomisedText => null;
    public virtual bool showStars => false;
    public virtual bool ShowHeroList => false;
    public virtual bool ShowRepeat => false;
    public virtual bool CanRetry => false;
    public virtual bool CanShareAndReplay => true;

    /// <summary>On the screen that shows such reports.</summary>
    public virtual void Open() => ClientContext.Instance.SwitchIn(ContextNodeType.CombatReport, new()
    {
        Snapshot = this, DoTrans = false, BI = "screen_combat_end",
    });

    public virtual UICombatResult Result() => rsp.result switch
    {
        CombatResult.CombatResult_Victory => UICombatResult.Victory,
        CombatResult.CombatResult_Defeat => UICombatResult.Defeat,
        CombatResult.CombatResult_Retreat => UICombatResult.Retreat,
        _ => UICombatResult.Unknown,
    };

    /// <summary>
    /// A start level of 0 or less means there is no rise to tell of. From 4 to 5 gives true with 4
    /// and 5; from 0 to 5 or from 5 to 5 gives false, and both out values are 0.
    /// </summary>
    public virtual bool HasPlayerLevelUp(out int levelUpFrom, out int levelUpTo)
    {
        var hasRisen = m_levelUpFrom > 0 && m_levelUpFrom < m_levelUpTo;
        levelUpFrom = hasRisen ? m_levelUpFrom : 0;
        levelUpTo = hasRisen ? m_levelUpTo : 0;
        return hasRisen;
    }

    public virtual bool FirstTimeVictory() => rsp.firstTimeVictory;

    public virtual bool HasNewHero() => rsp.rewards.Exists(IsUnit);

    public virtual void NotifyNewHeroList()
    {
        if (PlayerMgr.GetLocalPlayer()?.HeroMgr is not { } heroes) return;
        // Listens only while the loop runs, so that heroes gained at other times open no dialog
        // from here. The same handler has to be taken off afterwards, or it would fire again with
        // the next report.
        heroes.getNewHero += HandleNewHeroDialog;
        foreach (var reward in rsp.rewards.Where(IsUnit))
        {
            // With create false, a unit the player does not have is not made up just to be shown.
            // The tutorial below hears of the reward either way.
            if (HeroMgr.GetUnit(reward.unit!.id, create: false) is { } hero) heroes.DirtyNewHero(hero);
            TutorialMgr.Instance.TriggerGetReward(Describe(reward));
        }
        heroes.getNewHero -= HandleNewHeroDialog;
    }

    /// <summary>
    /// An empty string means the hint does not apply. Otherwise the answer is either the word in
    /// APPLIES or the id of the hero the hint is about, so callers must not compare with APPLIES
    /// alone.
    /// </summary>
    public virtual string CheckDefeatType(DefeatHintType defeatHintType)
    {
        // Stands before the player check, so None applies even without a local player.
        if (defeatHintType == DefeatHintType.None) return APPLIES;
        if (PlayerMgr.GetLocalPlayer() is not { HeroMgr: var heroes } player) return "";
        return defeatHintType switch
        {
            DefeatHintType.ElementAbility => player.GetResource(ResourceType.ResTalentPoint) >= 1 ? APPLIES : "",
            DefeatHintType.StarUp => FirstOwnUnit(heroes.CanStarUp),
            DefeatHintType.Ability => FirstOwnUnit(heroes.CanAbilityUp),
            DefeatHintType.Level => FirstOwnUnit(heroes.CanLevelUpWithElixirs),
            DefeatHintType.TroopTactic => FirstOwnUnit(heroes.CanEmployDifferentTactics),
            DefeatHintType.HeroRune => FirstOwnUnit(heroes.CanEmployDifferentRunes),
            _ => "",
        };
    }

    public virtual void TurnForward() { }
    public virtual void Retry() { }
    public virtual void Repeat() { }
    public virtual void NotifyBuildingUnlock() { }
    public virtual bool DisplayBindTroopTip() => false;
    public virtual UICombatType GetCombatType() => UICombatType.Campaign;
    public virtual UIPlayerInfo? GetLastPlayerInfo() => null;
    /// <summary>
    /// Null says that the mode has no such list at all; overrides may also give an empty one.
    /// </summary>
    public virtual List<UIGameThingInfo?>? GetRewards(string? tag) => null;
    public virtual List<UIBattleHeroInfo>? GetPlayerHeroes() => null;
    public virtual List<UICombatCasualty>? GetCasualties() => null;
    public virtual int GetScoreStars() => 0;
    public virtual int GetHistoryStars() => 0;
    public virtual int StarCount() => 0;
    public virtual string GetFirstRewardsTitle() => "";

    /// <param name="setting">Names a stop of the road.</param>
    protected static bool HasWon(string setting) =>
        CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get(setting, ""), checkStar: false);

    protected static UICombatReward Describe(GameThingInfo thing) => SnapshotUtility.Shown<UICombatReward>(thing);

    /// <summary>True only the first time: a report is left once.</summary>
    protected bool TakeTurnForwardLock()
    {
        if (m_turnforwardLock) return false;
        m_turnforwardLock = true;
        return true;
    }

    /// <summary>
    /// A hero reward without its unit is passed over, which is what lets the loop above read
    /// reward.unit without a check.
    /// </summary>
    static bool IsUnit(GameThingInfo reward) => reward is { thing: GameThing.GameHero, unit: not null };

    static void HandleNewHeroDialog(Hero hero, UIHeroSummonedInfo? info)
    {
        if (info is not null) GameUI.OpenHeroSummonedDialog(info, "screen_pvereport_reward_hero");
    }

    /// <summary>
    /// Goes through the heroes in the order of the reply and stops at the first that is not a
    /// guardian and can grow. With a guardian first, then A that cannot and B that can, the result
    /// is B's id; with none it is empty.
    /// </summary>
    string FirstOwnUnit(Func<string, bool> canGrow) => rsp.resultHeroes
        .Select(static entry => entry.hero?.id)
        .FirstOrDefault(id => id is not null && !HeroMgr.IsGuardianId(id) && canGrow(id)) ?? "";
}
