using System.Numerics;

namespace Quarnel.Engine;

/// <summary>An effect of small pictures: bursts, each a pure function of time.</summary>
public sealed class ParticleAsset(float length, bool loops, params ParticleBurst[] bursts) : Asset
{
    public float Length { get; } = length;
    public bool Loops { get; } = loops;
    public ParticleBurst[] Bursts { get; } = bursts;

    /// <summary>Holds the pictures, in columns and rows.</summary>
    public Material? Material { get; set; }

    /// <summary>When the last piece of a round is born.</summary>
    public float LastBirth { get; } = bursts.Length > 0 ? bursts.Max(burst => burst.Born.Last) : 0;

    /// <summary>No piece ever gets farther from the middle.</summary>
    public float Reach { get; } = bursts.Length > 0 ? bursts.Max(burst => burst.Reach) : 0;

    /// <summary>Those of each burst.</summary>
    internal ParticlePiece[][] Pieces => field ??= [.. Bursts.Select(burst => Enumerable.Range(0, burst.Count).Select(i => new ParticlePiece(burst, i)).ToArray())];
}

public enum ParticleStance : byte
{
    /// <summary>Faces the camera.</summary>
    Facing,
    /// <summary>Faces the camera with its upper edge the way it flies.</summary>
    Flying,
    /// <summary>Lies on the ground.</summary>
    Lying,
}

/// <summary>Pieces of one kind. Seconds, metres, degrees; pairs run from the first to the second over a piece's life.</summary>
public sealed record ParticleBurst
{
    public int Count { get; init; } = 1;
    /// <summary>Two bursts of the same seed send their pieces the same ways: a splinter and its glow.</summary>
    public int Seed { get; init; } = 1;
    public Vector2 Cell { get; init; }                          // column and row of the picture
    public ParticleStance Stance { get; init; }

    /// <summary>The first and the last piece's birth.</summary>
    public (float First, float Last) Born { get; init; }
    public float Life { get; init; } = 0.6f;

    public (Vector4 From, Vector4 To) Colour { get; init; } = (Vector4.One, Vector4.One);   // premultiplied; alpha 0 adds light
    public (float From, float To) Size { get; init; } = (0.3f, 0.3f);

    public Vector3 Offset { get; init; }
    /// <summary>How far from the middle pieces are born.</summary>
    public float Spread { get; init; }
    /// <summary>Pieces spread over the ground instead of into all directions.</summary>
    public bool Flat { get; init; }

    public float Speed { get; init; }                           // outwards
    public float Drag { get; init; }                            // brakes the speed
    public Vector3 Drift { get; init; }                         // the same for all
    public float Fall { get; init; }                            // pull of the earth
    public float Tilt { get; init; }
    public float Spin { get; init; }                            // degrees a second

    internal float Reach => Offset.Length() + Spread + (1.4f * Speed + Drift.Length() + Fall * Life) * Life + 1.3f * Math.Max(Size.From, Size.To);

    internal float BirthOf(int piece) => Count > 1 ? Born.First + (Born.Last - Born.First) * piece / (Count - 1) : Born.First;
}
