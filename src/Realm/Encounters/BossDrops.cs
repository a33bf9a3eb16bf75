namespace Quarnel.Realm;

/// <summary>The drops of a fight, of which the player keeps one. Whoever doesn't choose gets the first, before his next fight or at his next start.</summary>
static class BossDrops
{
    const int OFFERED = 3;

    /// <param name="kind">Tells the world boss from others.</param>
    public static List<GameThingInfo> Offer(Player player, string kind, string table)
    {
        Settle(player, kind);
        var offer = player.Thing<WorldBossCampainDrop>(kind);
        offer.userId = player.Id;
        offer.drops.AddRange(Loot.Roll(table, OFFERED * 4, player.Turn.Dice).DistinctBy(Looks).Take(OFFERED));
        return [.. offer.drops.Select(Packing.Copy)];
    }

    /// <summary>Runes and tactics that are still to be made all have one picture.</summary>
    static (GameThing, string?) Looks(GameThingInfo drop) => (drop.thing, drop.thing is GameThing.GameRuneGen or GameThing.GameTacticsGen ? null : drop.key);

    /// <exception cref="Refusal">This was not on offer, or one has been taken already.</exception>
    public static void Choose(Player player, string kind, GameThingInfo? loot, ErrorCode ifUnknown = ErrorCode.INCOMPLETE_REQUEST)
    {
        var drop = player.Find<WorldBossCampainDrop>(kind)?.drops
            .Find(drop => drop.thing == loot?.thing && drop.count == loot.count && (drop.key ?? "") == (loot.key ?? ""));
        if (drop is null) throw new Refusal(ifUnknown);
        player.Drop<WorldBossCampainDrop>(kind);
        player.Give([drop]);
    }

    public static void Settle(Player player, string kind)
    {
        if (player.Find<WorldBossCampainDrop>(kind) is not { drops: [var first, ..] }) return;
        player.Drop<WorldBossCampainDrop>(kind);
        player.Give([first]);
    }
}
