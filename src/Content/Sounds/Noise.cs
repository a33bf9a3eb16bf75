namespace Quarnel.Content.Sounds;

/// <summary>Noise that is the same for the same seed.</summary>
sealed class Noise(int seed)
{
    uint m_state = (uint)seed * 2654435761 + 12345;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        m_state = m_state * 747796405 + 2891336453;
        var word = ((m_state >> (int)((m_state >> 28) + 4)) ^ m_state) * 277803737;
        return ((word >> 22) ^ word) / 2147483648f - 1;
    }

    public float Between(float low, float high) => low + (high - low) * (Next() + 1) / 2;
}
