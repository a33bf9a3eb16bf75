using System.Numerics;

namespace Quarnel.Engine;

/// <summary>What an effect shows at a moment.</summary>
static class ParticleMoment
{
    const float GOLDEN = 0.618f;        // spreads neighbours evenly round the circle
    const float SHRINKS_AT = 0.7f;      // of its life, a piece begins to vanish

    public static int Count(ParticleAsset effect, double time, double emitFrom, double emitTo)
    {
        var count = 0;
        foreach (var burst in effect.Bursts)
        {
            var (round, last) = Rounds(effect, burst, time);
            for (; round <= last; round++)
            {
                var (from, end) = Alive(burst, time, round * (double)effect.Length, emitFrom, emitTo);
                count += end - from;
            }
        }
        return count;
    }

    /// <summary>Answers how many pieces it wrote.</summary>
    public static int Write(ParticleAsset effect, double time, double emitFrom, double emitTo, in Matrix4x4 toWorld, Span<Billboard> into)
    {
        var count = 0;
        foreach (var burst in effect.Bursts)
        {
            var (round, last) = Rounds(effect, burst, time);
            for (; round <= last; round++)
            {
                var start = round * (double)effect.Length;
                var (from, end) = Alive(burst, time, start, emitFrom, emitTo);
                for (var i = from; i < end; i++) Write(burst, i, (float)(time - start) - burst.BirthOf(i), toWorld, out into[count++]);
            }
        }
        return count;
    }

    /// <summary>The rounds of a looping effect from which pieces can still be out.</summary>
    static (int First, int Last) Rounds(ParticleAsset effect, ParticleBurst burst, double time) => effect.Loops && effect.Length > 0
        ? (Math.Max(0, (int)((time - burst.Born.Last - burst.Life) / effect.Length)), Math.Max(0, (int)((time - burst.Born.First) / effect.Length)))
        : (0, 0);

    /// <summary>Pieces are born one after the other, so those that live stand in a row.</summary>
    static (int From, int End) Alive(ParticleBurst burst, double time, double start, double emitFrom, double emitTo)
    {
        var from = 0;
        while (from < burst.Count && (start + burst.BirthOf(from) + burst.Life <= time || start + burst.BirthOf(from) < emitFrom)) from++;
        var end = from;
        while (end < burst.Count && start + burst.BirthOf(end) <= time && start + burst.BirthOf(end) < emitTo) end++;
        return (from, end);
    }

    static void Write(ParticleBurst burst, int index, float age, in Matrix4x4 toWorld, out Billboard piece)
    {
        var share = age / burst.Life;
        var dice = burst.Seed * 31 + index * 3;
        var isAlone = burst.Count == 1;
        var circle = (index * GOLDEN + (isAlone ? 1 : 0.16f) * Dice(dice, 1)) * MathF.Tau;
        var away = burst.Flat ? new Vector3(MathF.Sin(circle), 0, MathF.Cos(circle)) : Sphere(circle, Dice(dice, 2) * 2 - 1);
        var run = burst.Drag > 0 ? (1 - MathF.Exp(-burst.Drag * age)) / burst.Drag : age;
        var way = burst.Spread * (0.5f + 0.5f * Dice(dice, 3)) + burst.Speed * (0.6f + 0.8f * Dice(dice, 4)) * run;
        var place = burst.Offset + away * way + burst.Drift * age - new Vector3(0, burst.Fall * age * age, 0);

        var size = float.Lerp(burst.Size.From, burst.Size.To, MathF.Sqrt(share));
        if (!isAlone) size *= 0.7f + 0.6f * Dice(dice, 5);
        if (!isAlone && share > SHRINKS_AT && burst.Size.To != 0) size *= (1 - share) / (1 - SHRINKS_AT);

        piece.Place = Vector3.Transform(place, toWorld);
        piece.Size = new(size * new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length());
        piece.Turn = (burst.Tilt + burst.Spin * age) * (MathF.PI / 180) + (isAlone || burst.Stance == ParticleStance.Flying ? 0 : circle);
        piece.Cell = burst.Cell;
        piece.Colour = Vector4.Lerp(burst.Colour.From, burst.Colour.To, share);
        piece.Lies = burst.Stance == ParticleStance.Lying ? 1 : 0;
        piece.Along = burst.Stance == ParticleStance.Flying ? Flight(burst, away, age, toWorld) : default;
    }

    static Vector3 Flight(ParticleBurst burst, Vector3 outwards, float age, in Matrix4x4 toWorld)
    {
        var way = outwards * burst.Speed + burst.Drift - new Vector3(0, 2 * burst.Fall * age, 0);
        return Vector3.TransformNormal(way.LengthSquared() > 1e-6f ? way : Vector3.UnitY, toWorld);
    }

    static Vector3 Sphere(float circle, float height)
    {
        var wide = MathF.Sqrt(1 - height * height);
        return new(MathF.Sin(circle) * wide, height, MathF.Cos(circle) * wide);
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
