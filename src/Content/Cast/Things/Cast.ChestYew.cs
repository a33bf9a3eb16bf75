/*
 * Builds the yew chest and holds the two helpers for chests. Box3 has to come first, since it
 * creates the figure and sets the top bone on the back edge as a hinge; BarrelLid then adds to
 * that figure, measuring z forward from the hinge.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>Yew: dark red, brass claws, a Spark on the lid and light in the lock.</summary>
    public static Figure ChestYew()
    {
        Paint brass = Metal("#E3AC42", .75f);
        var f = Box3("#7E3A34", "#5A2A2E", .42f, .27f, .28f).BarrelLid("#8E4238", .42f, .28f, .28f, brass, -.36f, -.13f, .13f, .36f);
        Model front = Both(Bent(6, 2, ".43 .38 .29 .030 | .45 .20 .31 .034 | .46 .05 .32 .046 | .50 0 .36 .030"));
        // Both supplies left and right, and the half turn about y makes the back pair from the
        // front one.
        f.Put("root", Join(front, front.To(0, 0, 0, 0, 180)), brass);
        f.Put("root", Box(new(.435f, .024f, .295f), .008f), brass, new(0, .375f, 0));
        f.Put("top", Join(Spark(.17f, .06f).To(0, .42f, .28f), Spark(.12f, .05f).To(0, .02f, .585f)), brass);
        return f.Put("top", Spark(.055f, .04f), Glow("#FFE09A", .9f), new(0, .02f, .605f));
    }

    /// <summary>A chest's lower half: three boards high, corner posts, gold to the rim. The lid hinges at the back.</summary>
    static Figure Box3(Paint wood, Paint dark, float half, float high, float deep)
    {
        float tall = high * 1.45f;
        var f = Thing(tall, -deep, opens: true);
        // Each plank fills a third of the height, less .004 at either edge, which leaves a .008
        // groove between neighbours.
        Model Plank(int i) => Box(new(half, tall / 6 - .004f, deep), .012f).To(0, tall * (i + .5f) / 3, 0);
        f.Put("root", Join(Count(3, Plank)), wood);
        f.Put("root", Both(Box(new(.035f, tall / 2, deep + .014f), .010f).To(half - .03f, tall / 2, 0)), dark);
        // Three by three grid: i % 3 picks the column and i / 3 the row. Coin 5 lands in the right
        // column, middle row, tilted 185 % 50 = 35 degrees.
        Model Coin(int i) => Turned(7, "0 .048 | .016 .048").To(0, 0, 0, i * 37 % 50, i * 80)
            .To((i % 3 - 1) * half * .5f, tall + .010f, (i / 3 - 1) * deep * .5f);
        // Turned round first, then squeezed by deep / half, so the heap fills the oblong box in
        // the same proportion both ways.
        Model heap = Turned(9, -.06f, half * .8f, 0, half * .72f, .035f, half * .3f).Moved(Matrix4x4.CreateScale(1, 1, deep / half));
        Paint gold = Paint.Of("#F0B93E", .5f, .8f, .35f);
        return f.Put("root", Join(Count(9, Coin).Append(heap.To(0, tall, 0))), gold, crisp: 20);
    }

    /// <summary>A lid of bent boards with bands across.</summary>
    static Figure BarrelLid(this Figure f, Paint wood, float half, float deep, float rise, Paint metal, params float[] bands)
    {
        const int staves = 6;
        // Angle 0 is the hinge, PI / 2 the crown and PI the front edge at z = 2 * deep. A positive
        // lift moves outward: bands use .012 to lie over the staves at -.02.
        Vector3 At(float x, float a, float lift) => new(x, Sin(a) * (rise + lift), deep - Cos(a) * (deep + lift));
        for (int i = 0; i < staves; i++)
        {
            float a = PI * i / staves + .02f, b = PI * (i + 1) / staves - .02f;
            f.Put("top", Sheet(1, 1, .045f, (u, t) => At((u * 2 - 1) * half, float.Lerp(b, a, t), -.02f)), wood, crisp: 20);
        }
        // The outline is drawn as (z, y), so the -90 turn below is what stands it across the lid's
        // ends.
        Vector2 Gable(int i) { Vector3 p = At(0, PI * i / 8, -.03f); return new(p.Z, p.Y); }
        f.Put("top", Both(Sawn(Count(9, Gable).ToArray(), .04f, .008f).To(half - .02f, 0, 0, 0, -90)), wood, crisp: 20);
        Model Band(float x) => Sheet(1, 8, .022f, (u, t) => At(x + (u - .5f) * .075f, PI * (1 - t), .012f));
        return f.Put("top", Join(bands.Select(Band)), metal, crisp: 25);
    }
}
