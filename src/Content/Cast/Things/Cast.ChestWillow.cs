/*
 * Builds the willow chest from Box3 and a flat lid of its own, whose parts sit on "top" to swing
 * with it.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>Willow: a plain box with rope handles.</summary>
    public static Figure ChestWillow()
    {
        Paint wood = "#C2A070", dark = "#9A7A50";
        var f = Box3(wood, dark, .36f, .22f, .24f);
        // Boards .118 wide at steps of .122 leave gaps of .004; z counts forward from the hinge.
        f.Put("top", Join(Count(4, i => Board(.76f, .118f, .045f).To(0, .03f, .065f + i * .122f, 90))), wood);
        f.Put("top", Both(Board(.07f, .50f, .03f).To(.24f, .065f, .245f, 90)), dark);
        const string rope = ".37 .24 .09 .018 | .44 .15 .06 .018 | .44 .15 -.06 .018 | .37 .24 -.09 .018";
        f.Put("root", Both(Bent(5, 2, rope)), HEMP);
        return f.Put("top", Hoop(.050f, .014f, 9), HEMP, new(0, -.03f, .515f), new(90, 0, 0));
    }
}
