/*
 * Builds bells, drums, rattles and cymbals: a short burst of noise for the blow, and tones or
 * filtered noise that die away through Blow. The returned function carries its phases and filters
 * from sample to sample, so it is made anew for each note and called in order. There is no cut at
 * n.Length, which only sets how slowly the sound fades.
 */
using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>Struck things.</summary>
static partial class Instruments
{
    /// <summary>
    /// The two arrays run in parallel: loud needs an entry for each of parts, which are multiples
    /// of the note's pitch.
    /// </summary>
    static Func<float, float> Struck(Note n, float ring, float[] parts, float[] loud)
    {
        var phases = parts.Select(_ => new Phase()).ToArray();
        var noise = new Noise(n.Seed);
        var fall = ring + n.Length * .3f;
        return t =>
        {
            var sum = noise.Next() * Blow(t, .0004f, .0016f) * .2f;
            // Later parts fade sooner: with a fall of 1 second the first three take 1, .59 and
            // .42. Those from 16000 Hz up are left out, as tones too high for the sample rate fold
            // back as false lower ones.
            for (var i = 0; i < parts.Length; i++)
                if (n.Hz * parts[i] < 16000)
                    sum += phases[i].Sine(n.At(t) * parts[i]) * loud[i] * Blow(t, .0015f, fall / (1 + i * .7f));
            return sum * .55f;
        };
    }

    static Func<float, float> Skin(Note n, float dive, float ring)
    {
        Phase a = new(), b = new();
        var noise = new Noise(n.Seed);
        var low = new Low();
        return t =>
        {
            // The pitch starts high and drops fast: with dive at 1 a 100 Hz drum starts at 200 and
            // is at about 137 after 24 milliseconds.
            var hz = n.At(t) * (1 + dive * MathF.Exp(-t * 42));
            var body = a.Sine(hz) * Blow(t, .0015f, n.Length * ring);
            var rim = b.Sine(hz * 1.59f) * .35f * Blow(t, .001f, n.Length * ring * .35f);
            var stick = low.Next(noise.Next(), 2600) * 1.4f * Blow(t, .0005f, .010f);
            // Tanh bends the sum of the three softly, so a hard blow stays within -1 and 1 instead
            // of clipping.
            return MathF.Tanh((body + rim + stick) * 1.2f);
        };
    }

    static Func<float, float> Rattle(Note n)
    {
        var body = new Phase();
        var noise = new Noise(n.Seed);
        var band = new Band();
        return t => body.Sine(n.Hz) * .4f * Blow(t, .001f, .04f) + band.Next(noise.Next(), 3400, .9f) * .9f * Blow(t, .001f, n.Length * .5f);
    }

    static Func<float, float> Cymbal(Note n)
    {
        float[] parts = [1, 1.34f, 1.79f, 2.31f, 2.87f, 3.52f];
        var phases = parts.Select(_ => new Phase()).ToArray();
        var noise = new Noise(n.Seed);
        var band = new Band();
        return t =>
        {
            float sum = 0;
            // Each phase becomes a square wave of .1; the uneven ratios keep the six from blending
            // into one pitch, and the band then leaves mainly the shimmer on top.
            for (var i = 0; i < parts.Length; i++) sum += phases[i].Next(n.Hz * parts[i]) < .5f ? .1f : -.1f;
            return band.Next(sum + noise.Next() * .7f, 6800, .8f) * Blow(t, .004f, .25f + n.Length * .4f);
        };
    }
}
