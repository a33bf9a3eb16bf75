/*
 * Builds the guard from a stock man in layers of cloth, then gives him a hat, a tall board on the
 * left forearm and a hooked pole in the right hand. Plank and Gaff add to the figure and return
 * it, so they end the chain. The outlines are written as number strings in each piece's own space
 * and placed afterwards.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The weir guard: a plank taller than himself. Six of them are a wall.</summary>
    public static Figure WeirGuard()
    {
        Paint skin = "#A8745A", oilcloth = "#C9A24E", iron = Metal("#7C879A", .5f);
        var f = Figure.Man(1.05f);
        f.Head(skin, "#4E7A8E", "#3A2E2E", 1.05f, 1.15f, .003f).Hands("#5E4A3E", 1.05f).Shirt(TIDE_CLOTH);
        f.Legs("#454A60").Boots("#3F4254", LINEN, .20f).Coat(TIDE_CLOTH, .19f);
        f.Gown(TIDE_CLOTH, .30f, .10f, LINEN).Sash().Scarf(LINEN, .036f);
        // Turning gives a round hat; the scale then stretches it from front to back, so a brim of
        // .240 reaches .278 that way.
        Model hat = Turned(10, ".195 .135 | .185 .235 | .205 .240 | .245 .150 | .335 .120 | .375 .04").Moved(Matrix4x4.CreateScale(1, 1, 1.16f));
        f.Put("head", hat, oilcloth, new(0, 0, -.025f), new(-10, 0, 0), 20);
        return f.Plank(iron).Gaff(iron);
    }

    static Figure Plank(this Figure f, Paint iron)
    {
        // One placement serves every layer, so all of them are drawn in the board's own space and
        // stay aligned when it moves.
        void Add(Model m, Paint p) => f.Ready("plank", "foreL", m, p, new(.20f, .86f, .47f), new(0, 12, 0));
        const string board = "-.24 -.78 | .24 -.78 | .24 .68 | .13 .78 | .02 .80 | -.08 .72 | -.24 .76";
        const string waves = "-.24 -.42 | .24 -.42 | .24 .26 | .12 .33 | 0 .26 | -.12 .33 | -.24 .26";
        Model strap = Box(new(.248f, .032f, .034f), .008f);
        Add(Sawn(board, .050f, .012f), "#9C6E44");
        Add(Join(strap.To(0, .50f, 0), strap.To(0, -.54f, 0)), iron);
        // Sawn .058 thick against the board's .050, so the colour stands proud of the wood instead
        // of sharing its surface.
        Add(Sawn(waves, .058f), Team);
        Add(Spark(.13f, .02f).To(0, -.06f, .034f), LINEN);
        return f.Tag("keep");
    }

    static Figure Gaff(this Figure f, Paint iron)
    {
        f.Tool("heldR", Rod(-.12f, .44f, .022f, 7), WOOD);
        // The hook starts at .40, inside a pole that ends at .44; its last point drops from .60
        // back to .53, which makes the barb.
        return f.Tool("heldR", Bent(5, 2, "0 .40 0 .020 | 0 .54 .02 .018 | 0 .60 .10 .015 | 0 .53 .16 .004"), iron);
    }
}
