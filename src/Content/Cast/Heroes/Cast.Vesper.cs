/*
 * Builds the duellist from a lean woman's figure: clothes and metal first, then the hair by Whip
 * and the blades by Knives. Both helpers add to the same Figure and return it. Whip gathers all
 * its shapes in one piece of clay and puts that on the figure only at the end, so every lock must
 * be added before that last Put.
 */
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The duellist: lean, a long coat, a whip of pale hair, two curved knives.</summary>
    public static Figure Vesper()
    {
        Paint coat = "#5B4184", dark = "#352B45", belt = "#2B2030", silver = Metal("#B9BFD0", .7f);
        var f = Figure.Woman(.94f);
        f.Head("#8F6570", "#B98AF0", "#4A3A5E", .92f, .82f, .003f, .002f).Hands(dark, .95f).Shirt(dark).Legs("#2E2738").Boots(dark, silver, .21f);
        f.Vest(coat, .014f, -.05f, .19f, .055f).Skirt(coat, .46f, .15f, .07f, 62, .150f).Belt(belt, silver, .03f, .022f, .022f).Strap(belt, silver);
        f.Cuffs(coat, silver).Collar(coat, silver, .15f, .07f, 50).Pauldron("armL", Metal("#6A5F86", .5f), silver, .82f, 2);
        return f.Whip("#CFC6DC").Knives(dark, silver);
    }

    static Figure Whip(this Figure f, Paint hair)
    {
        var whip = f.Clay(hair, .009f, .006f).Carve(.0016f, 12).Ball("head", new(0, .206f, -.018f), new(.134f, .134f, .140f))
            .Box("head", new(0, .115f, .13f), new(.088f, .110f, .09f), .05f, op: Op.Cut, blend: .02f);
        for (int i = 0; i < 7; i++)
        {
            // Spreads the seven locks evenly from -1 to 1, with 0 for the middle one; 6f keeps the
            // division from being done in whole numbers. The tips follow a, rising from .155 to
            // .215 from one side to the other, while Abs(a) draws both outer tips back by .06.
            float a = i / 6f * 2 - 1;
            whip.Lock("head", 1, new(a * .05f, .30f, .02f, .03f), new(a * .11f + .02f, .27f, .09f, .022f),
                new(a * .125f + .02f, .185f + .03f * a, .125f - Abs(a) * .06f, .004f));
        }
        return f.Put(whip.Strand(1, "0 .28 -.12 .045 | 0 .33 -.20 .038 | 0 .20 -.30 .034 | .02 -.06 -.30 .024 | .05 -.25 -.24 .004"));
    }

    static Figure Knives(this Figure f, Paint grip, Paint blade)
    {
        var curved = Sawn("-.02 .05 | .03 .05 | .045 .22 | .02 .40 | -.05 .55 | -.015 .36 | -.005 .2", .022f, .009f);
        // One loop arms both hands with the same three models, unmirrored, so a change to the
        // knife shows on both sides.
        foreach (string hand in new[] { "heldL", "heldR" })
            f.Tool(hand, Rod(-.07f, .06f, .015f), grip).Tool(hand, curved, blade, turn: new(0, 90, 0))
                .Tool(hand, Rod(-.10f, -.06f, .022f, 6), Paint.Of("#B77BFF", 0, 1, .7f));
        return f;
    }
}
