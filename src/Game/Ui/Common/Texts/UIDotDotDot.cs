namespace Quarnel;

/// <summary>Dots that come one by one behind a text that asks for patience.</summary>
public sealed class UIDotDotDot
{
    readonly float m_dotTime;
    readonly char[] m_dots;
    readonly char m_baseDot, m_moveDot;
    float m_lastDotTime;
    int m_sequence;

    /// <param name="dotTime">Seconds for each dot.</param>
    public UIDotDotDot(float dotTime, int numDots, char baseDot, char moveDot)
    {
        m_dotTime = dotTime;
        m_baseDot = baseDot;
        m_moveDot = moveDot;
        m_dots = new char[Math.Max(0, numDots) + 1];
        Reset();
    }

    /// <summary>Asked after a long pause they begin anew.</summary>
    public string GetDots()
    {
        var elapsed = Clock.RealNow - m_lastDotTime;
        if (elapsed > m_dotTime * m_dots.Length) Reset();
        else if (elapsed >= m_dotTime)
        {
            m_lastDotTime = Clock.RealNow;
            var shown = ++m_sequence % m_dots.Length;
            for (var i = 0; i < m_dots.Length; i++) m_dots[i] = i < shown ? m_moveDot : m_baseDot;
        }
        return new(m_dots);
    }

    public void Reset()
    {
        (m_sequence, m_lastDotTime) = (0, Clock.RealNow);
        Array.Fill(m_dots, m_baseDot);
    }
}
