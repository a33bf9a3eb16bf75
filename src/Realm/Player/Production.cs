/*
 * Works out growth only when asked: CatchUp compares the turn's second with the start stored for
 * each currency and credits the whole periods between. While a store is full its start stands
 * still. RestartIfFull must therefore run before something is spent or the limit rises, as
 * Player.Pay and RaiseLevel do, or the time spent full would be paid out as growth.
 */
namespace Quarnel.Realm;

/// <summary>Food, arena tickets and the tokens of tournament and war grow by themselves, a whole period at a time, up to a limit.</summary>
static class Production
{
    /// <summary>
    /// Rate is the length of a period in seconds, Amount what one period yields, Limit where growth
    /// stops.
    /// </summary>
    readonly record struct Source(int Rate, int Amount, int Limit);

    static ReadOnlySpan<GameThing> GROWING => [GameThing.GameFoodCurrency, GameThing.GamePvpTicket, GameThing.GameTournamentToken, GameThing.GameWarToken];

    public static void CatchUp(Player player)
    {
        foreach (var currency in GROWING) Grow(player, currency);
    }

    /// <summary>Time at the limit counts for nothing: what is about to leave it begins to grow at this moment.</summary>
    public static void RestartIfFull(Player player, GameThing currency)
    {
        // GROWING is asked first because SourceOf would treat any other currency as the tournament
        // token.
        if (GROWING.Contains(currency) && player[currency] >= SourceOf(player, currency).Limit) SetStart(player, currency, player.Turn.Second);
    }

    static void Grow(Player player, GameThing currency)
    {
        var (rate, amount, limit) = SourceOf(player, currency);
        var start = StartOf(player, currency);
        if (start > player.Turn.Second) SetStart(player, currency, start = player.Turn.Second);        // the clock was once ahead
        var room = limit - player[currency];
        // The second term is the periods needed to fill the room, rounded up. With rate 300,
        // amount 5, limit 50, 42 held and 1000 seconds gone, room is 8 and periods the lesser of 3
        // and 2; the start moves on by 600 and 8 are earned, not 10.
        var periods = Math.Min((player.Turn.Second - start) / rate, (room + amount - 1) / amount);
        if (periods <= 0) return;
        // Moves by whole periods and not to the present, so that a period already begun isn't
        // lost.
        SetStart(player, currency, start + rate * periods);
        player.Earn(currency, Math.Min(amount * periods, room));
    }

    static Source SourceOf(Player player, GameThing currency) => currency switch
    {
        GameThing.GameFoodCurrency => new(player.LevelRow.Int("FoodRate"), player.LevelRow.Int("FoodAmount"), player.LevelRow.Int("FoodMax") + Guests.ExtraFood(player)),
        GameThing.GamePvpTicket => new(Design.Setting("PvpTicketProductRate"), 1, Design.Setting("PvpTicketMax")),
        GameThing.GameWarToken =>
            new(Design.Setting("AllianceWarTokenProductRate"), Design.Setting("AllianceWarTokenProductCount"), Design.Setting("AllianceWarTokenMax")),
        _ => new(Design.Setting("TournamentTokenProductRate"), Design.Setting("TournamentTokenProductCount"), Design.Setting("TournamentTokenMax")),
    };

    /// <summary>
    /// The tournament token is the default in SourceOf, StartOf and SetStart alike. A currency
    /// added to GROWING needs its own case in all three, or it would share that token's clock.
    /// </summary>
    static int StartOf(Player player, GameThing currency) => currency switch
    {
        GameThing.GameFoodCurrency => player.Data.foodProductTime,
        GameThing.GamePvpTicket => player.Data.pvpTicketProductTime,
        GameThing.GameWarToken => player.Data.warTokenProductTime,
        _ => player.Data.tournamentTokenProductTime,
    };

    static void SetStart(Player player, GameThing currency, int second)
    {
        switch (currency)
        {
            case GameThing.GameFoodCurrency: player.Data.foodProductTime = second; break;
            case GameThing.GamePvpTicket: player.Data.pvpTicketProductTime = second; break;
            case GameThing.GameWarToken: player.Data.warTokenProductTime = second; break;
            default: player.Data.tournamentTokenProductTime = second; break;
        }
    }
}
