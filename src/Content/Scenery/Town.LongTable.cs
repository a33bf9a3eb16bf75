/*
 * Builds a hall with a porch before it and a long table in front. Hall, porch and table each have
 * their own frame, and Cutlery is called inside the hall's, so it moves with the roof. The open
 * flag matters only to Feast, which lays the table and sets out lanterns.
 */
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>The heroes' hall: a low roof, a big fire, and a table long enough for everyone.</summary>
    public static void LongTable(Carver k, bool open)
    {
        Paint amber = "#D07A2E";
        using (k.At(0, 0, -.75f))
        {
            k.Stonework(4.0f, 1.7f, .4f, Stone);
            using (k.At(0, .4f, 0)) k.Storey(3.9f, 1.7f, .85f, PLASTER, Dark, 5);
            using (k.At(0, 1.25f, 0)) k.Gable(4.0f, 1.8f, 1.6f, amber, Dark, PLASTER, .3f);
            using (k.At(0, .4f, .87f)) foreach (float x in new[] { -1.5f, -.85f, .85f, 1.5f }) k.Window(x, .45f, .34f, .42f, Dark, "#3E93C4");
            k.Chimney(new(-1.35f, 0, -.6f), .72f, 3.5f, Stone);
            Cutlery(k);
        }
        // The hall's front wall is at -.75 + .85 = .1, and the porch starts from there, so moving
        // or deepening the hall means moving this as well.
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
        // Spoon and fork lean 36 degrees opposite ways and lie .1 apart in z. Their handles are
        // .07 thick, so they cross without cutting into each other.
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
        // Nine places run from x -1.5 to 1.5, set by turns on either side of the middle.
        for (int i = 0; i < 9; i++)
        {
            float x = -1.5f + i * .375f;
            k.Turned(new(x, .43f, i % 2 * .2f - .1f), k.Of<Paint>("#E9DCC0", "#3E93C4", "#D9A441"), 7, (.05f, 0), (.085f, .03f));
            // Only places 2 and 6 get a candle, at x -.75 and .75. Both are even, so their dishes
            // lie at z -.1 and leave the candle's spot at .02 free.
            if (i % 4 != 2) continue;
            k.Turned(new(x, .43f, .02f), "#F4EEE2", 5, (.025f, 0), (.025f, .15f));
            k.Turned(new(x, .60f, .02f), Paint.Of("#FFC061", 0, .5f, .9f), 5, (.022f, 0), (0, .07f));
            k.Shine(new(x, .75f, .02f), 1.4f);
        }
        foreach (int s in Sides) k.Lantern(new(s * 2.05f, 0, .1f), 1.2f);
    }
}
