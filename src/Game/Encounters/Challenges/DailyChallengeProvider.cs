/*
 * Answers for one challenge what its set-up shows and whether the fight may begin. The constructor
 * looks up the challenge's row once, and enemies, loot and rewards are built from it on demand;
 * without a row they stay empty. Whether the challenge is the player's own decides the kind of
 * cost, the share of the rewards and the wait after a call for help. EnterEdit makes the checks
 * and passes the challenge to DailyChallengeEditTeamSnapshot, which makes a new provider on the
 * way back.
 */
using static Quarnel.DailyChallengeMgr.DailyChallengeState;

namespace Quarnel;

/// <summary>A visitor's set-up: the player's own, or that of somebody who has called for help.</summary>
public sealed class DailyChallengeProvider : IBattleDailyChallengeSetupProvider
{
    public const string KEY_RQUESTHELP_TIME = "ChallengeRequestHelpTime";
    const string CONTEXT = "daily challenge";

    sealed class Shared { public DailyChallengeProvider? s_lastDailyChallengeProvider; }

    readonly DailyChallenge? m_challenge;
    readonly string? m_challengeUserId;
    readonly ResDailyChallenge? m_resChallenge;
    /// <summary>
    /// Zero in another's challenge means that the cost is not known yet; CostNum fills it in.
    /// </summary>
    int m_foodCost;
    Action? m_requestHelpCallback;

    public DailyChallengeProvider(DailyChallenge? dailyChallenge, string? challengeUserId, int foodCost)
    {
        if (dailyChallenge is null)
        {
            Log.Error("[DailyChallengeProvider] create DailyChallengeProvider error!");
            // Challenge and row stay null, so the methods give empty results, and the last
            // provider remains the former one.
            return;
        }
        m_challenge = dailyChallenge;
        m_challengeUserId = challengeUserId;
        m_foodCost = foodCost;
        m_resChallenge = MgrResDailyChallenge.GetResDailyChallenge(dailyChallenge.challengeId);
        if (m_resChallenge is null)
            Log.Error("[DailyChallengeProvider] Can't find Res Daily Challange. The challenge Id is " + dailyChallenge.challengeId);
        World.State<Shared>().s_lastDailyChallengeProvider = this;
    }

    /// <summary>Of the battle that runs, or was prepared last.</summary>
    public static DailyChallengeProvider? s_lastDailyChallengeProvider => World.State<Shared>().s_lastDailyChallengeProvider;

    public int food => 0;
    public int foodCapacity => 0;
    public GameThing CostType => IsOwnChallenge() ? GameThing.GameNone : GameThing.GameFoodCurrency;

    public int CostNum
    {
        get
        {
            // A reply that names no cost for helping gets the configured one, 20 unless set
            // otherwise, and keeps it from then on.
            if (m_foodCost == 0 && !IsOwnChallenge()) m_foodCost = DailyChallengeMgr.GetCostFood();
            return m_foodCost;
        }
    }

    static DailyChallengeMgr? Own => PlayerMgr.GetLocalPlayer()?.dailyChallengeMgr;

    /// <summary>
    /// The user's id is part of the key, so players on the same device wait separately.
    /// </summary>
    static string HelpKey => KEY_RQUESTHELP_TIME + PlayerMgr.GetLocalPlayer()?.m_userId;

    /// <summary>
    /// Judged for the player's own challenge alone, and by the manager's present state, not by the
    /// copy held here. Without a manager it is not over.
    /// </summary>
    bool IsOver => IsOwnChallenge() && Own is { CurrentState: not Progressing };

    /// <summary>
    /// DailyChallengeMgr passes null for the player's own; an id equal to the local player's counts
    /// as well.
    /// </summary>
    public bool IsOwnChallenge() => m_challengeUserId is null || m_challengeUserId == PlayerMgr.GetLocalPlayer()?.m_userId;

    /// <summary>
    /// Seconds until the end, zero once it has passed or when there is no challenge.
    /// </summary>
    public float GetActiveTime() => Math.Max(0, (m_challenge?.endTime ?? 0) - QUtility.NowSecond);

    public UICampaignBaseInfo GetCampaignInfo()
    {
        var info = new UICampaignBaseInfo { BattleMode = BattleMode.BATTLE_MODE_DAILY_CHALLENGE };
        // Without a row this gives an empty list and power 0, so the early return below still
        // hands out a usable result.
        info.armyHeros = GetArmyHeros(out info.enemiesPower);
        if (m_resChallenge is not { } row) return info;
        info.loots = ChallengeOffer.Loots(row.lootTable);
        // Comes after the loot is set, because the event check works on that list.
        SpecialEventMgr.Instance.CheckEventLoots(info.BattleMode, info.loots);
        info.campaignName = row.nameKey;
        info.campaignDescription = row.descKey;
        return info;
    }

    /// <param name="power">As the realm says, or the sum of the cards.</param>
    public List<UIBattlePveHeroInfo> GetArmyHeros(out int power)
    {
        power = 0;
        if (m_resChallenge is not { } row)
        {
            Log.Warn("[DailyChallengeProvider.GetArmyHeros] m_resChallenge is null !");
            return [];
        }
        // A row exists only if there was a challenge, so m_challenge is not null here. The ability
        // scale of the row is meant for the boss; others get 1.
        var cards = ChallengeOffer.Cards(row.campaignId, m_challenge!.heros, (enemy, difference) =>
            GetHeroPower(enemy, difference.star, difference.level, enemy.IsBoss ? row.abilityLevelScale : 1, isSpecialChallenge: false));
        // A power sent by the realm wins, even zero; the sum is used when none was sent.
        power = m_challenge.powerSpecified ? m_challenge.power : cards.Sum(static card => card.power);
        return cards;
    }

    /// <param name="isSpecialChallenge">The power follows from these stars and this level, and not from the encounter's.</param>
    public static int GetHeroPower(EncounterInfo hero, int star, int level, float abilityScale, bool isSpecialChallenge)
    {
        if (hero.ToMemHero(null) is not { } unit) return 0;
        var threshold = GameCore.Configuration.GetInt("DailyChallengeAbilityScaleLevelParam", 0);
        // The lower the boss's level, the stronger the boost, which ends at the threshold.
        // Threshold 40, level 20 and scale 1.5 give 0.5 * 20 / 40 = 0.25, so the active ability
        // counts as level 25. A scale below 1 weakens nothing, and for levels from 0 up the
        // comparison rules out a division by a zero threshold.
        var stronger = hero.IsBoss && level < threshold ? Math.Max(0, abilityScale - 1) * (threshold - level) / threshold : 0;
        // Must run before the unit's level is replaced below, for the other abilities take the
        // level that the encounter gave.
        foreach (var ability in unit.abilities.Where(static ability => !string.IsNullOrEmpty(ability.ability)))
            ability.level = hero.IsBoss && ability.slot == (int)AbilitySlot.AS_Active ? (int)(level * (1 + stronger)) : unit.level;
        if (isSpecialChallenge)
        {
            unit.star = star;
            unit.level = level;
        }
        return UnitPower.EvaluateHeroPower(unit);
    }

    /// <summary>Whoever helps gets a share.</summary>
    public List<UIGameThingInfo> GetGuarteedRewards()
    {
        if (m_resChallenge is not { } row) return [];
        var config = GameCore.Configuration;
        var gold = new ChallengeOffer.GoldRule(config.GetFloat("DailyChallengeGoldMultiply2", 100),
            config.GetFloat("DailyChallengeResourceAdjustParam1", 0.5f), config.GetFloat("DailyChallengeResourceAdjustParam2", 300000));
        // Just the power is wanted, as the gold depends on it. With the fallback values, power
        // 10000 gives 100 * 100 * (0.5 + 0.0333), cut to 5333; a helper with half a share gets
        // 2666.
        GetArmyHeros(out var power);
        var share = IsOwnChallenge() ? 1 : DailyChallengeMgr.DailyChallengeSharePercent();
        return ChallengeOffer.Sure(row.guarenteedLootTable, row.guarenteedRollScale, gold.For(power), share);
    }

    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, m_resChallenge?.lootTable, CONTEXT);

    public int GetButtonDisableTime()
    {
        // Whoever helps another has no wait, nor has a player with no saved time of a call.
        if (!IsOwnChallenge() || !Settings.Has(HelpKey)) return 0;
        return QUtility.SecondsLeft(Settings.Int(HelpKey), DailyChallengeMgr.GetHelpRequestCooldown());
    }

    /// <summary>
    /// Kept until RequestHelp passes it to the dialog.
    /// </summary>
    public void SetHelpCallback(Action callback) => m_requestHelpCallback = callback;

    /// <summary>While a call for help is out, there is neither another one nor a fight.</summary>
    public bool IsDisabled => GetButtonDisableTime() > 0;

    public void RequestHelp()
    {
        // The wait is tested before the end of the challenge, so during a wait the player reads
        // how long it lasts.
        if (IsDisabled) TellHowLong("DAILYCHALLENGE/REQUEST_HELP_DISABLE_CONTENT");
        else if (IsOver) GameUI.Message(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_IS_DONE"));
        else GameUI.OpenDialog("DailyChallengeHelp", new UIDailyChallengeInfo
        {
            callback = m_requestHelpCallback, enemiesPower = UIUtility.ThousandStatsFormat(GetCampaignInfo().enemiesPower),
        });
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_eventboss_setup_btn_back" });
        return true;
    }

    /// <summary>
    /// False is returned just for the wait after a call for help. Too little food or a finished
    /// challenge gives true as well, though no editing begins.
    /// </summary>
    public bool EnterEdit()
    {
        if (IsDisabled)
        {
            TellHowLong("DAILYCHALLENGE/ENTER_BATTLE_CONTENT");
            return false;
        }
        if (!CheckFoodEnoughToBattleOrBan()) return true;
        // The check above has read CostNum, so m_foodCost already holds the configured cost where
        // the reply named none.
        var snapshot = new DailyChallengeEditTeamSnapshot(m_challenge, m_challengeUserId, m_foodCost);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = snapshot, BI = "screen_mini_boss_setup" });
        return true;
    }

    /// <summary>
    /// The remaining time is worked out as the box opens and does not count down in it.
    /// </summary>
    void TellHowLong(string key) => GameUI.MessageBoxTop(
        UIUtility.Format(UIUtility.GetLocal(key), QUtility.GetFriendlyTimeString(GetButtonDisableTime())),
        UIUtility.GetLocal("DAILYCHALLENGE/TITLE"), UIUtility.GetLocal("TRANSFER/CONFIRM"));

    /// <summary>
    /// Food is tested first, so with too little of it the message about a finished challenge does
    /// not appear.
    /// </summary>
    public bool CheckFoodEnoughToBattleOrBan()
    {
        if (!SideBattle.DemandFood(CostNum, "screen_pvesetup_enter_check")) return false;
        if (!IsOver) return true;
        GameUI.Message(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_IS_DONE"));
        return false;
    }
}
