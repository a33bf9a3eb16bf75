/*
 * Keeps the server's timed messages and shows each through a timer. AddBroadcast starts the timer,
 * and BroadcastInvoker, which is handed no message, finds the due one again by the server's clock.
 * The time string serves as the key.
 */
using System.Globalization;

namespace Quarnel;

public sealed partial class Player
{
    /// <summary>
    /// Seconds to either side, since a timer does not fire to the instant: a message due at
    /// 12:00:00 is found at 12:00:02 but not at 12:00:04.
    /// </summary>
    const double BROADCAST_TOLERANCE = 3;
    const float BROADCAST_DURATION = 10;

    public sealed class BroadcastInfo
    {
        public InvokerEntry invoker = null!;
        public Broadcast broadcast = null!;
    }

    readonly List<BroadcastInfo> m_broadcasts = [];

    /// <summary>Shows the server's message when its time comes; one whose time is over, or that is known already, is dropped.</summary>
    public void AddBroadcast(Broadcast broadcast)
    {
        if (IsBroadcastExists(broadcast.time)) return;
        var wait = TimeOf(broadcast) - QUtility.ServerNow;
        if (wait < TimeSpan.Zero) return;
        var entry = new InvokerEntry(BroadcastInvoker, (float)wait.TotalSeconds);
        Invoker.Instance.Invoke(entry);
        m_broadcasts.Add(new() { invoker = entry, broadcast = broadcast });
    }

    /// <summary>
    /// Compares the text, not the moment. Showing a message does not take it off the list, so its
    /// time stays known.
    /// </summary>
    public bool IsBroadcastExists(string time) => m_broadcasts.Exists(info => info.broadcast.time == time);

    /// <summary>The one that is due about now.</summary>
    public Broadcast? GetBroadcast(DateTime time) =>
        m_broadcasts.Find(info => Math.Abs((time - TimeOf(info.broadcast)).TotalSeconds) <= BROADCAST_TOLERANCE)?.broadcast;

    public void BroadcastInvoker()
    {
        if (GetBroadcast(QUtility.ServerNow) is { } broadcast) GameUI.Message(broadcast.message, BROADCAST_DURATION, GameUI.MessageType.Normal);
    }

    static DateTime TimeOf(Broadcast broadcast) => DateTime.Parse(broadcast.time, CultureInfo.InvariantCulture);
}
