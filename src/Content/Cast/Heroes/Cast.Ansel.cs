/*
 * Makes one figure: a rig with an extra "lamp" bone, then head, clothes, hair and gear, added by
 * calls that put parts on the same figure. Tulip, Ladder and Crook build what only he wears or
 * carries. The bone has to be named when the rig is made, because Crook hangs the lantern on it.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The lamplighter: a collar like a tulip, a ladder on his back, a lamp on a crook.</summary>
    public static Figure Ansel()
    {
        Paint skin = "#D3A98C", hair = "#8A8494", dark = "#3A2E4C";
        Paint silver = Metal("#B9BFD0", .7f), brass = Metal(BRASS, .7f);
        var f = Figure.Man(.90f, "lamp heldR 0 -.20 1.10 hang");
        // Matches the ladder's .27 behind the chest; move the two together, or he lies wrongly
        // when he falls.
        f.Carries(.27f);
        f.Head(skin, "#8E6AC0", "#5A5462", jaw: .88f, nose: 1.2f, browTilt: -.002f, lid: .003f).Hands(dark, 1.0f);
        f.Shirt(DUSK_CLOTH).Legs(dark).Boots("#2E2636", silver, .15f).Coat(DUSK_CLOTH, .19f);
        f.Gown(DUSK_CLOTH, .54f, .14f, "#D8A24A", .05f, open: 9).WideBelt(dark, silver).Cuffs(DUSK_CLOTH, brass);
        f.Swept(hair, 1.08f, .08f);
        f.Carved(hair, c => c.Strands(".003 .089 .142 .007 | .03 .083 .140 .011 | .066 .094 .125 .002"), .006f, .004f);
        // Each button sits .07 lower and .004 further back than the last: heights .10, .03 and
        // -.04. Both then makes two rows.
        Model Button(int i) => Turned(6, "0 .015 | .008 .013 | .012 .004").To(.045f, .10f - i * .07f, .118f - i * .004f, 82);
        f.Put("chest", Both(Join(Count(3, Button))), brass);
        return f.Tulip(DUSK_CLOTH, "#E0AE52").Ladder().Crook(dark, silver);
    }

    /// <summary>A collar in two layers, open in front; the lining catches the lamp.</summary>
    static Figure Tulip(this Figure f, Paint cloth, Paint lining)
    {
        Model Layer(float inset) => Sheet(16, 4, .014f, (u, t) =>
        {
            // x = 0 is the back and the ends stop 38 degrees short of the front. The rim peaks at
            // .39 at the back and at both ends, and dips to .21 halfway.
            float x = u * 2 - 1, a = (180 + x * 142) * PI / 180, peak = .30f + .09f * Cos(x * PI * 2);
            float r = .105f + .18f * Pow(t, 1.5f) - inset;
            return new Vector3(-Sin(a) * r * 1.05f, peak * t, Cos(a) * r * .95f - .02f * t);
        });
        f.Put("chest", Layer(0), cloth, new(0, .165f, -.012f), crisp: 30);
        return f.Put("chest", Layer(.016f), lining, new(0, .172f, -.012f), crisp: 30);
    }

    static Figure Ladder(this Figure f)
    {
        // Seven rungs from -.50 to .85, which leaves .12 of rail below and .13 above.
        const float low = -.62f, high = .98f, half = .125f;
        Model rail = Box(new(.020f, (high - low) / 2, .024f), .007f).To(half, (high + low) / 2, 0);
        var rungs = Count(7, i => Rod(-half, half, .016f, 6).To(0, low + .12f + i * .225f, 0, 0, 0, 90));
        return f.Put("chest", Join(rungs.Append(Both(rail))), "#A87848", new(.04f, 0, -.27f), new(-4, 0, -19));
    }

    static Figure Crook(this Figure f, Paint dark, Paint silver)
    {
        // Tool turns +y forward and +z down, so the hook passes close to the lamp bone at 0 -.20
        // 1.10; reshape one and the other must follow.
        const string crook = "0 -.75 0 .018 | 0 .3 0 .018 | 0 1.0 0 .016 | 0 1.13 .06 .014 | 0 1.12 .17 .012 | 0 1.03 .20 .010";
        f.Tool("heldR", Bent(7, 3, crook), dark).Tool("heldR", Rod(.92f, .99f, .026f, 7), silver);
        return f.Lantern("lamp", silver, Glow("#D9A8FF"), 1.15f);
    }
}
