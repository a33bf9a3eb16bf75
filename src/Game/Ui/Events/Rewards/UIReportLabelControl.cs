/*
 * Counts a label from one number to another. SetPlayInfo writes the first number and schedules
 * GoToPlay, which lets OnFrame advance the count until the time is up. Write sets the text and
 * keeps the number behind it in lastValue.
 */
namespace Quarnel;

/// <summary>A number that counts to its new value.</summary>
public sealed class UIReportLabelControl : Component
{
    public const float S_PLAY_NORMAL_TIME = 1;

    const int LONG_NUMBER = 10000;

    public Label? label;
    public int lastValue;           // as shown
    public GameThing currency;      // in a purse: what it counts
    public float m_animationTime = S_PLAY_NORMAL_TIME;

    int m_from, m_to;
    float m_curTime;
    bool m_isPlay;
    string m_formatStr = "{0}";

    Label? Label => label = label.OrNone() ?? Node.Get<Label>();

    public static string NumFormat(int value) => value >= LONG_NUMBER ? UIUtility.StatsFormat(value) : UIUtility.NumFormat(value);

    /// <param name="time">Seconds to count; 0 shows the end at once.</param>
    /// <param name="invokeTime">Seconds until it begins.</param>
    public void SetPlayInfo(int from, int to, float time = S_PLAY_NORMAL_TIME, float invokeTime = 0, string formatStr = "{0}")
    {
        if (Label is null) return;
        m_from = from;
        m_to = to;
        m_animationTime = time;
        m_formatStr = formatStr;
        (m_curTime, m_isPlay) = (0, false);
        // A start still pending from an earlier count would begin this one too soon.
        CancelCalls(nameof(GoToPlay));
        // Without a duration, or while not live, no count is started, so the end is written at
        // once.
        Write(time > 0 && IsLive ? from : to);
        if (time > 0 && IsLive) Call(nameof(GoToPlay), invokeTime);
    }

    public void GoToPlay() => m_isPlay = m_from != m_to;

    protected override void OnCreated() => _ = Label;

    protected override void OnFrame()
    {
        if (!m_isPlay) return;
        m_curTime = Math.Min(m_curTime + Clock.Delta, m_animationTime);
        m_isPlay = m_curTime < m_animationTime;
        // Rounds up: from 0 to 10 in 1 s, 0.25 s gives 2.5 and shows 3. The double keeps the
        // difference from overflowing, and the last frame writes m_to exactly.
        Write(m_isPlay ? (int)Math.Ceiling(m_from + ((double)m_to - m_from) * m_curTime / m_animationTime) : m_to);
    }

    void Write(int value)
    {
        lastValue = value;
        label!.Text = UIUtility.Format(m_formatStr, NumFormat(value));
    }
}
