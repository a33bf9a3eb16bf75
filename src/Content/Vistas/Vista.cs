using System.Numerics;

namespace Quarnel.Content.Vistas;

/// <summary>A picture as large as the screen: what is put up for it, and how it is taken.</summary>
sealed record Vista(string Name, Lens Lens, Weather Weather, Action<Scene> Build)
{
    /// <summary>How far above the horizon the sky has its upper colour, as a sine.</summary>
    public float SkyHeight { get; init; } = .3f;

    /// <summary>0 by day, 1 in a clear night.</summary>
    public float Stars { get; init; }

    /// <summary>How soft the horizon is, 0 to 1. What the lens looks at is always sharp.</summary>
    public float Softness { get; init; }

    /// <summary>Rough seconds on one core.</summary>
    public float Cost { get; init; } = 6;

    /// <summary>Those of the title and the story are needed at once, others when the player has begun.</summary>
    public bool IsLate { get; init; }
}

/// <summary>Something that lights what is near it, and the air round it.</summary>
readonly record struct Light(Vector3 At, Vector3 Colour, float Halo);
