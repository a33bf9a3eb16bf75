namespace Quarnel.Content.Sounds;

/// <summary>The small tools of every instrument: a turning phase, noise, filters, envelopes.</summary>
public sealed class Phase
{
    double m_turns;

    /// <summary>Where the wave stands, 0 to 1, after moving on by one sample.</summary>
    public float Next(float hz)
    {
        m_turns += hz / Studio.RATE;
        m_turns -= Math.Floor(m_turns);
        return (float)m_turns;
    }

    public float Sine(float hz) => MathF.Sin(2 * MathF.PI * Next(hz));
    public float Saw(float hz) => Edge(Next(hz), hz / Studio.RATE);

    /// <summary>High for the first part of each turn, low for the rest.</summary>
    public float Pulse(float hz, float high)
    {
        float p = Next(hz), step = hz / Studio.RATE, later = p + 1 - high;
        return (Edge(p, step) - Edge(later - MathF.Floor(later), step)) * -.5f + high - .5f;
    }

    /// <summary>A saw tooth whose drop is rounded over two samples, so that it brings no false tones.</summary>
    static float Edge(float p, float step)
    {
        float saw = p * 2 - 1;
        if (p < step) { float t = p / step; return saw - (t + t - t * t - 1); }
        if (p > 1 - step) { float t = (p - 1) / step; return saw - (t * t + t + t + 1); }
        return saw;
    }
}

/// <summary>Noise that is the same for the same seed.</summary>
public sealed class Noise(int seed)
{
    uint m_state = (uint)seed * 2654435761 + 12345;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        m_state = m_state * 747796405 + 2891336453;
        uint word = ((m_state >> (int)((m_state >> 28) + 4)) ^ m_state) * 277803737;
        return ((word >> 22) ^ word) / 2147483648f - 1;
    }

    public float Between(float low, float high) => low + (high - low) * (Next() + 1) / 2;
}

/// <summary>Keeps what lies below a pitch, softly.</summary>
public sealed class Low
{
    float m_a, m_b;

    public float Next(float x, float hz)
    {
        float k = 1 - MathF.Exp(-2 * MathF.PI * MathF.Min(hz, 18000) / Studio.RATE);
        m_a += (x - m_a) * k;
        m_b += (m_a - m_b) * k;
        return m_b;
    }
}

/// <summary>Keeps what lies around a pitch; the narrower, the longer it rings.</summary>
public sealed class Band
{
    float m_low, m_mid;

    public float Next(float x, float hz, float narrow)
    {
        float f = 2 * MathF.Sin(MathF.PI * MathF.Min(hz, 7000) / Studio.RATE);
        m_low += f * m_mid;
        float high = x - m_low - m_mid / narrow;
        m_mid += f * high;
        return m_mid / MathF.Sqrt(narrow);
    }
}

/// <summary>How loud a note is over its seconds.</summary>
public static class Envelope
{
    /// <summary>A blow: quickly there, then dying away ("fall" = seconds to a third).</summary>
    public static float Blow(float t, float rise, float fall) => t < rise ? t / rise : MathF.Exp((rise - t) / fall);

    /// <summary>Breath or bow: rises, stays for the length of the note, lets go.</summary>
    public static float Hold(float t, float length, float rise, float release)
    {
        float up = MathF.Min(1, t / rise), down = Math.Clamp(1 - (t - length) / release, 0, 1);
        return up * up * (3 - 2 * up) * down * down;
    }

    /// <summary>Swells and goes within the length.</summary>
    public static float Swell(float t, float length) => t >= length ? 0 : MathF.Pow(MathF.Sin(MathF.PI * t / length), .8f);
}
