/*
 * Schedules reminders on the device when the game is put away and recognises the one that brings
 * the player back. PostNotifications runs four senders; each checks its own switch, works out a
 * wait in seconds and goes through Remind and SendNotification to the device's notices.
 * CancelNotifications takes them back, and OnAppStartWithNotification finds a notice's trigger by
 * its body and hands it to QBi. The question for permission runs apart from this: its callback
 * waits in the shared state until UserEnableResult answers.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Calls the player back while the game is put away.</summary>
public static partial class NotificationMgr
{
    public const string kNotificationAskedKey = "NotificationUserEnableAsked";
    public const int kNotificationPrefIsSet = 1;

    const string KEY_NOTIFACTION_DAILY = "NotificationDaily", KEY_NOTIFACTION_FOOD = "NotificationFood", KEY_NOTIFACTION_MERCHANT = "NotificationMerchant",
        KEY_NOTIFACTION_PVP_TICKET = "NotificationPvpTicket";
    /// <summary>
    /// Seconds added to a computed wait, so that the notice comes five minutes after the event and
    /// not just before it.
    /// </summary>
    const int NOTIFICATION_GUARDBAND = 300, MERCHANT_GUARDBAND = 300;
    /// <summary>
    /// SHORTEST_WAIT keeps food and ticket reminders away from a player for whom less than 15
    /// minutes remain. ALERT_BADGE_SOUND sets the three lowest bits.
    /// </summary>
    const int ALERT_BADGE_SOUND = 7, SECONDS_A_DAY = 86400, DAILY_REMINDERS = 30, SHORTEST_WAIT = 900;

    static readonly ImmutableArray<string> SCHEDULED_MERCHANTS = ["ScheduledMerchant1", "ScheduledMerchant2"];

    /// <summary>Which reminder a notice was, in the order in which they are looked through.</summary>
    static readonly ImmutableArray<(string Text, string Name, string Trigger)> REMINDERS =
    [
        ("NOTIFICATION/DAILY", "Daily", "DailyNotification"),
        ("NOTIFICATION/FOOD_FULL", "Food", "FoodNotification"),
        ("NOTIFICATION/PVP_TICKETS", "PvP Ticket", "PvPTicketNotification"),
        ("NOTIFICATION/MERCHANT", "Merchant", "MerchantNotification"),
    ];

    sealed class Shared
    {
        public Action<bool>? m_enableDialogCallback;
        public bool IsAsking;
        /// <summary>
        /// Null until it is first read or set; empty means that there is no id.
        /// </summary>
        public string? s_remoteNotificationUserId;
        public bool s_remoteNotificationUserIdUpdateRequired;
    }

    /// <summary>The services go on through a restart, and whoever listens to them with them.</summary>
    sealed class Listening : IOutlivesRestart { public bool HasBegun; }

    static Shared S => World.State<Shared>();

    public static bool GlobalNotificationEnable() => true;

    /// <summary>
    /// One allowed kind is enough: 4 &amp; 7 is 4, which counts as enabled, while 8 &amp; 7 is 0.
    /// </summary>
    public static bool IsNotificationEnabled() => (GetEnabledNotifications() & ALERT_BADGE_SOUND) != 0;

    public static int GetEnabledNotifications() => OutsideServices.Notices.EnabledTypes;

    public static void EnableNotifications()
    {
        OutsideServices.Notices.Register(ALERT_BADGE_SOUND);
        Log.Info("Notifications are enabled.");
    }

    public static void AskUserNotificationEnable(Action<bool>? callback)
    {
        var s = S;
        // There is room for one callback only. A second question is answered with false at once,
        // and the first keeps its place.
        if (s.IsAsking)
        {
            Log.Error("NotificationMgr: Attempt to open Notification Dialog twice.");
            callback?.Invoke(false);
            return;
        }
        s.IsAsking = true;
        s.m_enableDialogCallback = callback;
        GameUI.Notification(UIUtility.GetLocal("NOTIFICATION/ENABLE_DIALOG_TITLE"), UIUtility.GetLocal("NOTIFICATION/ENABLE_DIALOG_CONTENT1"),
            UIUtility.GetLocal("NOTIFICATION/ENABLE_DIALOG_CONTENT2"), UIUtility.GetLocal("NOTIFICATION/ENABLE_DIALOG_CONFIRM"),
            UIUtility.GetLocal("NOTIFICATION/ENABLE_DIALOG_CANCEL"), UserEnableResult);
    }

    /// <summary>He is asked once, whatever he answers.</summary>
    public static void UserEnableResult(bool closeResult)
    {
        // Done before the callback runs, so that the callback already finds the notices
        // registered.
        if (closeResult) EnableNotifications();
        var s = S;
        // Taken out and cleared before it is called, so that the callback may open the dialog
        // again without being refused.
        var callback = s.m_enableDialogCallback;
        (s.IsAsking, s.m_enableDialogCallback) = (false, null);
        callback?.Invoke(closeResult);
        DoNotAsk();
    }

    /// <summary>For a game that nobody watches.</summary>
    public static void DoNotAsk() => Settings.Set(kNotificationAskedKey, kNotificationPrefIsSet);

    /// <summary>When the game is put away.</summary>
    public static void PostNotifications()
    {
        if (GameCore.Instance is not { IsReady: true })
        {
            Log.Warn("GameCore not ready or instance null in NotificationMgr.PostNotifications");
            return;
        }
        if (!IsNotificationEnabled()) return;
        // The senders only add. CancelNotifications has to come between two rounds, or the same
        // reminders are scheduled twice.
        SendDailyNotifications();
        SendFoodNotification();
        SendPvPTicketNotification();
        SendMerchantNotification();
    }

    public static void CancelNotifications()
    {
        OutsideServices.Notices.CancelAll();
        // Has an effect beyond tidying up: WindowNotices raises onLaunch here for a notice that
        // was showing, which leads to OnAppStartWithNotification.
        OutsideServices.Notices.ClearShown();
    }

    public static void SendDailyNotifications()
    {
        if (!IsOn(KEY_NOTIFACTION_DAILY)) return;
        // Due 86400 seconds from now, then 172800, and so on up to 30 days.
        for (var day = 1; day <= DAILY_REMINDERS; day++) Remind("NOTIFICATION/DAILY", SECONDS_A_DAY * day);
    }

    public static void SendFoodNotification()
    {
        if (!IsOn(KEY_NOTIFACTION_FOOD)) return;
        if (PlayerMgr.GetLocalPlayer() is not { } player)
        {
            Log.Warn("LocalPlayer is null.  Unable to post player food notification.");
            return;
        }
        if (PlayerMgr.GetLevelStaticInfo(player.level) is not { } level)
        {
            Log.Warn("Unable to post player food notification, player levelInfo is null.");
            return;
        }
        // Keeps the division below from dividing by zero.
        if (level.foodAmount < 1) return;
        var missing = (float)(level.foodMax - player.GetResource(ResourceType.ResFoodCurrency));
        // foodRate is the time in which foodAmount grows. With 100 missing, an amount of 10 and a
        // rate of 120, the wait is 120 * 10 = 1200 seconds, and the reminder is due after 1500. A
        // full store gives 0 and no reminder.
        var seconds = (int)MathF.Round(level.foodRate * (missing / level.foodAmount));
        if (seconds >= SHORTEST_WAIT) Remind("NOTIFICATION/FOOD_FULL", seconds + NOTIFICATION_GUARDBAND);
    }

    public static void SendPvPTicketNotification()
    {
        if (!IsOn(KEY_NOTIFACTION_PVP_TICKET)) return;
        if (GameCore.IsQuiting || GameCore.Instance is not { IsReady: true })
        {
            Log.Warn("GameCore is quitting or not ready.  Unable to send PvP Ticket Notification.");
            return;
        }
        if (PlayerMgr.GetLocalPlayer() is not { } player)
        {
            Log.Warn("LocalPlayer is null.  Unable to send PvP Ticket Notification.");
            return;
        }
        var secondsATicket = GameCore.Configuration.GetInt("PvpTicketProductRate", 0);
        // A rate that is not configured reads as 0 and means no reminder.
        if (secondsATicket < 1) return;
        // With a limit of 5, 3 tickets held and 600 seconds a ticket, the wait is 1200 seconds.
        var seconds = (PlayerMgr.GetResourceLimit(ResourceType.ResPvpTicket) - player.GetResource(ResourceType.ResPvpTicket)) * secondsATicket;
        if (seconds >= SHORTEST_WAIT) Remind("NOTIFICATION/PVP_TICKETS", seconds + NOTIFICATION_GUARDBAND);
    }

    public static void SendMerchantNotification()
    {
        if (!IsOn(KEY_NOTIFACTION_MERCHANT)) return;
        foreach (var merchant in SCHEDULED_MERCHANTS)
        {
            var seconds = GetNextMerchantArrivalTime(merchant, QUtility.UserNow);
            // No shortest wait applies here, so a merchant due in one minute is still announced,
            // after six.
            if (seconds != -1) Remind("NOTIFICATION/MERCHANT", seconds + MERCHANT_GUARDBAND);
        }
    }

    public static void SendNotification(string barText, string title, string body, int secondsInFuture)
    {
        // An empty number is the service's sign of failure; it is logged and not tried again.
        if (OutsideServices.Notices.Schedule(new(barText, title, body, Clock.Date.AddSeconds(secondsInFuture))) == "")
            Log.Warn("Local Notification schedule failed. Error");
    }

    /// <summary>In seconds; -1 for one who does not come to this player.</summary>
    public static int GetNextMerchantArrivalTime(string merchantName, DateTime inNow)
    {
        // The level must be above unlockLevel: at 5 with an unlockLevel of 5 the answer is -1.
        // Without a player the comparison with null is false, which gives -1 as well.
        if (StoreMgr.GetResStoreInfo(merchantName) is not { arriveTime.Count: > 0 } store || !(PlayerMgr.GetLocalPlayer()?.level > store.unlockLevel)) return -1;
        var arrivals = store.arriveTime.ConvertAll(static time => new TimeSpan(time.hour, time.minute, 0));
        var later = arrivals.FindAll(time => time > inNow.TimeOfDay);
        // With arrivals at 09:00 and 18:00, 10:00 gives 8 hours, or 28800 seconds. At 20:00 none
        // is left today, so the earliest counts for tomorrow: 9 + 24 - 20 = 13 hours. An arrival
        // at this very moment is not later than now and counts as past.
        var wait = later.Count > 0 ? later.Min() - inNow.TimeOfDay : arrivals.Min() + TimeSpan.FromDays(1) - inNow.TimeOfDay;
        return (int)wait.TotalSeconds;
    }

    /// <summary>A developer's own reminder, due at once.</summary>
    public static void Test()
    {
        Log.Info($"GlobalNotificationEnable: {GlobalNotificationEnable()}");
        SendNotification("test bar", "test title", "local notification test", 6);
    }

    public static void OnAppStartWithNotification(Notice? notification)
    {
        if (notification is null)
        {
            Log.Warn("Launch with notification event raised will null notification");
            return;
        }
        foreach (var (text, name, trigger) in REMINDERS)
        {
            // Compared with the text in the present language, so a notice written in another
            // language is not recognised. Of equal texts the first entry wins.
            if (notification.Body != UIUtility.GetLocal(text)) continue;
            Log.Info($"Game started through {name} Notification.");
            Guard.Call(() => QBi.TraceEventStartWith(trigger));
            return;
        }
        Log.Warn($"Launch with notification event raised with unknown notification: {notification.Body}");
    }

    /// <summary>
    /// A switch that was never set counts as on; 0 or less is off.
    /// </summary>
    static bool IsOn(string setting) => Settings.Int(setting, 1) >= 1;

    /// <summary>
    /// One key gives all three texts. The body must stay the plain text of the key, since
    /// OnAppStartWithNotification recognises the reminder by it.
    /// </summary>
    static void Remind(string text, int seconds) =>
        SendNotification(UIUtility.GetLocal(text + "_BAR_TEXT"), UIUtility.GetLocal(text + "_TITLE"), UIUtility.GetLocal(text), seconds);
}
