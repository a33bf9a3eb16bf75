namespace Quarnel.Content.Sounds;

/// <summary>Listening by numbers.</summary>
static class Ear
{
    /// <summary>
    /// Loudness in LUFS of the loudest stretch of "window" seconds (0 = of the whole), weighted as in BS.1770.
    /// </summary>
    public static float Loudest(Recording r, float window)
    {
        var left = Weighted(r.Left);
        var right = Weighted(r.Right);
        var size = window == 0 ? r.Length : Math.Min(r.Length, (int)(window * Studio.RATE));
        double sum = 0, best = 1e-9;
        for (var i = 0; i < r.Length; i++)
        {
            sum += Power(i);
            if (i >= size) sum -= Power(i - size);
            if (i >= size - 1) best = Math.Max(best, sum / size);
        }
        return Lufs(best);
        double Power(int i) => left[i] * left[i] + right[i] * right[i];
    }

    /// <summary>Loudness in LUFS of all but the pauses, as programmes are compared (BS.1770 with its gates).</summary>
    public static float Whole(Recording r)
    {
        const float PAUSE = -70, BELOW = -10;
        var (left, right) = (Weighted(r.Left), Weighted(r.Right));
        var (size, step) = (Studio.RATE * 4 / 10, Studio.RATE / 10);
        var looks = Enumerable.Range(0, Math.Max(0, (r.Length - size) / step + 1)).Select(look =>
        {
            var sum = 0.0;
            for (var i = look * step; i < look * step + size; i++) sum += left[i] * left[i] + right[i] * right[i];
            return sum / size;
        }).Where(power => Lufs(power) > PAUSE).ToList();
        if (looks.Count == 0) return PAUSE;
        var gate = Lufs(looks.Average()) + BELOW;
        return Lufs(looks.Where(power => Lufs(power) > gate).Average());
    }

    static float Lufs(double power) => (float)(-.691 + 10 * Math.Log10(power));

    static double[] Weighted(float[] x)
    {
        var y = new double[x.Length];
        // a shelf for the head, then a cut below 38 Hz; coefficients for 44100 Hz
        double[] b = [1.530841230, -2.650979995, 1.169079079], a = [-1.663655113, .712595428];
        double[] d = [1, -2, 1], c = [-1.989169673, .989199035];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
        for (var i = 0; i < x.Length; i++)
        {
            var v = b[0] * x[i] + b[1] * x1 + b[2] * x2 - a[0] * y1 - a[1] * y2;
            var w = d[0] * v + d[1] * y1 + d[2] * y2 - c[0] * z1 - c[1] * z2;
            x2 = x1;
            x1 = x[i];
            y2 = y1;
            y1 = v;
            z2 = z1;
            z1 = w;
            y[i] = w;
        }
        return y;
    }

    public static float Peak(Recording r) => MathF.Max(r.Left.Max(x => MathF.Abs(x)), r.Right.Max(x => MathF.Abs(x)));
}
