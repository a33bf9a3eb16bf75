using static Quarnel.Content.Sounds.Envelope;

namespace Quarnel.Content.Sounds;

/// <summary>A note: pitch, length in seconds, and the factor that its pitch reaches at the end.</summary>
public readonly record struct Note(float Hz, float Length, float Bend, int Seed)
{
    public float At(float t) => Hz * MathF.Pow(Bend, MathF.Min(1, t / MathF.Max(Length, .001f)));
}

/// <summary>Every instrument is a few lines: it gets a note and answers with one sample after the other.</summary>
public static class Instruments
{
    delegate Func<float, float> Maker(Note n);

    static readonly Dictionary<string, (float Tail, Maker Make)> ALL = new()
    {
        // wood and strings: the voice of the town
        ["marimba"] = (.9f, Marimba), ["block"] = (.15f, Block),
        ["lute"] = (.9f, n => Plucked(n, .42f, 1.5f)),
        ["harp"] = (1.6f, n => Plucked(n, .26f, 2.8f)),
        ["bass"] = (.7f, n => Plucked(n, .10f, 1.6f)),
        ["fiddle"] = (.15f, Fiddle),
        ["strings"] = (.5f, n => Strings(n, .16f, .45f)),
        ["bows"] = (.12f, n => Strings(n, .018f, .10f)),
        // breath
        ["flute"] = (.14f, Flute), ["reed"] = (.12f, Reed), ["choir"] = (.6f, Choir),
        ["horn"] = (.20f, n => Brass(n, 5.2f)), ["tuba"] = (.20f, n => Brass(n, 3.4f)),
        // metal and glass
        ["bell"] = (2.4f, n => Struck(n, .9f, [.5f, 1, 1.19f, 2, 2.74f, 4.1f], [.35f, .8f, .35f, .7f, .3f, .2f])),
        ["chime"] = (1.3f, n => Struck(n, .5f, [1, 2.76f, 5.4f], [.9f, .3f, .12f])),
        ["glass"] = (1.0f, n => Struck(n, .34f, [1, 2.32f, 4.25f, 6.6f], [.7f, .4f, .25f, .12f])),
        ["clang"] = (.5f, n => Struck(n, .16f, [1, 1.47f, 2.09f, 3.56f, 5.1f], [.5f, .6f, .5f, .4f, .3f])),
        // drums
        ["drum"] = (.25f, n => Skin(n, 1.5f, .5f)), ["boom"] = (.6f, n => Skin(n, 2.2f, .9f)),
        ["timpani"] = (1.0f, n => Struck(n, .55f, [1, 1.5f, 1.98f, 2.44f], [.9f, .5f, .3f, .2f])),
        ["rattle"] = (.1f, Rattle), ["shaker"] = (.05f, n => Hiss(n, .3f)), ["cymbal"] = (1.4f, Cymbal),
        // air, fire, water, wood in trouble
        ["noise"] = (.08f, n => Hiss(n, .02f)), ["wind"] = (0, Wind), ["air"] = (0, Air),
        ["crackle"] = (0, Crackle), ["bubbles"] = (0, Bubbles),
        ["crack"] = (.15f, Crack), ["creak"] = (0, Creak), ["bees"] = (0, Bees),
        // mouths
        ["voice"] = (.08f, Voice), ["bird"] = (0, Bird), ["sine"] = (.05f, Pure),
    };

    public static float[] Play(string instrument, Note note)
    {
        if (!ALL.TryGetValue(instrument, out var known)) throw new FormatException("no instrument: " + instrument);
        var sound = new float[(int)((note.Length + known.Tail) * Studio.RATE) + 1];
        var next = known.Make(note);
        float end = 200 + known.Tail * .7f * Studio.RATE; // what still rings dies away, it is never cut
        for (int i = 0; i < sound.Length; i++)
        {
            float left = MathF.Min(1, (sound.Length - 1 - i) / end);
            sound[i] = next(i / (float)Studio.RATE) * left * left * (3 - 2 * left) * MathF.Min(1, i / 22f);
        }
        return sound;
    }

    // ---- strings and wood

    /// <summary>A burst of noise runs round a loop as long as the wave and grows softer: a plucked string.</summary>
    static Func<float, float> Plucked(Note n, float bright, float ring)
    {
        int length = Math.Max(4, (int)(Studio.RATE / n.Hz - .5f));
        var noise = new Noise(n.Seed);
        var loop = new float[length];
        float s = 0;
        for (int i = 0; i < length; i++) loop[i] = s += (noise.Next() - s) * bright;
        int finger = (int)(length * .21f);
        var plain = (float[])loop.Clone();
        for (int i = 0; i < length; i++) loop[i] = plain[i] - .8f * plain[(i + finger) % length];
        float mean = loop.Average();
        float rest = Studio.RATE / n.Hz - .5f - length, tune = (1 - rest) / (1 + rest);
        float keep = MathF.Pow(.001f, 1 / (n.Hz * ring)), last = 0, was = 0, now = 0, peak = .1f;
        for (int i = 0; i < length; i++) peak = MathF.Max(peak, MathF.Abs(loop[i] -= mean));
        int at = 0;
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
        float ring = MathF.Min(.16f + 50 / n.Hz, .03f + n.Length * .8f);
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
            float hit = noise.Next() * Blow(t, .0004f, .0016f) * 9;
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
            for (int i = 0; i < bow.Length; i++) sum += bow[i].Saw(n.At(t) * sway * (1 + (i - 2) * .0031f));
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
            float hz = n.At(t) * (1 + sway.Sine(5.6f) * .0055f * MathF.Min(1, t * 3));
            float x = bow.Saw(hz);
            float tone = low.Next(x, 3200) * .6f + body.Next(x, 480, 2) * .5f + nose.Next(x, 1500, 2.5f) * .35f;
            return tone * Hold(t, n.Length, .055f, .14f) * .9f;
        };
    }

    // ---- breath

    static Func<float, float> Flute(Note n)
    {
        Phase a = new(), b = new(), c = new(), sway = new();
        var noise = new Noise(n.Seed);
        var breath = new Band();
        return t =>
        {
            float hz = n.At(t) * (1 + sway.Sine(5.1f) * .005f * MathF.Min(1, t * 2.2f)) * (1 - .02f * Blow(t, .0001f, .02f));
            float tone = a.Sine(hz) + .30f * b.Sine(hz * 2) + .07f * c.Sine(hz * 3);
            return (tone * .7f + breath.Next(noise.Next(), hz * 1.5f, 2) * .10f) * Hold(t, n.Length, .05f, .12f);
        };
    }

    static Func<float, float> Reed(Note n)
    {
        Phase a = new(), sway = new();
        Band throat = new(), nose = new();
        return t =>
        {
            float hz = n.At(t) * (1 + sway.Sine(4.8f) * .004f * MathF.Min(1, t * 2));
            float x = a.Pulse(hz, .32f) * 1.5f;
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
            float hz = n.At(t) * (1 + sway.Sine(4.9f) * .003f * MathF.Min(1, t * 1.5f)) * (1 - .03f * Blow(t, .0001f, .018f));
            float bright = hz * (1.1f + open * Blow(t, .05f, 1.6f));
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
            for (int i = 0; i < throat.Length; i++) sum += throat[i].Saw(hz * (1 + (i - 1.5f) * .0046f));
            sum *= .22f;
            float vowel = a.Next(sum, 640, 4) + b.Next(sum, 1080, 5) * .6f + c.Next(sum, 2600, 6) * .2f + sum * .12f;
            return vowel * Hold(t, n.Length, .20f, .5f) * 1.5f;
        };
    }

    // ---- struck things

    static Func<float, float> Struck(Note n, float ring, float[] parts, float[] loud)
    {
        var phases = parts.Select(_ => new Phase()).ToArray();
        var noise = new Noise(n.Seed);
        float fall = ring + n.Length * .3f;
        return t =>
        {
            float sum = noise.Next() * Blow(t, .0004f, .0016f) * .2f;
            for (int i = 0; i < parts.Length; i++)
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
            float hz = n.At(t) * (1 + dive * MathF.Exp(-t * 42));
            float body = a.Sine(hz) * Blow(t, .0015f, n.Length * ring);
            float rim = b.Sine(hz * 1.59f) * .35f * Blow(t, .001f, n.Length * ring * .35f);
            float stick = low.Next(noise.Next(), 2600) * 1.4f * Blow(t, .0005f, .010f);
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
            for (int i = 0; i < parts.Length; i++) sum += phases[i].Next(n.Hz * parts[i]) < .5f ? .1f : -.1f;
            return band.Next(sum + noise.Next() * .7f, 6800, .8f) * Blow(t, .004f, .25f + n.Length * .4f);
        };
    }

    // ---- air, fire, water, wood

    static Func<float, float> Hiss(Note n, float rise)
    {
        var noise = new Noise(n.Seed);
        var band = new Band();
        return t => band.Next(noise.Next(), n.At(t), 1.8f) * 1.7f * Blow(t, MathF.Max(.001f, n.Length * rise), n.Length * .4f);
    }

    /// <summary>A gust: swells and goes.</summary>
    static Func<float, float> Wind(Note n)
    {
        var noise = new Noise(n.Seed);
        Band a = new(), b = new();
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
        var snaps = Enumerable.Range(0, 4).Select(i => i == 0 ? 0 : noise.Between(0, n.Length)).ToArray();
        return t =>
        {
            float hit = 0;
            foreach (float s in snaps) if (t >= s) hit += Blow(t - s, .0004f, .004f);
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
        float before = 0;
        return t =>
        {
            float p = slip.Next(n.At(t) * (1 + .2f * sway.Sine(7)));
            float hit = p < before ? noise.Between(2, 5) : 0;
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
            for (int i = 0; i < wing.Length; i++)
            {
                drift[i] += noise.Next() * .0012f + (1 + i * .07f - drift[i]) * .0004f;
                sum += wing[i].Saw(n.At(t) * drift[i]) * .3f;
            }
            return low.Next(sum, 1900) * Swell(t, n.Length) * 1.3f;
        };
    }

    // ---- mouths

    static Func<float, float> Voice(Note n)
    {
        var throat = new Phase();
        var noise = new Noise(n.Seed);
        Band a = new(), b = new(), c = new();
        float open = noise.Between(.85f, 1.25f);
        return t =>
        {
            float x = throat.Saw(n.At(t) * (1 + noise.Next() * .01f)) + noise.Next() * .12f;
            float vowel = a.Next(x, 620 * open, 5) + b.Next(x, 1250 * open, 6) * .6f + c.Next(x, 2700, 6) * .2f;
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
        return t => phase.Sine(n.At(t)) * Blow(t, .003f, MathF.Max(.01f, n.Length * .5f));
    }
}
