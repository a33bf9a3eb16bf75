using System.Numerics;

namespace Quarnel.Engine;

/// <summary>What is a piece's own for its whole life, always the same for the same burst.</summary>
readonly struct ParticlePiece
{
    const float GOLDEN = 0.618f;        // spreads neighbours evenly round the circle

    public readonly Vector3 Way;        // outwards
    public readonly float Spread, Speed, Size, Turn;

    public ParticlePiece(ParticleBurst burst, int index)
    {
        var dice = burst.Seed * 31 + index * 3;
        var isAlone = burst.Count == 1;
        var circle = (index * GOLDEN + (isAlone ? 1 : 0.16f) * Dice(dice, 1)) * MathF.Tau;
        var height = burst.Flat ? 0 : Dice(dice, 2) * 2 - 1;
        var wide = MathF.Sqrt(1 - height * height);
        Way = new(MathF.Sin(circle) * wide, height, MathF.Cos(circle) * wide);
        Spread = burst.Spread * (0.5f + 0.5f * Dice(dice, 3));
        Speed = burst.Speed * (0.6f + 0.8f * Dice(dice, 4));
        Size = isAlone ? 1 : 0.7f + 0.6f * Dice(dice, 5);
        Turn = burst.Tilt * (MathF.PI / 180) + (isAlone || burst.Stance == ParticleStance.Flying ? 0 : circle);
    }

    /// <summary>0 to 1, always the same for the same numbers.</summary>
    static float Dice(int piece, int roll)
    {
        var x = (uint)(piece * 7919 + roll * 104729 + 13);
        x = x * 747796405 + 2891336453;
        x = ((x >> (int)((x >> 28) + 4)) ^ x) * 277803737;
        return ((x >> 22) ^ x) / 4294967296f;
    }
}
