/*
 * Stacks three crooked storeys on a stone base, then adds the roof, a side room on a post and the
 * door. Each storey stands in its own frame, shifted and turned a little against the one below.
 * The open flag lights the door lamps and brings out the Pennants.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Friends from other towns stay here, and each has brought a storey.</summary>
    public static void GuestHouse(Carver k, bool open)
    {
        Paint green = "#5F9C4A";
        k.Stonework(2.0f, 1.7f, .9f, Stone);
        Paint[] walls = [PLASTER, "#D98A66", "#9DB8C4"];
        // One entry for each storey, as in walls; the three arrays must stay equally long.
        float[] shift = [0, .16f, -.10f], wide = [2.05f, 1.95f, 1.7f];
        for (int i = 0; i < 3; i++)
            using (k.At(shift[i], .9f + i * .8f, i * .05f, (i - 1) * 4))
            {
                k.Storey(wide[i], 1.65f - i * .1f, .8f, walls[i], Dark, 3 - i / 2);
                k.Block(new(0, 0, 0), new(wide[i] / 2 + .1f, .05f, .94f - i * .05f), Dark);
                // The storeys grow shallower by .1 and so their fronts draw back by .05, which the
                // windows follow to stay just before the wall.
                using (k.At(0, 0, .85f - i * .05f))
                    foreach (int s in Sides)
                        k.Window(s * wide[i] * .27f, .42f, .27f, .36f, Dark, i == 1 ? "#3E93C4" : green);
            }
        // Repeats the top storey's shift of -.10, z of .1 and turn of 4 degrees; its y is .9 + 3 *
        // .8 = 3.3. Change them together, or the roof slides off.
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
            // The upper edge follows the sloping pole, from .11 at z .40 to .04 at z .14.
            k.Cloth(flags[i], p + new Vector3(0, .11f, .40f), p + new Vector3(0, -.38f, .36f), p + new Vector3(0, -.27f, .14f),
                p + new Vector3(0, .04f, .14f));
        }
    }
}
