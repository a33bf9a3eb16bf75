namespace Quarnel.Content.Sounds;

/// <summary>The small tools of every instrument: a turning phase, noise, filters, envelopes.</summary>
sealed class Phase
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
        var saw = p * 2 - 1;
        if (p < step) { var t = p / step; return saw - (t + t - t * t - 1); }
        if (p > 1 - step) { var t = (p - 1) / step; return saw - (t * t + t + t + 1); }
        return saw;
    }
}
