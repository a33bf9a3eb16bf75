/*
 * Makes noises of nature from seeded noise, drifting oscillators and resonant bands. Each method
 * prepares its state for one note and returns a function that gives the next sample, so calls must
 * follow sample by sample. Some sounds are shaped by an envelope over the note's length, while Air
 * and Crackle run on evenly for as long as they are called. Random events are drawn from the same
 * noise as the sound itself, so adding or moving a draw changes what a seed sounds like.
 */
using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>Air, fire, water, wood.</summary>
static partial class Instruments
{
    static Func<float, float> Hiss(Note n, float rise)
    {
        var noise = new Noise(n.Seed);
        var band = new Band();
        // The rise is a share of the length: .25 in a note of 2 seconds peaks after 0.5 seconds,
        // then falls to about a third every 0.8 seconds.
        return t => band.Next(noise.Next(), n.At(t), 1.8f) * 1.7f * Blow(t, MathF.Max(.001f, n.Length * rise), n.Length * .4f);
    }

    /// <summary>A gust: swells and goes.</summary>
    static Func<float, float> Wind(Note n)
    {
        var noise = new Noise(n.Seed);
        Band a = new(), b = new();
        // Two bands in a row at the same pitch cut more steeply than one and leave little of the
        // noise, hence the large factor.
        return t => b.Next(a.Next(noise.Next(), n.At(t), 3), n.At(t), 2.4f) * 6 * Swell(t, n.Length);
    }

    /// <summary>Moving air that stays: the ground of an ambience.</summary>
    static Func<float, float> Air(Note n)
    {
        var noise = new Noise(n.Seed);
        Phase slow = new(), slower = new();
        Band a = new();
        Low soft = new();
        return t =>
        {
            // Two slow waves of about 8 and 14 seconds seldom meet in the same way, so no loop is
            // heard. Their sum stays within -1 and 1, which keeps the pitch between .65 and 1.35
            // of n.Hz; it also drives the loudness, so stronger air is brighter.
            float breath = slow.Sine(.13f) * .5f + slower.Sine(.071f) * .5f, hz = n.Hz * (1 + .35f * breath);
            return soft.Next(a.Next(noise.Next(), hz, 1.3f), hz * 1.3f) * (1 + .5f * breath) * 2.4f;
        };
    }

    static Func<float, float> Crackle(Note n)
    {
        var noise = new Noise(n.Seed);
        Band snap = new();
        Low glow = new();
        float spark = 0, pitch = n.Hz;
        return t =>
        {
            // A rare high draw lights a new spark with its own pitch, which stays until the next
            // one. The spark itself halves in about 46 samples.
            if (noise.Next() > .9992f) { spark = noise.Between(.3f, 1); pitch = n.Hz * noise.Between(.5f, 2); }
            spark *= .985f;
            return snap.Next(noise.Next() * spark * 3, pitch, 3) + glow.Next(noise.Next(), 150) * .5f;
        };
    }

    static Func<float, float> Bubbles(Note n)
    {
        var noise = new Noise(n.Seed);
        var phase = new Phase();
        float hz = n.Hz, loud = 0;
        return t =>
        {
            // A new bubble replaces the one still sounding. Its pitch then creeps up sample by
            // sample while its loudness halves in about 630 samples; before the first bubble there
            // is silence.
            if (noise.Next() > .9990f) { hz = n.At(t) * noise.Between(.6f, 2.2f); loud = noise.Between(.2f, 1); }
            hz *= 1.00013f;
            loud *= .9989f;
            return phase.Sine(hz) * loud * .5f * MathF.Min(1, (n.Length - t) * 30);
        };
    }

    /// <summary>Wood that breaks: a few snaps in a row.</summary>
    static Func<float, float> Crack(Note n)
    {
        var noise = new Noise(n.Seed);
        Band a = new(), b = new();
        // The first snap opens the sound at once. ToArray fixes the times: left lazy, the query
        // would draw new ones for each sample.
        var snaps = Enumerable.Range(0, 4).Select(i => i == 0 ? 0 : noise.Between(0, n.Length)).ToArray();
        return t =>
        {
            float hit = 0;
            foreach (var s in snaps) if (t >= s) hit += Blow(t - s, .0004f, .004f);
            hit *= noise.Next() * 4;
            return a.Next(hit, n.At(t), 7) + b.Next(hit, n.Hz * 2.6f, 5) * .6f;
        };
    }

    /// <summary>Wood under strain: it sticks, slips and sticks.</summary>
    static Func<float, float> Creak(Note n)
    {
        var noise = new Noise(n.Seed);
        Phase slip = new(), sway = new();
        Band a = new(), b = new();
        float before = 0, hit = 0;
        return t =>
        {
            var p = slip.Next(n.At(t) * (1 + .2f * sway.Sine(7)));
            // A phase lower than the last one has wrapped round, which marks a slip and strikes
            // the bands anew; otherwise the blow dies by a tenth per sample.
            hit = p < before ? noise.Between(.2f, .5f) : hit * .9f;     // wood gives way softly: a bare edge would tick
            before = p;
            return (a.Next(hit, 620, 9) + b.Next(hit, 1480, 9) * .6f) * Swell(t, n.Length) * 2;
        };
    }

    static Func<float, float> Bees(Note n)
    {
        var noise = new Noise(n.Seed);
        Phase[] wing = [new(), new(), new(), new()];
        float[] drift = [1, 1, 1, 1];
        var low = new Low();
        return t =>
        {
            float sum = 0;
            for (var i = 0; i < wing.Length; i++)
            {
                // Each wing wanders at random and is pulled back gently to its own ratio, 1, 1.07,
                // 1.14 or 1.21. They start together and spread apart in the first moments.
                drift[i] += noise.Next() * .0012f + (1 + i * .07f - drift[i]) * .0004f;
                sum += wing[i].Saw(n.At(t) * drift[i]) * .3f;
            }
            return low.Next(sum, 1900) * Swell(t, n.Length) * 1.3f;
        };
    }
}
