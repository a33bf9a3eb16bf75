using System.Collections.Immutable;

namespace Quarnel;

/// <summary>What lies above every screen: the player, the chat, the menu, tips, messages and the tutorial. Any part may be missing from the layout.</summary>
public sealed partial class GameUICommon : Component
{
    static readonly ImmutableArray<string> MANOR_DIALOGS = ["Options", "PromotionHero", "PromotionNew"];

    public UIPlayerInfoPanel? panelPlayer;
    public GamePanelLog? panelLog;
    public GamePanelMessage? panelMessage;
    public GamePanelChat? panelChat;
    public GamePanelChatToggle?[] panelChatToggleList = [];
    public UIChatMessageBottom? panelChatBottom;
    public GamePanelBackgroundTask? panelBackgroundTask;
    public GamePanelTutorial? panelTutorial;
    public GameScreenLoading? screenLoading;
    public Node? panelDebug;
    public UIPanelScreenBlur? screenBlur;
    public UIMainMenuTimerEntranceHelper? timerEntranceHelper;
    public Node? panelIphoneXSafeArea;

    readonly Queue<UICityNoticeInfo> m_notifyList = [];
    IPlayerInfoProvider? m_playerInfoProvider;
    bool isFristTime = true, m_forbidToShowChatPanel;

    public IPlayerInfoProvider? PlayerInfoProvider
    {
        get => m_playerInfoProvider;
        set
        {
            if (m_playerInfoProvider != value)
            {
                if (m_playerInfoProvider is not null) m_playerInfoProvider.onPlayerInfoChanged -= HandleOnPlayerInfoChanged;
                m_playerInfoProvider = value;
                if (value is not null) value.onPlayerInfoChanged += HandleOnPlayerInfoChanged;
            }
            UpdatePlayerInfo();
        }
    }

    public bool ChatPanelActive => panelChat is { Node.Active: true };

    public void UpdatePlayerInfo()
    {
        if (m_playerInfoProvider is null) return;
        if (m_playerInfoProvider.PlayerInfo is { } info) panelPlayer.OrNone()?.SetInfo(info);
        RefreshButtons();
    }

    public void SetChatPanel(bool show)
    {
        if (show && m_forbidToShowChatPanel) return;
        panelChat.Show(show);
        SetChatToggle(!show);
        HandleSetEventFX();
    }

    public void SetChatToggle(bool show)
    {
        foreach (var toggle in panelChatToggleList) toggle.Show(show);
    }

    public void ForbidShowChatPanel(bool value) => m_forbidToShowChatPanel = value;

    public void SetChatInfoBar(UIChatMessageBottom.AnchorPos pos) => panelChatBottom.OrNone()?.SetPosition(pos);

    public void ChatToSomeone(string userId, string userName, int level, string? portrait, string? portraitFrame)
    {
        SetChatPanel(true);
        panelChat.OrNone()?.ChatToSomeone(userId, userName, level, portrait, portraitFrame);
    }

    public void SetIphoneXSafeArea(bool visiable) => panelIphoneXSafeArea.Show(visiable);

    /// <summary>Keeps a notice until the game goes on.</summary>
    public void AddCenterMessageWhenGamePause(UICityNoticeInfo? noticeInfo)
    {
        if (noticeInfo is not null) m_notifyList.Enqueue(noticeInfo);
    }

    protected override void OnCreated()
    {
        RegisterTips();
        BindButtons();
        GameUI.OnScreenSwitchBegin += HandleOnScreenSwitchBegin;
        GameUI.OnScreenSwitchEnd += HandleOnScreenSwitchEnd;
        GameUI.OnDialogOpened += HandleDialogOpened;
        GameUI.OnDialogClosed += HandleDialogClosed;
        DailyBuffMgr.OnDailyBuffChangeCity += HandleDailyBuffChange;
        panelTutorial.Show(true);
        foreach (var place in (Node?[])[dailyBuffIcon, dailyBuffPromptIcon])
            if (place != null) UIUtility.SetImage(place, DailyBuffMgr.GetDailyBuffIcon());
    }

    /// <summary>A restart of the game makes a new one.</summary>
    protected override void OnDestroyed()
    {
        CancelWaitForOwnerName();
        if (m_playerInfoProvider is not null) m_playerInfoProvider.onPlayerInfoChanged -= HandleOnPlayerInfoChanged;
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
        GameUI.OnScreenSwitchEnd -= HandleOnScreenSwitchEnd;
        GameUI.OnDialogOpened -= HandleDialogOpened;
        GameUI.OnDialogClosed -= HandleDialogClosed;
        DailyBuffMgr.OnDailyBuffChangeCity -= HandleDailyBuffChange;
    }

    protected override void OnEnabled()
    {
        PromotionShopMgr.Instance.Launch();
        PlayerBuffsSnapshot.Instance.Launch();
        if (!CampaignMgr.canPromptFirstPack) return;
        CampaignMgr.canPromptFirstPack = false;
        PromotionShopMgr.Instance.HandlePveTapCallback(GameCore.Configuration.Get("FirstValuePack", "PVE_1"), false);
    }

    protected override void OnFrame()
    {
        if (QUtility.realtimeSinceStartup >= m_updateNotificationTime) UpdateNotification();
        if (GameCore.IsPaused() || m_notifyList.Count == 0 || GameUI.CurrentScreen == "Loading") return;
        GameUI.OpenDialog("CityNotice", m_notifyList.Dequeue());
    }

    /// <summary>However much changes within a frame, the panel is filled once.</summary>
    void HandleOnPlayerInfoChanged()
    {
        if (!IsPending(nameof(UpdatePlayerInfo))) Call(nameof(UpdatePlayerInfo));
    }

    void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen)
    {
        if (oldScreen is "Campaign" or "Manor") foreach (var dialog in MANOR_DIALOGS) CloseIfOpen(dialog);
        if (oldScreen is "Hero" or "Inventory") CloseIfOpen("InventoryInfo");
        HandleSetEventFX();
    }

    void HandleOnScreenSwitchEnd(string? oldScreen, string newScreen)
    {
        if (newScreen == "Manor") ArriveInCity();
        RefreshButtons();
        HandleSetEventFX();
    }

    void ArriveInCity()
    {
        CheckHeroesPromoEvent();
        HandleDailyBuffChange();
        if (!isFristTime) return;
        isFristTime = false;
        PromotionShopMgr.Instance.Launch();     // the overlay came before the player
        WorldBossMgr.Instance.ReqUpdate();
        AllianceMiniBossMgr.Instance.ReqUpdate();
    }

    void HandleDialogOpened(string? dialogName, string str2)
    {
        if (dialogName is "PromotionNew" or "PromotionHero") SetOptionsVisiable(false);
        HandleSetEventFX();
    }

    void HandleDialogClosed(string? dialogName, string str2)
    {
        if (dialogName is "PromotionNew" or "PromotionHero") RefreshButtons();
        HandleSetEventFX();
    }

    static void CloseIfOpen(string dialog)
    {
        if (GameUI.IsDialogOpened(dialog)) GameUI.CloseDialog(dialog);
    }
}
