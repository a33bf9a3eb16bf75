using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>Takes a vista's picture without a graphics card: one ray a pixel, more along sharp edges, then depth of field, glow and the game's colours.</summary>
sealed class Photograph
{
    const float EDGE = .06f, GLOW_FROM = 1.1f, GLOW = .16f, VIGNETTE = .42f;
    const int GLOW_LEVELS = 5;

    static readonly Vector2[] MORE_RAYS = [new(.17f, .36f), new(.64f, .17f), new(.83f, .64f), new(.36f, .83f)];

    readonly Vista m_vista;
    readonly Tracer m_tracer;
    readonly Vector2 m_size;
    readonly Vector3 m_ahead, m_right, m_up;
    readonly float m_focus;

    Photograph(Vista vista, Scene scene, int width, int height)
    {
        var lens = vista.Lens;
        var tall = Tan(lens.Fov * PI / 360);
        m_vista = vista;
        m_tracer = new(vista, scene);
        m_size = new(width, height);
        m_focus = Vector3.Distance(lens.Eye, lens.At);
        m_ahead = Vector3.Normalize(lens.At - lens.Eye);
        var right = Vector3.Normalize(Vector3.Cross(m_ahead, Vector3.UnitY));
        (m_right, m_up) = (right * tall * width / height, Vector3.Cross(right, m_ahead) * tall);
    }

    public static Texture Take(Vista vista, int width, int height, BuildContext context)
    {
        var scene = new Scene(context);
        vista.Build(scene);
        var photograph = new Photograph(vista, scene, width, height);
        var cores = new ParallelOptions { CancellationToken = context.Stop, MaxDegreeOfParallelism = vista.IsLate ? 1 : -1 };      // late ones are taken beside the game
        var rough = Film.Of(width, height, (x, y) => photograph.See(new(x + .5f, y + .5f)), cores);
        var sharp = Film.Of(width, height, (x, y) => photograph.Refine(rough, x, y), cores);
        return photograph.Develop(sharp).Print();
    }

    /// <summary>The light at a point of the picture, and how far out of focus it is.</summary>
    Vector4 See(Vector2 pixel)
    {
        var at = pixel / m_size * 2 - Vector2.One;
        var seen = m_tracer.See(m_vista.Lens.Eye, Vector3.Normalize(m_ahead + m_right * at.X - m_up * at.Y));
        return seen with { W = Math.Clamp((Abs(1 - m_focus / seen.W) - .25f) / .6f, 0, 1) * m_vista.Softness };
    }

    Vector4 Refine(Film rough, int x, int y)
    {
        var sum = rough[x, y];
        if (!Differ(sum, rough[x - 1, y]) && !Differ(sum, rough[x + 1, y]) && !Differ(sum, rough[x, y - 1]) && !Differ(sum, rough[x, y + 1])) return sum;
        foreach (var offset in MORE_RAYS) sum += See(new Vector2(x, y) + offset);
        return sum / (MORE_RAYS.Length + 1);
    }

    /// <summary>Steps that blur will cover are not worth more rays.</summary>
    static bool Differ(Vector4 one, Vector4 other) =>
        Min(one.W, other.W) < .4f && Vector3.Distance(Vector3.SquareRoot(one.AsVector3()), Vector3.SquareRoot(other.AsVector3())) > EDGE * 2;

    Film Develop(Film sharp)
    {
        // Each pixel counts by its own blur, so that sharp things do not bleed into what is behind them.
        var soft = Film.Of(sharp.Width, sharp.Height, (x, y) => (sharp[x, y] with { W = 1 }) * (sharp[x, y].W + .01f)).Halved();
        var softer = soft.Halved();
        var glow = Glow(sharp);
        return Film.Of(sharp.Width, sharp.Height, (x, y) =>
        {
            var (at, light) = (new Vector2(x + .5f, y + .5f) / m_size, sharp[x, y]);
            if (light.W > 0)
            {
                var blurred = Vector4.Lerp(soft.At(at), softer.At(at), Max(light.W * 2 - 1, 0));
                light = Vector4.Lerp(light, blurred / blurred.W, Min(light.W * 2.5f, 1));
            }
            return new(Grade(Film.Developed((light + glow.At(at) * GLOW).AsVector3()), at), 1);
        });
    }

    /// <summary>What bright places spill, near and far.</summary>
    static Film Glow(Film sharp)
    {
        var levels = new List<Film> { Film.Of(sharp.Width, sharp.Height, (x, y) => Vector4.Max(sharp[x, y] - new Vector4(GLOW_FROM), default)).Halved().Halved() };
        while (levels.Count < GLOW_LEVELS && levels[^1].Height > 1) levels.Add(levels[^1].Halved());
        var size = new Vector2(levels[0].Width, levels[0].Height);
        return Film.Of(levels[0].Width, levels[0].Height, (x, y) =>
        {
            var sum = Vector4.Zero;
            foreach (var level in levels) sum += level.At(new Vector2(x + .5f, y + .5f) / size);
            return sum;
        });
    }

    /// <summary>Plum shadows, warm lights and dark corners, as the game's cameras finish their pictures.</summary>
    static Vector3 Grade(Vector3 colour, Vector2 at)
    {
        var bright = Vector3.Dot(colour, new(.3f, .6f, .1f));
        colour = Vector3.Lerp(colour, colour * colour * (new Vector3(3) - 2 * Vector3.Min(colour, Vector3.One)), .3f);
        colour += new Vector3(.030f, .006f, .042f) * (1 - Step(0, .45f, bright));
        colour *= Vector3.Lerp(Vector3.One, new(1.03f, .995f, .965f), Step(.35f, .9f, bright));
        return colour * (1 - VIGNETTE * Step(.3f, .82f, (at - new Vector2(.5f)).Length()));
    }

    static float Step(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
