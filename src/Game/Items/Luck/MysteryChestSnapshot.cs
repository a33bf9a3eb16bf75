namespace Quarnel;

public sealed class UIMyteryChestData : ILuckTreeSubViewInfoProvider
{
    public MysteryChestData? mysteryChestData;
    public string tipsLocTag = "";
}

/// <summary>What comes down from the Top Branch.</summary>
public static class MysteryChestSnapshot
{
    public static void HandleMysteryChestReceived(List<GameThingInfo> rewards)
    {
        List<GameThingInfo> sorted = [.. rewards.OrderBy(static reward => reward.thing == GameThing.GameItem)];
        ItemMgr.ChestGetRewards(sorted.FindAll(static reward => reward.thing != GameThing.GameItem), sorted);
    }
}
