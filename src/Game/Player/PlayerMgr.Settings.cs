/*
 * Serves the settings screen and the player's own changes of name, portrait and time zone.
 * GetCurGameSettings gathers the present options with the callbacks the screen may offer, and
 * SaveGameSettings takes the edited options back. Changes of name and portrait only send a request
 * here; the player himself is altered when HandlePlayerSetNameRsp or HandlePlayerUpdateIconRsp
 * gets the answer.
 */
namespace Quarnel;

public sealed partial class PlayerMgr
{
    /// <summary>Also true for editions made for one country.</summary>
    public static bool IsChinseSimplified => Locale.Language is "ChineseSimplified" or "Chinese (Simplified)" || GameCore.Configuration["LocalOverride"] != "";

    public static bool IsChinseTraditional => Locale.Language is "ChineseTraditional" or "Chinese (Traditional)";

    /// <summary>In gems.</summary>
    public int updateNameCost => GetLocalPlayer() is { ShouldResetNameCost: true } ? GameCore.Configuration.GetInt("ChangePlayerNameCost", 0) : 0;

    /// <summary>
    /// Needs a running GameCore; without an instance each use throws.
    /// </summary>
    static UserMgr User => GameCore.Instance!.UserMgr;

    /// <summary>
    /// The answer true says only that the request went out, not that the server agreed. The
    /// portrait stays as it is until the reply comes.
    /// </summary>
    public bool UpdatePlayerIcon(string newIcon, string newFrameIcon)
    {
        // An empty frame uses the shorter request, so no empty frame name is sent.
        if (string.IsNullOrEmpty(newFrameIcon)) PlayerMessage.SendPlayeUpdateIconReq(newIcon);
        else PlayerMessage.SendPlayeUpdateIconReq(newIcon, newFrameIcon);
        return true;
    }

    /// <summary>
    /// True means sent, not granted: LocalPlayerName gives the old name until the server's reply is
    /// handled.
    /// </summary>
    public bool UpdatePlayerName(string newName)
    {
        PlayerMessage.SendPlayerSetNameReq(newName);
        return true;
    }

    public void TurnBack() => ClientContext.Instance.SwitchOut(ContextNodeType.None);

    public UIGameSettings GetCurGameSettings()
    {
        // A callback is left null where its service is not to be had. ForumEnabled set to false
        // gives a null forumCallback, and an empty SupportAddress a null helpCallBack. The Google
        // Play test compares with true because SupportedAccountTypes may be null, which then
        // counts as not supported.
        var (user, config) = (User, GameCore.Configuration);
        return new()
        {
            options = user.Copy(),
            qualityLevel = (int)GameQualities.Level,
            timeZone = user.TimeZone,
            loginSnsId = QAccount.LoginSnsId ?? "",
            googlePlusCallback = QAccount.SupportedAccountTypes?.Contains(QAccount.Type.GooglePlay) == true ? GetGooglePlusConnectCallback() : null,
            faceBookCallback = GetFacebookConnectCallback(),
            amazonCallback = GetAmazonConnectCallback(),
            FQACallBack = config.GetBool("FaqEnabled", true) ? HandleOpenFAQ : null,
            helpCallBack = config["SupportAddress"] != "" ? HandleOpenHelp : null,
            logoutCallBack = config.GetBool("LogoutEnabled", true) ? HandleLogout : null,
            PrivacyCallBack = config["PrivacyAddress"] != "" ? HandleOpenPrivacy : null,
            forumCallback = config.GetBool("ForumEnabled", true) ? HandleOpenForum : null,
            achievementCallBack = QAccount.IsSocialConnected ? HandleShowAchievement : null,
        };
    }

    /// <summary>The options are in effect already. A new time zone has to be granted by the server first; its answer saves all.</summary>
    public bool SaveGameSettings(UIGameSettings settings)
    {
        var user = User;
        user.MusicEnabled = true;
        user.SoundsEffect = true;
        // An unchanged zone needs no server, so the options are saved at once. Otherwise only the
        // request leaves here, and nothing is saved until it is answered.
        if (settings.timeZone == user.TimeZone) user.SaveUserSettings();
        else PlayerMessage.SendPlayerUpdateTimeZoneReq(settings.timeZone);
        // Runs whichever way the time zone went. Nothing happens when there is no selector or when
        // it sees no need to switch.
        if (ResolutionSelector.Instance is { IsSwitchRequired: true } selector) selector.StartSwitchProcess();
        return true;
    }

    static void HandleOpenFAQ() => QToolbox.ShowFAQs();
    static void HandleOpenHelp() => WebUtility.LoadURL(GameCore.Configuration["SupportAddress"]);
    static void HandleOpenPrivacy() => WebUtility.LoadURL(GameCore.Configuration["PrivacyAddress"]);
    static void HandleOpenForum() => QToolbox.ShowForum();
    static void HandleShowAchievement() => QAccount.ShowAchievement();

    static void HandleLogout()
    {
        // A player without a social connection gets a different warning, whose key speaks of no
        // way back. Asking changes nothing yet; the logout itself waits for
        // OnLogoutPromptCallabck.
        var warning = UIUtility.GetLocal(QAccount.IsSocialConnected ? "SETTINGS/LOGOUT_PROMPT_MSG" : "SETTINGS/LOGOUT_PROMPT_NO_WAY_BACK");
        GameUI.Prompt(warning, UIUtility.GetLocal("SETTINGS/LOGOUT_PROMPT_TITLE"), OnLogoutPromptCallabck);
    }

    static void OnLogoutPromptCallabck(bool confirmed)
    {
        if (!confirmed) return;
        // The game restarts only after Logout has reported success. If it fails, the game runs on
        // and the player sees an error.
        if (QAccount.Logout()) GameCore.Restart();
        else GameUI.Message(UIUtility.GetLocal("SETTINGS/LOGOUT_FAILED"), GameUI.MessageType.Error);
    }
}
