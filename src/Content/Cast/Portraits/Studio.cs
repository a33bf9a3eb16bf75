/*
 * Traces rays through a model on the processor and returns finished pixels. The public Take asks
 * the private one for colour and cover, then lays the wall behind. For each ray, See finds the
 * nearest face, At mixes its corners, Light adds up key, dome, shine and rim, and Film turns the
 * sum into display colour. Threads share the model, the ray tree and the lights, which are only
 * read here, and each thread writes its own pixels.
 */
using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Takes pictures of models without a graphics card, with the light that the game has: a warm key, a painted dome, a rim from behind.
/// The same model gives the same picture on every machine.
/// </summary>
sealed class Studio(Model model, Lens lens, StudioLight light)
{
    const int GRID = 3;                 // rays a pixel, each way
    const float EXPOSURE = 1.15f;

    /// <summary>
    /// Built once for each studio and used both for sight and for shadows, so the model must not
    /// change afterwards.
    /// </summary>
    readonly RayTree m_rays = new(model);

    /// <summary>The model before a painted wall, whose colour is asked for each pixel.</summary>
    public Texture Take(int width, int height, Func<int, int, Vector3> wall)
    {
        var picture = Take(width, height);
        var pixels = new byte[picture.Length * 4];
        // The wall is asked from several threads at once, so it must not depend on the order of
        // calls.
        Parallel.For(0, picture.Length, i =>
        {
            // Colour is already weighted by cover, so the wall only fills the rest: with 6 of 9
            // rays on the model it adds a third of itself. Alpha always comes to 1.
            var colour = picture[i] + new Vector4(wall(i % width, i / width), 1) * (1 - picture[i].W);
            for (int c = 0; c < 4; c++) pixels[i * 4 + c] = (byte)Round(Math.Clamp(colour[c], 0, 1) * 255);
        });
        return new(width, height, TextureFormat.Rgba8, pixels);
    }

    /// <summary>Colour and cover of each pixel, from the top row on.</summary>
    Vector4[] Take(int width, int height)
    {
        var picture = new Vector4[width * height];
        // The lens must not look straight up or down, for then the cross product is zero and has
        // no direction.
        Vector3 ahead = Vector3.Normalize(lens.At - lens.Eye), right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY)), up = Vector3.Cross(right, ahead);
        float tall = Tan(lens.Fov * PI / 360), wide = tall * width / height;
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
                for (int i = 0; i < GRID * GRID; i++)
                {
                    // Rays go through the middles of a 3 by 3 grid, at .17, .5 and .83 of the
                    // pixel. v is turned over because rows count downwards.
                    float u = (x + (i % GRID + .5f) / GRID) / width * 2 - 1, v = 1 - (y + (i / GRID + .5f) / GRID) / height * 2;
                    picture[y * width + x] += See(Vector3.Normalize(ahead + right * (u * wide) + up * (v * tall)), i) / (GRID * GRID);
                }
        });
        return picture;
    }

    Vector4 See(Vector3 way, int salt)
    {
        // Goes in as the farthest reach and comes back as the distance to the hit.
        float far = 100;
        int face = m_rays.Hit(lens.Eye, way, ref far);
        if (face < 0) return default;
        var place = lens.Eye + way * far;
        var surface = At(face, place);
        // A mixed normal can point away from the eye near an outline. Taking off 1.02 of that part
        // leaves it just facing: .1 becomes -.002.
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
        // Shares of the corners: at b, v is 1 and w is 0. What is not mixed below, such as gloss
        // and metal, comes from the first corner.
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
        float shade = at.Shade, facing = Vector3.Dot(at.Normal, light.KeyFrom), lit = facing > 0 ? Lit(place + at.Normal * .003f, salt) : 0;
        // Shade bites harder than in proportion: 1 gives 1.10, but .5 gives only .36.
        var around = Vector3.Lerp(Dome(at.Normal), (light.Zenith + light.Horizon) / 2, .35f) * (shade * shade * .75f + shade * .35f);
        var seen = paint * (1 - at.Metal * .55f) * (light.Key * (Max(facing, 0) * lit * .34f) + around * 1.1f);

        float shine = Pow(Max(Vector3.Dot(at.Normal, Vector3.Normalize(light.KeyFrom - way)), 0), float.Lerp(8, 90, at.Gloss)) * (1 + at.Gloss * 5);
        float graze = 1 - Max(-Vector3.Dot(at.Normal, way), 0);
        seen += Vector3.Lerp(new(.035f), paint, at.Metal) * light.Key * (shine * lit * Max(facing, 0) * .5f);
        seen += paint * Dome(Vector3.Reflect(way, at.Normal)) * (at.Metal * shade * 1.5f);
        return seen + light.Rim * (paint * .5f + new Vector3(.10f)) * (Max(Vector3.Dot(at.Normal, light.RimFrom), 0) * Pow(graze, 1.4f) * shade);
    }

    /// <summary>Whether the key light, a little spread, reaches a point.</summary>
    float Lit(Vector3 from, int salt)
    {
        // The salt is the ray's number in its pixel, so nine fixed directions average to a soft
        // shadow edge without chance.
        var way = Shading.Spread(light.KeyFrom, (salt * .618034f + .1f) % 1 * .012f, salt * .7548777f % 1);
        return m_rays.Meets(from, way, 9) ? 0 : 1;
    }

    Vector3 Dome(Vector3 way) => Vector3.Lerp(light.Horizon, way.Y > 0 ? light.Zenith : light.Ground, Sqrt(Abs(way.Y)));
    public static Vector3 Linear(Vector3 colour) => new(Pow(colour.X, 2.2f), Pow(colour.Y, 2.2f), Pow(colour.Z, 2.2f));

    /// <summary>Bright places run out softly, as on film.</summary>
    static Vector3 Film(Vector3 light)
    {
        light = Vector3.Lerp(new(Vector3.Dot(light, new(.25f, .62f, .13f))), light, .92f) * .95f;
        // The curve takes 0 to 0 and 1 to about .80, and would pass 1 for very bright light, hence
        // the clamp.
        light = Vector3.Clamp(light * (light * 2.51f + new Vector3(.03f)) / (light * (light * 2.43f + new Vector3(.59f)) + new Vector3(.14f)),
            Vector3.Zero, Vector3.One);
        return new(Pow(light.X, 1 / 2.2f), Pow(light.Y, 1 / 2.2f), Pow(light.Z, 1 / 2.2f));
    }
}
