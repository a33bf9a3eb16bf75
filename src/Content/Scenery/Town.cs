using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The fifteen buildings of the city, one for each type of the protocol.</summary>
/// <remarks>Each faces the viewer and stands on y = 0. Bare wood means: not open yet.</remarks>
public static partial class Town
{
    static readonly Paint PLASTER = "#E9DABA", PALE = "#CFC6C4", OAK = "#7A4E30";

    /// <summary>Where everybody is in charge of something: many doors, one clock.</summary>
    public static void TownHall(Carver k, bool open)
    {
        Paint red = "#A33B3C";
        k.Stonework(2.1f, 1.8f, .95f, Stone);
        using (k.At(0, .95f, 0))
        {
            k.Storey(2.2f, 1.9f, .8f, PLASTER, Dark, 3);
            using (k.At(0, .8f, 0)) k.Storey(2.36f, 2.05f, .75f, PLASTER, Dark, 4);
            using (k.At(0, 1.55f, 0, 90)) k.Gable(2.05f, 2.36f, 1.55f, red, Dark, PLASTER);
            using (k.At(0, 0, .96f))
                foreach (float x in new[] { -.7f, 0, .7f })
                    k.Window(x, .42f, .28f, .36f, Dark, red);
            using (k.At(0, .8f, 1.04f))
                foreach (float x in new[] { -.82f, -.28f, .28f, .82f })
                    k.Window(x, .38f, .24f, .34f, Dark);
            using (k.At(0, 1.55f, 1.05f))
            {
                k.Window(0, .5f, .3f, .4f, Dark, red);
                k.Spark(new(0, 1.08f, .08f), .2f, Brass);
            }
        }
        using (k.At(0, 0, .96f))
        {
            k.Door(-.55f, .46f, .78f, OAK, PALE, Brass);
            k.Door(.05f, .36f, .66f, "#3F6FB5", PALE, Brass);
            k.Door(.62f, .42f, .72f, "#3F8C74", PALE, Brass);
        }
        ClockTower(k, red);
        using (k.At(-1.15f, 0, .35f, -90)) // the office of somebody who likes stairs
        {
            k.Steps(5, .5f, .19f, .13f, Stone);
            using (k.At(0, .95f, -.62f)) k.Door(0, .36f, .66f, "#D9A441", PALE, Dark);
        }
        if (open) k.Banner(0, 1.75f, .3f, .7f, "#3F6FB5", Brass, 1.12f);
    }

    static void ClockTower(Carver k, Paint red)
    {
        using var _ = k.At(1.42f, 0, -.25f, 0, 0, -1.5f);
        k.Stonework(.95f, .95f, 2.3f, Stone, .3f);
        using (k.At(0, 2.3f, 0)) k.Storey(1.02f, 1.02f, 1.15f, PLASTER, Dark, 1);
        using (k.At(0, 3.45f, 0)) k.Hip(1.05f, 1.05f, 1.6f, red, .16f);
        k.Walls(1.02f, 1.02f, _ =>
        {
            using var __ = k.At(0, 2.88f, .03f, 0, 90);
            k.Turned(default, Brass, 12, (.36f, 0), (.36f, .05f), (.30f, .05f));
            k.Turned(default, "#F4EEE2", 12, (.30f, 0), (.30f, .06f));
            k.Block(new(.03f, .07f, -.10f), new(.022f, .012f, .11f), Dark);
            k.Block(new(.08f, .07f, .02f), new(.08f, .012f, .02f), Dark);
        });
        k.Spark(new(0, 5.2f, 0), .19f, Brass);
        using (k.At(0, 0, .5f)) k.Window(0, 1.5f, .2f, .36f, Dark);
    }

    /// <summary>The heroes' hall: a low roof, a big fire, and a table long enough for everyone.</summary>
    public static void LongTable(Carver k, bool open)
    {
        Paint amber = "#D07A2E";
        using (k.At(0, 0, -.75f))
        {
            k.Stonework(4.0f, 1.7f, .4f, Stone);
            using (k.At(0, .4f, 0)) k.Storey(3.9f, 1.7f, .85f, PLASTER, Dark, 5);
            using (k.At(0, 1.25f, 0)) k.Gable(4.0f, 1.8f, 1.6f, amber, Dark, PLASTER, .3f);
            using (k.At(0, .4f, .87f))
                foreach (float x in new[] { -1.5f, -.85f, .85f, 1.5f })
                    k.Window(x, .45f, .34f, .42f, Dark, "#3E93C4");
            k.Chimney(new(-1.35f, 0, -.6f), .72f, 3.5f, Stone);
            Cutlery(k);
        }
        using (k.At(0, 0, .1f)) // the porch
        {
            foreach (int s in Sides) k.Beam(new(s * .55f, 0, .42f), new(s * .55f, 1.12f, .42f), .1f, Dark);
            k.Door(0, .72f, 1.05f, OAK, PALE, Brass);
            using (k.At(0, 1.1f, .1f, 90)) k.Gable(.85f, 1.25f, .75f, amber, Dark, PLASTER, .12f);
            k.Spark(new(0, 1.42f, .62f), .17f, Brass);
        }
        Feast(k, open);
    }

    /// <summary>A spoon and a fork as tall as a person, crossed over the ridge.</summary>
    static void Cutlery(Carver k)
    {
        Paint lime = "#F1E5CA";
        using var _ = k.At(0, 3.15f, .05f);
        using (k.At(0, 0, -.05f, 0, 0, 36))
        {
            k.Block(new(0, .05f, 0), new(.055f, .72f, .035f), lime);
            k.Lump(new(0, .95f, 0), new(.23f, .32f, .07f), lime, 16, .03f);
        }
        using (k.At(0, 0, .05f, 0, 0, -36))
        {
            k.Block(new(0, .05f, 0), new(.055f, .70f, .035f), lime);
            k.Block(new(0, .78f, 0), new(.2f, .07f, .035f), lime);
            foreach (float q in new[] { -.155f, 0, .155f }) k.Block(new(q, 1.02f, 0), new(.042f, .22f, .03f), lime);
        }
        k.Spark(new(0, .06f, .13f), .3f, Brass, 0, .08f);
    }

    /// <summary>The table itself, laid when the hall is open.</summary>
    static void Feast(Carver k, bool open)
    {
        using var _ = k.At(0, 0, 1.55f);
        k.Block(new(0, .40f, 0), new(1.75f, .035f, .24f), "#A8713F");
        foreach (float x in new[] { -1.4f, 0, 1.4f }) k.Block(new(x, .19f, 0), new(.05f, .19f, .18f), Wood);
        foreach (int s in Sides) k.Bench(new(0, 0, s * .46f), 3.3f);
        if (!open) return;
        for (int i = 0; i < 9; i++)
        {
            float x = -1.5f + i * .375f;
            k.Turned(new(x, .43f, i % 2 * .2f - .1f), k.Of<Paint>("#E9DCC0", "#3E93C4", "#D9A441"), 7, (.05f, 0),
                (.085f, .03f));
            if (i % 4 != 2) continue;
            k.Turned(new(x, .43f, .02f), "#F4EEE2", 5, (.025f, 0), (.025f, .15f));
            k.Turned(new(x, .60f, .02f), Paint.Of("#FFC061", 0, .5f, .9f), 5, (.022f, 0), (0, .07f));
            k.Shine(new(x, .75f, .02f), 1.4f);
        }
        foreach (int s in Sides) k.Lantern(new(s * 2.05f, 0, .1f), 1.2f);
    }

    /// <summary>Benches, washing, one goose.</summary>
    public static void Yard(Carver k, bool open)
    {
        Paint straw = "#D2A648";
        using (k.At(-.85f, 0, -.6f)) Cottage(k, 1.9f, 1.4f, straw, "#DB8A5A");
        using (k.At(1.25f, 0, -.75f, 0)) Cottage(k, 1.3f, 1.1f, "#B9813E", "#6FA043", .75f);
        Vector3 a = new(-.3f, 1.25f, .95f), b = new(1.9f, 1.2f, .55f);
        foreach (var p in new[] { a, b }) k.Beam(p with { Y = 0 }, p + new Vector3(0, .06f, 0), .06f, Wood);
        k.Rope(a, b, .16f, .018f, "#D9C7A0", 4);
        if (open) Washing(k, a, b);
        k.Bench(new(-1.3f, 0, .62f), .8f);
        k.Barrel(new(1.75f, 0, .05f), .15f, Wood);
        k.Fence(Wood, .42f, new Vector3(-2.0f, 0, .3f), new Vector3(-2.0f, 0, 1.25f), new Vector3(-1.2f, 0, 1.5f), new Vector3(-.4f, 0, 1.55f));
        k.Goose(new(.45f, 0, 1.35f), 50);
    }

    static void Washing(Carver k, Vector3 a, Vector3 b)
    {
        Paint[] cloth = ["#F4EEE2", "#3E93C4", "#F4EEE2", "#DB5A33", "#F0C24B", "#F4EEE2"];
        for (int i = 0; i < 6; i++)
        {
            Vector3 p = Hang(a, b, .16f, .08f + i * .15f), q = Hang(a, b, .16f, .19f + i * .15f);
            float l = i % 2 == 0 ? .58f : .42f;
            k.Cloth(cloth[i], p, p + new Vector3(.02f, -l, .05f), q + new Vector3(-.02f, -l + .03f, .08f), q);
        }
    }

    /// <summary>A plain small house.</summary>
    public static void Cottage(Carver k, float w, float d, Paint roof, Paint shutter, float h = .85f)
    {
        k.Stonework(w, d, .25f, Stone);
        using (k.At(0, .25f, 0)) k.Storey(w, d, h, PLASTER, Dark, 2);
        using (k.At(0, .25f + h, 0)) k.Gable(w, d, .62f * d, roof, Dark, PLASTER, .16f);
        using (k.At(0, 0, d / 2 + .03f))
        {
            k.Door(w * .24f, .38f, .7f, OAK, PALE, Brass);
            k.Window(-w * .22f, .25f + h * .55f, .26f, .3f, Dark, shutter);
        }
        k.Chimney(new(-w * .3f, 0, -d * .35f), .3f, .45f + h + .62f * d, Stone);
    }

    /// <summary>The bell is still on its way.</summary>
    public static void BellTower(Carver k, bool open)
    {
        Paint yellow = "#E8B23E";
        k.Stonework(1.5f, 1.5f, 1.5f, Stone, .36f);
        using (k.At(0, 0, .78f))
        {
            k.Door(0, .5f, .85f, OAK, PALE, Brass);
            k.Board(0, 1.25f, .5f, .22f, .1f, "#E9DCC0");
        }
        k.Block(new(0, 1.55f, 0), new(.92f, .07f, .92f), Dark);
        foreach (int x in Sides)
            foreach (int z in Sides)
                k.Beam(new(x * .72f, 1.6f, z * .72f), new(x * .56f, 3.75f, z * .56f), .14f, Dark);
        for (int i = 0; i < 4; i++)
            using (k.At(0, 0, 0, i * 90))
            {
                k.Beam(new(-.70f, 1.65f, .70f), new(.62f, 2.7f, .62f), .07f, Wood);
                k.Beam(new(-.66f, 2.7f, .64f), new(.66f, 2.7f, .64f), .1f, Dark);
                k.Beam(new(-.60f, 3.7f, .58f), new(.60f, 3.7f, .58f), .12f, Dark);
            }
        using (k.At(0, 3.75f, 0)) k.Hip(1.3f, 1.3f, 1.5f, yellow, .22f);
        k.Spark(new(0, 5.4f, 0), .2f, Brass);
        k.Beam(new(-.6f, 3.45f, 0), new(.6f, 3.45f, 0), .1f, Wood);
        if (open) k.Turned(new(0, 2.72f, 0), Brass, 10, (.42f, 0), (.36f, .1f), (.25f, .38f), (.19f, .58f),
            (0, .7f));
        else k.Beam(new(0, 3.45f, 0), new(.08f, 2.1f, .05f), .03f, "#D9C7A0");
    }

    /// <summary>Friends from other towns stay here, and each has brought a storey.</summary>
    public static void GuestHouse(Carver k, bool open)
    {
        Paint green = "#5F9C4A";
        k.Stonework(2.0f, 1.7f, .9f, Stone);
        Paint[] walls = [PLASTER, "#D98A66", "#9DB8C4"];
        float[] shift = [0, .16f, -.10f], wide = [2.05f, 1.95f, 1.7f];
        for (int i = 0; i < 3; i++)
            using (k.At(shift[i], .9f + i * .8f, i * .05f, (i - 1) * 4))
            {
                k.Storey(wide[i], 1.65f - i * .1f, .8f, walls[i], Dark, 3 - i / 2);
                k.Block(new(0, 0, 0), new(wide[i] / 2 + .1f, .05f, .94f - i * .05f), Dark);
                using (k.At(0, 0, .85f - i * .05f))
                    foreach (int s in Sides)
                        k.Window(s * wide[i] * .27f, .42f, .27f, .36f, Dark, i == 1 ? "#3E93C4" : green);
            }
        using (k.At(-.1f, 3.3f, .1f, 4))
        {
            k.Hip(1.75f, 1.5f, 1.25f, green, .24f, .5f);
            k.Block(new(0, 1.33f, 0), new(.36f, .05f, .07f), Dark);
            foreach (int s in Sides)
                k.Turned(new(s * .3f, 1.35f, 0), Brass, 6, (.03f, 0), (.07f, .08f), (0, .3f));
            k.Chimney(new(.6f, .1f, -.4f), .34f, 1.3f, Stone);
        }
        using (k.At(1.35f, 0, -.15f)) // the room on the side that somebody added later
        {
            k.Beam(new(.3f, 0, .4f), new(.2f, 1.5f, .3f), .09f, Wood);
            using (k.At(.1f, 1.5f, 0)) k.Storey(.85f, .95f, .7f, "#E3B85A", Dark, 1);
            using (k.At(.1f, 2.2f, 0)) k.Hip(.9f, 1.0f, .75f, "#C4572E", .15f);
            using (k.At(.1f, 1.5f, .5f)) k.Window(0, .36f, .24f, .3f, Dark);
        }
        using (k.At(0, 0, .88f))
        {
            k.Door(0, .6f, .8f, OAK, PALE, Brass);
            k.LampHead(new(.5f, .7f, .18f), .07f, open);
            k.LampHead(new(-.5f, .7f, .18f), .07f, open);
        }
        if (open) Pennants(k);
    }

    /// <summary>A flag for every town that has sent somebody.</summary>
    static void Pennants(Carver k)
    {
        Paint[] flags = ["#DB5A33", "#3E93C4", "#6FA043", "#F0C24B", "#8A5CC2"];
        for (int i = 0; i < 5; i++)
        {
            Vector3 p = new(-.95f + i * .47f, 1.72f, 1.0f);
            k.Beam(p, p + new Vector3(0, .12f, .42f), .03f, Wood);
            k.Cloth(flags[i], p + new Vector3(0, .11f, .40f), p + new Vector3(0, -.38f, .36f), p + new Vector3(0, -.27f, .14f),
                p + new Vector3(0, .04f, .14f));
        }
    }

    /// <summary>The shutters are down. Something is humming inside.</summary>
    public static void Workshop(Carver k, bool open)
    {
        Paint slate = "#6A5C86";
        k.Stonework(3.0f, 1.7f, .35f, Stone);
        using (k.At(0, .35f, 0)) k.Storey(3.0f, 1.7f, .95f, "#C9A783", Dark, 4);
        for (int i = 0; i < 3; i++) SawTooth(k, -1.02f + i * 1.02f, open, slate);
        using (k.At(0, 0, .9f))
        {
            k.Door(-.95f, .62f, .98f, OAK, PALE, Brass);
            foreach (float x in new[] { .1f, .95f })
                if (open) k.Window(x, .85f, .62f, .5f, Dark);
                else for (int i = 0; i < 5; i++) k.Board(x, .64f + i * .105f, .72f, .1f, .07f, k.Vary(Wood));
        }
        k.Chimney(new(1.25f, 0, -.75f), .55f, 3.1f, Stone, open);
        Tools(k);
        for (int i = 0; i < 6; i++) // wood to work on
            k.Limb(k.Vary("#A8713F"), 7,
                (new Vector3(1.85f + i % 3 * .2f + i / 3 * .1f, .11f + i / 3 * .18f, -.75f), .1f),
                (new Vector3(1.85f + i % 3 * .2f + i / 3 * .1f, .11f + i / 3 * .18f, .2f), .1f));
    }

    /// <summary>One tooth of the roof: a slope of slates and a row of panes.</summary>
    static void SawTooth(Carver k, float x, bool open, Paint slate)
    {
        using var _ = k.At(x, 1.3f, 0, -90);
        Eave[] line = [.. Enumerable.Range(0, 6).Select(i =>
            new Eave(.98f, -.48f + i * .21f, .92f - i * .17f))];
        k.Slates(line, slate);
        k.Dip(PLASTER, 0, 1);
        foreach (int s in Sides)
        {
            Vector3[] cheek = [new Vector3(s * .86f, 0, -.5f), new Vector3(s * .86f, 0, .52f), new Vector3(s * .86f, .9f, -.46f)];
            if (s > 0) Array.Reverse(cheek);
            k.Fan(cheek);
        }
        using (k.At(0, 0, -.5f, 180))
        {
            k.Dip(open ? Paint.Of("#FF9A4A", 0, .6f, .5f) : "#3A2C3C", 0, 1);
            k.Quad(new(-.86f, .05f, 0), new(.86f, .05f, 0), new(.86f, .85f, 0), new(-.86f, .85f, 0));
            for (int i = 0; i < 4; i++) k.Board(-.9f + i * .6f, .45f, .07f, .9f, .05f, Dark);
            k.Board(0, .88f, 1.95f, .09f, .07f, Dark);
            if (open) k.Shine(new(0, .5f, .4f), 1.2f);
        }
    }

    /// <summary>A chisel and a mallet for somebody much bigger, leaning on the wall.</summary>
    static void Tools(Carver k)
    {
        using (k.At(1.95f, 0, 1.0f, -10, -14, -10))
        {
            k.Turned(default, "#C4472E", 8, (.10f, 1.1f), (.15f, 1.22f), (.12f, 1.95f), (.16f, 2.2f),
                (.08f, 2.28f));
            k.Turned(default, Brass, 8, (.13f, 1.0f), (.13f, 1.16f));
            k.Block(new(0, .52f, 0), new(.12f, .52f, .03f), Cast.Metal("#AEB9C8", .6f));
        }
        using (k.At(-1.95f, 0, .75f, 15, -10, 10))
        {
            k.Turned(default, Wood, 7, (.08f, 0), (.07f, 1.5f));
            k.Block(new(0, 1.62f, 0), new(.46f, .28f, .26f), "#D9A96A");
        }
    }

    /// <summary>Everything that is not home begins here.</summary>
    public static void GateRoad(Carver k, bool open)
    {
        Paint blue = "#3F6FB5";
        foreach (int s in Sides)
            using (k.At(s * 1.28f, 0, 0))
            {
                k.Tower(default, .62f, 2.5f, Stone);
                k.Turned(new(0, 2.45f, 0), Dark, 10, (.6f, 0), (.74f, .1f), (.74f, .2f));
                k.Cone(new(0, 2.62f, 0), .92f, 1.45f, blue);
                k.Turned(new(0, 4.0f, 0), Brass, 6, (.02f, 0), (.02f, .3f), (.06f, .36f), (0, .48f));
                using (k.At(0, 0, .60f))
                {
                    k.Window(0, 1.85f, .2f, .34f, Dark);
                    if (open) k.Banner(0, 1.5f, .36f, .85f, blue, Brass, .1f);
                }
            }
        using (k.At(0, 1.55f, 0))
        {
            k.Stonework(1.6f, .8f, .7f, Stone);
            using (k.At(0, .7f, 0)) k.Gable(1.7f, .9f, .6f, blue, Dark, PLASTER, .08f);
            k.Spark(new(0, .36f, .55f), .3f, Brass, 0, .08f);
        }
        foreach (int s in Sides) // doors: folded back when the road is free
            using (k.At(s * .68f, 0, .1f, open ? s * 74 : 0))
            {
                k.Block(new(-s * .34f, .78f, 0), new(.335f, .78f, .05f), OAK);
                foreach (float y in new[] { .35f, 1.2f })
                    k.Block(new(-s * .34f, y, .05f), new(.32f, .045f, .02f), Brass);
            }
        Signpost(k, new(1.55f, 0, 1.25f));
    }

    /// <summary>Three arms: green for the Wendle, red for Kilnmoor, white for Paleholt.</summary>
    static void Signpost(Carver k, Vector3 at)
    {
        using var _ = k.At(at, -12);
        k.Beam(default, new(0, 1.5f, 0), .085f, Wood);
        foreach (var (y, yaw, c) in new (float, float, Paint)[] { (1.32f, 15, "#6FA043"),
            (1.07f, 165, "#C4472E"), (.82f, -25, "#E8EEF4") })
            k.Cutout(new(0, y, .05f), [new(-.14f, -.09f), new(.46f, -.09f), new(.6f, 0), new(.46f, .09f),
                new(-.14f, .09f)], .05f, c, yaw);
    }
}
