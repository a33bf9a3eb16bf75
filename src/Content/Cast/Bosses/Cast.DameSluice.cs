/*
 * Builds the miller with her plank gown, sluice gate and waterwheel. DameSluice dresses a stock
 * woman's body, then chains PlankGown, Gate, Waterwheel and SluiceKey, which add to the same
 * figure and return it. Gown, gate and water all hang on the hips and are fitted to one another by
 * number, so a change to the gown's slope or length reaches the other two.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The miller who told the river to sit down: a waterwheel for a halo, a gown of planks with a gate in it.</summary>
    public static Figure DameSluice()
    {
        Paint skin = "#DDB79E", hair = "#B9CBD8", brass = Metal(BRASS, .7f), iron = Metal("#7C8AA0", .5f);
        // The text adds a bone called wheel, behind and above the chest; Waterwheel puts its parts
        // on it, so the name must stay the same in both.
        var f = Figure.Woman(1.08f, "wheel chest 0 .44 -.33 spin");
        f.Carries(.46f);
        f.Head(skin, "#3E93C4", "#7E93A6", jaw: .92f, nose: 1.05f, browTilt: .004f, lid: .004f).Hands(LINEN, .9f);
        f.Shirt(TIDE_CLOTH).Coat("#24506E", vee: .05f).Belt(DARK_LEATHER, brass, .05f, high: .040f);
        f.Carved(TIDE_CLOTH, c => c.Ball("arm*", new(.01f, -.03f, 0), new(.100f, .105f, .098f)), .013f, .02f, 12);
        f.Cuffs(LINEN, brass, -.19f, -.04f).WaveOfHair(hair);
        Model ruff = Round(13, i => Leaf(.13f, .085f, .012f).To(0, 0, .085f, 180 + 62));
        f.Put("chest", ruff, "#EFE8DA", new(0, .185f, -.01f), crisp: 20);
        return f.PlankGown(iron).Gate(brass).Waterwheel(iron).SluiceKey(iron, brass);
    }

    /// <summary>It rises behind her head and breaks over her brow.</summary>
    static Figure WaveOfHair(this Figure f, Paint hair)
    {
        // Points read x, y, z and thickness. The crest climbs from .20 to .56 behind the head,
        // then comes forward to z .14 while it thins from .105 to .02.
        const string wave = "0 .20 -.12 .09 | 0 .36 -.12 .105 | .01 .50 -.06 .085 | .02 .56 .06 .062 | .02 .50 .14 .042 | .02 .44 .11 .02";
        const string side = ".08 .25 .06 .03 | .135 .20 0 .036 | .12 .08 -.03 .034 | .13 -.04 .02 .024 | .11 -.09 .06 .008";
        return f.Carved(hair, c => c.Skullcap().Strand(1, wave).Strands(side), .010f, .006f, 12);
    }

    static Figure PlankGown(this Figure f, Paint iron)
    {
        const int planks = 14;
        const float step = 2 * PI / planks, top = .06f, drop = .70f, gap = .012f;
        static float Wide(float t) => .160f + .31f * Pow(t, .72f);
        for (int i = 0; i < planks; i++)
        {
            float mid = i * step;
            Vector3 Plank(float u, float t)
            {
                // Dividing by the cosine keeps the plank flat: its edges, .212 radians from the
                // middle, lie 2.3% further out than its centre line. Without it the planks would
                // bend into a round skirt. The gap is taken from both edges, so neighbours stand
                // .024 radians apart.
                float a = mid + (step / 2 - gap) * (1 - 2 * u), r = Wide(t) / Cos(a - mid);
                return new(Sin(a) * r, top - drop * t, Cos(a) * r * .94f);
            }
            f.Put("hips", Sheet(1, 4, .026f, Plank), i % 2 == 0 ? TIDE_CLOTH : "#3A84AC", crisp: 25);
        }
        f.Put("hips", Turned(planks, "-.59 .40 | -.57 .40"), SOOT); // dark below the hem
        foreach (float t in new[] { .36f, .94f })
        {
            // Wide gives the plank's own distance at this height, so the hoop follows the gown
            // when the flare changes; .022 keeps it outside the wood.
            float r = Wide(t) + .022f;
            Model hoop = Turned(planks, -.022f, r - .01f, -.016f, r + .012f, .016f, r + .004f, .022f, r - .014f);
            f.Put("hips", hoop.Moved(Matrix4x4.CreateScale(1, 1, .95f)), iron, new(0, top - drop * t, 0), crisp: 20);
        }
        return f;
    }

    /// <summary>The gate stands a hand open and the river comes out.</summary>
    static Figure Gate(this Figure f, Paint brass)
    {
        // Posts, beam, gate and screw share this angle, so the frame stays square while it leans
        // with the gown.
        const float lean = -24;
        Model posts = Both(Box(new(.026f, .20f, .03f), .008f).To(.145f, -.25f, .385f, lean));
        Model beam = Box(new(.185f, .028f, .036f), .008f).To(0, -.07f, .315f, lean);
        Model gate = Box(new(.120f, .085f, .016f), .006f).To(0, -.175f, .365f, lean);
        f.Put("hips", Join(posts, beam, gate), WOOD);
        Model screw = Rod(-.02f, .10f, .012f, 6).To(0, -.07f, .325f, lean);
        f.Put("hips", Join(screw, Hoop(.052f, .011f, 10).To(0, .035f, .28f, lean)), brass);
        Vector3 Flow(float u, float t)
        {
            // The water starts at the gate's lower edge, near height -.255 and depth .395. It has
            // fallen the full .39 at t = .8, about level with the gown's hem, and from there only
            // runs forward. Ripple grows with t, so the sheet leaves the gate smooth.
            float x = u * 2 - 1, fall = Sin(Min(1, t * 1.25f) * PI / 2), ripple = .012f * Sin(u * 14) * t;
            return new(x * (.115f + .17f * t * t), -.255f - .39f * fall, .395f + .40f * t - .03f * x * x + ripple);
        }
        f.Put("hips", Sheet(8, 6, .022f, Flow), Paint.Of("#7CCBE8", 0, 1f, .25f), crisp: 40);
        Model Foam(int i)
        {
            // Sampling Flow keeps the foam on the water's front edge. Six pieces and a divisor of
            // 5 belong together: they put u at 0, .2 and so on up to 1.
            Vector3 p = Flow(i / 5f, .99f);
            return Turned(6, "-.02 .02 | .01 .052 | .05 .036 | .065 .01").To(p.X, p.Y, p.Z + .01f);
        }
        return f.Put("hips", Join(Count(6, Foam)), "#F0F4F2", crisp: 20);
    }

    /// <summary>Twelve paddles between two rims. It turns by itself.</summary>
    static Figure Waterwheel(this Figure f, Paint iron)
    {
        const float r = .74f, half = .085f;
        Model Rim(float z) => Hoop(r, .030f, 24, 4).To(0, 0, z, 90);
        // A bar runs right through the hub, so six of them 30 degrees apart make twelve arms.
        Model Spoke(int i) => Box(new(r, .022f, .020f), .006f).To(0, 0, 0, 0, 0, i * 30);
        // The order counts: the paddle is first tilted and set at the rim, then swung round the
        // hub. The extra 15 degrees put it midway between two arms.
        Model Paddle(int i) => Box(new(.085f, .014f, half + .03f), .005f).To(r + .03f, 0, 0, 0, 0, -14).To(0, 0, 0, 0, 0, i * 30 + 15);
        f.Put("wheel", Rim(half), "#8A5E3C", crisp: 25).Put("wheel", Rim(-half), "#8A5E3C", crisp: 25).Tag("fine");
        f.Put("wheel", Join(Count(6, Spoke)), WOOD).Tag("fine").Put("wheel", Join(Count(12, Paddle)), "#4F9CC4");
        return f.Put("wheel", Turned(8, "-.125 .06 | -.105 .085 | .105 .085 | .125 .06").To(0, 0, 0, 90), iron, crisp: 20);
    }

    static Figure SluiceKey(this Figure f, Paint iron, Paint brass)
    {
        const float handle = .68f;
        f.Tool("heldR", Rod(-.70f, .66f, .020f, 7), iron).Tool("heldR", Box(new(.045f, .060f, .045f), .012f), iron, new(0, -.72f, 0));
        f.Tool("heldR", Rod(-.19f, .19f, .022f, 7).To(0, handle, 0, 0, 0, 90), iron);
        Model knob = Turned(7, "-.05 .012 | -.02 .040 | .02 .040 | .05 .012").To(.20f, handle, 0, 0, 0, 90);
        return f.Tool("heldR", Both(knob), brass);
    }
}
