namespace Quarnel;

public sealed partial class GameDialogOptions
{
    const float COVER_CHECK_TIME = 1;

    static readonly Vector4 m_glowCommon = new(0.364f, 0.89f, 1, 1), m_glowRed = new(1, 0.364f, 0.4f, 1);

    public Button? btnFaceBook, btnGooglePlus, btnAmazon, btnFAQ, btnHelp, btnLogout, btnPrivacy, btnLeaderboard, btnAchievement,
        btnTransAccount, btnWikiLink, btnSelectGroup, btnNotificationSetting, btnCredit, btnPromoCode;
    public Label? wikiLabel, promoLabel;
    public Grid? socialGrid;
    public Node? connectingCover, socialBtnsTran;

    void SetUpAccount()
    {
        var config = GameCore.Configuration;
        if (btnAmazon?.Node.Parent is { } amazon) Node.Destroy(amazon);
        btnFaceBook?.OnClick.Add(HandleBtnFaceBookClick);
        btnGooglePlus?.OnClick.Add(HandleBtnGooglePlusClick);
        btnFAQ?.OnClick.Add(() => m_settings?.FQACallBack?.Invoke());
        btnHelp?.OnClick.Add(() => m_settings?.helpCallBack?.Invoke());
        btnPrivacy?.OnClick.Add(() => m_settings?.PrivacyCallBack?.Invoke());
        btnLogout?.OnClick.Add(() => m_settings?.logoutCallBack?.Invoke());
        btnLeaderboard?.OnClick.Add(() => m_settings?.leaderboardCallBack?.Invoke());
        btnAchievement?.OnClick.Add(() => m_settings?.achievementCallBack?.Invoke());
        btnWikiLink?.OnClick.Add(() => WebUtility.LoadURL(GameCore.Configuration["TermsAddress"]));
        btnPromoCode?.OnClick.Add(() => GoTo("InputPromoCode"));
        btnNotificationSetting?.OnClick.Add(() => GoTo("NotificationOption"));
        Show(btnNotificationSetting?.Node, config.GetBool("EnableNotificationOption", true));
        btnCredit?.OnClick.Add(OpenCredits);
        Show(btnCredit?.Node, config.GetBool("ShowCreditList", false) && CampaignMgr.IsCampaignFinished(config["2XBattleUnlock"], false));
        if (config.GetBool("RecoverCodeEnable", true)) btnTransAccount?.OnClick.Add(() => GoTo("InputRecoverCode"));
        else Node.Destroy(btnTransAccount?.Node);
    }

    public void HandleOnBtnForumClick() => m_settings?.forumCallback?.Invoke();

    static void GoTo(string dialog)
    {
        GameUI.CloseDialog("Options");
        GameUI.OpenDialog(dialog);
    }

    void OpenCredits()
    {
        HandleBtnSettingCloseClike();
        GameUI.SwitchScreen("Credit");
    }

    void UpdateSocialNetworkSettings(UIGameSettings? settings)
    {
        settings ??= m_settings = m_infoProvider?.GetCurGameSettings();
        if (settings is null) return;
        ShowBinding(btnFaceBook, GameCore.Configuration.GetBool("LoginFacebookEnabled", true), QAccount.IsThirdPartyConnected(QAccount.Type.Facebook));
        ShowBinding(btnGooglePlus, QAccount.SupportedAccountTypes?.Contains(QAccount.Type.GooglePlay) ?? false, QAccount.IsSocialConnected);
        Show(connectingCover, false);
        Enable(btnFAQ, settings.FQACallBack);
        Enable(btnHelp, settings.helpCallBack);
        Enable(btnPrivacy, settings.PrivacyCallBack);
        Enable(btnLogout, settings.logoutCallBack);
        Show(btnLeaderboard?.Node, settings.leaderboardCallBack is not null);
        Show(btnAchievement?.Node, settings.achievementCallBack is not null);
        Show(socialBtnsTran, (settings.leaderboardCallBack ?? settings.achievementCallBack) is not null);
        Show(btnWikiLink?.Node, GameCore.Configuration["TermsAddress"] != "");
        Show(btnPromoCode?.Node, GameCore.Configuration.GetBool("EnablePromoCode", false));
        Write(wikiLabel, UIUtility.GetLocal("SETTINGS/TERMS"));
        Write(promoLabel, UIUtility.GetLocal("SETTINGS/PROMOCODE"));
        socialGrid?.Reposition();
    }

    static void ShowBinding(Button? button, bool isOffered, bool isBound)
    {
        if (button is null) return;
        Show(button.Node.Parent, isOffered);
        Write(button.Node.GetDown<Label>(), UIUtility.GetLocal(isBound ? "BIND_ACCOUNT_CONNECTED" : "SETTINGS/CONNECT"));
        button.NormalSprite = isBound ? "btn_common" : "btn_common_red";
        if (button.Node.Child("glow")?.Get<Sprite>() is { } glow) glow.Color = isBound ? m_glowCommon : m_glowRed;
    }

    void HandleBtnFaceBookClick()
    {
        if (QAccount.IsThirdPartyConnected(QAccount.Type.Facebook)) AskToSignOut(QAccount.Type.Facebook, "SETTING/FB_DISCONNECT_WARNING");
        else if (m_settings?.faceBookCallback is { } bind) Bind(bind);
    }

    void HandleBtnGooglePlusClick()
    {
        if (QAccount.IsSocialConnected) AskToSignOut(QAccount.Type.GooglePlay, "SETTING/GOOGLE_DISCONNECT_WARNING");
        else if (m_settings?.googlePlusCallback is { } bind && QAccount.IsReady) Bind(bind);
        else GameUI.Message(UIUtility.GetLocal("CONNECTING"));
    }

    void Bind(Action<QAccount.BindAccountResultHandler> bind)
    {
        bind(OnBound);
        Show(connectingCover, true);
        Call(nameof(ConnectingCoverTimeout), COVER_CHECK_TIME);
    }

    void OnBound(bool success)
    {
        Show(connectingCover, false);
        if (success) UpdateSocialNetworkSettings(null);
    }

    void ConnectingCoverTimeout()
    {
        if (connectingCover.OrNone() is not { Active: true }) return;
        if (QAccount.IsReady) Show(connectingCover, false);
        else Call(nameof(ConnectingCoverTimeout), COVER_CHECK_TIME);
    }

    /// <summary>The button that usually confirms says no here, so that nobody signs out by habit.</summary>
    void AskToSignOut(QAccount.Type type, string warning) =>
        GameUI.Prompt(UIUtility.GetLocal(warning), UIUtility.GetLocal("SETTING/DISCONNECT_WARNING_TITLE"), (UIPromptInfo.CallbackDetail detail) =>
        {
            if (detail != UIPromptInfo.CallbackDetail.No) return;
            QAccount.SignOut(type);
            UpdateSocialNetworkSettings(null);
        }, UIUtility.GetLocal("NO"), UIUtility.GetLocal("YES"));

    static void Enable(Button? button, Action? action)
    {
        if (button is not null) button.Enabled = action is not null;
    }

    static void Show(Node? part, bool isShown)
    {
        if (part.OrNone() is { } live) live.Active = isShown;
    }
}
