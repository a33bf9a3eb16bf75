/*
 * Supplies the setup screen of the random dungeon and leads on to team editing. It stores nothing:
 * state, price and tier come from RandomDungeonMgr at each call, and the enemy list is built by
 * DungeonSetupSnapshot. GetCampaignInfo assembles the data to show, while EnterEdit checks rune
 * room and food before it opens the team screen.
 */
namespace Quarnel;

/// <summary>The cart before the battle for it.</summary>
public sealed class RandomDungeonSetupSnapshot : IRandomDungeonSetupInfoProvider
{
    const int RUNE_SPACE = 10;

    static RandomDungeonMgr Cart => RandomDungeonMgr.Instance;

    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    /// <summary>It knows nothing of its own.</summary>
    public static RandomDungeonSetupSnapshot GetInstance() => World.State<RandomDungeonSetupSnapshot>();

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        // No id means no dungeon, and so no info. If there is an id but no matching tier, the info
        // goes out without enemies and loot.
        if (Cart.ID == "") return null;
        var id = Cart.ID.ToUpperInvariant();
        var info = new UIRandomDungeonCampaignInfo
        {
            ruleTitle = $"RULE/{id}_TITLE",
            ruleContent = $"RULE/{id}_CONTENT",
            campaignName = Cart.GetName(),
            campaignDescription = Cart.GetDesc(),
            foodCost = Cart.FoodCost,
            closeTime = Cart.CloseTime,
            regionBg = CampaignMgr.GetChapterInfo(Cart.TriggerChapter)?.icon ?? "",
        };
        if (Cart.CurrentTier is not { } tier) return info;
        info.armyHeros = DungeonSetupSnapshot.CreateHeroList(tier.realmId, out info.enemiesPower);
        info.loots = LootsOf(tier);
        return info;
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_random_dungeon_btn_back", UseCache = true });
        return true;
    }

    public bool EnterEdit()
    {
        // The food check comes only after the rune check has passed.
        if (!RuneRoom.Warn(true, RUNE_SPACE, CallEnterEdit)) return false;
        if (!SideBattle.DemandFood(Cart.FoodCost, "screen_rolsetup_enter_check")) return false;
        CallEnterEdit();
        return true;
    }

    public void EnterRaning() => GameUI.OpenDialog("RandomDungeonRanking", null, "");

    public UICombatRewardDetail? GetRewardDetail(string id) => SnapshotUtility.GetRewardDetail(id);

    static List<UIGameThingInfo> LootsOf(RandomDungeonTier tier)
    {
        var loots = new List<UIGameThingInfo>();
        // Either rate is enough: 0 per ten percent and 5 per second still lists gold. Marks follow
        // the same rule, and their kind depends on the tier's element.
        if (tier.glodPerTenPercent + tier.bonusGlodPerSec > 0) loots.Add(Uncounted(GameThing.GameGoldCurrency));
        if (tier.markCount + tier.markPerTenPercent > 0) loots.Add(Uncounted(GlobalConfig.TransGameThing(tier.element)));
        loots.AddRange(SnapshotUtility.GetCombatRewardsFromLoots(tier.loots, makeCount: false, sort: true));
        return loots;
    }

    static UICombatReward Uncounted(GameThing thing)
    {
        var reward = new UICombatReward { context = "random_dungeon" };
        SnapshotUtility.GtToCombatReward(new() { thing = thing }, reward);
        // The entry shows what may be won, without an amount.
        reward.isHideCount = true;
        return reward;
    }

    static void CallEnterEdit()
    {
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.SetupConifrm);
        // The id and chapter are taken at this moment; the team screen keeps them even if another
        // dungeon is reported later.
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam,
            new() { Snapshot = new RandomDungeonEditTeamSnapshot(Cart.ID, Cart.TriggerChapter), BI = "screen_random_dungeon_btn_enter" });
    }
}
