/*
 * Finds the light that comes along one ray. See looks for a face, takes the sky or the lit and
 * hazed surface, and adds the glow of the air round the lights; Photograph reads the distance in W
 * for its focus. Water sends one more ray through See, and that one mirrors no further. The fields
 * are set once and then only read, as several cores may trace at the same time. The scene must be
 * complete before and stay unchanged, because face numbers point into its model.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>Follows rays through a scene, in the light that the game has, with what it can't afford: water that mirrors and air that glows.</summary>
sealed class Tracer(Vista vista, Scene scene)
{
    public const float HORIZON = 1000;
    const float SHADOW_REACH = 30, OFF = .004f, CLOTH = .01f, HAIR = .0005f;

    static readonly Vector3 LAMP = new Vector3(1, .50f, .17f) * 2.6f;

    readonly RayTree m_rays = new(Apart(scene.Model));
    readonly Light[] m_lights = [.. scene.Lights];
    readonly Weather m_weather = vista.Weather;
    readonly Sky m_sky = new(vista);

    /// <summary>The light that comes along a ray, and from how far.</summary>
    public Vector4 See(Vector3 from, Vector3 way, bool isMirrored = false)
    {
        var far = HORIZON;
        var face = m_rays.Hit(from, way, ref far);
        var light = face < 0 ? m_sky.At(way) : Hazy(Surface(face, from + way * far, way, isMirrored), far);
        return new(light + Halos(from, way, far), far);
    }

    /// <summary>Both sides of a cloth lie in one place, where a ray would meet now this one and now the other.</summary>
    static Model Apart(Model model) => new()
    {
        Indices = model.Indices, Vertices = [.. model.Vertices.Select(static corner => corner with { Place = corner.Place + corner.Normal * HAIR })],
    };

    Vector3 Surface(int face, Vector3 place, Vector3 way, bool isMirrored)
    {
        var at = Between(face, place);
        // A normal that faces away from the viewer is tipped just back towards him: a dot of .5
        // becomes .5 - .51 = -.01.
        if (Vector3.Dot(at.Normal, way) > 0) at.Normal -= way * (1.02f * Vector3.Dot(at.Normal, way));
        var paint = Studio.Linear(at.Colour);
        if (at.Glow > .5f) return paint * (1.9f + .7f * at.Normal.Y + .7f * at.Normal.X);
        if (at.Gloss < Scene.WATER) return Vector3.Lerp(Lit(at, paint, place, way), paint * 1.8f, at.Glow);
        // Water's gloss of 2 is only a mark and would drive the exponent in Lit up to 172, so it
        // is taken out before lighting.
        var water = Lit(at with { Gloss = 0 }, paint, place, way);
        return isMirrored ? water : Mirroring(water, place, way, at.Normal);
    }

    Vertex Between(int face, Vector3 place)
    {
        var (corners, indices) = (scene.Model.Vertices, scene.Model.Indices);
        Vertex a = corners[indices[face * 3]], b = corners[indices[face * 3 + 1]], c = corners[indices[face * 3 + 2]];
        var cross = Vector3.Cross(b.Place - a.Place, c.Place - a.Place);
        // Divided by its squared length, the cross product turns the dots below into the corners'
        // weights, which add up to 1; at corner a they are u = 1 and v = w = 0.
        cross /= cross.LengthSquared();
        float v = Vector3.Dot(Vector3.Cross(place - a.Place, c.Place - a.Place), cross), w = Vector3.Dot(Vector3.Cross(b.Place - a.Place, place - a.Place), cross), u = 1 - v - w;
        // Gloss, Metal and Glow are not blended but stay those of the first corner, so the water
        // mark is never mixed with another gloss.
        a.Normal = Vector3.Normalize(a.Normal * u + b.Normal * v + c.Normal * w);
        a.Colour = Vector3.Max(a.Colour * u + b.Colour * v + c.Colour * w, Vector3.Zero);
        a.Shade = a.Shade * u + b.Shade * v + c.Shade * w;
        a.Lamplight = a.Lamplight * u + b.Lamplight * v + c.Lamplight * w;
        return a;
    }

    Vector3 Lit(in Vertex at, Vector3 paint, Vector3 place, Vector3 way)
    {
        var (weather, normal, shade) = (m_weather, at.Normal, at.Shade);
        var facing = Vector3.Dot(normal, weather.KeyFrom);
        // Faces turned from the key light need no shadow ray. The ray starts a little off the
        // surface, or it would meet its own face or the cloth's other side.
        var sun = facing > 0 && !m_rays.Meets(place + normal * OFF + weather.KeyFrom * CLOTH, weather.KeyFrom, SHADOW_REACH) ? facing : 0;
        var around = Vector3.Lerp(Dome(normal), (weather.Zenith + weather.Horizon) / 2, .35f) * (shade * shade * .75f + shade * .35f);
        var falling = weather.Key * (sun * .4f + .015f) + around * 1.1f + LAMP * (at.Lamplight * weather.Lamplight) + Near(place, normal) * shade;

        var shine = Pow(Max(Vector3.Dot(normal, Vector3.Normalize(weather.KeyFrom - way)), 0), float.Lerp(8, 90, at.Gloss)) * (1 + at.Gloss * 5);
        var graze = 1 - Max(-Vector3.Dot(normal, way), 0);
        // Four parts: paint under the falling light, the key's highlight, which goes out in shadow
        // because sun is 0 there, the sky in metal, and a rim that grows as the face is seen
        // edge-on.
        return paint * falling * (1 - at.Metal * .55f)
            + Vector3.Lerp(new(.035f), paint, at.Metal) * weather.Key * (shine * sun * .5f)
            + paint * Dome(Vector3.Reflect(way, normal)) * (at.Metal * shade * 1.4f)
            + weather.Rim * (paint * .5f + new Vector3(.06f)) * (Max(Vector3.Dot(normal, weather.RimFrom), 0) * graze * graze * shade * (1 - Max(normal.Y, 0) * .8f));
    }

    Vector3 Near(Vector3 place, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var light in m_lights)
        {
            var to = light.At - place;
            var square = to.LengthSquared() + 1;
            // As the way to the light keeps its length d, this is the cosine times d / (d² +
            // 1)^1.5: .35 at 1, .095 at 3, and finite at 0. Nothing tests for shadow here.
            sum += light.Colour * (Max(Vector3.Dot(normal, to), 0) / (square * Sqrt(square)));
        }
        return sum;
    }

    /// <summary>Small waves break the picture in the water; the flatter the look, the more of it there is.</summary>
    Vector3 Mirroring(Vector3 water, Vector3 place, Vector3 way, Vector3 facet)
    {
        var ripple = Dice.Hills(place.X * .7f, place.Z * 2.6f) - .5f;
        var normal = Vector3.Normalize(new(facet.X * .15f, 1, facet.Z * .15f + ripple * .07f));
        var back = Vector3.Reflect(way, normal);
        // Y is made positive so that a ripple can't send the mirrored ray down into the water.
        var mirrored = See(place + normal * .1f, back with { Y = Abs(back.Y) }, isMirrored: true).AsVector3();
        // A look along the surface mirrors .87, one straight down .12.
        return Vector3.Lerp(water * .8f, mirrored, .12f + .75f * Pow(1 - Abs(way.Y), 3));
    }

    Vector3 Hazy(Vector3 light, float far)
    {
        // Halfway between FogNear and FogFar the haze covers .5 * 1.5 * .85 = .64, and beyond
        // FogFar .85.
        var depth = Math.Clamp((far - m_weather.FogNear) / (m_weather.FogFar - m_weather.FogNear), 0, 1);
        return Vector3.Lerp(light, m_sky.Haze, depth * (2 - depth) * .85f);
    }

    /// <summary>What the air along a ray scatters of each light.</summary>
    Vector3 Halos(Vector3 from, Vector3 way, float far)
    {
        var sum = Vector3.Zero;
        foreach (var light in m_lights)
        {
            var to = light.At - from;
            var along = Vector3.Dot(to, way);
            // The squared distance at which the ray's line passes the light; the halo's part keeps
            // the division finite when the line goes right through it.
            var square = Max(to.LengthSquared() - along * along, 0) + light.Halo * light.Halo * .1f;
            // Near 1 if the ray runs far past the light, 0 if it ends level with it, and near -1
            // if a face stops it well before, which leaves almost no glow.
            var passed = (far - along) / Sqrt(square + (far - along) * (far - along));
            sum += light.Colour * (light.Halo * .006f * (1 + passed) / square);
        }
        return sum;
    }

    Vector3 Dome(Vector3 way) => Vector3.Lerp(m_weather.Horizon, way.Y > 0 ? m_weather.Zenith : m_weather.Ground, Sqrt(Abs(way.Y)));
}
