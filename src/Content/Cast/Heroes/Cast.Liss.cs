/*
 * Builds the bellringer on a child's Stature whose More string adds a bone named bell, hung from
 * the chest. Belfry puts the bell and its clapper on that bone, so the name has to match. Body and
 * coat are made before IsWoman is set, and head and hair after it. Earmuffs, bell frame and mallet
 * come last.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The bellringer: a small girl under a big bell, and the hammer for it.</summary>
    public static Figure Liss()
    {
        Paint skin = "#D9A27A", hair = "#A85A2A", red = "#B5473A", bronze = Metal("#D0923A", .7f);
        // The bell bone is at y 1.19, and the bell's stem rises .12 above it to 1.31, just inside
        // the arch, whose middle is at 1.32. Move the bone and the arch together.
        var child = new Stature
        {
            Neck = .195f, Throat = .020f, Shoulder = .165f, Upper = .195f, Fore = .180f, Thigh = .235f, Shin = .225f,
            Sizes = "head 1.36|hand 1.20|foot 1.26|held 1.12", More = "bell chest 0 1.19 -.06 hang"
        };
        var f = new Figure(child.Rig(), .86f) { Belly = .6f };
        f.Carries(.21f);
        f.Shirt(LINEN).Legs("#7A5A48").Boots("#8A5A36", LINEN, .14f).Coat(DAWN_CLOTH, .175f);
        f.Gown(DAWN_CLOTH, .29f, .14f, red).WideBelt(DARK_LEATHER, bronze).Scarf(red, .042f, .100f, .180f);
        f.IsWoman = true; // from here on: the face
        f.Head(skin, "#6E8FB4", hair, jaw: 1.04f, nose: .75f, browTilt: -.003f, lid: -.001f).Hands(skin, 1.0f).Swept(hair);
        f.Carved(hair, c => c.Strands(".10 .20 -.06 .045 | .17 .22 -.07 .036 | .215 .12 -.06 .040 | .21 .02 -.03 .006"));
        return f.Earmuffs(red, bronze).Belfry(bronze).Mallet(bronze);
    }

    static Figure Earmuffs(this Figure f, Paint felt, Paint band)
    {
        // One pad size serves both ears. The band's ends, at x .155 and y .17 on either side, are
        // buried in the pads.
        Vector3 pad = new(.034f, .058f, .058f);
        f.Carved(felt, c => c.Ball("head", new(.146f, .14f, .01f), pad).Ball("head", new(-.146f, .14f, .01f), pad), .009f, .01f, 12);
        const string arc = "-.155 .17 0 .012 | -.130 .31 0 .012 | 0 .372 0 .012 | .130 .31 0 .012 | .155 .17 0 .012";
        return f.Put("head", Bent(5, 2, arc), band);
    }

    /// <summary>Two posts, an arch, and the bell between them. The bell hangs on a bone of its own and swings.</summary>
    static Figure Belfry(this Figure f, Paint bronze)
    {
        // The path ends at x 0, so the post and its mirror image from Both meet there and close
        // the arch.
        const string post = ".12 -.16 -.17 .026 | .33 .14 -.18 .028 | .33 1.02 -.09 .026 | .238 1.24 -.06 .026 | 0 1.32 -.06 .026";
        const string bell = "-.37 .160 | -.375 .215 | -.35 .208 | -.27 .155 | -.17 .132 | -.11 .105 | -.075 .045 | -.03 .030 | .12 .035";
        f.Put("chest", Both(Bent(6, 2, post)), WOOD, crisp: 30).Put("chest", Spark(.11f, .03f), bronze, new(0, 1.44f, -.06f));
        f.Put("bell", Turned(12, bell), bronze, crisp: 25);
        // The clapper is on the same bone as the bell and swings with it. Its foot at -.44 shows
        // below the rim at -.375.
        return f.Put("bell", Turned(7, "-.44 .01 | -.42 .036 | -.39 .036 | -.36 .01"), Metal(IRON));
    }

    static Figure Mallet(this Figure f, Paint bronze)
    {
        f.Tool("heldR", Rod(-.16f, .42f, .017f, 7), WOOD);
        // The head is turned on an upright axis and then laid across the handle by 90. The handle
        // ends at .42, within the head.
        Model head = Turned(9, "-.13 .070 | -.115 .085 | .115 .085 | .13 .070").To(0, .44f, 0, 0, 0, 90);
        f.Tool("heldR", head, "#A8683C", crisp: 25);
        // A radius of .088 keeps the hoops just outside the head's .085.
        return f.Tool("heldR", Both(Hoop(.088f, .010f, 10, 4).To(.08f, .44f, 0, 0, 0, 90)), bronze);
    }
}
