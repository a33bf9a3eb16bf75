namespace Quarnel.Engine;

/// <summary>How a movement spends its time: slow at its start (In), at its end (Out), or at both.</summary>
public enum Ease : byte
{
    Linear,
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    QuartIn, QuartOut, QuartInOut,
    QuintIn, QuintOut, QuintInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    CircIn, CircOut, CircInOut,
    BackIn, BackOut, BackInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BounceIn, BounceOut, BounceInOut,
}

public static class Easing
{
    /// <summary>The way done after a share of the time; both run from 0 to 1, and the ends are exact.</summary>
    public static float At(this Ease ease, float time)
    {
        if (time <= 0) return 0;
        if (time >= 1) return 1;
        if (ease == Ease.Linear) return time;
        var curve = ease - Ease.SineIn;
        return (curve % 3) switch
        {
            0 => In(curve / 3, time),
            1 => 1 - In(curve / 3, 1 - time),
            _ => time < 0.5f ? In(curve / 3, time * 2) / 2 : 1 - In(curve / 3, 2 - time * 2) / 2,
        };
    }

    static float In(int curve, float t) => curve switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float STEP = 1 / 2.75f, HEIGHT = 7.5625f;
        if (t < STEP) return HEIGHT * t * t;
        if (t < 2 * STEP) return HEIGHT * (t - 1.5f * STEP) * (t - 1.5f * STEP) + 0.75f;
        if (t < 2.5f * STEP) return HEIGHT * (t - 2.25f * STEP) * (t - 2.25f * STEP) + 0.9375f;
        return HEIGHT * (t - 2.625f * STEP) * (t - 2.625f * STEP) + 0.984375f;
    }
}
