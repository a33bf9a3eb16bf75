/*
 * Fills one icon from a bonus's data and counts its time down. SetContent writes the looks, then
 * starts or drops the timer; after that OnFrame advances the timer, and UpdateTime rewrites the
 * label or, at the end, tells the panel above. The id, tag and level kept from the last SetContent
 * serve the tip and that report.
 */
namespace Quarnel;

/// <summary>The icon of a bonus, with the time that is left. Held, it tells what the bonus does.</summary>
public class UICommonBuffItem : Component
{
    static readonly Vector3 TIP_PLACE = new(-100, 370, 0);

    public Node? icon;
    public Label? timeLabel;
    public Node? rootTran;          // what can be held
    public Node? redDot;
    public bool singleNum;
    public Node? iconFrame;
    public Material? material;
    public Label? detailDesc;
    public Node? fx;

    string m_buffId = "", m_locTag = "";
    int m_level;
    GameTimer? m_timer;
    int m_shownStep = -1;

    /// <summary>Answers whether there is something to show.</summary>
    public virtual bool SetContent(UICommonBuffInfo? buffInfo)
    {
        if (buffInfo is null) return false;
        m_buffId = buffInfo.Id ?? "";
        m_locTag = buffInfo.locDesc ?? "";
        m_level = buffInfo.level;
        singleNum = buffInfo.useSingleNum;
        if (icon != null) UIUtility.SetImage(icon, buffInfo.icon);
        UIUtility.SetLocal(detailDesc, buffInfo.detailDesc);
        detailDesc.Show(!string.IsNullOrEmpty(buffInfo.detailDesc));
        fx.Show(buffInfo.showFx);
        if (Node.Get<UIFxRootBase>() is { } effect) effect.AutoPlayFx = buffInfo.showFx;
        // A timed bonus with exactly 0 left is refused; a negative time passes and runs without a
        // timer.
        if (buffInfo is { showTime: true, leftTime: 0 }) return false;
        CountDown(buffInfo.showTime ? buffInfo.leftTime : 0);
        redDot.Show(buffInfo.redDot);
        iconFrame.Show(buffInfo.showIconFrame);
        return true;
    }

    public virtual void InitButtons()
    {
        if (rootTran != null) rootTran.GetOrAdd<Trigger>().WhileHeld(OnBuffPress, OnRelease);
    }

    public void UpdateTime()
    {
        // The timer is kept during a realtime update, so a later tick can still report the end.
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        if (m_timer.Remaining > 0) WriteTime();
        else
        {
            // Dropped before the report, so one countdown reports its end once.
            m_timer = null;
            SendTimeEnd();
        }
    }

    public void SendTimeEnd()
    {
        if (m_buffId != "") Node.GetUp<UICommonBuffPanel>()?.OnTimeEnd(m_buffId);
    }

    protected override void OnCreated() => InitButtons();

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    void OnBuffPress() => GameUI.Common?.ShowResTips(TIP_PLACE, m_level < 1 ? new() { desc = m_locTag, needLoc = true } : new()
    {
        desc = $"{UIUtility.GetLocal("LEVEL_WITH_PERIOD")}{m_level} {AbilityLocalizationParser.LocalizeAbilityData(m_locTag, m_level, null)}",
    });

    static void OnRelease() => GameUI.Common?.HideToolTips(null);

    void CountDown(int seconds)
    {
        m_timer = seconds > 0 ? new(seconds, 1) : null;
        // No real step is negative, so the first text for new content is not skipped.
        m_shownStep = -1;
        timeLabel.Show(seconds > 0);
        if (seconds > 0) WriteTime();
    }

    /// <summary>Days are written with hours and hours with minutes, so most seconds need no new text.</summary>
    void WriteTime()
    {
        const int MINUTE = 60, HOUR = 3600, DAY = 86400;
        var seconds = m_timer!.Remaining;
        // With a day or more left the text is renewed per hour, below that per minute: 7384 gives
        // step 7380, which holds until fewer than 7380 seconds remain. Under an hour the step is
        // ignored and each call writes.
        var unit = seconds >= DAY ? HOUR : MINUTE;
        var step = (int)seconds / unit * unit;
        if (seconds >= HOUR && step == m_shownStep) return;
        m_shownStep = step;
        if (timeLabel != null) timeLabel.Text = QUtility.GetFriendlyTimeString(seconds, singleNum);
    }
}
