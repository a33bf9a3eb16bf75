using static System.MathF;

namespace Quarnel.Content;

/// <summary>Chance that falls the same way on every run.</summary>
public sealed class Dice(int seed)
{
    uint m_state = (uint)seed * 7919 + 17;

    public float Roll(float low = 0, float high = 1)
    {
        m_state = m_state * 747796405 + 2891336453;
        uint word = ((m_state >> (int)((m_state >> 28) + 4)) ^ m_state) * 277803737;
        return low + (high - low) * (((word >> 22) ^ word) / 4294967296f);
    }

    /// <summary>Soft hills over the plane, 0 to 1; a hill is about one unit wide.</summary>
    public static float Hills(float x, float z)
    {
        int left = (int)Floor(x), back = (int)Floor(z);
        float u = Ease(x - left), v = Ease(z - back);
        return float.Lerp(float.Lerp(Height(left, back), Height(left + 1, back), u),
            float.Lerp(Height(left, back + 1), Height(left + 1, back + 1), u), v);
    }

    static float Ease(float t) => t * t * (3 - 2 * t);

    static float Height(int x, int z)
    {
        uint hash = (uint)(x * 374761393 + z * 668265263);
        hash = (hash ^ (hash >> 13)) * 1274126177;
        return ((hash ^ (hash >> 16)) & 0xffff) / 65535f;
    }
}
