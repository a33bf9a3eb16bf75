/*
 * Ties this device to the push service and keeps the id by which it is known there. RegisterEvents
 * attaches the handlers and asks the service to register; its answer, or a later change of
 * subscription, ends in the setter of RemoteNotificationUserId. The setter stores a changed id and
 * tells the game server, at once when logged in, otherwise when CheckForDeviceInfoUpdate is
 * called. The switch tags go to the push service on their own path.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

public static partial class NotificationMgr
{
    const string KEY_REMOTE_NOTIFICATION_USER_ID = "RemoteNotificationUserId", s_FilterEnableKey = "OneSignalFilterEnable";

    /// <summary>Follows an action's name in the key of its switch, which the push service knows too.</summary>
    public static string s_FilterEnable => GameCore.Configuration.Get(s_FilterEnableKey, "_enable");

    /// <summary>Of switches that the player has never touched. Some versions of the system can't show what comes.</summary>
    public static bool NotificationOptionDefaultValue
    {
        get
        {
            var system = Device.System.ToLowerInvariant();
            // False only where the option is on and the system's name contains one of the two
            // marks: "api-26" gives false, "api-28" true. With the option turned off in the
            // configuration, the answer is true on every system.
            return !GameCore.Configuration.GetBool("EnableNotificationOptionHack", true) || !(system.Contains("api-26") || system.Contains("api-27"));
        }
    }

    /// <summary>By which the push service knows this device. The game server hears of a new one.</summary>
    public static string RemoteNotificationUserId
    {
        get
        {
            if (S.s_remoteNotificationUserId is { } known) return known;
            // An empty id is cached too, as only null means "not read yet".
            var id = S.s_remoteNotificationUserId = Settings.Text(KEY_REMOTE_NOTIFICATION_USER_ID);
            Log.Info($"Loaded {KEY_REMOTE_NOTIFICATION_USER_ID}={id}");
            return id;
        }
        set
        {
            var s = S;
            // Null and empty count as the same id. An unchanged id ends here, so neither the
            // setting is written nor the server told again.
            if ((value ?? "") == (s.s_remoteNotificationUserId ?? "")) return;
            if (string.IsNullOrEmpty(value))
            {
                Settings.Delete(KEY_REMOTE_NOTIFICATION_USER_ID);
                Log.Info($"Erased {KEY_REMOTE_NOTIFICATION_USER_ID}");
            }
            else
            {
                Settings.Set(KEY_REMOTE_NOTIFICATION_USER_ID, value);
                Log.Info($"Saved {KEY_REMOTE_NOTIFICATION_USER_ID}={value}");
            }
            s.s_remoteNotificationUserId = value ?? "";
            // Without a login only a flag is set. Several changes before the login thus become one
            // message, which carries the last id.
            if (QNetworkClient.Instance?.IsLogin() == true) SendDeviceInfoUpdateReq(s.s_remoteNotificationUserId);
            else s.s_remoteNotificationUserIdUpdateRequired = true;
        }
    }

    static IPush Push => OutsideServices.Push;

    public static void RegisterEvents()
    {
        var listening = World.State<Listening>();
        // The handlers outlive a restart, so attaching them again would handle each answer twice.
        if (!listening.HasBegun)
        {
            listening.HasBegun = true;
            OutsideServices.Notices.onLaunch += OnAppStartWithNotification;
            Push.onRegistered += OnDidFinishRegisterForRemoteNotificationEvent;
            Push.onLaunched += static body => Log.Info($"OnDidLaunchWithRemoteNotificationEvent AlertBody={body}");
            Push.onReceived += static body => Log.Info($"OnDidReceiveRemoteNotificationEvent AlertBody={body}");
            Push.onPermission += static status => Log.Info($"OnOneSignalPermissionObserver to.status={status}");
            Push.onSubscription += OnOneSignalSubscriptionObserver;
        }
        if (!IsNotificationEnabled())
        {
            Log.Info("NotificationDisabled");
            RemoteNotificationUserId = "";
            return;
        }
        Log.Info("NotificationEnabled");
        var display = GameCore.Configuration.Get("OSInFocusDisplayOption", "None");
        // Names must match in case: "none" fails, "None" passes. A failure is logged and leaves
        // the display as it was, but registration still goes ahead.
        if (Enum.TryParse<IPush.Display>(display, out var option))
        {
            Push.InFocusDisplay = option;
            Log.Info($"OneSignal.inFocusDisplayType set to {option}");
        }
        else Log.Error($"Failed to parse OSInFocusDisplayOption: {display}");
        // Comes last because a service may answer inside this call, as NoPush does, and the
        // handlers must already be there.
        Push.Register();
    }

    public static void CheckForRemoteNotificationStatus()
    {
        // Reading the saved id for this line also loads it into the cache. The setter below then
        // compares with what was stored, and an id known from an earlier run is not sent to the
        // server again.
        Log.Info($"OneSignal subscribed={Push.IsSubscribed} userId={Push.UserId} savedUserId={RemoteNotificationUserId}");
        RemoteNotificationUserId = Push.UserId;
    }

    public static void SendDeviceInfoUpdateReq(string deviceId)
    {
        QNetworkClient.Ask(MSG_DEVICE_INFO_UPDATE_REQ, new MsgDeviceInfoUpdateReq { deviceInfo = new() { deviceOS = "android", deviceId = deviceId } });
        Log.Info($"SendDeviceInfoUpdateReq deviceOS=android deviceId={deviceId}");
    }

    /// <summary>What could not be told before the login.</summary>
    public static void CheckForDeviceInfoUpdate()
    {
        if (!S.s_remoteNotificationUserIdUpdateRequired) return;
        S.s_remoteNotificationUserIdUpdateRequired = false;
        SendDeviceInfoUpdateReq(RemoteNotificationUserId);
    }

    public static void SyncNotificationSwitchTags()
    {
        var usual = NotificationOptionDefaultValue ? 1 : 0;
        // A switch without a setting is sent as the usual value, "1" or "0". Two PushAction names
        // with the same number would give the same tag twice, and ToDictionary would throw.
        SendOneSignalTags(Enum.GetValues<PushAction>().Where(static action => action != PushAction.PA_NONE).Select(static action => action + s_FilterEnable)
            .ToDictionary(static tag => tag, tag => Settings.Int(tag, usual).ToString()));
    }

    public static void SendOneSignalTags(Dictionary<string, string>? tags)
    {
        if (tags is { Count: > 0 }) Push.SendTags(tags);
    }

    public static void DeleteOneSignalTags(List<string>? tags)
    {
        if (tags is { Count: > 0 }) Push.DeleteTags(tags);
    }

    static void OnDidFinishRegisterForRemoteNotificationEvent(string deviceToken, string error)
    {
        Log.Info($"OnDidFinishRegisterForRemoteNotificationEvent deviceToken={deviceToken} error={error}");
        CheckForRemoteNotificationStatus();
    }

    static void OnOneSignalSubscriptionObserver(string pushToken, string userId, bool subscribed)
    {
        Log.Info($"OnOneSignalSubscriptionObserver to.pushToken={pushToken} to.userId={userId} to.subscribed={subscribed}");
        RemoteNotificationUserId = userId;
    }
}
