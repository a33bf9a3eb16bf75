/*
 * Builds one troop figure, starting from a stock man who is clothed call by call. The first
 * statements drop what the calls return, so the code relies on each call changing the figure in
 * place. Visor and Ladle come last and hand the same figure on, which lets them close the chain.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The kiln hand: two huge gloves, a visor pushed up, a ladle of something bright. No eyebrows.</summary>
    public static Figure KilnHand()
    {
        Paint skin = "#D08E70", hood = "#5C5064", leather = "#7E4E34", iron = Metal("#6A7080", .45f);
        var f = Figure.Man(1.12f);
        f.Belly = .75f;
        // The brow takes the paint of the skin, which is what makes the eyebrows vanish.
        f.Head(skin, "#5A6A78", brow: skin, 1.08f, 1.2f).Hands(leather, 1.1f).Shirt(EMBER_CLOTH);
        f.Legs("#4E424E").Boots("#4A3430", "#6E4A3A", .14f);
        f.Gown(EMBER_CLOTH, .22f, .07f).Apron(leather, .46f, band: Team).Sash(.05f).Mitt("*", "#C0743C", LINEN, 1.36f);
        return f.Visor(hood, iron).Ladle(iron);
    }

    /// <summary>A leather hood down to the shoulders, the visor up.</summary>
    static Figure Visor(this Figure f, Paint hood, Paint iron)
    {
        f.Carved(hood, c => c
            .Ball("head", new(0, .20f, -.02f), new(.150f, .150f, .158f))
            .Cone("head", new(0, .10f, -.06f), new(0, -.02f, -.07f), .140f, .155f)
            .Box("head", new(0, .08f, .14f), new(.096f, .145f, .15f), .03f, op: Op.Cut, blend: .02f)
            .Box("head", new(0, -.14f, 0), new(.4f, .1f, .4f), .01f, op: Op.Cut), .012f, .03f);
        Model plate = Folded("0 0 | .135 .01 | .150 .20 | .120 .25 | 0 .26", .030f, .010f, .03f);
        f.Put("head", plate, iron, new(0, .285f, .120f), new(22, 0, 0));
        // Shares the plate's tilt of 22 degrees. From the plate's place it lies .145 up and .085
        // forward, which is about .166 along the slope and .024 off it, so move or tilt the two
        // together.
        return f.Put("head", Box(new(.085f, .026f, .012f), .004f), SOOT, new(0, .43f, .205f), new(22, 0, 0));
    }

    static Figure Ladle(this Figure f, Paint iron)
    {
        // Bowl and melt go through the same move, so the melt stays level with the rim. The bowl
        // starts .13 below .83, at .70, and so overlaps the rod, which ends at .74.
        Model Tip(Model m) => m.To(0, .83f, .05f, 20);
        f.Tool("heldR", Rod(-.55f, .74f, .018f, 7), iron);
        f.Tool("heldR", Tip(Turned(8, "-.13 .03 | -.10 .085 | -.03 .125 | .02 .135 | .025 .115")), iron, crisp: 20);
        Model melt = Turned(8, "0 .115 | .035 .090 | .055 .04");
        Model drip = Turned(5, "-.16 .012 | -.12 .030 | 0 .022 | .03 .008").To(.03f, 0, .128f);
        return f.Tool("heldR", Tip(Join(melt, drip)), Glow("#FF8A2A"), crisp: 20);
    }
}
