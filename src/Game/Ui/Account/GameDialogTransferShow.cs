/*
 * Fetches a transfer code when the dialog is enabled and counts down until it ends.
 * HandleTransferCode starts the timer and OnFrame drives it; every few seconds the server is asked
 * whether the code still exists. Timeout and use both finish in End, and a null m_gametimer means
 * that nothing is counting.
 */
namespace Quarnel;

/// <summary>The dialog "ShowTransferCode": a new code each time, and how long it is good.</summary>
public sealed class GameDialogTransferShow : Component
{
    const float INTERVAL = 1, LOOK_INTERVAL = 5;

    public Label timeLabel = null!, transferCodeLabel = null!;
    public Button closeBtn = null!;

    GameTimer? m_gametimer;
    float m_activeTime, m_nextLook;

    protected override void OnCreated() => closeBtn.OnClick.Add(static () => GameUI.CloseDialog("ShowTransferCode"));

    protected override void OnEnabled()
    {
        m_gametimer = null;
        timeLabel.Text = "";
        transferCodeLabel.Text = "";
        AccountTransferMgr.RequestTransferCode(HandleTransferCode);
    }

    protected override void OnDisabled() => m_gametimer = null;

    protected override void OnFrame()
    {
        if (m_gametimer?.Update() != true || QUtility.InRealtimeUpdateProgress) return;
        m_activeTime = m_gametimer.Remaining;
        timeLabel.Text = QUtility.GetFriendlyTimeString(m_activeTime);
        if (m_activeTime == 0) End("TRANSFER/TRANSFER_CODE_TIME_OUT");
        else if (m_activeTime <= m_nextLook) LookWhetherItIsUsed(transferCodeLabel.Text);
    }

    void LookWhetherItIsUsed(string code)
    {
        // Set before the request goes out, so the following frames don't ask again. With 600
        // seconds left at the start, the first look comes at 595 and the next at about 590.
        m_nextLook = m_activeTime - LOOK_INTERVAL;
        AccountTransferMgr.RequestTransferInfo(code, (error, _) =>
        {
            // A code that is no longer found has been used. The comparison drops a late answer
            // about an earlier code, and other errors let the countdown go on.
            if (error == ErrorCode.TRANSFER_CODE_INFO_NOT_FOUND && code == transferCodeLabel.Text) End("TRANSFER/TRANSFER_CODE_USED");
        });
    }

    void End(string why)
    {
        timeLabel.Text = UIUtility.GetLocal(why);
        // Without the timer OnFrame returns at once, so the reason stays in the label.
        m_gametimer = null;
    }

    void HandleTransferCode(MsgTransferCodeRsp rsp)
    {
        Log.Info($"The transfer code ends at {rsp.endTime}");
        m_activeTime = rsp.endTime - QUtility.NowSecond;
        timeLabel.Text = QUtility.GetFriendlyTimeString(Math.Max(0, m_activeTime));
        m_gametimer = new(m_activeTime, INTERVAL);
        m_nextLook = m_activeTime - LOOK_INTERVAL;
        transferCodeLabel.Text = rsp.code;
    }
}
