/*
 * Builds a voice, a bird and a plain tone as functions of time that yield one sample per call.
 * Their oscillators, noise and filters move on with the calls, so a function serves one note, in
 * order.
 */
using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>Mouths.</summary>
static partial class Instruments
{
    static Func<float, float> Voice(Note n)
    {
        var throat = new Phase();
        var noise = new Noise(n.Seed);
        Band a = new(), b = new(), c = new();
        // Drawn once per note: it moves the two lower bands together, the first between 527 and
        // 775 Hz, so the vowel differs from seed to seed.
        var open = noise.Between(.85f, 1.25f);
        return t =>
        {
            var x = throat.Saw(n.At(t) * (1 + noise.Next() * .01f)) + noise.Next() * .12f;
            var vowel = a.Next(x, 620 * open, 5) + b.Next(x, 1250 * open, 6) * .6f + c.Next(x, 2700, 6) * .2f;
            return vowel * Hold(t, n.Length, .025f, .07f) * 1.4f;
        };
    }

    static Func<float, float> Bird(Note n)
    {
        var noise = new Noise(n.Seed);
        Phase tone = new(), trill = new();
        float fast = noise.Between(9, 26), wide = noise.Between(.03f, .22f);
        return t => tone.Sine(n.At(t) * (1 + wide * trill.Sine(fast))) * Swell(t, n.Length) * .6f;
    }

    static Func<float, float> Pure(Note n)
    {
        var phase = new Phase();
        // The floor keeps the fall above zero for a note of no length, since Blow divides by it.
        return t => phase.Sine(n.At(t)) * Blow(t, .003f, MathF.Max(.01f, n.Length * .5f));
    }
}
