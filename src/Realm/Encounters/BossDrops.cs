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
        offer.drops.AddRange(Loot.Roll(table, OFFERED * 4, player.Turn.Dice).Select(AsShown).DistinctBy(static drop => (drop.thing, IsMadeLater(drop) ? "" : drop.key)).Take(OFFERED));
        return [.. offer.drops.Select(Packing.Copy)];
    }

    /// <summary>A rune or tactic is made when it is given. Until then the client shows its kind, and could not tell two of them apart.</summary>
    static GameThingInfo AsShown(GameThingInfo drop)
    {
        if (drop.thing == GameThing.GameRune) drop.thing = GameThing.GameRuneGen;
        else if (drop.thing == GameThing.GameTactics) drop.thing = GameThing.GameTacticsGen;
        return drop;
    }

    static bool IsMadeLater(GameThingInfo drop) => drop.thing is GameThing.GameRuneGen or GameThing.GameTacticsGen;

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
