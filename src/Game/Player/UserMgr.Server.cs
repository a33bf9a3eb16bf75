/*
 * Exchanges the player's options and his outside account with the server. Loading replaces the
 * table m_settings and then applies it; saving sends that table whole, not just what has changed.
 * The account methods send requests, and a reply about an outside account finds its asker by the
 * context string.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

public sealed partial class UserMgr
{
    /// <summary>Takes the server's options in place of all others.</summary>
    public void LoadUserSettings(UserSettings settings)
    {
        m_settings.Clear();
        // This writes past the property setters, so nothing takes effect until UpdateUserSettings
        // runs. Of a key that comes twice the last value wins.
        foreach (var setting in settings.settings) m_settings[setting.key ?? ""] = setting.value ?? "";
        UpdateUserSettings();
    }

    public void SaveUserSettings()
    {
        // Must precede the loop: it writes an entry for MusicEnabled even if the player never set
        // one, and a configuration of false turns his true into false, both in what is sent and in
        // the music itself.
        MusicEnabled &= GameCore.Configuration.GetBool("MusicEnabled", true);
        var settings = new UserSettings();
        foreach (var (key, value) in m_settings) settings.settings.Add(new() { key = key, value = value });
        PreCalcClient.RequestServer(MSG_USER_OPTION_SETTINGS_CHANGE_REQ, new() { userOptionSettings = new() { settings = settings } }, reply: default);
    }

    /// <summary>Tells the server with which outside account the player signs in.</summary>
    public void UpdateUserAccountInfo()
    {
        // The alternatives belong to one pattern, so IsLogin is required for each of them.
        if (QAccount.IsLogin && QAccount.AccountType is QAccount.Type.Facebook or QAccount.Type.GooglePlay or QAccount.Type.GameCenter)
            UpdateUserAccountInfo(QAccount.SnsPlatform ?? "", QAccount.SnsId ?? "");
    }

    public static void UpdateUserAccountInfo(string platform, string snsid) =>
        QNetworkClient.Ask(MSG_USER_UPDATE_ACCOUNT_INFO_REQ, new MsgUserUpdateAccountInfoReq { platform = platform, snsid = snsid });

    /// <param name="context">Comes back with the reply, and tells who has asked.</param>
    public static void QueryUserInfoBySns(string platform, string snsid, string context) =>
        QNetworkClient.Ask(MSG_QUERY_USER_INFO_BY_SNS_REQ, new MsgQueryUserInfoBySnsReq { platform = platform, snsid = snsid, context = context });

    public static void HandleQueryUserInfoBySnsRsp(MsgQueryUserInfoBySnsRsp? rsp)
    {
        if (rsp?.context == "QueryingBoundSnsInfo") QAccount.HandleQueryingBoundSnsInfoRsp(rsp);
    }
}
