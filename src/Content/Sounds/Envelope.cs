namespace Quarnel.Content.Sounds;

/// <summary>How loud a note is over its seconds.</summary>
static class Envelope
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
