/*
 * Feeds the setup screen of one boss and starts the way to his battle. Difficulty steers nearly
 * all of it: it picks the boss id, and with it the sheet row, the enemies, their power and the
 * rewards, read afresh at each call. Names, costs and loot come from the sheet, power and end time
 * from the boss given at construction, and victories and enemy levels from MiniBossMgr. EnterEdit
 * checks victory and food before it opens the team screen.
 */
namespace Quarnel;

/// <summary>A stray's set-up in the difficulty that the player looks at.</summary>
public sealed class MiniBossProvider(MiniBoss? info) : IBattleMiniBossSetupInfoProvider
{
    /// <summary>From 1.</summary>
    public int Difficulty { get; private set; } = 1;

    /// <summary>
    /// The id for the first difficulty, whichever is chosen; GetCurrentMiniBossId follows the
    /// choice.
    /// </summary>
    public string currentMiniBossId => info?.miniBossId ?? "";
    public int refreshCost => 0;
    public GameThing CostType => GameThing.GameFoodCurrency;
    public int CostNum => food;
    public int food => Row?.foodCost ?? 0;
    public int foodCapacity => 0;

    /// <summary>
    /// Null when there is no boss or the sheet has no such row, so the readers here each handle
    /// that.
    /// </summary>
    ResMiniBossInfo? Row => MgrResMiniBossInfo.GetResMiniBossInfo(CampaignMgr.CorrectUnique(GetCurrentMiniBossId(), Difficulty));

    public string GetCurrentMiniBossId() => Difficulty switch
    {
        1 => info?.miniBossId,
        2 => info?.secondMiniBossId,
        _ => info?.thirdMiniBossId,
    } ?? "";

    public bool SwitchModeTo(MiniBossDifficulty diff)
    {
        // The enum's value 0 is Difficulty 1, and 1 is 2. An undefined value leaves the choice as
        // it was.
        if (Enum.IsDefined(diff)) Difficulty = (int)diff + 1;
        return true;
    }

    /// <summary>
    /// Difficulty 2 reads entry 1; a list too short counts as not defeated.
    /// </summary>
    public bool IsBossDefeated() => MiniBossMgr.Instance.MiniBossStates.ElementAtOrDefault(Difficulty - 1);

    public void RequestHelp() { }

    /// <summary>
    /// Without a boss the end counts as 0, long past, and the result is held at 0.
    /// </summary>
    public float GetActiveTime() => Math.Max(0, ((info?.endTime ?? 0) - QUtility.NowMilliSec) / QUtility.MISC_PER_SECOND);

    public bool IsOwnChallenge() => true;

    public int GetButtonDisableTime() => 0;

    public void SetHelpCallback(Action callback) { }

    public List<UIGameThingInfo> GetGuarteedRewards()
    {
        if (Row is not { } row) return [];
        var config = GameCore.Configuration;
        var gold = new ChallengeOffer.GoldRule(config.GetFloat("MiniBossGoldMultiply2", 100),
            config.GetFloat("MiniBossResourceAdjustParam1", 0.5f), config.GetFloat("MiniBossResourceAdjustParam2", 300000));
        // Called for the power alone, from which the gold is reckoned; the cards are dropped.
        GetArmyHeros(out var power);
        return ChallengeOffer.Sure(row.guarteedLootTable, row.guarteedRollSacale, gold.For(power));
    }

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        if (GetCurrentMiniBossId() == "")
        {
            Log.Warn("Get Current MiniBoss Id Failed.");
            return null;
        }
        if (Row is not { } row) return null;
        var shown = new UICampaignBaseInfo { campaignName = row.name, campaignDescription = row.desc, loots = ChallengeOffer.Loots(row.lootTable) };
        shown.armyHeros = GetArmyHeros(out shown.enemiesPower);
        return shown;
    }

    /// <param name="power">As the realm says.</param>
    public List<UIBattlePveHeroInfo> GetArmyHeros(out int power)
    {
        power = info?.tierPower.ElementAtOrDefault(Difficulty - 1) ?? 0;
        return ChallengeOffer.Cards(MiniBossMgr.StructureMiniBossId(GetCurrentMiniBossId()), MiniBossMgr.Instance.GetTierHero(Difficulty),
            static (enemy, _) => UnitPower.EvaluateHeroPower(enemy, null));
    }

    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, Row?.lootTable, "mini boss");

    public bool Back()
    {
        ClientContext.Instance.SwitchOutToRegions("screen_mini_boss_setup_btn_back");
        return true;
    }

    public bool EnterEdit()
    {
        if (IsBossDefeated())
        {
            GameUI.Message(UIUtility.GetLocal("MiniBoss_Defeated"));
            return false;
        }
        if (!SideBattle.DemandFood(food, "screen_pvesetup_enter_check")) return false;
        // The snapshot takes difficulty and id as they are now, so a later switch doesn't change
        // the team's battle.
        var snapshot = new MiniBossEditTeamSnapshot(Difficulty, GetCurrentMiniBossId());
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = snapshot, BI = "screen_mini_boss_setup" });
        return true;
    }
}
