/*
 * Offers the player a place in a broadcast and shows the time left until his battle begins. OnOpen
 * stores the offer and starts a timer, and OnFrame rewrites the text whenever that timer reports a
 * step. Confirm sends the battle and channel to the server. The countdown's end does not close the
 * dialog.
 */
namespace Quarnel;

/// <summary>A battle of the player's that a broadcast will show.</summary>
public sealed class UIStreamerPerspectiveInfo
{
    public int channelId;
    public bool willLived;

    /// <summary>Seconds until it begins.</summary>
    public long time;
    public long battleId;
}

/// <summary>Asks the player whether others may watch his battle, and counts down to it.</summary>
public sealed class GameDialogStreamerPerspective : Component, IGameDialog<UIStreamerPerspectiveInfo>
{
    const string NAME = "StreamerPerspective";

    public Label titleLabel = null!, contentLabel = null!;
    public Button btnConfirm = null!, btnClose = null!;

    UIStreamerPerspectiveInfo? m_info;
    GameTimer? m_timer;

    public void OnOpen(UIStreamerPerspectiveInfo info)
    {
        m_info = info;
        m_timer = new(m_info.time, 1);
        titleLabel.Text = UIUtility.GetLocal("TV/FEATURING_OPPORTUNITY_TITLE");
        ShowTime(m_info.time);
    }

    public static void HandleButtonCloseClick() => GameUI.CloseDialog(NAME);

    protected override void OnCreated()
    {
        btnConfirm.OnClick.Add(Confirm);
        btnClose.OnClick.Add(HandleButtonCloseClick);
    }

    protected override void OnFrame()
    {
        // Most frames end here, since the text changes only when Update returns true.
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress || !timer.Update()) return;
        ShowTime(timer.Remaining);
        // Dropping the timer stops the countdown, and later frames end at the first check.
        if (timer.Remaining <= 0) m_timer = null;
    }

    void Confirm()
    {
        // A battle id of 0 or less is not sent but answered with a warning. The dialog closes in
        // both cases.
        if (m_info is not { battleId: > 0 } offer) GameUI.Warn("TV/UNKNOWN_BATTLEID");
        else CombatMessage.SendTVStreamerPerspectiveReq(offer.battleId, offer.channelId);
        HandleButtonCloseClick();
    }

    /// <summary>
    /// Reads m_info without a check, so OnOpen must store it before the first call.
    /// </summary>
    void ShowTime(float seconds) => contentLabel.Text = UIUtility.Format(UIUtility.GetLocal("TV/FEATURING_OPPORTUNITY_CONTENT"),
        QUtility.GetFriendlyTimeString(seconds), TVChannelRes.GetChannelName(m_info!.channelId));
}
