using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content.Pictures;

/// <summary>The surface of statues: worn stone in chiselled planes, rubbed light where they meet, with pits and stains. It repeats without a seam.</summary>
static class StoneGrain
{
    const int SIZE = 512, PLANES = 5, PITS = 40;        // planes and pits along one side
    static readonly Vector3 LIGHT = Paint.Hex("#C9C2C4"), DARK = Paint.Hex("#857D8C"), STAIN = Paint.Hex("#8E9178");

    public static Texture Make()
    {
        Chips planes = new(PLANES, seed: 3), pits = new(PITS, seed: 11);
        Waves bend = new(12, seed: 5), bendBack = new(12, seed: 6), stains = new(5, seed: 8), weather = new(21, seed: 4), dust = new(128, seed: 9);
        var pixels = new byte[SIZE * SIZE * 4];
        Parallel.For(0, SIZE * SIZE, i =>
        {
            var p = new Vector2(i % SIZE + .5f, i / SIZE + .5f) / SIZE;
            var (plane, rim) = planes.At(p + new Vector2(bend.At(p) - .5f, bendBack.At(p) - .5f) * .035f);
            var (pit, pitRim) = pits.At(p);

            float light = .3f + .3f * plane + .34f * (weather.At(p) - .5f) + .2f * (dust.At(p) - .5f);
            light += .45f * Exp(-rim * 26) - .5f * Exp(-rim * 130);                         // a worn edge with a fine crack in it
            if (pit > .92f) light -= .5f * Math.Clamp(pitRim * 5 - .8f, 0, 1);
            var colour = Vector3.Lerp(Vector3.Lerp(DARK, LIGHT, light), STAIN, .45f * Math.Clamp(stains.At(p) * 3 - 1.7f, 0, 1));
            for (int c = 0; c < 3; c++) pixels[i * 4 + c] = (byte)Round(Math.Clamp(colour[c], 0, 1) * 255);
            pixels[i * 4 + 3] = 255;
        });
        return new(SIZE, SIZE, TextureFormat.Rgba8, pixels) { Repeats = true, HasLevels = true };
    }

    /// <summary>A square broken into uneven chips that fit on at all its sides.</summary>
    sealed class Chips
    {
        readonly int m_across;
        readonly (Vector2 Middle, float Tone)[] m_chips;

        public Chips(int across, int seed)
        {
            var dice = new Dice(seed);
            m_across = across;
            m_chips = [.. Enumerable.Range(0, across * across).Select(_ => (new Vector2(dice.Roll(.1f, .9f), dice.Roll(.1f, .9f)), dice.Roll()))];
        }

        /// <summary>The tone of the chip at a point, 0 to 1, and how far its rim is in widths of a chip.</summary>
        public (float Tone, float Rim) At(Vector2 p)
        {
            p *= m_across;
            int column = (int)Floor(p.X), row = (int)Floor(p.Y);
            float near = 9, next = 9, tone = 0;
            for (int y = row - 1; y <= row + 1; y++)
                for (int x = column - 1; x <= column + 1; x++)
                {
                    var chip = m_chips[Wrap(y, m_across) * m_across + Wrap(x, m_across)];
                    float far = Vector2.Distance(p, new Vector2(x, y) + chip.Middle);
                    if (far < near) (near, next, tone) = (far, near, chip.Tone);
                    else next = Min(next, far);
                }
            return (tone, (next - near) / 2);
        }
    }

    /// <summary>Soft hills, 0 to 1, that go on at the opposite side.</summary>
    sealed class Waves
    {
        readonly int m_across;
        readonly float[] m_heights;

        public Waves(int across, int seed)
        {
            var dice = new Dice(seed);
            m_across = across;
            m_heights = [.. Enumerable.Range(0, across * across).Select(_ => dice.Roll())];
        }

        public float At(Vector2 p)
        {
            p *= m_across;
            int x = (int)Floor(p.X), y = (int)Floor(p.Y);
            float u = Ease(p.X - x), v = Ease(p.Y - y);
            return float.Lerp(float.Lerp(Height(x, y), Height(x + 1, y), u), float.Lerp(Height(x, y + 1), Height(x + 1, y + 1), u), v);
        }

        float Height(int x, int y) => m_heights[Wrap(y, m_across) * m_across + Wrap(x, m_across)];
        static float Ease(float t) => t * t * (3 - 2 * t);
    }

    static int Wrap(int i, int across) => (i % across + across) % across;
}
