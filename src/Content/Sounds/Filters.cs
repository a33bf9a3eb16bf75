namespace Quarnel.Content.Sounds;

/// <summary>Keeps what lies below a pitch, softly.</summary>
sealed class Low
{
    float m_a, m_b;

    public float Next(float x, float hz)
    {
        var k = 1 - MathF.Exp(-2 * MathF.PI * MathF.Min(hz, 18000) / Studio.RATE);
        m_a += (x - m_a) * k;
        m_b += (m_a - m_b) * k;
        return m_b;
    }
}

/// <summary>Keeps what lies around a pitch; the narrower, the longer it rings.</summary>
sealed class Band
{
    float m_low, m_mid;

    public float Next(float x, float hz, float narrow)
    {
        var f = 2 * MathF.Sin(MathF.PI * MathF.Min(hz, 7000) / Studio.RATE);
        m_low += f * m_mid;
        var high = x - m_low - m_mid / narrow;
        m_mid += f * high;
        return m_mid / MathF.Sqrt(narrow);
    }
}
