namespace Quarnel.Realm;

/// <summary>What makes the road pay more gold than its tables say.</summary>
static class RoadBonus
{
    const int NEW_BOOTS = 2000, WHOLE = 10_000;
    const string FAIR_WIND = "FairWind";

    /// <summary>By which the fair may end sooner for whoever moves to another time zone.</summary>
    static readonly TimeSpan LONGEST_JOURNEY = TimeSpan.FromDays(1.5);

    /// <summary>Raises the gold among the spoils of a battle or raid.</summary>
    public static IEnumerable<GameThingInfo> Raise(Player player, IEnumerable<GameThingInfo> spoils)
    {
        var factor = WHOLE + GoodDay.GoldBonus(player) + FairWind(player) + (IsNew(player) ? NEW_BOOTS : 0);
        foreach (var thing in spoils)
        {
            if (thing.thing == GameThing.GameGoldCurrency) thing.count = (int)((long)thing.count * factor / WHOLE);
            yield return thing;
        }
    }

    /// <summary>While there is a fair, so long does its wind blow.</summary>
    public static void CatchUp(Player player)
    {
        var left = Fair.SecondsLeft(player);
        // One that blows longer was raised by a clock that was ahead.
        var latest = (player.Turn.Now + TimeSpan.FromSeconds(left) + LONGEST_JOURNEY).ToUnixTimeMilliseconds();
        if (player.Data.buffs?.bonus.RemoveAll(buff => buff.id == FAIR_WIND && buff.endTime > latest) > 0) player.News.Buffs = true;
        if (left > 0 && FairWind(player) == 0) player.Give(GameThing.GamePlayerBuff, left, FAIR_WIND);
    }

    static int FairWind(Player player) =>
        player.Data.buffs?.bonus.Exists(buff => buff.id == FAIR_WIND && buff.endTime > player.Turn.Millisecond) == true
            ? Design.Row("PlayerBuffInfo", FAIR_WIND).Int("Amount") : 0;

    /// <summary>As long as his program shows him the boots.</summary>
    static bool IsNew(Player player) =>
        player.Data.level < Design.Setting("BeginnerBuffLevelLimit") && !Road.IsWon(player, Design.Row("GameConfig", "BeginnerTier")["Value"]);
}
