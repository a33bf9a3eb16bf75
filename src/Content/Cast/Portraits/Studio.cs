using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Takes pictures of models without a graphics card, with the light that the game has: a warm key, a painted dome, a rim from behind.
/// The same model gives the same picture on every machine.
/// </summary>
sealed class Studio(Model model, Lens lens, string rim)
{
    const int GRID = 3;                 // rays a pixel, each way
    const float EXPOSURE = 1.15f;

    static readonly Vector3 KEY_FROM = Lens.Towards(38, 42), RIM_FROM = Lens.Towards(-140, 22);
    static readonly Vector3 KEY = new Vector3(1, .86f, .66f) * 3.6f, ZENITH = new Vector3(.34f, .46f, .78f) * .95f;
    static readonly Vector3 HORIZON = new Vector3(.62f, .55f, .60f) * .75f, GROUND = new Vector3(.30f, .20f, .20f) * .6f;

    readonly RayTree m_rays = new(model);
    readonly Vector3 m_rim = Linear(Paint.Hex(rim)) * 3.4f;

    /// <summary>Colour and cover of each pixel, from the top row on.</summary>
    public Vector4[] Take(int width, int height)
    {
        var picture = new Vector4[width * height];
        Vector3 ahead = Vector3.Normalize(lens.At - lens.Eye), right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY)), up = Vector3.Cross(right, ahead);
        float tall = Tan(lens.Fov * PI / 360), wide = tall * width / height;
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
                for (int i = 0; i < GRID * GRID; i++)
                {
                    float u = (x + (i % GRID + .5f) / GRID) / width * 2 - 1, v = 1 - (y + (i / GRID + .5f) / GRID) / height * 2;
                    picture[y * width + x] += See(Vector3.Normalize(ahead + right * (u * wide) + up * (v * tall)), i) / (GRID * GRID);
                }
        });
        return picture;
    }

    Vector4 See(Vector3 way, int salt)
    {
        float far = 100;
        int face = m_rays.Hit(lens.Eye, way, ref far);
        if (face < 0) return default;
        var place = lens.Eye + way * far;
        var surface = At(face, place);
        if (Vector3.Dot(surface.Normal, way) > 0) surface.Normal -= way * (1.02f * Vector3.Dot(surface.Normal, way));
        return new(Film(Light(surface, place, way, salt) * EXPOSURE), 1);
    }

    /// <summary>The surface at a point of a triangle, mixed from its corners.</summary>
    Vertex At(int face, Vector3 place)
    {
        Vertex Corner(int i) => model.Vertices[model.Indices[face * 3 + i]];
        Vertex a = Corner(0), b = Corner(1), c = Corner(2);
        var cross = model.Cross(face);
        float area = cross.LengthSquared();
        float v = Vector3.Dot(Vector3.Cross(place - a.Place, c.Place - a.Place), cross) / area,
            w = Vector3.Dot(Vector3.Cross(b.Place - a.Place, place - a.Place), cross) / area;
        return a with
        {
            Normal = Vector3.Normalize(a.Normal * (1 - v - w) + b.Normal * v + c.Normal * w),
            Colour = a.Colour * (1 - v - w) + b.Colour * v + c.Colour * w,
            Shade = a.Shade * (1 - v - w) + b.Shade * v + c.Shade * w
        };
    }

    Vector3 Light(in Vertex at, Vector3 place, Vector3 way, int salt)
    {
        var paint = Linear(at.Colour);
        if (at.Glow > 0) return paint * (1.5f + .5f * at.Normal.Y);
        float shade = at.Shade, facing = Vector3.Dot(at.Normal, KEY_FROM), lit = facing > 0 ? Lit(place + at.Normal * .003f, salt) : 0;
        var around = Vector3.Lerp(Dome(at.Normal), (ZENITH + HORIZON) / 2, .35f) * (shade * shade * .75f + shade * .35f);
        var light = paint * (1 - at.Metal * .55f) * (KEY * (Max(facing, 0) * lit * .34f) + around * 1.1f);

        float shine = Pow(Max(Vector3.Dot(at.Normal, Vector3.Normalize(KEY_FROM - way)), 0), float.Lerp(8, 90, at.Gloss)) * (1 + at.Gloss * 5);
        float graze = 1 - Max(-Vector3.Dot(at.Normal, way), 0);
        light += Vector3.Lerp(new(.035f), paint, at.Metal) * KEY * (shine * lit * Max(facing, 0) * .5f);
        light += paint * Dome(Vector3.Reflect(way, at.Normal)) * (at.Metal * shade * 1.5f);
        return light + m_rim * (paint * .5f + new Vector3(.10f)) * (Max(Vector3.Dot(at.Normal, RIM_FROM), 0) * Pow(graze, 1.4f) * shade);
    }

    /// <summary>Whether the key light, a little spread, reaches a point.</summary>
    float Lit(Vector3 from, int salt)
    {
        var way = Shading.Spread(KEY_FROM, (salt * .618034f + .1f) % 1 * .012f, salt * .7548777f % 1);
        return m_rays.Meets(from, way, 9) ? 0 : 1;
    }

    static Vector3 Dome(Vector3 way) => Vector3.Lerp(HORIZON, way.Y > 0 ? ZENITH : GROUND, Sqrt(Abs(way.Y)));
    static Vector3 Linear(Vector3 colour) => new(Pow(colour.X, 2.2f), Pow(colour.Y, 2.2f), Pow(colour.Z, 2.2f));

    /// <summary>Bright places run out softly, as on film.</summary>
    static Vector3 Film(Vector3 light)
    {
        light = Vector3.Lerp(new(Vector3.Dot(light, new(.25f, .62f, .13f))), light, .92f) * .95f;
        light = Vector3.Clamp(light * (light * 2.51f + new Vector3(.03f)) / (light * (light * 2.43f + new Vector3(.59f)) + new Vector3(.14f)),
            Vector3.Zero, Vector3.One);
        return new(Pow(light.X, 1 / 2.2f), Pow(light.Y, 1 / 2.2f), Pow(light.Z, 1 / 2.2f));
    }
}
