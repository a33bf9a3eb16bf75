/*
 * Builds the three merchant ships, which differ only in the colour handed to Airship. That passes
 * one figure through AirBag, Gondola and Skipper, each adding its parts and returning it.
 * Everything hangs on root, so bag, boat and skipper move as one.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

// Visiting merchants come in a boat that hangs under a bag of warm air. Each has his own colour.
public static partial class Cast
{
    public static Figure PedlarsShip() => Airship(EMBER);

    public static Figure TinkersShip() => Airship(TIDE);

    public static Figure FindersShip() => Airship(GROVE);

    static Figure Airship(string colour) => Thing(.50f).AirBag(colour).Gondola(colour).Skipper(colour);

    static Figure AirBag(this Figure f, string colour)
    {
        // Pairs of place along the bag and radius. Each band starts with the pair that ended the
        // one before, or a gap would show; colour and linen take turns.
        string[] bands =
        [
            "-.92 .02 | -.80 .18 | -.56 .34", "-.56 .34 | -.40 .41 | -.20 .45", "-.20 .45 | 0 .465 | .20 .455",
            ".20 .455 | .40 .42 | .56 .35", ".56 .35 | .74 .22 | .84 .03",
        ];
        // Turned shapes stand upright, so 90 degrees lay the bag along Z.
        for (int i = 0; i < bands.Length; i++)
            f.Put("root", Turned(14, bands[i]).To(0, 1.36f, 0, 90), i % 2 == 0 ? colour : LINEN);
        f.Put("root", Round(4, _ => Box(new(.15f, .13f, .012f), .006f).To(.27f, 0, 0)).To(0, 1.36f, -.76f, 90), DAWN);
        f.Put("root", Turned(8, "0 .07 | .06 .05 | .16 .005").To(0, 1.36f, .81f, 90), Metal(BRASS, .7f));
        // Ropes rise from the boat at .36 to 1.08, close against the side of the bag. Move them
        // when either changes.
        return f.Put("root", Both(Join(
            Bent(4, 1, new(.20f, .36f, .30f, .011f), new(.33f, 1.08f, .40f, .011f)),
            Bent(4, 1, new(.20f, .36f, -.30f, .011f), new(.33f, 1.08f, -.40f, .011f)))), HEMP);
    }

    static Figure Gondola(this Figure f, string colour)
    {
        f.Carved(WOOD, c => c.Ball("root", new(0, .21f, 0), new(.23f, .19f, .58f)), .03f);
        f.Put("root", Box(new(.23f, .035f, .44f), .015f).To(0, .36f, 0), colour);
        f.Put("root", Box(new(.10f, .09f, .10f), .012f).To(.04f, .48f, -.28f, 0, 20), RAW_WOOD);
        f.Put("root", Turned(8, "0 .06 | .08 .08 | .16 .06").To(-.08f, .39f, .30f), LEATHER, crisp: 20);
        return f.Put("root", Turned(6, "0 .04 | .02 .055 | .12 .045 | .16 .015"), Glow("#FFC061", .8f), new(0, .30f, .60f), crisp: 20);
    }

    static Figure Skipper(this Figure f, string colour)
    {
        f.Put("root", Turned(8, "0 .11 | .14 .10 | .22 .05").To(0, .38f, .02f), DUSK_CLOTH);
        f.Carved("#E3B48E", c => c.Ball("root", new(0, .66f, .02f), new(.08f, .08f, .08f)), .012f);
        // The hat ends at .70 + .12 = .82, below the belly of the bag at 1.36 - .465 = .895. A
        // much taller one would go into it.
        return f.Put("root", Turned(10, "0 .16 | .015 .16 | .025 .08 | .12 .05").To(0, .70f, .02f), colour, crisp: 20);
    }
}
