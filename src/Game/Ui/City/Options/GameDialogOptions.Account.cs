/*
 * Wires the buttons for accounts, links and further dialogs in the options window and shows those
 * that apply. SetUpAccount, called from OnCreated, settles what hangs on the configuration.
 * UpdateSocialNetworkSettings runs at an opening, and again after a binding or a sign-out, for
 * what hangs on the callbacks in the settings and on the state of the account. The click handlers
 * look at m_settings only when clicked and so use the settings of the current opening. While an
 * account is being bound, connectingCover is shown until OnBound or a repeated check hides it.
 */
namespace Quarnel;

public sealed partial class GameDialogOptions
{
    /// <summary>
    /// Seconds between two checks whether the cover can go.
    /// </summary>
    const float COVER_CHECK_TIME = 1;

    static readonly Vector4 m_glowCommon = new(0.364f, 0.89f, 1, 1), m_glowRed = new(1, 0.364f, 0.4f, 1);

    public Button? btnFaceBook, btnGooglePlus, btnFAQ, btnHelp, btnLogout, btnPrivacy, btnLeaderboard, btnAchievement,
        btnLinkDevice, btnTransAccount, btnWikiLink, btnSelectGroup, btnNotificationSetting, btnCredit, btnPromoCode;
    public Label? wikiLabel, promoLabel;
    public Grid? socialGrid;
    public Node? connectingCover;

    void SetUpAccount()
    {
        var config = GameCore.Configuration;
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
        Offer(btnNotificationSetting, () => GoTo("NotificationOption"), config.GetBool("EnableNotificationOption", true));
        Offer(btnLinkDevice, OnButtonLinkDevice, config.GetBool("ShowBtnLinkDevice", true));
        // Judged only here, at creation: a campaign finished later brings the button when the
        // dialog is next created.
        Offer(btnCredit, OpenCredits, config.GetBool("ShowCreditList", false) && CampaignMgr.IsCampaignFinished(config["2XBattleUnlock"], false));
        Offer(btnSelectGroup, ServerGroupMgr.Instance.ReselectServerGroup, ServerGroupMgr.Instance.MultipleServerGroups && config.GetBool("ShowSelectGroupInOption", false));
        if (config.GetBool("RecoverCodeEnable", true)) btnTransAccount?.OnClick.Add(() => GoTo("InputRecoverCode"));
        else if (btnTransAccount is not null) Remove(btnTransAccount.Node);
    }

    public void HandleOnBtnForumClick() => m_settings?.forumCallback?.Invoke();

    /// <summary>It gives up its place in the grid at once.</summary>
    static void Remove(Node part)
    {
        part.Active = false;
        Node.Destroy(part);
    }

    static void Offer(Button? button, Action click, bool isOffered)
    {
        button?.OnClick.Add(click);
        button?.Node.Active = isOffered;
    }

    /// <summary>What the player has set so far is in effect already, and would be gone at the next start if it were not saved.</summary>
    void GoTo(string dialog)
    {
        HandleBtnSettingCloseClike();
        GameUI.OpenDialog(dialog);
    }

    static void OnButtonLinkDevice()
    {
        var title = UIUtility.GetLocal("TRANSFER/ASSOCIATED_EQUIPMENT");
        // Only an authenticated account gets the choice between the two devices; without one the
        // box leads to the social login instead.
        if (QAccount.IsAuthenticated())
            GameUI.Prompt(UIUtility.GetLocal("TRANSFER/CONTENT"), title, TransfercodeManage.Instance.HandleOnButtonEquipment,
                UIUtility.GetLocal("TRANSFER/ORIGINAL_EQUIPMENT"), UIUtility.GetLocal("TRANSFER/NEW_EQUIPMENT"));
        else GameUI.MessageBoxTop(UIUtility.GetLocal("TRANSFER/ERROR_CONTENT_AND"), title, UIUtility.GetLocal("TRANSFER/LOGIN_SOCIAL"), TransfercodeManage.Instance.HandleLoginSocial);
    }

    void OpenCredits()
    {
        // Closing also saves, as in GoTo, before the context changes.
        HandleBtnSettingCloseClike();
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.Credit);
    }

    /// <summary>Where this computer knows a further town, “Connect” leads there.</summary>
    static bool IsGooglePlusDone => QAccount.IsSocialConnected && !QAccount.KnowsOtherTown;

    void UpdateSocialNetworkSettings(UIGameSettings? settings)
    {
        // Null, as passed after a binding or a sign-out, fetches the settings anew and puts them
        // into m_settings; an opening passes those it has just stored there. Without a provider
        // m_settings becomes null too, and nothing is redrawn.
        settings ??= m_settings = m_infoProvider?.GetCurGameSettings();
        if (settings is null) return;
        ShowBinding(btnFaceBook, GameCore.Configuration.GetBool("LoginFacebookEnabled", true), QAccount.IsThirdPartyConnected(QAccount.Type.Facebook));
        ShowBinding(btnGooglePlus, QAccount.SupportedAccountTypes?.Contains(QAccount.Type.GooglePlay) ?? false, IsGooglePlusDone);
        // A cover still up from an unfinished binding goes with each refresh.
        connectingCover?.Active = false;
        btnFAQ?.Node.Active = settings.FQACallBack is not null;
        btnHelp?.Node.Active = settings.helpCallBack is not null;
        btnPrivacy?.Node.Active = settings.PrivacyCallBack is not null;
        // Logout is only disabled when it has no callback, while the buttons around it are hidden.
        btnLogout?.Enabled = settings.logoutCallBack is not null;
        btnLeaderboard?.Node.Active = settings.leaderboardCallBack is not null;
        btnAchievement?.Node.Active = settings.achievementCallBack is not null;
        btnWikiLink?.Node.Active = GameCore.Configuration["TermsAddress"] != "";
        btnPromoCode?.Node.Active = GameCore.Configuration.GetBool("EnablePromoCode", false);
        wikiLabel?.Text = UIUtility.GetLocal("SETTINGS/TERMS");
        promoLabel?.Text = UIUtility.GetLocal("SETTINGS/PROMOCODE");
        // Comes after the buttons are shown or hidden, since the grid is laid out by what is
        // active; earlier it would leave gaps or overlaps.
        socialGrid?.Reposition();
    }

    static void ShowBinding(Button? button, bool isOffered, bool isBound)
    {
        if (button is null) return;
        // The parent is switched, so that whatever belongs to the button there disappears with it.
        button.Node.Parent?.Active = isOffered;
        button.Node.GetDown<Label>(inactiveToo: true)?.Text = UIUtility.GetLocal(isBound ? "BIND_ACCOUNT_CONNECTED" : "SETTINGS/CONNECT");
        button.NormalSprite = isBound ? "btn_common" : "btn_common_red";
        if (button.Node.Child("glow")?.Get<Sprite>() is { } glow) glow.Color = isBound ? m_glowCommon : m_glowRed;
    }

    void HandleBtnFaceBookClick()
    {
        // The same button binds and unbinds: a connected account leads to the question, any other
        // to the callback, and without a callback nothing happens.
        if (QAccount.IsThirdPartyConnected(QAccount.Type.Facebook)) AskToSignOut(QAccount.Type.Facebook, "SETTING/FB_DISCONNECT_WARNING");
        else if (m_settings?.faceBookCallback is { } bind) Bind(bind);
    }

    void HandleBtnGooglePlusClick()
    {
        // Binding needs both a callback and a ready QAccount; if either is missing, the player
        // only gets the connecting message.
        if (IsGooglePlusDone) AskToSignOut(QAccount.Type.GooglePlay, "SETTING/GOOGLE_DISCONNECT_WARNING");
        else if (m_settings?.googlePlusCallback is { } bind && QAccount.IsReady) Bind(bind);
        else GameUI.Message(UIUtility.GetLocal("CONNECTING"));
    }

    void Bind(Action<QAccount.BindAccountResultHandler> bind)
    {
        connectingCover?.Active = true;         // the answer may come inside the call
        bind(OnBound);
        // Drops the timer of an earlier binding, so that two in a row do not leave two chains of
        // checks. If the answer has already come inside the call, the new timer finds the cover
        // hidden and ends.
        CancelCalls(nameof(ConnectingCoverTimeout));
        Call(nameof(ConnectingCoverTimeout), COVER_CHECK_TIME);
    }

    void OnBound(bool success)
    {
        connectingCover?.Active = false;
        // A failure only lifts the cover, since the state of the binding shown on the buttons has
        // not changed.
        if (success) UpdateSocialNetworkSettings(null);
    }

    void ConnectingCoverTimeout()
    {
        // Ends the chain once the cover is gone or hidden, as after OnBound. Otherwise it looks
        // once a second whether QAccount is ready: if that happens after 2.5 seconds, the third
        // check lifts the cover, even without an answer to the binding.
        if (connectingCover.OrNone() is not { Active: true }) return;
        if (QAccount.IsReady) connectingCover?.Active = false;
        else Call(nameof(ConnectingCoverTimeout), COVER_CHECK_TIME);
    }

    /// <summary>The button that usually confirms says no here, so that nobody signs out by habit.</summary>
    void AskToSignOut(QAccount.Type type, string warning) =>
        GameUI.Prompt(UIUtility.GetLocal(warning), UIUtility.GetLocal("SETTING/DISCONNECT_WARNING_TITLE"), (UIPromptInfo.CallbackDetail detail) =>
        {
            // No comes from the button labelled YES, because the two labels are passed in swapped;
            // any other answer leaves the account connected.
            if (detail != UIPromptInfo.CallbackDetail.No) return;
            QAccount.SignOut(type);
            UpdateSocialNetworkSettings(null);
        }, UIUtility.GetLocal("NO"), UIUtility.GetLocal("YES"));
}
