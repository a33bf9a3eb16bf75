namespace Quarnel.Engine;

/// <summary>Guesses a wave's next sample from its last four, and learns from each miss.</summary>
struct SoundGuess
{
    const int UNIT_BITS = 13, SLOWNESS = 4;

    int m_a, m_b, m_c, m_d;                                 // the last samples, newest first
    int m_shareA, m_shareB, m_shareC, m_shareD;

    /// <summary>At first the wave is taken to go straight on.</summary>
    public static SoundGuess Start => new() { m_shareA = 2 << UNIT_BITS, m_shareB = -1 << UNIT_BITS };

    public readonly int Next => Within((long)m_a * m_shareA + (long)m_b * m_shareB + (long)m_c * m_shareC + (long)m_d * m_shareD >> UNIT_BITS);

    /// <summary>Adds what the guess missed; answers the sample.</summary>
    public int Correct(int miss)
    {
        var sample = Within(Next + miss);
        var lesson = miss >> SLOWNESS;
        m_shareA += m_a < 0 ? -lesson : lesson;
        m_shareB += m_b < 0 ? -lesson : lesson;
        m_shareC += m_c < 0 ? -lesson : lesson;
        m_shareD += m_d < 0 ? -lesson : lesson;
        (m_a, m_b, m_c, m_d) = (sample, m_a, m_b, m_c);
        return sample;
    }

    static int Within(long sample) => (int)Math.Clamp(sample, short.MinValue, short.MaxValue);
}
