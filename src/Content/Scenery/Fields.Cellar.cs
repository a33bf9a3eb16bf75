/*
 * Sets out the cellar field and builds four small models that belong to it. CellarColour paints
 * the floor from Lid, Boards and Joint, and Cellar gives those same functions to the Soil so that
 * edges fall where the colours change. DressCellar carves the arches, the great barrel and the
 * stores into the Carver it is given. The four Model methods at the end work apart from it: each
 * makes its own Carver at detail 0 and closes with Glaze.Finish.
 */
using System.Numerics;
using Quarnel.Engine;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>Under the Root Cellar: nobody knows how far it goes, and everybody keeps something there.</summary>
public static partial class Fields
{
    public const string CELLAR_LAMP = "field_cellar_lamp", CELLAR_HOLE = "field_cellar_hole", CELLAR_FRAME = "field_cellar_frame", CELLAR_DRUM = "field_cellar_drum";

    /// <summary>The head of a still larger barrel, let into the floor. Nobody has tried to open it.</summary>
    static float Lid(Vector2 p) => (p - new Vector2(0, .1f)).Length() - 4.1f;
    /// <summary>
    /// Zero at a radius of 3.4, which leaves a band .7 wide inside the lid for the hoop.
    /// </summary>
    static float Boards(Vector2 p) => Lid(p) + .7f;
    /// <summary>
    /// Changes sign every 1.64 along x, so boards are that wide: from 0 to 1.64 it is positive and
    /// dark, from 1.64 to 3.28 negative and light.
    /// </summary>
    static float Joint(Vector2 p) => Sin(p.X * PI / 1.64f);

    static Vector3? CellarColour(Vector2 p)
    {
        var flags = Vector3.Lerp(Paint.Hex("#7D7480"), Paint.Hex("#6C6474"), Noise(p, 1.4f)) * (Outside(p) > 0 ? .8f : 1);
        if (Lid(p) > 0) return flags;
        var isLight = Joint(p) < 0;
        // Boards above zero is the hoop, as points outside the lid have already returned. The
        // planks keep some of the flagstone colour under them.
        return Boards(p) > 0 ? Paint.Hex("#5C586C") : Vector3.Lerp(flags, Paint.Hex(isLight ? "#9A7254" : "#86644E"), .6f);
    }

    public static readonly Field Cellar = new("field_cellar", "field_cellar", "The Root Cellar", new Weather("#1E1830", "#2E2338", 15, 34)
        {
            KeyFrom = Lighting.Direction(38, 58), Key = new Vector3(1, .80f, .56f) * 2.5f, Rim = new Vector3(.62f, .56f, 1) * 1.3f,
            Zenith = new Vector3(.34f, .28f, .46f) * .66f, Horizon = new Vector3(.50f, .36f, .34f) * .5f, Ground = new Vector3(.26f, .20f, .22f) * .45f,
            Lamplight = 1
        },
        new Soil(.58f, _ => 0, CellarColour, Lid, Boards, p => Boards(p) < -.35f ? Joint(p) : 1), ["#2A2236", "#241C30", "#2E2438", "#261E32"], DressCellar);

    static void DressCellar(Carver k)
    {
        Paint stone = "#8A7F8E", oak = "#9A6C40", root = "#6E5040";
        // Nine arches, 3.3 apart, set slightly further back towards the ends. The index goes along
        // as a number that varies the stones.
        for (int i = -4; i <= 4; i++)
            using (k.At(i * 3.3f, 0, -7.4f - Abs(i) * .05f)) Vault(k, stone, i);
        // The side arches are turned 84 degrees to face inwards. Their numbers start at 7, clear
        // of the -4 to 4 used at the back.
        foreach (int s in Sides)
            for (int i = 0; i < 3; i++)
                using (k.At(s * (13.4f + i * .35f), 0, -5.2f + i * 3.3f, -s * 84)) Vault(k, stone, i + 7);
        using (k.At(0, 0, -6.55f)) GreatBarrel(k);
        foreach (int s in Sides)
        {
            using (k.At(s * 5.6f, 0, -6.3f)) BarrelRack(k, oak, 3);
            using (k.At(s * 9.0f, 0, -6.2f, -s * 10)) BarrelRack(k, "#8A5E38", 2);
            using (k.At(s * 11.4f, 0, -3.4f, -s * 60)) Shelves(k);
            k.Barrel(new(s * 10.9f, 0, .6f), .62f, k.Vary(oak));
            k.Barrel(new(s * 11.5f, 0, 1.5f), .52f, k.Vary(oak));
            k.Crate(new(s * 11.0f, 0, 3.1f), .5f, s < 0 ? "#C7503A" : "#D9A84E", 20 * s);
            k.Lantern(new(s * 3.2f, 0, -5.95f), 1.15f);
            k.Lantern(new(s * 10.4f, 0, -4.6f), 1.1f);
            for (int i = 0; i < 4; i++)
            {
                float x = s * (2.4f + i * 3.1f);
                k.Limb(root, 6, (new Vector3(x, 5.6f, -6.9f), .26f), (new Vector3(x + .2f * s, 4.3f, -6.6f), .17f), (new Vector3(x - .1f, 3.3f - i % 2 * .6f, -6.5f), .04f));
            }
        }
        // Barrel, turnips and crate take turns along the front edge, shifted at random so the row
        // does not look measured.
        for (int i = 0; i < 9; i++)
        {
            float x = -9 + i * 2.2f + k.Any(-.5f, .5f);
            if (i % 3 == 0) k.Barrel(new(x, 0, 6.5f), .42f, k.Vary(oak));
            else if (i % 3 == 1) Turnips(k, new(x, 0, 6.3f));
            else k.Crate(new(x, 0, 6.7f), .36f, k.Of<Paint>("#C7503A", "#8FB04E", "#D9A84E"), k.Any(-30, 30));
        }
    }

    /// <summary>An arch with the dark behind it.</summary>
    static void Vault(Carver k, Paint stone, int number)
    {
        // Stay is on for the dark backing alone and must be off again before the stones, since it
        // is a setting of the Carver and outlasts this method.
        k.Stay = true;
        using (k.At(0, 0, -.35f)) k.Block(new(0, 2.4f, 0), new(1.7f, 2.4f, .05f), "#2A2034");
        k.Stay = false;
        // Stones .53 high at steps of .56 leave a joint of .03. Every second one is .05 wider on
        // each side, which makes the pillar look bonded.
        foreach (int s in Sides)
            for (int i = 0; i < 5; i++)
                k.Hewn(new(s * 1.55f, .30f + i * .56f, 0), new(.26f + i % 2 * .05f, .265f, .34f), k.Vary(stone, .08f), .14f, number * 3 + i * 5);
        // Nine stones over half a turn, from 0 to 180 degrees, each rotated to its own angle. The
        // arch is 1.55 wide to either side, the same as the pillars, so both ends land on them.
        for (int i = 0; i <= 8; i++)
        {
            float a = i * PI / 8;
            using (k.At(Cos(a) * 1.55f, 2.95f + Sin(a) * 1.35f, 0, 0, 0, a * 180 / PI)) k.Hewn(default, new(.30f, .27f, .34f), k.Vary(stone, .08f), .14f);
        }
        k.Hewn(new(0, 5.0f, -.05f), new(1.75f, .45f, .3f), k.Vary("#6E6474", .05f), .1f);
    }

    /// <summary>As large as a house, and somebody does live in it.</summary>
    static void GreatBarrel(Carver k)
    {
        Paint iron = Cast.Metal("#6C6A7A", .5f);
        const int staves = 15;
        using (k.At(0, 1.95f, 0))
        {
            for (int i = 0; i < staves; i++)
            {
                // Cuts the staves to a circle of radius 1.86. The whole-number division gives 7,
                // so x runs from -1.75 to 1.75; the middle stave has a half length of 1.86 and the
                // outer ones about .63. Max keeps the root from a negative value if count or
                // spacing grows.
                float x = (i - staves / 2) * .25f, half = Sqrt(Max(.02f, 1.86f * 1.86f - x * x));
                k.Block(new(x, 0, .05f + i % 2 * .015f), new(.117f, half, .06f), k.Vary(i % 2 == 0 ? "#9A6C40" : "#8C6038", .06f));
            }
            // The ring of 26 pieces covers the stave ends. Pieces 0 and 13 lie opposite each other
            // at the sides and are the iron ones.
            for (int i = 0; i < 26; i++)
            {
                float a = i * 2 * PI / 26;
                using (k.At(Cos(a) * 1.92f, Sin(a) * 1.92f, 0, 0, 0, a * 180 / PI)) k.Block(default, new(.13f, .245f, .34f), i % 13 == 0 ? iron : k.Vary("#7A5230", .06f));
            }
            k.Block(new(0, .62f, .17f), new(1.72f, .10f, .05f), iron);
            k.Block(new(0, -1.2f, .17f), new(1.35f, .09f, .05f), iron);
        }
        // Back in the ground frame, as the barrel's own frame has closed. The sill at .35 fits the
        // two stairs of .17 below it.
        using (k.At(0, .35f, .16f)) k.Door(0, .86f, 1.35f, "#5E7A8E", Stone, Brass);
        using (k.At(0, 0, .5f)) k.Steps(2, 1.1f, .17f, .3f, Stone);
        foreach (int s in Sides)
        {
            k.Window(s * .95f, 2.3f, .42f, .46f, Dark);
            k.Hewn(new(s * 1.5f, .28f, .1f), new(.5f, .28f, .5f), "#7A7080", .2f);
        }
        k.Shine(new(0, 1.4f, 1), 2.6f);
    }

    /// <summary>Barrels on a plank on barrels.</summary>
    static void BarrelRack(Carver k, Paint oak, int count)
    {
        // The upper row has one barrel fewer and is centred again, so it sits over the gaps: with
        // 3 the lower row is at -1.05, 0 and 1.05, the upper at -.525 and .525. It starts at 1.07,
        // the top of the plank.
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < count - row; i++)
                k.Barrel(new((i - (count - 1 - row) / 2f) * 1.05f, row * 1.07f, -.45f), .47f, k.Vary(oak, .08f));
        k.Block(new(0, 1.03f, -.45f), new(count * .53f, .04f, .4f), Dark);
    }

    static void Shelves(Carver k)
    {
        foreach (float x in new[] { -1.1f, 1.1f }) k.Beam(new(x, 0, 0), new(x, 2.3f, 0), .11f, Dark);
        for (int i = 0; i < 3; i++)
        {
            float y = .55f + i * .72f;
            k.Block(new(0, y, 0), new(1.2f, .035f, .28f), Wood);
            // Seven jars to a shelf, from -.95 to .91.
            for (float x = -.95f; x < 1; x += .31f)
                k.Turned(new(x, y + .03f, k.Any(-.08f, .08f)), k.Of<Paint>("#C7503A", "#D9A84E", "#8FB04E", "#B8683E", "#7E4E8E"), 8, (.10f, 0), (.115f, .05f), (.11f, .24f), (.07f, .28f), (.08f, .33f));
        }
    }

    static void Turnips(Carver k, Vector3 at)
    {
        for (int i = 0; i < 5; i++)
        {
            Vector3 p = at + new Vector3(k.Any(-.35f, .35f), .12f, k.Any(-.2f, .2f));
            k.Lump(p, new(.13f, .12f, .13f), k.Of<Paint>("#E2D2DC", "#B8688E", "#D9884E"), 10, .06f);
            k.Tuft(p + new Vector3(0, .09f, 0), .16f, "#7E9E4E", 3);
        }
    }

    /// <summary>What stands where a thief fills his sack.</summary>
    public static Model CellarLamp()
    {
        var k = new Carver(5, 0);
        k.Hewn(new(0, .08f, 0), new(.17f, .08f, .17f), "#8A7F8E", .2f);
        k.Beam(new(0, .1f, 0), new(0, .95f, 0), .06f, Dark);
        k.LampHead(new(0, 1.12f, 0), .17f);
        return Glaze.Finish(k, .6f);
    }

    public static Model CellarHole()
    {
        var k = new Carver(9, 0);
        for (int i = 0; i < 9; i++)
        {
            // The stones follow an oval of .40 by .34, and the turn by -a keeps them pointing
            // outwards from its centre.
            float a = i * 2 * PI / 9;
            k.Hewn(new(Cos(a) * .40f, .05f, Sin(a) * .34f), new(.14f, .08f, .11f), k.Vary("#8A7F8E", .08f), .25f, -a * 180 / PI);
        }
        k.Lump(new(0, .015f, 0), new(.34f, .03f, .28f), "#17101E", 16, .02f);
        return Glaze.Finish(k, .5f);
    }

    public static Model CellarFrame()
    {
        var k = new Carver(13, 0);
        foreach (int s in Sides)
        {
            // Two legs meet at height 1.05 on either side and form a trestle; the bar below joins
            // the two trestles.
            k.Beam(new(s * .62f, 0, -.35f), new(s * .62f, 1.05f, 0), .10f, Wood);
            k.Beam(new(s * .62f, 0, .35f), new(s * .62f, 1.05f, 0), .10f, Wood);
        }
        k.Beam(new(-.62f, .12f, -.34f), new(.62f, .12f, -.34f), .08f, Dark);
        return Glaze.Finish(k, .6f);
    }

    /// <summary>Turns about its own x.</summary>
    public static Model CellarDrum()
    {
        var k = new Carver(17, 0);
        // The profile is made upright, centred on the origin, and then laid along x. It has to
        // stay centred there, or it would swing instead of spinning when turned about x.
        using (k.At(0, 0, 0, 0, 0, 90)) k.Turned(new(0, -.55f, 0), "#A87A4A", 12, (.10f, 0), (.24f, .02f), (.24f, .10f), (.17f, .12f), (.19f, .55f), (.17f, .98f), (.24f, 1.0f), (.24f, 1.08f), (.10f, 1.10f));
        // Four handles a quarter turn apart. At x .70 they are outside the trestles of
        // CellarFrame, which stand at .62.
        for (int i = 0; i < 4; i++)
            using (k.At(.70f, 0, 0, 0, i * 90)) k.Beam(default, new(0, .52f, 0), .05f, Dark);
        return Glaze.Finish(k, .6f);
    }
}
