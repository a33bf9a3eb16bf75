namespace Quarnel.Content.Sounds;

/// <summary>Mixing desk, hall, loudness and file.</summary>
static class Studio
{
    public const int RATE = 44100;

    /// <summary>Adds a note; pan runs from -1 (left) to 1; in a loop the tail goes on at the start.</summary>
    public static void Add(Recording to, float[] sound, float start, float loud, float pan = 0, bool loop = false)
    {
        var turn = (pan + 1) * MathF.PI / 4;
        float left = loud * MathF.Cos(turn) * 1.2f, right = loud * MathF.Sin(turn) * 1.2f;
        var at = (int)(start * RATE);
        for (var i = 0; i < sound.Length; i++, at++)
        {
            if (at >= to.Length)
            {
                if (!loop) return;
                at %= to.Length;
            }
            to.Left[at] += sound[i] * left;
            to.Right[at] += sound[i] * right;
        }
    }

    /// <summary>A small wooden hall: eight echoes in a ring, smeared by four more.</summary>
    public static Recording Hall(Recording dry, float wet, float size, bool loop)
    {
        if (wet <= 0) return dry;
        var mono = new float[dry.Length];
        for (var i = 0; i < mono.Length; i++) mono[i] = (dry.Left[i] + dry.Right[i]) * .5f;
        return new(Side(dry.Left, mono, 0), Side(dry.Right, mono, 23));

        float[] Side(float[] own, float[] mono, int wider)
        {
            var echo = new float[mono.Length];
            foreach (var delay in new[] { 1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617 }) Comb(mono, echo, delay + wider);
            foreach (var delay in new[] { 556, 441, 341, 225 }) Smear(echo, delay + wider);
            for (var i = 0; i < echo.Length; i++) echo[i] = own[i] + echo[i] * wet;
            return echo;
        }
        void Comb(float[] x, float[] sum, int delay)
        {
            var line = new float[delay];
            float soft = 0;
            for (var round = loop ? 0 : 1; round < 2; round++)
                for (int i = 0, k = 0; i < x.Length; i++, k = k + 1 == delay ? 0 : k + 1)
                {
                    var back = line[k];
                    soft = back * .72f + soft * .28f;
                    line[k] = x[i] * .04f + soft * size;
                    if (round == 1) sum[i] += back;
                }
        }
        void Smear(float[] x, int delay)
        {
            var line = new float[delay];
            for (int i = 0, k = 0; i < x.Length; i++, k = k + 1 == delay ? 0 : k + 1)
            {
                var back = line[k] - x[i] * .5f;
                line[k] = x[i] + line[k] * .5f;
                x[i] = back;
            }
        }
    }

    /// <summary>Brings a recording to a loudness and rounds off what would still be too loud.</summary>
    public static Recording Master(Recording r, float loudness, float window)
    {
        var gain = MathF.Pow(10, (loudness - Ear.Loudest(r, window)) / 20);
        foreach (var side in new[] { r.Left, r.Right })
            for (var i = 0; i < side.Length; i++) side[i] = Round(side[i] * gain);
        return r;
    }

    /// <summary>Straight up to .7, then bending towards .98.</summary>
    static float Round(float x)
    {
        var a = MathF.Abs(x);
        return a <= .7f ? x : MathF.Sign(x) * (.7f + .28f * MathF.Tanh((a - .7f) / .28f));
    }

    /// <summary>16-bit samples, left and right in turn; sounds with a place in the world need only one channel.</summary>
    public static short[] Samples(Recording r, bool isMono)
    {
        var samples = new short[isMono ? r.Length : r.Length * 2];
        for (var i = 0; i < r.Length; i++)
            if (isMono) samples[i] = Sample((r.Left[i] + r.Right[i]) * .5f);
            else (samples[i * 2], samples[i * 2 + 1]) = (Sample(r.Left[i]), Sample(r.Right[i]));
        return samples;

        static short Sample(float x) => (short)(Math.Clamp(x, -1, 1) * short.MaxValue);
    }
}
