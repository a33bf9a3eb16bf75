/*
 * Builds a tall house with a steep roof, three front doors, an outside stair and a leaning clock
 * tower. TownHall stacks stone, two storeys and the gable by opening frames at the height the part
 * below reaches, then adds the doors, ClockTower and the stair. ClockTower has its own frame and
 * passes a clock face to Walls as a callback. The open flag adds a banner and changes nothing
 * else.
 */
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Where everybody is in charge of something: many doors, one clock.</summary>
    public static void TownHall(Carver k, bool open)
    {
        Paint red = "#A33B3C";
        k.Stonework(2.1f, 1.8f, .95f, Stone);
        // Heights add up from here: .8 carries the upper storey and .8 + .75 = 1.55 the roof, so a
        // change to one storey must be carried into the numbers after it.
        using (k.At(0, .95f, 0))
        {
            k.Storey(2.2f, 1.9f, .8f, PLASTER, Dark, 3);
            using (k.At(0, .8f, 0)) k.Storey(2.36f, 2.05f, .75f, PLASTER, Dark, 4);
            using (k.At(0, 1.55f, 0, 90)) k.Gable(2.05f, 2.36f, 1.55f, red, Dark, PLASTER);
            using (k.At(0, 0, .96f)) foreach (float x in new[] { -.7f, 0, .7f }) k.Window(x, .42f, .28f, .36f, Dark, red);
            using (k.At(0, .8f, 1.04f)) foreach (float x in new[] { -.82f, -.28f, .28f, .82f }) k.Window(x, .38f, .24f, .34f, Dark);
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
            // Pitched by 90 so the disc's height points out of the wall; the name is __ because _
            // is the callback's parameter.
            using var __ = k.At(0, 2.88f, .03f, 0, 90);
            k.Turned(default, Brass, 12, (.36f, 0), (.36f, .05f), (.30f, .05f));
            k.Turned(default, "#F4EEE2", 12, (.30f, 0), (.30f, .06f));
            k.Block(new(.03f, .07f, -.10f), new(.022f, .012f, .11f), Dark);
            k.Block(new(.08f, .07f, .02f), new(.08f, .012f, .02f), Dark);
        });
        k.Spark(new(0, 5.2f, 0), .19f, Brass);
        using (k.At(0, 0, .5f)) k.Window(0, 1.5f, .2f, .36f, Dark);
    }
}
