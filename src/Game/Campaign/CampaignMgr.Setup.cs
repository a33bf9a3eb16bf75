/*
 * Carries the player from a stop on the road to the editing of his team. EnterNode chooses stop
 * and tier through SetupCampaign and opens the set-up screen, which draws on GetCampaignInfo for
 * costs, stars, enemies and loot. EnterEdit then tests lock, challenge and food in that order
 * before it switches to the editor. The methods without a name parameter work on the stop and tier
 * last chosen, so a stop must be chosen before they are called. FirstLoot and FairLoot decide
 * which extra tables count at the moment.
 */
namespace Quarnel;

/// <summary>From a stop to its set-up, and on to the choice of the team.</summary>
public sealed partial class CampaignMgr
{
    public const string GIFT_RATE = "GAMETHING/DESC_DROP_ONCE";
    /// <summary>
    /// Must match the run of numbered boss teams in BattleTeamType, which
    /// GetBattleTeamTypeByChapter reaches by adding to the first.
    /// </summary>
    const int BOSS_TEAMS = 5;

    public int food => PlayerMgr.GetLocalPlayer()?.GetFood() ?? 0;

    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    /// <summary>The team that fights at the chosen stop: each chapter's boss has one of its own.</summary>
    public static BattleTeamType TeamType =>
        GetResCampaignInfo(CampaignId) is { isBossNode: true } boss ? GetBattleTeamTypeByChapter(boss.chapter) : BattleTeamType.BattleTeam_Campaign;

    /// <summary>
    /// Chapter 1 gives BattleTeam_CampaignBoss_1 and chapter 3 the value two above it. A chapter
    /// outside 1 to 5 falls back to the common boss team.
    /// </summary>
    public static BattleTeamType GetBattleTeamTypeByChapter(int i) =>
        i is >= 1 and <= BOSS_TEAMS ? BattleTeamType.BattleTeam_CampaignBoss_1 + i - 1 : BattleTeamType.BattleTeam_CampaignBoss;

    public bool EnterNode(string nodeId)
    {
        // Takes a stop's name, not a unique id. An unknown one returns false before anything is
        // changed.
        if (GetResCampaignInfo(nodeId) is not { } stop) return false;
        inRegion = stop.chapter;
        debugCampaignId = nodeId;
        SetupCampaign(stop, GetHighestTier(stop.name));
        ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen);
        return true;
    }

    /// <summary>Opens the set-up on whatever <see cref="SetupCampaign"/> has chosen.</summary>
    public static void OpenCampaign(string campaignName) => ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen,
        new() { EnterCampaign = GetResCampaignInfo(campaignName), BI = "tap_campaign_node", DoTrans = false });

    public UICampaignBaseInfo GetCampaignInfo() => GetCampaignInfo(m_campaignName, EncounterTier);

    public static UICampaignInfo GetCampaignInfo(string campagin, int tier)
    {
        // An unknown stop or tier gives an empty info rather than null. Past this line the tier
        // list is known to hold a row, which is why its first element can be read below for
        // minTier.
        if (GetResCampaignTierInfo(campagin, tier) is not { } row || GetResCampaignInfo(campagin) is not { } stop) return new();
        var uname = CorrectUnique(campagin, tier);
        var info = new UICampaignInfo
        {
            campaignName = stop.DisplayName,
            campaignDescription = stop.Description,
            chapter = stop.chapter,
            regionBg = GetChapterInfo(stop.chapter)?.icon ?? "",
            link = uname,
            isFinal = stop.isFinal,
            isLock = !CanDoCampaign(uname),
            selectTier = tier,
            difficulty = tier,
            minTier = GetResCampaignTierList(campagin)![0].tier,
            maxTier = GetHighestTier(campagin),
            starLevel = GetStars(uname),
            foodCost = row.foodCost,
            raidFoodCost = GetRaidFoodCost(campagin),
            raidCost = 1,
            loots = GetLoots(campagin, tier),
        };
        // Fills the enemies' power too, through the out argument, so it stands before the early
        // return.
        info.armyHeros = GetArmyHeros(campagin, tier, out info.enemiesPower);
        // A tier that can't be challenged again keeps the default ticket cost and raid flag.
        if (!row.rechallenge) return info;
        info.challengeTicketCost = 1;
        // Raiding takes all three stars, unless the configuration entry opens it regardless.
        info.isRaidWork = info.starLevel == ALL_STARS || GameCore.Configuration.GetBool("RaidPvpEnable", false);
        return info;
    }

    public static List<UIBattlePveHeroInfo> GetArmyHeros(string campaignName, int tier, out int power)
    {
        // An unknown stop asks for the addition of chapter 0.
        var addition = Encounters.Instance.GetEncounterTierAddtionInfo(GetResCampaignInfo(campaignName)?.chapter ?? 0, tier);
        // A row may borrow the enemies of another encounter; otherwise the stop's own name is the
        // key.
        var encounter = GetResCampaignTierInfo(campaignName, tier) is { UseReplace: true } row ? row.ReplaceEncounterId : campaignName;
        return EnemyCard.AllOf(encounter, out power, addition);
    }

    /// <summary>All that a victory may bring.</summary>
    public static List<UIGameThingInfo> GetLoots(string campaignName, int tier)
    {
        if (GetResCampaignTierInfo(campaignName, tier) is not { } row) return [];
        // The order of the list is first victory, ordinary tables, gold, fair. After the first
        // victory FirstLoot names no table, so its rewards drop out.
        var loots = RewardsOf(FirstLoot(row));
        loots.AddRange(row.LootTables.SelectMany(RewardsOf));

        // Gold is listed without an amount: the count is 0 and hidden.
        var gold = SnapshotUtility.Shown(new() { thing = GameThing.GameGoldCurrency, count = 0 });
        gold.isHideCount = true;
        loots.Add(gold);
        loots.AddRange(RewardsOf(FairLoot(row)));
        return loots;
    }

    public UICombatRewardDetail? GetRewardDetail(string id)
    {
        if (SnapshotUtility.GetRewardDetail(id) is not { } detail) return null;
        detail.context = "campaign";
        // With no tier row the detail goes back without a drop rate text.
        if (GetResCampaignTierInfo(m_campaignName, EncounterTier) is not { } row) return detail;
        var loot = LootMgr.Instance;
        var isGift = loot.GetLootDropRatio(FirstLoot(row), id) > 0;
        // The better of the two chances counts: 0.1 from the tier and 0.3 from the fair give 0.3.
        // An item of the first victory gets the gift text instead, whatever the rate.
        var rate = Math.Max(row.GetDropRate(id), loot.GetLootDropRatio(FairLoot(row), id));
        detail.dropRateDesc = isGift ? GIFT_RATE : SnapshotUtility.GetCampaignDropRateLocTag(rate);
        return detail;
    }

    public bool EnterEdit()
    {
        // The first failed test ends the attempt with its own message. Food comes last, so nobody
        // is offered more of it for a stop he can't enter.
        if (!CanDoCampaign(CampaignUID)) return Decline("CAMPAIGN/TIER_LOCKED", GameUI.MessageType.Warning);
        if (!CanChallengeCampaign()) return Decline("CAMPAIGN/NORMAL_NODE_WITH_3_STAR_TAP", GameUI.MessageType.Warning);
        if (CheckForEnterEditTeam() is not { } editor) return false;
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.SetupConifrm);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = editor, BI = "screen_pvesetup_btn_enter" });
        return true;
    }

    /// <summary>
    /// Null means that the food check has refused and has already logged the reason or made the
    /// offer.
    /// </summary>
    public static CampaignEditTeamSnapshot? CheckForEnterEditTeam() => CheckFoodEnoughToBattleOrBan() ? new(TeamType) : null;

    /// <summary>Where the food is short, more is offered.</summary>
    public static bool CheckFoodEnoughToBattleOrBan()
    {
        // A missing row refuses the battle, since its cost can't be known.
        if (GetResCampaignTierInfo(CampaignId, Instance.EncounterTier) is not { } row)
        {
            Log.Error("not found campaign res to check food before edtiteam");
            return false;
        }
        // Exactly enough will do: 10 food pays a cost of 10. Nothing is deducted here.
        if (Instance.food >= row.foodCost) return true;
        Shortage.Offer(GameThing.GameFoodCurrency, "screen_pvesetup_enter_check");
        // The offer doesn't resume the attempt; the caller gets a refusal and the check must be
        // run again.
        return false;
    }

    public bool Back()
    {
        // The mark is set before the switch and lasts until OpenMap clears it.
        SetBackFromReport();
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_pvesetup_btn_back" });
        return true;
    }

    public void DeployAbort() => ClientContext.Instance.SwitchOutToEditor();

    /// <summary>The table of which the first victory brings everything; none once it is won.</summary>
    public static string FirstLoot(ResCampaignTierInfo tier) => IsCampaignFinished(tier.UniqueName, checkStar: false) ? "" : tier.firstConqueringLoot;

    /// <summary>The table that each victory rolls besides while there is a fair.</summary>
    static string FairLoot(ResCampaignTierInfo tier)
    {
        var fair = SpecialEventMgr.Instance;
        // A condition names the lowest tier that it admits: 2 lets in tiers 2 and 3 but not 1.
        // Without a list the answer is null, which counts as no below.
        var dropsHere = fair.LootConditions?.Exists(
            condition => condition.battleMode == BattleMode.BATTLE_MODE_CAMPAIGN && condition.campaignTier <= tier.tier);
        return dropsHere == true ? fair.CurrentLootTable ?? "" : "";
    }

    /// <summary>Tells the player why not.</summary>
    static bool Decline(string reason, GameUI.MessageType type)
    {
        GameUI.Message(UIUtility.GetLocal(reason), type);
        return false;
    }
}
