/*
 * Builds the kite dancer on a woman's rig with two extra bones, tail1 on the chest and tail2 on
 * tail1, declared in the string given to Figure.Woman. Kite later hangs cloth on those bones by
 * name, so the string and the helper must agree. Body and clothes come first, then hair, kite and
 * the two blades, one call of Ribbon for each hand. Pantaloons and Barefoot shape the legs in clay
 * and overlap at the shin.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The kite dancer: a kite as big as herself, two blades like ribbons in the wind, bare feet on tiptoe.</summary>
    public static Figure Kesh()
    {
        Paint skin = "#6E4636", hair = "#2A2026", coral = "#C9533E", sail = "#E0CC98", gold = Metal("#E8B54A", .75f);
        // The -.28 of tail2 equals the drop of the first tail piece in Kite, so the second piece
        // begins where the first one ends. Change the two together.
        var f = Figure.Woman(.94f, "tail1 chest 0 -.42 -.27 cloth\ntail2 tail1 0 -.28 0 cloth");
        f.Carries(.31f);
        f.Head(skin, "#D99A2E", hair, jaw: .90f, nose: .85f, browTilt: .002f).Hands(skin, .88f);
        f.Shirt(skin).Legs(DAWN_CLOTH).Pantaloons(DAWN_CLOTH).Barefoot(skin).Vest(sail, .012f, .06f, .17f, vee: .05f);
        f.Gown(coral, .12f, .06f, DAWN, .08f).Belt(coral, gold, .05f, .034f, .036f).Cuffs(coral, gold);
        f.Swept(hair).Carved(hair, c => c.Strand(1, "0 .29 -.05 .06 | 0 .37 -.07 .062 | 0 .41 -.08 .03"));
        // The ring lies between the first two points of the hair strand above, y .29 and .37, and
        // so holds the knot.
        f.Put("head", Hoop(.060f, .014f, 10), gold, new(0, .325f, -.062f), new(-10, 0, 0));
        return f.Kite(sail, coral, gold).Ribbon("heldL", gold).Ribbon("heldR", gold);
    }

    /// <summary>Wide at the calves, tied at the ankles.</summary>
    static Figure Pantaloons(this Figure f, Paint p) => f.Carved(p, c => c
        .Cone("thigh*", new(0, -.02f, 0), new(0, -.26f, .006f), .098f, .108f)
        .Cone("shin*", new(0, .02f, 0), new(0, -.14f, -.01f), .108f, .100f)
        .Cone("shin*", new(0, -.14f, -.01f), new(0, -.225f, 0), .100f, .052f), .014f, .03f, 12);

    /// <summary>
    /// The shin begins at y -.18, inside the pantaloons, which reach down to -.225, so no gap shows
    /// at the ankle. Soles comes last, when the whole foot is there to be cut flat.
    /// </summary>
    static Figure Barefoot(this Figure f, Paint skin) => f.Carved(skin, c => c
        .Cone("shin*", new(0, -.18f, 0), new(0, -.27f, 0), .042f, .036f)
        .Ball("foot*", new(0, -.042f, -.005f), new(.040f, .042f, .052f))
        .Cone("foot*", new(0, -.045f, .02f), new(.006f, -.064f, .115f), .036f, .026f)
        .Ball("foot*", new(.010f, -.066f, .130f), new(.040f, .020f, .038f))
        .Soles(), .009f, .02f);

    /// <summary>Cuts everything below the feet away, so that they stand flat.</summary>
    static Clay Soles(this Clay c) => c.Box("foot*", new(0, -.135f, 0), new(.2f, .05f, .3f), .002f, op: Op.Cut, blend: .006f);

    /// <summary>Four sails on a cross of spars, and a tail with bows.</summary>
    static Figure Kite(this Figure f, Paint sail, Paint coral, Paint gold)
    {
        const float top = 1.02f, wide = .62f, low = -.66f, mid = .32f, back = -.285f;
        Paint[] sails = { DAWN, coral, sail, DAWN };
        for (int i = 0; i < 4; i++)
        {
            // Even i is the side of positive x, and i below 2 is the upper half. The two DAWN
            // sails, 0 and 3, thus stand diagonally across from each other.
            int s = i % 2 == 0 ? 1 : -1;
            float tip = i < 2 ? top : low;
            // The third point pulls the outer edge inward. For an upper sail it is at x .273, y
            // .642, while a straight edge from wing to tip would pass y .712 there.
            var quarter = Outline.Points(0, mid, s * wide, mid, s * wide * .44f, float.Lerp(mid, tip, .46f), 0, tip);
            f.Put("chest", Sawn(quarter, .016f, .006f), sails[i], new(0, 0, back), new(0, s * 7, 0));
        }
        // Both rods run past the sails, by .03 or .04 at each end. The yard is made upright like
        // the mast and is turned by 90 to lie across.
        Model mast = Rod(low - .03f, top + .04f, .016f, 6), yard = Rod(-wide - .03f, wide + .03f, .014f, 6);
        f.Put("chest", Join(mast, yard.To(0, mid, 0, 0, 0, 90)), WOOD, new(0, 0, back + .023f));
        f.Put("chest", Join(Spark(.15f, .03f).To(0, 0, .04f), Spark(.20f, .03f).To(0, 0, -.015f)), gold, new(0, mid, back));

        Model bow = Both(Leaf(.10f, .07f, .008f).To(0, 0, 0, 0, 0, 80));
        foreach (var (bone, drop) in new[] { ("tail1", .28f), ("tail2", .30f) })
        {
            // Sin(t * 6.3f) makes about one full wave, so the cloth comes back to x 0 at its lower
            // end, where the bow sits.
            f.Put(bone, Sheet(1, 5, .010f, (u, t) => new Vector3((u - .5f) * .03f + .03f * Sin(t * 6.3f), -t * drop, 0)), coral);
            f.Put(bone, bow, DAWN, new(0, -drop, 0));
        }
        return f;
    }

    /// <summary>A blade that remembers being a ribbon.</summary>
    static Figure Ribbon(this Figure f, string hand, Paint metal)
    {
        Model band = Sheet(2, 14, .012f, (u, t) =>
        {
            // The width shrinks from .091 at the grip to about .027 at the tip. The wave is 0 at t
            // 0, so the blade leaves the hand straight, and its swing grows along the way.
            float width = .085f * (1 - .75f * t) + .006f, wave = .15f * Sin(t * 7.2f) * (.35f + t * .75f);
            return new Vector3((u - .5f) * width * .4f, .07f + t * .80f, wave + (u - .5f) * width);
        });
        f.Tool(hand, Rod(-.08f, .08f, .017f, 6), "#B5453C").Tool(hand, band, metal);
        return f.Tool(hand, Turned(6, "-.12 .008 | -.10 .026 | -.07 .014"), metal);
    }
}
