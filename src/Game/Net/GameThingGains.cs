namespace Quarnel;

/// <summary>Shows the player what he has been given.</summary>
static class GameThingGains
{
    /// <param name="title">A text's key, like the description.</param>
    /// <param name="playerIsUpdated">The player's own count holds the gain already.</param>
    public static void Open(string title, string desc, IEnumerable<GameThingInfo> things, bool playerIsUpdated) =>
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot { title = title, desc = desc, items = [.. things.Select(thing => Describe(thing, playerIsUpdated))] });

    static UIGameThingGainInfo Describe(GameThingInfo thing, bool playerIsUpdated)
    {
        var gain = new UIGameThingGainInfo();
        var oldCount = SnapshotUtility.GtToCombatReward(thing, gain, PlayerMgr.GetLocalPlayer(), playerIsUpdated);
        if (playerIsUpdated) gain.oldCount = oldCount;
        return gain;
    }
}
