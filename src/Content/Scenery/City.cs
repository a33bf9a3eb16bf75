using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>One step of the hill: an uneven oval with a level top.</summary>
public sealed record Terrace(float X, float Z, float Rx, float Rz, float Y, float Wave, float Seed)
{
    /// <summary>A point of the edge; 0 degrees is towards the viewer, 90 to the right.</summary>
    public Vector2 Edge(float deg, float away = 0)
    {
        float a = deg * PI / 180, k = 1 + Bulge(a);
        Vector2 p = new(Sin(a) * Rx * k, Cos(a) * Rz * k);
        return new Vector2(X, Z) + p + Vector2.Normalize(p) * away;
    }

    /// <summary>How far a point lies outside the edge; negative inside.</summary>
    public float Outside(Vector2 p)
    {
        Vector2 q = new((p.X - X) / Rx, (p.Y - Z) / Rz);
        return (q.Length() / (1 + Bulge(Atan2(q.X, q.Y))) - 1) * Min(Rx, Rz);
    }

    float Bulge(float a) => Wave * (Sin(a * 3 + Seed) * .6f + Sin(a * 5 + Seed * 2.3f) * .4f);
}

/// <summary>A building's place: where it stands, which way it looks, how tall and wide it is.</summary>
/// <param name="Look">From where the camera goes up to it, in degrees round it.</param>
/// <param name="Sign">Where its name hangs, seen from its own place: where it hides least.</param>
public sealed record Lot(string Type, string Name, Action<Carver, bool> Build, int Step, float X, float Z,
    float Yaw, float Top, float Wide, float Look, Vector3 Sign)
{
    public Vector3 At => new(X, City.Steps[Step].Y, Z);
    /// <summary>What else may stand there, besides the open building and the bare one.</summary>
    public Action<Carver>[] Others { get; init; } = [];

    public string ModelName(bool open) => ModelName(open ? 0 : 1);
    public string ModelName(int look) => $"{Type}_{look}";
    public Matrix4x4 Frame => Matrix4x4.CreateRotationY(Yaw * PI / 180) * Matrix4x4.CreateTranslation(At);
    public Vector3 Plate => Vector3.Transform(Sign, Frame);
}

/// <summary>A point where a walking figure may stand, and where it may go from there.</summary>
public sealed record Stand(string Id, string Tag, int Step, float X, float Z, float Yaw, string Next)
{
    public Vector3 At => new(X, City.Steps[Step].Y, Z);
}

/// <summary>The hill of Quarnel, the player's home.</summary>
public static partial class City
{
    /// <summary>The steps of the hill, from the harbour up to the Spark.</summary>
    public static readonly Terrace[] Steps =
    [
        new(0, 0, 17.6f, 12.2f, .95f, .045f, 1.1f),
        new(0, -2.4f, 12.2f, 8.3f, 3.1f, .040f, 2.6f),
        new(0, -4.6f, 7.2f, 4.9f, 5.5f, .035f, .4f),
        new(0, -6.4f, 2.5f, 1.9f, 7.3f, .05f, 3f)
    ];

    public static readonly Lot[] Lots =
    [
        new("BUILDING_GEMMINE", "Old Quarry", Town.OldQuarry, 0, -14.6f, 1.4f, -34, 3.1f, 4.2f, -34, new(0, 2.6f, 0)),
        new("BUILDING_ALLIANCE", "Guest House", Town.GuestHouse, 0, -10.0f, 6.2f, -22, 5.2f, 3.0f, -26, new(0, -.1f, 1.9f)),
        new("BUILDING_COURTYARD", "The Yard", Town.Yard, 1, -9.0f, -1.0f, -22, 2.7f, 4.2f, -40, new(-.4f, 2.7f, 0)),
        new("BUILDING_CASTLE", "Town Hall", Town.TownHall, 2, -4.4f, -3.2f, -12, 5.7f, 3.6f, -12, new(-.6f, 4.7f, .6f)),
        new("BUILDING_DUNGEON", "Root Cellar", Town.RootCellar, 1, -5.3f, 2.4f, -12, 3.3f, 3.8f, 2, new(0, 2.5f, .8f)),
        new("BUILDING_SHOP", "Market", Town.Market, 0, -5.0f, 8.0f, -8, 4.1f, 4.2f, -10, new(0, -.1f, 2.2f)),
        new("BUILDING_MAP", "Gate Road", Town.GateRoad, 0, .2f, 10.6f, 0, 4.8f, 3.8f, 8, new(0, -.1f, 2.4f)),
        new("BUILDING_HEROTEMPLE", "The Long Table", Town.LongTable, 1, .2f, 2.9f, 0, 5.0f, 4.4f, 6, new(0, 2.6f, .2f)),
        new("BUILDING_ABILITYTREE", "Star Garden", Town.StarGarden, 2, 2.9f, -2.3f, 8, 2.8f, 3.8f, -4, new(0, 2.7f, 0)),
        new("BUILDING_TOC", "Bell Tower", Town.BellTower, 2, 5.9f, -4.7f, 14, 5.9f, 2.2f, 24, new(0, 5.95f, 0)),
        new("BUILDING_TREASURE", "Luck Tree", Town.LuckTree, 1, 6.0f, 2.3f, 10, 4.6f, 3.2f, 0, new(0, 2.5f, 1)),
        new("BUILDING_FORTUNETELLER", "Wishing Well", Town.WishingWell, 0, 5.6f, 8.2f, 10, 3.7f, 3.0f, 20, new(0, -.1f, 2)),
        new("BUILDING_FORGING", "Workshop", Town.Workshop, 1, 9.3f, -1.4f, 24, 3.6f, 4.2f, 20, new(.5f, 3.3f, 0)),
        new("BUILDING_FORTRESS", "The Ring", Town.Ring, 0, 11.0f, 5.4f, 26, 3.5f, 5.2f, 22, new(0, -.1f, 2.4f)),
        new("BUILDING_EVENTAREA", "Fairground", Town.Fairground, 0, 14.8f, -.2f, 38, 3.9f, 5.0f, 38, new(0, 3.8f, 0)) { Others = [Town.FairComing, Town.FairGone] }
    ];

    /// <summary>Stand points; the paths on the ground run between them.</summary>
    public static readonly Stand[] Stands =
    [
        new("gate", "Gate", 0, .2f, 8.6f, 0, "quay1 quay2 foot bridge"),
        new("bridge", "ScheduledMerchant", 0, .2f, 12.6f, 180, "gate"),
        new("quay1", "Quay", 0, -3.2f, 10.3f, 20, "gate market"),
        new("market", "Quay", 0, -7.6f, 9.0f, 90, "quay1 pier guest"),
        new("pier", "Quay", 0, -9.6f, 8.4f, -40, "market guest"),
        new("guest", "Quay", 0, -12.4f, 5.4f, -30, "pier quarry market"),
        new("quarry", "Quay", 0, -15.0f, 2.9f, 40, "guest"),
        new("quay2", "Quay2", 0, 3.4f, 10.2f, -20, "gate well"),
        new("well", "Quay2", 0, 7.7f, 8.6f, -80, "quay2 ring"),
        new("ring", "SpecialChallenge", 0, 12.4f, 7.0f, 25, "well fair"),
        new("fair", "Quay2", 0, 15.8f, 2.4f, 30, "ring"),
        new("foot", "Gate", 0, 2.9f, 7.6f, 0, "gate head"),
        new("head", "Hall", 1, 2.9f, 5.3f, 0, "foot table luck"),
        new("table", "Hall", 1, -.6f, 5.2f, 10, "head cellar"),
        new("cellar", "Hall", 1, -3.3f, 4.5f, -10, "table yard up1"),
        new("yard", "Yard", 1, -8.2f, 1.6f, -20, "cellar"),
        new("luck", "Luck", 1, 7.4f, 2.9f, 20, "head work"),
        new("work", "Luck", 1, 10.0f, .9f, 30, "luck"),
        new("up1", "Hall", 1, -2.5f, 2.2f, 0, "cellar top1"),
        new("top1", "Top", 2, -2.4f, -.7f, 0, "up1 rest"),
        new("hall", "DailyChallenge", 2, -4.7f, -1.7f, -10, "door"),        // the visitor stays here, where no building hides him
        new("door", "Door", 2, -2.95f, -.9f, 10, "hall"),
        new("rest", "Top", 2, -.4f, -1.6f, 0, "top1 star foot3"),
        new("foot3", "Top", 2, 0, -3.4f, 0, "rest"),
        new("star", "Top", 2, 1.6f, -.9f, 15, "rest bell"),
        new("bell", "Top", 2, 5.4f, -2.8f, 20, "star")
    ];

    /// <summary>Who walks here: kind, tag of the stand points, speed, unit type, model without a hero.</summary>
    public static readonly (string Type, string Tag, float Speed, string Unit, string Model)[] Figures =
    [
        ("PlayerHero", "Hall", 1.1f, "UNIT_NONE", "RIG_hc0014"),
        ("PlayerHero", "Gate", 1.1f, "UNIT_NONE", "RIG_hc0012"),
        ("PlayerHero", "Quay", 1.0f, "UNIT_NONE", "RIG_tibb"),
        ("PlayerHero", "Top", .9f, "UNIT_NONE", "RIG_maren"),
        ("PlayerHero", "Quay2", 1.0f, "UNIT_NONE", "RIG_orrin"),
        ("PlayerHero", "Luck", .9f, "UNIT_NONE", "RIG_lampling"),
        ("Special", "Yard", .6f, "UNIT_NONE", "RIG_tc0001"),
        ("Special", "Quay", .8f, "UNIT_NONE", "RIG_tc0201"),
        ("DailyChallenge", "DailyChallenge", .6f, "UNIT_NONE", ""),
        ("SpecialChallenge", "SpecialChallenge", .6f, "UNIT_NONE", ""),
        ("ScheduledMerchant", "ScheduledMerchant", .8f, "UNIT_NONE", "")
    ];

    /// <summary>Stairs between the steps: degrees on the upper edge, and how wide.</summary>
    static readonly (int Upper, float Deg, float Wide)[] FLIGHTS = [(1, 21, 1.3f), (2, -30, 1.1f), (3, 0, .9f)];

    /// <summary>The camera sees only a strip of sky: all its colours have to be in there.</summary>
    static Vector2 SkyBand => new(-.085f, .075f);

    public static readonly Weather Day = new("#4F92D2", "#BFD9E2", 60, 290) { SkyBand = SkyBand };

    /// <summary>The same hill when the lamps are lit.</summary>
    public static readonly Weather Dusk = new("#23295A", "#C9728A", 50, 240)
    {
        KeyFrom = Lighting.Direction(-68, 16), Key = new Vector3(.98f, .48f, .40f) * 1.05f,
        RimFrom = Lighting.Direction(150, 24), Rim = new Vector3(.35f, .45f, 1) * 1.6f,
        Zenith = new Vector3(.16f, .20f, .52f) * .62f, Horizon = new Vector3(.48f, .26f, .44f) * .55f, Ground = new Vector3(.16f, .14f, .26f) * .5f,
        SkyBand = SkyBand, Lamplight = 1
    };

    /// <summary>The whole hill, for the title.</summary>
    public static readonly Lens Title = new(new(5f, 12.5f, 50), new(0, 5.7f, 0), 26);

    /// <summary>The camera on its way round the hill, from -1 at the quarry to 1 at the fairground. It keeps the Spark and the horizon in sight.</summary>
    public static Lens Way(float share)
    {
        var at = new Vector3(share * 5.5f, 5.2f, 0);
        return new(at + Lens.Towards(share * 25, 9) * (45.5f - share * share * 2), at, 27.5f);
    }

    /// <summary>The camera when it has gone up to a building.</summary>
    public static Lens Visit(Lot lot)
    {
        var at = Vector3.Transform(new(0, lot.Top * .4f, .5f), lot.Frame);
        return new(at + Lens.Towards(lot.Look, 16) * (Max(lot.Wide, lot.Top) * 2.4f + .3f), at, 33);
    }

    /// <summary>The hill with the sea and the lands around it, in the shade of its buildings.</summary>
    public static Place Ground()
    {
        var place = new Place("City") { Weather = Day };
        var works = Lots.Select(lot => Raise(lot, 0, true)).ToArray();
        var hill = Hill(0);
        place.Cut("Hill", Glaze.Finish(hill.Model, [.. hill.Lamps, .. works.SelectMany(k => k.Lamps)], 1.5f, Glaze.NO_FLOOR, 1.2f, 0,
            [.. works.Select(k => k.Model)]), 9);
        place.Cut("Sea", Sea(0).Model, 120, castsShadow: false);
        place.Cut("Lands", Lands(0).Model, 120, castsShadow: false);
        place.LooseParts.Add(Spark());
        return place;
    }

    /// <summary>What the Old Hand holds up: two stars, one through the other.</summary>
    static LoosePart Spark()
    {
        var k = new Carver(1);
        using (k.At(SparkAt, 17))
            k.Loose("Spark", new(Vector3.UnitY, 40), () =>
            {
                foreach (int yaw in new[] { 0, 90 }) k.Spark(default, 1.7f, Paint.Of("#FFD366", 0, .5f, .9f), yaw, .3f);
            });
        return k.LooseParts[0];
    }

    /// <summary>All that shines at dusk.</summary>
    public static List<(Vector3 At, float Reach)> Lamps() => [.. Hill(0).Lamps, .. Lots.SelectMany(lot => Raise(lot, 0, true).Lamps)];

    /// <summary>A building where it stands; one that is not open yet is bare wood.</summary>
    public static Model Building(Lot lot, int look, int detail, List<(Vector3 At, float Reach)> lamps) =>
        Glaze.Finish(Raise(lot, detail, look).Model, lamps, 1.5f, lot.At.Y, .9f, detail);

    /// <summary>What moves on an open building.</summary>
    public static IEnumerable<LoosePart> LooseParts(Lot lot, List<(Vector3 At, float Reach)> lamps) =>
        Raise(lot, 0, true).LooseParts.Select(part => part with { Model = Glaze.Finish(part.Model, lamps, 1.5f, Glaze.NO_FLOOR, .9f) });

    static Carver Raise(Lot lot, int detail, bool open) => Raise(lot, detail, open ? 0 : 1);

    static Carver Raise(Lot lot, int detail, int look)
    {
        var k = new Carver(lot.Name.Length * 7 + 3, detail) { Bare = look == 1 };
        using (k.At(lot.At, lot.Yaw))
        {
            if (look < 2) lot.Build(k, look == 0);
            else lot.Others[look - 2](k);
        }
        return k;
    }
}
