/*
 * Works out which pieces of an effect are out at a given time and how each one looks, without
 * keeping anything between calls. Count and Write both walk the bursts, ask Rounds which repeats
 * still matter and Alive which pieces of a repeat live. Because they share these steps, Count with
 * the same arguments tells how much room Write needs.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>What an effect shows at a moment.</summary>
static class ParticleMoment
{
    const float SHRINKS_AT = 0.7f;      // of its life, a piece begins to vanish

    public static int Count(ParticleAsset effect, double time, double emitFrom, double emitTo)
    {
        var count = 0;
        foreach (var burst in effect.Bursts)
        {
            // Rounds may overlap: with a length of 2, births from 0 to 1 and a life of 1.5, time
            // 2.2 gives rounds 0 and 1.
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
        for (var number = 0; number < effect.Bursts.Length; number++)
        {
            var (burst, pieces) = (effect.Bursts[number], effect.Pieces[number]);
            var (round, last) = Rounds(effect, burst, time);
            for (; round <= last; round++)
            {
                var start = round * (double)effect.Length;
                var (from, end) = Alive(burst, time, start, emitFrom, emitTo);
                for (var i = from; i < end; i++) Write(burst, pieces[i], (float)(time - start) - burst.BirthOf(i), toWorld, out into[count++]);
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
        // Skips pieces that are dead or born before emission began. Five pieces born from 0 to 1
        // with a life of 0.6 give (2, 4) at time 0.9: those born at 0.5 and 0.75.
        var from = 0;
        while (from < burst.Count && (start + burst.BirthOf(from) + burst.Life <= time || start + burst.BirthOf(from) < emitFrom)) from++;
        var end = from;
        while (end < burst.Count && start + burst.BirthOf(end) <= time && start + burst.BirthOf(end) < emitTo) end++;
        return (from, end);
    }

    static void Write(ParticleBurst burst, in ParticlePiece own, float age, in Matrix4x4 toWorld, out Billboard piece)
    {
        // Alive passes no piece whose life is 0, so this does not divide by zero.
        var share = age / burst.Life;
        // Distance per unit of speed while drag slows it: drag 2 at age 0.5 gives about 0.32
        // instead of 0.5, and it never passes 1 / Drag.
        var run = burst.Drag > 0 ? (1 - MathF.Exp(-burst.Drag * age)) / burst.Drag : age;
        var place = burst.Offset + own.Way * (own.Spread + own.Speed * run) + burst.Drift * age - new Vector3(0, burst.Fall * age * age, 0);

        var size = float.Lerp(burst.Size.From, burst.Size.To, MathF.Sqrt(share)) * own.Size;
        // At 0.85 of its life a piece has half its size. Lone pieces and bursts that end at size 0
        // are left out.
        if (share > SHRINKS_AT && burst.Count > 1 && burst.Size.To != 0) size *= (1 - share) / (1 - SHRINKS_AT);

        piece.Place = Vector3.Transform(place, toWorld);
        // The length of the matrix's first row is the scale along X, which serves for both sides.
        piece.Size = new(size * new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length());
        piece.Turn = own.Turn + burst.Spin * age * (MathF.PI / 180);
        piece.Cell = burst.Cell;
        piece.Colour = Vector4.Lerp(burst.Colour.From, burst.Colour.To, share);
        piece.Lies = burst.Stance == ParticleStance.Lying ? 1 : 0;
        piece.Along = burst.Stance == ParticleStance.Flying ? Flight(burst, own.Way, age, toWorld) : default;
    }

    static Vector3 Flight(ParticleBurst burst, Vector3 outwards, float age, in Matrix4x4 toWorld)
    {
        // Place falls by Fall * age², so its speed downwards is 2 * Fall * age.
        var way = outwards * burst.Speed + burst.Drift - new Vector3(0, 2 * burst.Fall * age, 0);
        // A piece that hardly moves has no direction, so it points up.
        return Vector3.TransformNormal(way.LengthSquared() > 1e-6f ? way : Vector3.UnitY, toWorld);
    }
}
