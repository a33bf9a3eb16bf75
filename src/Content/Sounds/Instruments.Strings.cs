/*
 * Builds plucked, bowed and wooden sounds as functions that give one sample per call. Plucked runs
 * a delay loop that feeds on its own output; the others drive oscillators or noise through filters
 * and an envelope. Loops, phases and filters live in the returned function, so it belongs to one
 * note and its calls must not skip or repeat samples.
 */
using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>Strings and wood.</summary>
static partial class Instruments
{
    /// <summary>A burst of noise runs round a loop as long as the wave and grows softer: a plucked string.</summary>
    static Func<float, float> Plucked(Note n, float bright, float ring)
    {
        // One round must last one wave. The averaging below adds half a sample, which is taken off
        // here, and the fraction that is cut away goes to rest.
        var length = Math.Max(4, (int)(Studio.RATE / n.Hz - .5f));
        var noise = new Noise(n.Seed);
        var loop = new float[length];
        float s = 0;
        for (var i = 0; i < length; i++) loop[i] = s += (noise.Next() - s) * bright;
        var finger = (int)(length * .21f);
        var plain = (float[])loop.Clone();
        // Taking away the wave shifted by 21 percent weakens some overtones, as the place of the
        // finger does on a string. It reads from the copy because the index wraps round to places
        // already changed.
        for (var i = 0; i < length; i++) loop[i] = plain[i] - .8f * plain[(i + finger) % length];
        var mean = loop.Average();
        // A filter with this factor delays by the missing fraction: a wave of 100.2 samples gives
        // length 99, rest .7 and tune .176, and 99 + .5 + .7 is 100.2 again. Without it high notes
        // would be out of tune.
        float rest = Studio.RATE / n.Hz - .5f - length, tune = (1 - rest) / (1 + rest);
        // Loss per round, so that the string falls to a thousandth after ring seconds: 100 Hz for
        // 2 seconds is 200 rounds at .966.
        float keep = MathF.Pow(.001f, 1 / (n.Hz * ring)), last = 0, was = 0, now = 0, peak = .1f;
        // The mean goes because a constant offset passes the averaging unsoftened and would
        // linger. The peak, at least .1, later brings the output to an even level.
        for (var i = 0; i < length; i++) peak = MathF.Max(peak, MathF.Abs(loop[i] -= mean));
        var at = 0;
        return t =>
        {
            float x = loop[at], soft = (x + last) * .5f * keep;
            last = x;
            now = tune * soft + was - tune * now;
            was = soft;
            loop[at] = now;
            at = (at + 1) % length;
            return x / peak * (t < n.Length ? 1 : MathF.Exp((n.Length - t) * 6));
        };
    }

    static Func<float, float> Marimba(Note n)
    {
        Phase one = new(), two = new(), three = new();
        var noise = new Noise(n.Seed);
        // Low bars ring longer, but a short note is damped: at 200 Hz the pitch allows .41
        // seconds, a length of .25 only .23.
        var ring = MathF.Min(.16f + 50 / n.Hz, .03f + n.Length * .8f);
        return t => one.Sine(n.At(t)) * Blow(t, .002f, ring) * .8f
            + two.Sine(n.Hz * 3.93f) * Blow(t, .001f, ring * .22f) * .3f
            + three.Sine(n.Hz * 9.2f) * Blow(t, .001f, ring * .07f) * .12f
            + noise.Next() * Blow(t, .0005f, .002f) * .25f;
    }

    static Func<float, float> Block(Note n)
    {
        var noise = new Noise(n.Seed);
        Band body = new(), top = new();
        return t =>
        {
            // The blow lasts a few milliseconds; what is heard afterwards is the two narrow bands
            // ringing on.
            var hit = noise.Next() * Blow(t, .0004f, .0016f) * 9;
            return body.Next(hit, n.At(t), 16) + top.Next(hit, n.Hz * 1.83f, 12) * .5f;
        };
    }

    static Func<float, float> Strings(Note n, float rise, float release)
    {
        Phase[] bow = [new(), new(), new(), new(), new()];
        var low = new Low();
        var slow = new Phase();
        return t =>
        {
            float sum = 0, sway = 1 + slow.Sine(4.7f) * .0022f;
            // Five saws spread evenly up to .62 percent to either side, the middle one in tune, so
            // that they beat like a section of players.
            for (var i = 0; i < bow.Length; i++) sum += bow[i].Saw(n.At(t) * sway * (1 + (i - 2) * .0031f));
            return low.Next(sum * .30f, n.Hz * 2.2f + 900) * Hold(t, n.Length, rise, release) * 1.3f;
        };
    }

    static Func<float, float> Fiddle(Note n)
    {
        Phase bow = new(), sway = new();
        Band body = new(), nose = new();
        var low = new Low();
        return t =>
        {
            var hz = n.At(t) * (1 + sway.Sine(5.6f) * .0055f * MathF.Min(1, t * 3));
            var x = bow.Saw(hz);
            var tone = low.Next(x, 3200) * .6f + body.Next(x, 480, 2) * .5f + nose.Next(x, 1500, 2.5f) * .35f;
            return tone * Hold(t, n.Length, .055f, .14f) * .9f;
        };
    }
}
