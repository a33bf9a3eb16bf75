namespace Quarnel;

/// <summary>The white shapes of what is drawn on the field. Each has a dark rim, so that it reads on snow as on cinders.</summary>
static class MarkPictures
{
    public const string CELL = "Marks/Cell", TAKEN = "Marks/Taken", DOT = "Marks/Dot", HEAD = "Marks/Head", HOOK = "Marks/Hook";
    public const string BEAM = "Marks/Beam", SQUARE = "Marks/Square", RING = "Marks/Ring";

    const int SIZE = 96;

    /// <summary>One metre square on the ground, a hair above it; its picture runs across along x.</summary>
    [Template(SQUARE)]
    static Mesh Square()
    {
        static Corner At(float u, float v) =>
            new() { Place = new(u - 0.5f, 0.04f, v - 0.5f), Normal = Vector3.UnitY, Colour = Vector4.One, Surface = new(u, v, 0, 0) };
        return new([At(0, 0), At(1, 0), At(1, 1), At(0, 1)], [0, 1, 2, 0, 2, 3]);
    }

    [Template(CELL)]
    static Texture Cell() => Paint(static p => MathF.Abs(Rounded(p, 0.93f, 0.16f)) - 0.026f,
        static p => Rounded(p, 0.93f, 0.16f) < 0 ? 0.1f : 0);

    /// <summary>A frame, and a light that gathers along it.</summary>
    [Template(TAKEN)]
    static Texture Taken() => Paint(static p => MathF.Abs(Rounded(p, 0.9f, 0.18f)) - 0.035f,
        static p => Rounded(p, 0.9f, 0.18f) is var inside and < 0 ? 0.16f + 0.45f * MathF.Exp(inside * 6) : 0);

    [Template(RING)]
    static Texture Ring() => Paint(static p => MathF.Abs(p.Length() - 0.94f) - 0.014f,
        static p => p.Length() - 0.94f is var inside and < 0 ? 0.12f + 0.4f * MathF.Exp(inside * 7) : 0);

    [Template(DOT)]
    static Texture Dot() => Paint(static p => p.Length() - 0.7f);

    /// <summary>Points along x, as does the hook.</summary>
    [Template(HEAD)]
    static Texture Head() => Paint(static p => Chevron(p, 0.8f, 0.7f));

    [Template(HOOK)]
    static Texture Hook() => Paint(static p => MathF.Min(Chevron(p, 0.85f, 0.32f), Chevron(p, 0.2f, 0.32f)));

    /// <summary>A band with a gleam in it.</summary>
    [Template(BEAM)]
    static Texture Beam() => Paint(static p => MathF.Abs(p.Y) - 0.2f - 0.4f * MathF.Exp(-p.X * p.X * 14));

    static float Rounded(Vector2 p, float half, float radius)
    {
        var beyond = Vector2.Abs(p) - new Vector2(half - radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - radius;
    }

    static float Chevron(Vector2 p, float tip, float thickness)
    {
        var behindEdge = tip - p.X - MathF.Abs(p.Y);
        var across = MathF.Max(-behindEdge, behindEdge - thickness) * 0.707f;
        return MathF.Max(across, MathF.Abs(p.Y) - 0.75f);
    }

    /// <param name="outside">How far a point of the square from -1 to 1 lies outside the shape.</param>
    /// <param name="wash">How much white lies where the shape does not.</param>
    static Texture Paint(Func<Vector2, float> outside, Func<Vector2, float>? wash = null)
    {
        const float PIXEL = 2f / SIZE, RIM = 0.06f, RIM_ALPHA = 0.3f;
        var pixels = new byte[SIZE * SIZE * 4];
        for (var i = 0; i < SIZE * SIZE; i++)
        {
            var point = new Vector2(i % SIZE + 0.5f, i / SIZE + 0.5f) * PIXEL - Vector2.One;
            var distance = outside(point);
            var white = MathF.Max(Math.Clamp(0.5f - distance / PIXEL, 0, 1), wash?.Invoke(point) ?? 0);
            var dark = RIM_ALPHA * Math.Clamp(1 - distance / RIM, 0, 1) * (1 - white);
            var alpha = white + dark;
            pixels.AsSpan(i * 4, 3).Fill((byte)(alpha > 0 ? 255 * white / alpha : 0));
            pixels[i * 4 + 3] = (byte)(255 * alpha);
        }
        return new(SIZE, SIZE, TextureFormat.Rgba8, pixels) { Repeats = true, HasLevels = true };
    }
}
