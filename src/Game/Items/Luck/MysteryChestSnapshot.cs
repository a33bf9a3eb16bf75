/*
 * Turns the rewards of a mystery chest into heroes, gains and the data of the opening screen. The
 * handler enlists the rewards and passes them on, while GetOpenInfo prepares items that can't be
 * sold from that screen.
 */
namespace Quarnel;

public sealed class UIMyteryChestData : ILuckTreeSubViewInfoProvider
{
    public MysteryChestData? mysteryChestData;
    public string tipsLocTag = "";
}

/// <summary>What comes down from the Top Branch.</summary>
public sealed class MysteryChestSnapshot : ChestSnapshot
{
    public static void HandleMysteryChestReceived(List<GameThingInfo> rewards)
    {
        // False sorts before true, so game items go last and the rest keep their order: item,
        // hero, item becomes hero, item, item.
        List<GameThingInfo> sorted = [.. rewards.OrderBy(static reward => reward.thing == GameThing.GameItem)];
        foreach (var reward in sorted) HeroMgr.Enlist(reward);
        ItemMgr.ChestGetRewards(GetOpenInfo(sorted).items.FindAll(static item => item.thing != GameThing.GameItem), sorted);
    }

    public static UIChestOpenInfo GetOpenInfo(List<GameThingInfo> rewards)
    {
        var items = GetChestItems(rewards);
        foreach (var item in items) item.hideSellBtn = true;
        return new() { infoProvider = new MysteryChestSnapshot(), items = items };
    }

    public override void ExitChestOpen()
    {
        base.ExitChestOpen();
        // Closing the opening screen leads back to the chest's dialog.
        GameUI.OpenDialog("MysteryChest");
    }
}
