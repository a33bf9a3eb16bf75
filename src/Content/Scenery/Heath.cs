/*
 * Models the heath as one ground mesh plus a ring of stones for each place. Build carves the
 * ground, lets Dress plant and wall it, cuts the land into squares and adds the rings as loose
 * parts. Ground and dressing ask the same functions of a ground point, whose Y is the z of the
 * model, so moving the shore moves heights, colours and plants together. PATHS is worked out from
 * Spots while the static fields are set up in written order, so Spots has to stay above it.
 */
using System.Collections.Immutable;
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The Heath, on which two houses meet. Everybody can see everybody from everywhere, which is why it was chosen.</summary>
public static partial class Heath
{
    public const string NAME = "Heath", SLOT = "Slot";

    /// <summary>Where its places lie, in the order of their numbers: hayricks at the edge, the beacon in the middle.</summary>
    public static readonly ImmutableArray<Vector2> Spots =
    [
        new(-8.6f, .5f), new(-5.0f, 3.7f), new(0, 4.1f), new(5.0f, 3.7f), new(8.6f, .5f),
        new(-7.4f, -3.3f), new(-2.9f, 1.5f), new(2.9f, 1.5f), new(7.4f, -3.3f),
        new(-5.3f, -.9f), new(0, -4.7f), new(5.3f, -.9f),
        new(-3.0f, -2.7f), new(3.0f, -2.7f),
        new(0, -1.1f),
    ];

    /// <summary>From the places that the design names as the steps before a place.</summary>
    static readonly ImmutableArray<(Vector2 From, Vector2 To)> PATHS =
    [
        .. from row in DesignSheets.Get("AllianceWar").Rows
           from before in row.List("Pre Nodes")
           select (Spots[int.Parse(before) - 1], Spots[row.Int("Node") - 1]),
    ];

    static readonly Vector2 POND = new(-10.8f, -6.3f);

    static readonly Weather LATE_SUMMER = new("#7FA6C8", "#E2CDB4", 34, 120)
    {
        Key = new Vector3(1, .76f, .46f) * 3.6f, Horizon = new Vector3(.62f, .48f, .56f) * .54f,
    };

    public static Place Build(int detail)
    {
        var place = new Place(NAME) { Weather = LATE_SUMMER };
        var k = new Carver(31, detail);
        k.Ground(new(-19, -17), new(19, 11), new Soil(.6f, Height, Colour, Path, Heather, Shore));
        Dress(k);
        place.Cut("Land", Glaze.Finish(k, 1.2f, -9, 1.4f), 9.5f);
        // Seat counts from 1, as the design's nodes do, and takes the 1 off again to find its
        // spot.
        for (int i = 0; i < Spots.Length; i++) place.LooseParts.Add(Seat(i + 1, detail));
        return place;
    }

    /// <summary>A ring of field stones, on which whatever stands there is set down.</summary>
    static LoosePart Seat(int number, int detail)
    {
        var k = new Carver(number, detail);
        for (int i = 0; i < 14; i++)
        {
            float a = i * 2 * PI / 14;
            // The turn falls as the angle grows, so each stone swings with its place on the ring:
            // the first, at angle 0, sits at x = .98 turned by 90 degrees.
            k.Hewn(new(Cos(a) * .98f, .04f, Sin(a) * .98f), new(.17f, .07f, .11f), k.Vary("#A79BA4", .09f), .25f, -a * 180 / PI + 90);
        }
        k.Turned(new(0, -.03f, 0), "#B39A72", 14, (.95f, 0), (.9f, .05f), (0, .06f));
        var at = Matrix4x4.CreateTranslation(At(Spots[number - 1]));
        // The ring is modelled round the origin, then moved, and the same matrix is its hinge.
        // PlaceAssets.Hang takes the hinge off the mesh and gives it to the node, so the two must
        // stay equal.
        return new($"{SLOT}{number}", at, Glaze.Finish(k, .4f).Moved(at), null);
    }

    static Vector3 At(Vector2 spot) => new(spot.X, Height(spot), spot.Y);

    // ---- the land

    static float Path(Vector2 p)
    {
        // Below zero means on a path, within .24 of its line. The noise shifts the point that is
        // measured, so the edges wander while the lines stay straight.
        float near = 9;
        foreach (var (from, to) in PATHS) near = Min(near, Far(p + new Vector2(Noise(p, 1.6f, 4) - .5f, Noise(p, 1.6f, 9) - .5f) * .7f, from, to));
        return near - .24f;
    }

    /// <summary>
    /// Above zero is heather, the other way round from Path and Shore, where below zero is inside.
    /// </summary>
    static float Heather(Vector2 p) => Noise(p, 3.1f, 7) - .52f;

    static float Shore(Vector2 p) => (p - POND).Length() - 1.7f - Noise(p, 1.5f) * .8f;

    static float Place(Vector2 p)
    {
        float near = 9;
        foreach (var spot in Spots) near = Min(near, (p - spot).Length());
        return near;
    }

    /// <summary>A low swell with the beacon's hill on it. Round the places it is level.</summary>
    static float Height(Vector2 p)
    {
        if (Shore(p) < 0) return -.16f;
        // The rim rises at the sides and at negative z only. At x = 19 it is 8.5, and 8.5 * 8.5 *
        // .045 = 3.25 is held at 2.6 before the noise scales it.
        float rim = Max(0, Max(Abs(p.X) - 10.5f, -p.Y - 6.2f)), swell = (Noise(p, 4.5f, 2) - .4f) * .5f;
        // calm is 0 up to 1.1 from a place and 1 from 2.3 on, which keeps the swell out from under
        // the rings. The hill would peak at 1.15 but is cut at .95, which leaves a flat top about
        // .8 in radius.
        float calm = Math.Clamp((Place(p) - 1.1f) / 1.2f, 0, 1), hill = 1.15f * Exp(-(p - Spots[^1]).LengthSquared() / 3.4f);
        return swell * calm + Min(hill, .95f) + Min(rim * rim * .045f, 2.6f) * (.6f + Noise(p, 3));
    }

    static Vector3? Colour(Vector2 p)
    {
        if (Shore(p) < 0) return Paint.Hex("#5C93A8");
        if (Path(p) < 0) return Vector3.Lerp(Paint.Hex("#B9A07A"), Paint.Hex("#A98F6B"), Noise(p, 1.3f));
        var grass = Vector3.Lerp(Paint.Hex("#7F8C4C"), Paint.Hex("#93934E"), Noise(p, 2.2f, 3));
        return Heather(p) > 0 ? Vector3.Lerp(grass, Paint.Hex("#8C6A7A"), Math.Clamp(.2f + Heather(p) * 2.4f, 0, .62f)) : grass;
    }

    static void Dress(Carver k)
    {
        for (int i = 0; i < 90; i++)
        {
            Vector2 p = new(k.Any(-17, 17), k.Any(-15, 8));
            bool isOutside = Abs(p.X) > 10.8f || p.Y < -7;
            if (!isOutside || Shore(p) < .5f || Noise(p, 4, 20) < .42f) continue;
            var at = At(p) - new Vector3(0, .05f, 0);
            if (i % 4 == 0) k.Birch(at, k.Any(.8f, 1.15f), k.Of<Paint>("#C9A040", "#A8A848"));
            else if (i % 4 == 1) k.Rocks(at, k.Any(.5f, 1.1f), "#9A8F9E");
            else k.Fir(at, k.Any(.8f, 1.3f), k.Of<Paint>("#4E6E4A", "#5C7A48"), 3);
        }
        for (int i = 0; i < 5; i++) k.Reeds(new(POND.X + k.Any(-1.9f, 1.9f), -.1f, POND.Y + k.Any(1.2f, 2.0f)), .5f, 9, .6f, "#8AA052");
        k.Boat(new(POND.X + .3f, -.1f, POND.Y + .3f), 40, .5f, "#8A5A36");
        Wall(k, new(-10.4f, 2.2f), new(-8.2f, 3.6f), new(-7.3f, 5.6f));
        Wall(k, new(7.3f, 5.6f), new(8.2f, 3.6f), new(10.4f, 2.2f));
        Wall(k, new(-3.6f, -6.6f), new(-1.6f, -6.0f));
        Wall(k, new(1.6f, -6.0f), new(3.8f, -6.7f));
        for (int i = 0; i < 1900; i++)
        {
            Vector2 p = new(k.Any(-14, 14), k.Any(-9, 7));
            if (Path(p) < .1f || Shore(p) < .2f || Place(p) < 1.2f) continue;
            var at = At(p) - new Vector3(0, .01f, 0);
            // Off the heather the number of the try decides: of nine tries one gives a bush, two
            // give a tuft and six nothing.
            if (Heather(p) > .02f) Sprig(k, at);
            else if (i % 9 == 0) k.Bush(at, k.Any(.14f, .3f), k.Of<Paint>("#B7A23C", "#6E8240"));
            else if (i % 3 == 0) k.Tuft(at, k.Any(.12f, .24f), k.Of<Paint>("#A8A054", "#8A944A", "#BCA860"));
        }
    }

    static void Sprig(Carver k, Vector3 at) =>
        k.Lump(at + new Vector3(0, .04f, 0), new(k.Any(.05f, .12f), k.Any(.05f, .09f), k.Any(.05f, .11f)), k.Of<Paint>("#98728A", "#8A6478", "#A98397"), 7);

    /// <summary>Laid without mortar, by people who had time.</summary>
    static void Wall(Carver k, params Vector2[] line)
    {
        for (int i = 0; i + 1 < line.Length; i++)
        {
            int stones = (int)((line[i + 1] - line[i]).Length() / .26f);
            for (int s = 0; s < stones; s++)
            {
                // The fraction stops short of 1, so a corner is laid once, by the stretch that
                // starts there. A stretch of 2.61 gets 10 stones; one under .26 gets none.
                var p = Vector2.Lerp(line[i], line[i + 1], s / (float)stones);
                for (int row = 0; row < 2; row++)
                    k.Hewn(At(p) + new Vector3(0, .08f + row * .15f, 0), new(.15f, .08f, .12f), k.Vary("#9C929E", .1f), .25f, k.Any(0, 40));
            }
        }
    }
}
