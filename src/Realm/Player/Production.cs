namespace Quarnel.Realm;

/// <summary>Food and arena tickets grow by themselves, a whole period at a time, up to a limit.</summary>
static class Production
{
    readonly record struct Source(int Rate, int Amount, int Limit);

    static ReadOnlySpan<GameThing> GROWING => [GameThing.GameFoodCurrency, GameThing.GamePvpTicket];

    public static void CatchUp(Player player, DateTimeOffset now)
    {
        foreach (var currency in GROWING) Grow(player, currency, (int)now.ToUnixTimeSeconds());
    }

    /// <summary>What leaves its limit begins to grow at that moment.</summary>
    public static void NoteSpending(Player player, GameThing currency, int spent, DateTimeOffset now)
    {
        if (!GROWING.Contains(currency)) return;
        var limit = SourceOf(player, currency).Limit;
        if (player[currency] >= limit && player[currency] - spent < limit) SetStart(player, currency, (int)now.ToUnixTimeSeconds());
    }

    static void Grow(Player player, GameThing currency, int now)
    {
        var (rate, amount, limit) = SourceOf(player, currency);
        var start = StartOf(player, currency);
        if (player[currency] >= limit || now - start < rate) return;
        var periods = (now - start) / rate;
        SetStart(player, currency, start + rate * periods);
        player.Earn(currency, (int)Math.Min((long)amount * periods, limit - player[currency]));
    }

    static Source SourceOf(Player player, GameThing currency) => currency == GameThing.GameFoodCurrency
        ? new(player.LevelRow.Int("FoodRate"), player.LevelRow.Int("FoodAmount"), player.LevelRow.Int("FoodMax"))
        : new(Design.Setting("PvpTicketProductRate"), 1, Design.Setting("PvpTicketMax"));

    static int StartOf(Player player, GameThing currency) => currency == GameThing.GameFoodCurrency ? player.Data.foodProductTime : player.Data.pvpTicketProductTime;

    static void SetStart(Player player, GameThing currency, int second)
    {
        if (currency == GameThing.GameFoodCurrency) player.Data.foodProductTime = second;
        else player.Data.pvpTicketProductTime = second;
    }
}
