/*
 * Sends facts about the player to analytics and to the crash reports. For Facebook the name is
 * asked for first, and the event follows once it has come. LogUserInfoUpdate gathers the local
 * player's values and gives them to its longer overload, which compares them with the last ones in
 * the shared state and reports only a change.
 */
namespace Quarnel;

public static partial class QBi
{
    /// <summary>
    /// Being a record, it is compared by its values; that is how an unchanged player is recognised.
    /// </summary>
    sealed record UserInfo(string serverId, string userId, string userName, string userLevel, string userVipLevel, bool isPaidUser);

    public static void TraceEventPlayerInfo(string facebookId)
    {
        Log.Info("Start TraceEventPlayerInfo");
        // The name comes through a callback, so the event is sent from there and not before this
        // method returns.
        if (OutsideServices.Facebook is { IsInitialized: true, IsLoggedIn: true } facebook)
            Guard.Call(() => facebook.AskName(name => TraceEventPlayerInfo(facebookId, name)));
    }

    public static void TraceEventPlayerInfo(string? facebookId, string? facebookName)
    {
        if (string.IsNullOrEmpty(facebookId) || string.IsNullOrEmpty(facebookName)) return;
        var line = new string('=', 41);
        foreach (var text in (string[])[line, $"facebookId:{facebookId}", $"facebookName:{facebookName}", line]) Log.Info(text);
        TraceEvent("player_info", new Dictionary<string, string> { ["fb_user_id"] = facebookId, ["fb_username"] = facebookName });
    }

    public static void HandleGooglePlayInfo(string userName, string id) =>
        TraceEvent("googlePlayInfo", new Dictionary<string, string> { ["google_play_services_alias"] = userName, ["google_play_services_id"] = id });

    /// <summary>Reports of crashes then say whose they are.</summary>
    public static void LogUserInfoUpdate()
    {
        if (!S.s_enabled || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Goes out at each call, even when the overload below finds nothing new and stops.
        TraceEvent("UpdateUserInfo", new Dictionary<string, string>());
        LogUserInfoUpdate("", player.m_userId, player.name, player.level.ToString(), player.m_vipLevel, player.IsPaidUser);
    }

    public static void LogUserInfoUpdate(string serverId, string userId, string userName, string userLevel, string userVipLevel, bool isPaidUser)
    {
        var info = new UserInfo(serverId, userId, userName, userLevel, userVipLevel, isPaidUser);
        if (!S.s_enabled || info == S.UserInfo) return;
        // Noted before the configuration is asked, so values held back by a switch are not
        // reported later until one of them changes.
        S.UserInfo = info;
        var config = GameCore.Configuration;
        if (!config.GetBool("CrashlyticsUserInfoUpdateEnabled", true)) return;
        if (config.GetBool("CrashlyticsUserNameEnabled", true)) GameCore.ReportError($"user_name={userName}");
        Report("CrashlyticsUserLevelKey", "user_level", userLevel);
        Report("CrashlyticsUserVipLevelKey", "vip_level", userVipLevel);
        Report("CrashlyticsIsPaidUserKey", "is_paid_user", isPaidUser.ToString());
        Log.Info($"BiLogUserInfoUpdate: serverId={serverId} userId={userId} userName={userName} userLevel={userLevel} userVipLevel={userVipLevel} isPaidUser={isPaidUser}");

        // The setting may rename the key, and an empty one leaves the line out. With the usual
        // key, level 12 is reported as "user_level=12".
        void Report(string setting, string usual, string value)
        {
            if (config.Get(setting, usual) is { Length: > 0 } key) GameCore.ReportError($"{key}={value}");
        }
    }
}
