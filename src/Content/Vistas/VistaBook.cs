/*
 * Describes the pictures as Vista records: a lens, a weather, mostly a place's own with some
 * values changed, and a build step that fills a Scene. Reading All makes only new records; land,
 * figures and props are put up when Photograph calls Build. The methods at the end fill the larger
 * scenes, and Meadow and Motes carve small things through Props. Places are given in the world and
 * not in the picture, so whoever moves a lens must look again at what stands before it.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content.Vistas;

/// <summary>The pictures of the title, the story and the loading screen. Their edges may be cut off, and their lowest fifth lies under the bar.</summary>
static class VistaBook
{
    /// <summary>
    /// Names of moves that Scene.Figure looks up; a figure given none takes Idle.
    /// </summary>
    const string READY = "CombatReady", WALK = "Walk";
    /// <summary>
    /// The height at which the figures of Morning and Town stand; those on the fields stand at 0.
    /// </summary>
    const float DECK = .95f;

    /// <summary>
    /// Title puts both the spark and its light here, one unit above the place that Breaking starts
    /// from.
    /// </summary>
    static readonly Vector3 RAISED_SPARK = City.SparkAt + Vector3.UnitY;
    static readonly StudioLight EVENING = StudioLight.Evening;
    /// <summary>
    /// Breaking places them by index, from left to right, with the third in the middle.
    /// </summary>
    static readonly string[] ELEMENTS = [Cast.GROVE, Cast.TIDE, Cast.DAWN, Cast.DUSK, Cast.EMBER];

    public static Vista[] All => [Title, Night, Morning, Wendle, Blanks, Town, Kilnmoor, Paleholt, Company];

    /// <summary>The town at dusk, with room in the sky for its name.</summary>
    static Vista Title => new("loading_title", new(new(7, 8f, 53), new(0, 8f, 0), 30), City.Dusk with { SkyTop = "#1F2152", SkyLow = "#E08A7C", FogNear = 70, FogFar = 330 },
        scene => scene.Town().Props(k => k.Spark(RAISED_SPARK, 2, Paint.Of("#FFDE8C", glow: 1), 0, .3f)).Glow(RAISED_SPARK, "#FFA850", 16, 2.6f))
    { Stars = 1, SkyHeight = .24f, Cost = 14 };

    /// <summary>The night in which the Spark broke.</summary>
    static Vista Night => new("loading_night", new(new(-5, 6.5f, 29), new(0, 10.4f, -5.9f), 34), City.Dusk with
    {
        SkyTop = "#100F2C", SkyLow = "#3C3568", Key = new Vector3(.3f, .4f, 1) * .5f, KeyFrom = Lighting.Direction(60, 35), Lamplight = .25f,
        Zenith = City.Dusk.Zenith * .55f, Horizon = new(.07f, .06f, .15f), Rim = City.Dusk.Rim * .5f,
    }, Breaking) { Stars = 1, SkyHeight = .35f };

    /// <summary>Orrin at the gate that he has held.</summary>
    static Vista Morning => new("loading_morning", new(new(1.9f, 1.75f, 16.2f), new(-.1f, 2.05f, 11.4f), 34),
        City.Day with { SkyTop = "#7C8FC4", SkyLow = "#F6C9A4", FogNear = 8, FogFar = 160, KeyFrom = Lighting.Direction(-62, 16) },
        scene => scene.Town().Figure("Orrin", new(-.75f, DECK, 11.75f), 20, .9f))
    { Softness = .5f, SkyHeight = .4f };

    /// <summary>
    /// The lens looks at a point 8.4 away, and Photograph blurs nothing between about 6.7 and 11.2,
    /// which takes in all four figures. Thornback's yaw is negative and the others' are positive,
    /// so he faces them.
    /// </summary>
    static Vista Wendle => new("loading_wendle", new(new(1.5f, .85f, 6.2f), new(4.6f, .95f, -1.6f), 26),
        Fields.Wendle.Weather with { SkyTop = "#5C93CC", SkyLow = "#F2DDB0", FogNear = 10, FogFar = 90, KeyFrom = Lighting.Direction(-52, 26) },
        scene => scene.Land(Fields.Wendle).Props(k => Meadow(k, new(4, 0, -.5f), ["#7FA04C", "#6E9440", "#93AE56"], ["#F4EEE2", "#F0C24B", "#DB5A33"]))
            .Figure("Thornback", new(6.1f, 0, -1.6f), -66, .92f, READY)
            .Figure("Brann", new(4f, 0, -1.1f), 30, .8f).Figure("Sorrel", new(2.75f, 0, -1.2f), 36, .8f, READY).Figure("Tibb", new(3.6f, 0, -2.9f), 20, .8f))
    { Softness = .7f };

    /// <summary>
    /// Only .3 of the field's key light is left, and zenith and horizon are dark, so the light that
    /// Gathering adds stands out.
    /// </summary>
    static Vista Blanks => new("loading_blanks", new(new(-.5f, 1f, 4.4f), new(0, .85f, -1.4f), 31), Fields.Lampless.Weather with
    {
        SkyLow = "#4A4478", FogNear = 5, FogFar = 40, Key = Fields.Lampless.Weather.Key * .3f, Zenith = new(.09f, .11f, .30f), Horizon = new(.10f, .09f, .22f),
    }, Gathering) { Softness = .8f };

    /// <summary>The company on the bridge, on the morning it sets out.</summary>
    static Vista Town => new("loading_town", new(new(.35f, 1.85f, 22.6f), new(.2f, 1.95f, 18), 46),
        City.Day with { SkyTop = "#5E9BD0", SkyLow = "#F6DDB4", FogNear = 10, FogFar = 200, KeyFrom = Lighting.Direction(-50, 24) },
        scene => scene.Town()
            .Figure("Brann", new(-.12f, DECK, 18.2f), 6, .85f, WALK, .1f).Figure("Maren", new(.42f, DECK, 17f), 0, .85f, WALK, .6f)
            .Figure("Sorrel", new(.88f, DECK, 17.9f), -4, .85f, WALK, .2f).Figure("Lampling1", new(.42f, DECK, 18.8f), -4, .55f, WALK, .65f))
    { Softness = .4f, SkyHeight = .45f };

    /// <summary>
    /// SkyLow is not changed, so the haze, which Sky makes from it, keeps the field's colour.
    /// IsLate holds Photograph to one core.
    /// </summary>
    static Vista Kilnmoor => new("loading_kilnmoor", new(new(-2.4f, .75f, 5.6f), new(-4.8f, 1.05f, -1.6f), 32),
        Fields.Kilnmoor.Weather with { SkyTop = "#6E3A62", FogNear = 9, FogFar = 80, KeyFrom = Lighting.Direction(72, 20), Lamplight = .8f },
        scene => scene.Land(Fields.Kilnmoor).Props(k => Meadow(k, new(-4.4f, 0, -.5f), ["#8A4A58", "#A0584C", "#6E4458"], ["#D9789A", "#F0A04B"]))
            .Props(k => Motes(k, new(-4, 1.5f, -2), "#FFA040")).Glow(new(-3.7f, 1.1f, -1.2f), "#FF8A30", 2, .2f)
            .Figure("KingClinker", new(-3.5f, 0, -2.2f), -12, .8f, READY).Figure("KilnHand", new(-2.1f, 0, -2.6f), -30, .72f, READY)
            .Figure("Pell", new(-5.5f, 0, -.7f), 72, .78f, READY).Figure("Orrin", new(-6.7f, 0, -.9f), 70, .78f, READY))
    { Softness = .7f, IsLate = true };

    /// <summary>
    /// Firstcut stands on the right and turns left; the other three turn right to meet it.
    /// </summary>
    static Vista Paleholt => new("loading_paleholt", new(new(1.4f, .75f, 5.4f), new(.6f, 1.1f, -2f), 32),
        Fields.Paleholt.Weather with { SkyTop = "#3F5CA4", SkyLow = "#EBCFD0", FogNear = 9, FogFar = 90, KeyFrom = Lighting.Direction(-74, 16) },
        scene => scene.Land(Fields.Paleholt).Props(k => Motes(k, new(.6f, 1.6f, -1.5f), "#FFF6E6"))
            .Figure("Firstcut", new(2.2f, 0, -2.8f), -30, .85f)
            .Figure("Liss", new(.3f, 0, -1.5f), 64, .8f).Figure("Ivo", new(-.8f, 0, -1.7f), 56, .8f).Figure("Kesh", new(-1.9f, 0, -2.3f), 50, .8f))
    { Softness = .7f, IsLate = true };

    /// <summary>All heroes together at sundown.</summary>
    static Vista Company => new("loading_cast", new(new(-5.5f, 1.3f, 7.6f), new(-5.5f, 1.05f, -1.4f), 31), new("#4A3F78", "#F2A765", 11, 120)
    {
        KeyFrom = EVENING.KeyFrom, Key = EVENING.Key, RimFrom = EVENING.RimFrom, Rim = EVENING.Rim * .5f,
        Zenith = EVENING.Zenith * .7f, Horizon = EVENING.Horizon * .7f, Ground = EVENING.Ground,
    }, Muster) { Softness = .8f, SkyHeight = .2f, IsLate = true };

    /// <summary>Two rows; those behind look through the gaps.</summary>
    static void Muster(Scene scene)
    {
        // The meadow and both rows hang on this point, and Company's lens looks at the same x, so
        // they have to move together.
        var middle = new Vector3(-5.5f, 0, -1);
        scene.Land(Fields.Wendle).Props(k => Meadow(k, middle, ["#8F9B45", "#A88F48", "#75873C"], ["#F4EEE2", "#F0C24B"]));
        // Names alternate between the rows: even indices stand in front, odd ones behind. Brann is
        // in front, Wenna behind him and a little to the right.
        foreach (var (i, name) in ((string[])["Brann", "Wenna", "Tibb", "Ansel", "Sorrel", "Ivo", "Vesper", "Pell", "Liss", "Kesh", "Maren", "Orrin"]).Index())
        {
            // Twelve places, .52 apart, run from -2.86 to 2.86; with another number of names 5.5
            // must change too, or the rows are off the middle.
            var right = (i - 5.5f) * .52f;
            // The back row is 1.2 further off, 13% wider and .1 larger. The yaw turns all towards
            // the middle: the first, at -2.86, looks 20 degrees to the right.
            scene.Figure(name, middle + new Vector3(right * (1 + i % 2 * .13f), 0, i % 2 * -1.2f), right * -7, .8f + i % 2 * .1f);
        }
    }

    /// <summary>Five pieces fly off, each in the colour of its element.</summary>
    static void Breaking(Scene scene)
    {
        scene.Town().Glow(City.SparkAt, "#FFE2A8", 22, 1.2f);
        foreach (var (i, element) in ELEMENTS.Index())
        {
            var side = i - 2f;
            // The ends form an arch: the middle piece rises by 5.6, the outer ones by 2.6 at 10.4
            // to the side.
            var end = new Vector3(side * 5.2f, 5.6f - side * side * .75f, 2);
            // Share 0 is the Spark and 1 the piece's end. The last term is zero at both and lifts
            // the path between them: by 1.7 halfway for the outer pieces, not at all for the
            // middle one.
            Vector3 Along(float share) => City.SparkAt + end * share + new Vector3(0, share * (1 - share) * MathF.Abs(side) * 3.4f, 0);
            var paint = Paint.Of(element, glow: 1);
            scene.Glow(Along(1), element, 26, 1).Props(k =>
            {
                // The trail stops a sixteenth short of both ends, and its second number grows from
                // .0044 near the Spark to .094 near the piece.
                k.Limb(paint, 5, [.. Enumerable.Range(1, 15).Select(step => (Along(step / 16f), .004f + step * step * .0004f))]);
                k.Spark(Along(1), .8f, Paint.Of("#FFF3D0", glow: 1), 0, .2f);
                // Motes begin a fifth of the way out and spread further below the path than above
                // it.
                for (var mote = 0; mote < 22; mote++)
                    k.Spark(Along(k.Any(.2f, 1)) + new Vector3(k.Any(-.5f, .5f), k.Any(-1, .3f), 0), k.Any(.04f, .14f), paint);
            });
        }
    }

    /// <summary>Blanks round the one small light that has come into their wood.</summary>
    static void Gathering(Scene scene)
    {
        var light = new Vector3(0, 0, -1.2f);
        // The Lampling stands on the spot itself; its light hangs .65 above the ground and .1
        // nearer the lens.
        scene.Land(Fields.Lampless).Figure("Lampling1", light, 8, .8f).Glow(light + new Vector3(0, .65f, .1f), "#FFB458", 8, .1f)
            .Props(k => Meadow(k, light, ["#4A5A66", "#3F5A62", "#55557E"], ["#B9A8E8"])).Props(k => Motes(k, light + Vector3.UnitY, "#FFC878"));
        // Each one turns by 180 from its own angle to look back at the light. Those further than
        // 1.95 are slingers, four of the nine. The angle also sets the moment, 78 giving .22 and
        // 276 giving .77, so that they don't move in step; it must stay within 0 to 360 for that.
        foreach (var (angle, far) in new[] { (78, 1.25f), (112, 1.9f), (140, 1.35f), (172, 2.1f), (204, 1.4f), (236, 2f), (276, 1.3f), (128, 3.1f), (226, 3.2f) })
            scene.Figure(far > 1.95f ? "BlankSlinger" : "Blank", light + Lens.Towards(angle, 0) * far, angle + 180, .8f, moment: angle / 360f);
    }

    /// <summary>Battlefields are bare where armies stand; so near the lens they want grass.</summary>
    static void Meadow(Carver k, Vector3 middle, Paint[] grasses, Paint[] petals)
    {
        for (var i = 0; i < 900; i++)
        {
            var at = middle + new Vector3(k.Any(-5, 5), 0, k.Any(-4, 4));
            // Low places of the noise stay bare, so plants grow in patches and fewer than the 900
            // tries come up.
            if (Dice.Hills(at.X * 1.1f + 30, at.Z * 1.1f + 30) < .45f) continue;
            // This goes by the try and not by what has grown, so at most 150 flowers come up.
            if (i % 6 == 0) k.Flower(at, k.Any(.08f, .15f), k.Of(petals));
            else k.Tuft(at, k.Any(.07f, .17f), k.Of(grasses));
        }
    }

    /// <summary>Embers, snow or fireflies.</summary>
    static void Motes(Carver k, Vector3 middle, string colour)
    {
        // A glow of 1 makes Tracer show them in their own colour, whatever light falls on them.
        // They light nothing themselves, so Kilnmoor and Gathering call Glow as well.
        for (var i = 0; i < 110; i++) k.Lump(middle + new Vector3(k.Any(-4, 4), k.Any(-1.3f, 2), k.Any(-2, 2)), new(k.Any(.005f, .015f)), Paint.Of(colour, glow: 1), 8);
    }
}
