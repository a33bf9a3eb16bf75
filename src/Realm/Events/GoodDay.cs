namespace Quarnel.Realm;

/// <summary>Once a day the player may say that it is a good one: for a while the road pays more gold.</summary>
static class GoodDay
{
    sealed class GoodHours
    {
        public long Begun, End;
    }

    const int OVER = -1;

    static readonly TimeSpan LENGTH = TimeSpan.FromMinutes(30), BOOST = TimeSpan.FromHours(1);

    public static bool IsRunning(Player player) => EndOf(player) > player.Turn.Millisecond;

    /// <summary>In ten-thousandths.</summary>
    public static int GoldBonus(Player player) => IsRunning(player) ? Design.Row("DailyBuff", nameof(GoodDay)).Int("Amount") : 0;

    /// <summary>From a package; it may come at any hour, and leaves the day's own spell alone.</summary>
    public static void Lengthen(Player player, int times)
    {
        Begin(player, Math.Max(EndOf(player), player.Turn.Millisecond) + (long)BOOST.TotalMilliseconds * times);
        Announce(player);
    }

    /// <summary>Whoever has had none yet hears nothing, and may have one.</summary>
    public static void Announce(Player player)
    {
        if (player.Find<GoodHours>() is not null) player.Push(MSG_DAILY_BUFF_RSP, StateOf(player));
    }

    [Answers(MSG_DAILY_BUFF_REQ, MSG_DAILY_BUFF_RSP)]
    static MsgDailyBuffRsp Begin(Turn turn)
    {
        var player = turn.Player;
        if (!Road.IsWon(player, Design.Row("GameConfig", "DailyBuffUnlock")["Value"]) || IsRunning(player) || !player.OnceToday(nameof(GoodDay)))
            throw new Refusal(ErrorCode.DAILY_BUFF_ALREADY_TRIGGER);
        Begin(player, turn.Millisecond + (long)LENGTH.TotalMilliseconds);
        return StateOf(player);
    }

    static void Begin(Player player, long end)
    {
        var spell = player.Thing<GoodHours>();
        spell.Begun = player.Turn.Millisecond;
        spell.End = end;
    }

    static long EndOf(Player player) => player.Find<GoodHours>() is { } spell && !player.Turn.IsFromWrongClock(spell.Begun) ? spell.End : 0;

    [Answers(MSG_DAILY_BUFF_UPDATE_REQ, MSG_DAILY_BUFF_RSP)]
    static MsgDailyBuffRsp Show(Turn turn) => StateOf(turn.Player);

    static MsgDailyBuffRsp StateOf(Player player)
    {
        var left = (EndOf(player) - player.Turn.Millisecond + 999) / 1000;
        if (left <= 0) left = player.TimesToday(nameof(GoodDay)) > 0 ? OVER : 0;
        return new() { remainingTime = left };
    }
}
