/*
 * Builds the oak chest by letting Box3 make the filled lower half and BarrelLid the lid, then
 * adding iron; what goes on "top" swings with the lid.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>Oak: a barrel lid and iron bands.</summary>
    public static Figure ChestOak()
    {
        Paint iron = Metal("#7C879A", .55f);
        var f = Box3("#8F5F38", "#6E4630", .38f, .24f, .25f).BarrelLid("#9C6A40", .38f, .25f, .20f, iron, -.27f, 0, .27f);
        f.Put("root", Both(Box(new(.040f, .175f, .262f), .008f).To(.27f, .18f, 0)), iron);
        // The far edge of the lid lies at 2 * .25 from the hinge, so .525 stands just proud of it.
        f.Put("top", Sawn(Outline.Arch(.13f, .16f), .04f, .012f), iron, new(0, -.10f, .525f));
        return f.Put("top", Box(new(.012f, .026f, .01f), .003f), SOOT, new(0, -.04f, .55f));
    }
}
