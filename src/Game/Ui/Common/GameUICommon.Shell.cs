/*
 * Holds the panels and the player info provider shared by the interface, and tells whether the
 * chat or certain dialogs are open. Several methods, such as SetChatPanel and RefreshButtons, have
 * empty bodies, so calling them changes nothing.
 */
namespace Quarnel;

public sealed partial class GameUICommon : Component
{
    public GamePanelMessage? panelMessage;
    public GamePanelTutorial? panelTutorial;
    public GamePanelBackgroundTask? panelBackgroundTask;
    public Node? panelDebug, panelChat;

    /// <summary>
    /// False both when no chat panel is set and when it is inactive.
    /// </summary>
    public bool ChatPanelActive => panelChat is { Active: true };

    public void HideToolTips(UIPopBasePanel? keep) { }
    public void SetChatPanel(bool show) { }
    public void SetChatToggle(bool show) { }
    public void SetOptionsVisiable(bool value) { }
    public void RefreshButtons() { }
    public void AddCenterMessageWhenGamePause(UICityNoticeInfo noticeInfo) => GameUI.OpenDialog("CityNotice", noticeInfo);

    public IPlayerInfoProvider? PlayerInfoProvider { get; set; }

    public bool IsManorDialogShow() => GameUI.IsDialogOpened("Options") || GameUI.IsDialogOpened("PromotionHero") || GameUI.IsDialogOpened("PromotionNew");

    public void EnableQuestionnaire(bool enable) { }
}
