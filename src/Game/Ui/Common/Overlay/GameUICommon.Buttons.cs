/*
 * Connects the buttons of the city and the campaign's map to what they open, and decides which are
 * seen. BindButtons attaches the click handlers, and buttons that are not set are passed over.
 * RefreshButtons works out the visible ones from the current screen and the tutorial's mask, so
 * its result holds only until one of these changes. Several handlers check a condition first and
 * then open a dialog, switch the context or send a request; where the condition fails, the click
 * does nothing.
 */
namespace Quarnel;

/// <summary>The buttons round the city and the campaign's map.</summary>
public sealed partial class GameUICommon
{
    const string MENU = "screen_manor_contextmenu";

    public Button? buttonSettings, buttonOptions, buttonOptioinsCity;
    public Button? btnDailyBuff, btnPlayerVip, eventBtn;
    public Grid? iconGrid, buttonGrid;
    public Button? buttonHelp, buttonQuest, buttonMail, buttonPromotion;
    public Button? btnDailyLogin, btnTv, buttonQuestionnaire;

    public void SetButtonSettings(bool enable) => buttonSettings.Show(enable);

    public void SetButtonOptionsCity(bool enable) => buttonOptioinsCity.Show(enable);

    /// <summary>In the first campaign the player has no options yet.</summary>
    public void SetOptionsVisiable(bool value) =>
        buttonOptions.Show(value && TutorialMgr.Instance.IsLessonCompleted(GameCore.Configuration.Get("CampaignOptionsButtonLesson", "CombatLessonsNew1C")));

    /// <summary>
    /// The button depends on the level limit alone and its mark on TVMgr's notification, so both
    /// are asked again after a visit.
    /// </summary>
    public void UpdateTvBtn()
    {
        btnTv.Show(!TVMgr.TVLevelLimit);
        notificationTv.Show(TVMgr.EnableTVNotification);
    }

    public bool IsManorDialogShow() => MANOR_DIALOGS.Any(GameUI.IsDialogOpened);

    /// <summary>
    /// Asking for the button is not enough: without an active questionnaire it is hidden.
    /// </summary>
    public void EnableQuestionnaire(bool enable) => ShowHideQuestionnaireButton(enable && QuestionnaireMgr.Instance.GetActiveInfo() is not null);

    public void ShowHideQuestionnaireButton(bool show) => buttonQuestionnaire.Show(show);

    /// <summary>Shows the buttons that the present screen has. Under the tutorial's mask they are few.</summary>
    public void RefreshButtons()
    {
        var (screen, isMasked) = (GameUI.CurrentScreen, GameUI.IsOpMasked);
        // The mask hides the settings button even in the city, while the options button below
        // depends on the screen and a lesson, not on the mask.
        SetButtonSettings(screen == "Manor" && !isMasked);
        SetOptionsVisiable(screen == "Campaign");
        UpdateTvBtn();
        // Switches only the button's Enabled; whether its node is shown is not touched here.
        if (btnDailyLogin != null) btnDailyLogin.Enabled = GameCore.Configuration.GetBool("DailyRewardEnable", false);
        // Under the mask the remaining buttons keep their places and do not move together.
        if (!isMasked) buttonGrid.OrNone()?.Reposition();
    }

    public void DoOpenPlayerCenter()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.PlayerCenter, new() { BI = "btn_player_setting" });
        PlayerMessage.SendPlayerBehaviourInfoReq();
    }

    /// <summary>
    /// On adds handlers and removes none, so this is meant to run once for each set of buttons.
    /// </summary>
    void BindButtons()
    {
        On(buttonSettings, OpenPlayerCenterSoon);
        On(btnPlayerVip, OpenVip);
        On(buttonOptions, OpenOptions);
        On(buttonOptioinsCity, OpenOptions);
        On(btnDailyBuff, DailyBuffMgr.HandleTriggerDailyBuff);
        On(buttonPromotion, static () => PremiumShopMgr.Instance.OpenShop("packages", MENU, false));
        On(buttonHelp, OpenHelp);
        On(buttonQuest, OpenQuests);
        On(buttonMail, OpenMail);
        On(buttonTopRightMenu, ToggleTopRightMenu);
        // Not a click: this runs when the menu's tween has ended.
        topRightTween.OrNone()?.OnFinished.Add(TopRightPlayerFinished);
        On(btnTv, BtnTv);
        On(btnDailyLogin, PlayerSnapshot.OpenDailyLogin);
        On(buttonQuestionnaire, OnButtonQuestionnaireClick);
        On(eventBtn, static () => ClientContext.Instance.SwitchIn(ContextNodeType.SyntheticalEvent, new() { Snapshot = SeasonEventMgr.Instance, BI = MENU }));
    }

    static void On(Button? button, Action click) => button.OrNone()?.OnClick.Add(click);

    public static void OnButtonQuestionnaireClick() => QuestionnaireMgr.Instance.OnOpenRequest();

    public static void BtnTv()
    {
        // The visit is noted before UpdateTvBtn, so that the mark is worked out from the state
        // after it.
        TVMgr.NoteVisit();
        GameUI.Common?.UpdateTvBtn();
        GameUI.SwitchScreen("ScreenTV", doTransition: false);
    }

    void OpenPlayerCenterSoon()
    {
        // Taps made while the call is pending are dropped, so the player's page opens once however
        // quickly the button is tapped. The delay comes from the configuration and is 0 by
        // default.
        if (!IsPending(nameof(DoOpenPlayerCenter))) Call(nameof(DoOpenPlayerCenter), GameCore.Configuration.GetFloat("ButtonFxDelay", 0));
    }

    static void OpenVip()
    {
        // Needs both the feature and a local player, since the dialog's content is built from that
        // player.
        if (VIPManager.Enable && PlayerMgr.GetLocalPlayer() is { } player) GameUI.OpenDialog("DialogVIP", new VIPInfoProvider(player));
    }

    static void OpenOptions()
    {
        // On other screens the click is ignored, even if the button is still seen.
        if (GameUI.CurrentScreen is "Manor" or "Campaign") GameUI.OpenDialog("Options", PlayerMgr.Instance);
    }

    static void OpenHelp()
    {
        // An empty or missing address leaves the button without effect.
        if (GameCore.Configuration.Get("SupportAddress", "") is { Length: > 0 } page) WebUtility.LoadURL(page);
    }

    static void OpenQuests()
    {
        // A refusal ends the click here, so the tutorial's condition is met only when the quests
        // really open.
        if (!ButtonMgr.Instance.NotifyButtonActivate("QuestBox")) return;
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_Quest);
        ClientContext.Instance.SwitchIn(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance, BI = MENU });
    }

    static void OpenMail()
    {
        // Sends the request for the list and opens nothing itself.
        if (ButtonMgr.Instance.NotifyButtonActivate("MailBox")) PlayerMessage.SendMailListReq();
    }
}
