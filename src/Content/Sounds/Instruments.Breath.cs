/*
 * Builds wind and choir sounds as functions from a note's time in seconds to a sample. The set-up
 * runs once per note; the returned function keeps its oscillators and filters between calls, so it
 * serves one note and must be called once per sample, in order. Hold shapes the loudness and runs
 * on past n.Length by its release.
 */
using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>Breath.</summary>
static partial class Instruments
{
    static Func<float, float> Flute(Note n)
    {
        Phase a = new(), b = new(), c = new(), sway = new();
        var noise = new Noise(n.Seed);
        var breath = new Band();
        return t =>
        {
            // The sway grows to its full half percent over the first 0.45 seconds. The attack
            // starts about 2 percent flat and slides up within a few hundredths of a second.
            var hz = n.At(t) * (1 + sway.Sine(5.1f) * .005f * MathF.Min(1, t * 2.2f)) * (1 - .02f * Blow(t, .0001f, .02f));
            var tone = a.Sine(hz) + .30f * b.Sine(hz * 2) + .07f * c.Sine(hz * 3);
            return (tone * .7f + breath.Next(noise.Next(), hz * 1.5f, 2) * .10f) * Hold(t, n.Length, .05f, .12f);
        };
    }

    static Func<float, float> Reed(Note n)
    {
        Phase a = new(), sway = new();
        Band throat = new(), nose = new();
        return t =>
        {
            var hz = n.At(t) * (1 + sway.Sine(4.8f) * .004f * MathF.Min(1, t * 2));
            var x = a.Pulse(hz, .32f) * 1.5f;
            return (throat.Next(x, 620, 2.2f) * .8f + nose.Next(x, 1350, 3) * .45f) * Hold(t, n.Length, .04f, .10f);
        };
    }

    /// <summary>Lips on metal: the louder the start, the brighter the tone.</summary>
    static Func<float, float> Brass(Note n, float open)
    {
        Phase a = new(), b = new(), sway = new();
        var low = new Low();
        return t =>
        {
            var hz = n.At(t) * (1 + sway.Sine(4.9f) * .003f * MathF.Min(1, t * 1.5f)) * (1 - .03f * Blow(t, .0001f, .018f));
            // The cut-off opens within 0.05 seconds and then slowly sinks back: at 200 Hz with
            // open at 4 it climbs from 220 to 1020 Hz.
            var bright = hz * (1.1f + open * Blow(t, .05f, 1.6f));
            return low.Next(a.Saw(hz) + b.Saw(hz * 1.0019f), bright) * .62f * Hold(t, n.Length, .035f, .16f);
        };
    }

    static Func<float, float> Choir(Note n)
    {
        Phase[] throat = [new(), new(), new(), new()];
        Phase sway = new();
        Band a = new(), b = new(), c = new();
        return t =>
        {
            float sum = 0, hz = n.At(t) * (1 + sway.Sine(5.2f) * .004f);
            // Four saws at about -0.7, -0.2, +0.2 and +0.7 percent around the pitch sound like
            // several singers.
            for (var i = 0; i < throat.Length; i++) sum += throat[i].Saw(hz * (1 + (i - 1.5f) * .0046f));
            sum *= .22f;
            var vowel = a.Next(sum, 640, 4) + b.Next(sum, 1080, 5) * .6f + c.Next(sum, 2600, 6) * .2f + sum * .12f;
            return vowel * Hold(t, n.Length, .20f, .5f) * 1.5f;
        };
    }
}
