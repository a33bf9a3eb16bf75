/*
 * Shapes the body in clay and makes close-fitting clothes from the same shapes. BodyShape,
 * ArmShape and LegShape add to a clay they are given; shirts and trousers use them as they are,
 * while vests, trims and straps grow them outward and then cut or band the result. A change to a
 * shape thus moves the clothes built on it. Bulk, Belly and IsWoman are read during each call, so
 * they must be set before dressing the figure.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

// The body's shapes serve its skin, and, grown and cut, the cloth and plate over it.
public sealed partial class Figure
{
    /// <summary>
    /// Fills the clay it is given, so that Use can take it as a shape. Bulk widens and deepens the
    /// three main balls but leaves their heights alone, which keeps the trunk fitted to its bones.
    /// </summary>
    public void BodyShape(Clay clay)
    {
        float b = Bulk, w = IsWoman ? .80f : 1;
        clay.Blend(.06f)
            .Ball("chest", new(0, .07f, -.002f), new(.180f * w * b, .150f, .112f * b))
            .Ball("spine", new(0, .03f, .005f), new((IsWoman ? .108f : .148f) * b, .13f, (IsWoman ? .086f : .102f) * b))
            .Ball("hips", new(0, 0, 0), new((IsWoman ? .140f : .148f) * b, .11f, .108f * b))
            .Cone("chest", new(-.12f * w, .150f, -.01f), new(.12f * w, .150f, -.01f), .058f * w * b, .058f * w * b, blend: .06f);
        // The woman's chest has a fixed size here, while the man's grows with Bulk in height as
        // well.
        if (IsWoman) clay.Ball("chest", new(0, .040f, .062f), new(.105f, .062f, .056f), blend: .04f);
        else clay.Ball("chest", new(0, .075f, .055f), new Vector3(.14f, .085f, .062f) * b, blend: .05f);
        // Belly scales the ball but not its centre. At Bulk 1 and Belly 1 it reaches .145 forward,
        // past the .107 of the spine ball; at 0 nothing is added.
        if (Belly > 0) clay.Ball("spine", new(0, -.02f, .055f), new Vector3(.13f, .12f, .09f) * (b * Belly));
    }

    /// <summary>
    /// For a woman .78 takes the place of Bulk, so her arms keep their girth whatever her Bulk. The
    /// two forearm cones meet at -.10 with the same radius; change one and the other must follow,
    /// or a step shows.
    /// </summary>
    public void ArmShape(Clay clay)
    {
        float b = IsWoman ? .78f : Bulk;
        clay.Ball("arm*", new(-.005f, -.01f, 0), new Vector3(.076f, .078f, .072f) * b, blend: .05f)
            .Cone("arm*", new(0, -.03f, 0), new(0, -.20f, 0), .058f * b, .050f * b, blend: .03f)
            .Cone("fore*", new(0, -.01f, 0), new(0, -.10f, .004f), .052f * b, .055f * b, blend: .03f)
            .Cone("fore*", new(0, -.10f, .004f), new(0, -.20f, 0), .055f * b, .038f * b, blend: .03f);
    }

    /// <summary>
    /// The hip ball closes the top between the thighs. The shin cones share a point set .010 back,
    /// which bows the calf. As with the arms, a woman's legs take a fixed factor instead of Bulk.
    /// </summary>
    public void LegShape(Clay clay)
    {
        float b = IsWoman ? .9f : Bulk;
        clay.Ball("hips", new(0, -.02f, 0), new(.140f * b, .095f, .105f * b))
            .Cone("thigh*", new(0, 0, 0), new(0, -.27f, .006f), .088f * b, .064f * b)
            .Cone("shin*", new(0, 0, .004f), new(0, -.10f, -.010f), .062f * b, .064f * b)
            .Cone("shin*", new(0, -.10f, -.010f), new(0, -.25f, 0), .064f * b, .046f * b);
    }

    public Figure Shirt(Paint cloth, bool sleeves = true)
    {
        // Sleeves go into the same clay as the trunk, so cloth runs over the shoulder without a
        // seam.
        var shirt = Clay(cloth).Use(BodyShape);
        return Put(sleeves ? shirt.Use(ArmShape) : shirt);
    }

    public Figure Legs(Paint cloth) => Put(Clay(cloth).Use(LegShape));

    /// <summary>A palm with three finger pads that close round a tool, and a thumb.</summary>
    public Figure Hands(Paint skin, float size = 1) => Put(Clay(skin, .009f, .016f).Carve(.0014f, 16)
        .Box("hand*", new(0, -.045f, .004f), new Vector3(.027f, .044f, .041f) * size, .018f)
        .Cone("hand*", new(.004f, -.080f, .036f), new(-.020f, -.088f, .030f), .017f * size, .016f * size)
        .Cone("hand*", new(.004f, -.082f, .008f), new(-.022f, -.090f, .006f), .018f * size, .016f * size)
        .Cone("hand*", new(.004f, -.078f, -.020f), new(-.020f, -.084f, -.018f), .017f * size, .015f * size)
        .Cone("hand*", new(-.006f, -.030f, .040f), new(-.030f, -.066f, .046f), .016f * size, .014f * size));

    /// <summary>Coat, jerkin or breastplate: the body grown by thick, cut at hem and neck; vee opens the front.</summary>
    public Figure Vest(Paint cloth, float thick = .014f, float hem = -.02f, float top = .20f, float vee = 0, float crisp = 14)
    {
        // Grow comes before the cuts, so hem and neck end where they are asked to and are not
        // pushed out with the cloth. The hem box is .2 high each way and centred .2 under hem, so
        // its upper face lies exactly at hem.
        var vest = Clay(cloth, .013f).Carve(.002f, crisp).Use(BodyShape).Grow(thick)
            .Cone("chest", new(0, top, .01f), new(0, top + .2f, .01f), .072f, .12f, 1, Op.Cut, .012f)
            .Box("hips", new(0, hem - .2f, 0), new(.5f, .2f, .5f), .01f, op: Op.Cut, blend: .01f);
        // A square turned 45 degrees stands on its corner, which gives the V. Its point lies 1.41
        // times vee below .20: a vee of .10 opens down to about .06. The box begins at z .04, so
        // the back stays whole.
        if (vee > 0) vest.Box("chest", new(0, .20f, .16f), new(vee, vee, .12f), .006f, new(0, 0, 45), Op.Cut, .008f);
        return Put(vest);
    }

    /// <summary>A band round a shape of the body, lying so high above the skin.</summary>
    public Figure Trim(Paint paint, Action<Clay> shape, string bone, float at, float half, float high = .02f, float tilt = 0) =>
        Put(Clay(paint, .010f).Carve(.0014f, 25).Use(shape).Grow(high).Band(bone, at - half, at + half, tilt));

    public Figure Cuffs(Paint cloth, Paint trim, float low = -.19f, float high = -.05f, float thick = .012f)
    {
        Put(Clay(cloth, .011f).Carve(.0016f, 18).Use(ArmShape).Grow(thick).Band("fore*", low, high));
        // The trims use the same arm shape but lie .008 higher than the cloth, so they cover both
        // cut ends of the cuff.
        return Trim(trim, ArmShape, "fore*", high, .010f, thick + .008f).Trim(trim, ArmShape, "fore*", low, .009f, thick + .008f);
    }

    public Figure Boots(Paint leather, Paint cuff, float tall = .17f)
    {
        float b = IsWoman ? .9f : Bulk;
        // The shaft's upper cut lies at -.24 + tall, so -.07 for the usual .17, and the foot is
        // cut flat at -.07 under its own bone.
        Put(Clay(leather, .012f, .025f).Carve(.002f, 16)
            .Cone("shin*", new(0, -.27f + tall, -.006f), new(0, -.25f, 0), .078f * b, .060f * b)
            .Ball("foot*", new(0, -.030f, 0), new(.062f * b, .060f, .074f))
            .Ball("foot*", new(.004f, -.045f, .085f), new(.066f * b, .050f, .092f))
            .Box("foot*", new(0, -.16f, 0), new(.2f, .09f, .3f), .002f, op: Op.Cut, blend: .006f)
            .Box("shin*", new(0, -.24f + tall + .1f, 0), new(.2f, .1f, .3f), .002f, op: Op.Cut, blend: .006f));
        // The sole runs from -.086 to -.060, overlapping the flat cut of the leather by .010 so
        // that no gap shows, and it is wider than the boot all round.
        Put(Clay("#3A2624", .011f, .02f).Carve(.0015f, 25)
            .Ball("foot*", new(0, -.062f, 0), new(.070f * b, .05f, .080f))
            .Ball("foot*", new(.004f, -.062f, .085f), new(.073f * b, .05f, .098f)).Band("foot*", -.086f, -.060f));
        // Its middle lies .01 under the cut edge and it is .019 thick each way, so it hides the
        // rim of the shaft.
        return Put(Clay(cuff, .011f, .01f).Carve(.0016f, 20).Torus("shin*", new(0, -.25f + tall, -.006f), .072f * b, .019f));
    }

    public Figure Belt(Paint leather, Paint buckle, float at = .03f, float half = .026f, float high = .022f)
    {
        Trim(leather, BodyShape, "hips", at, half, high);
        // The .108 is the depth of the hip ball in BodyShape and must change with it. Bulk 1 with
        // the usual high gives .130; any belly adds a flat .02, whatever its size.
        float front = .108f * Bulk + high + (Belly > 0 ? .02f : 0);
        return Put("hips", Sawn(Outline.Star(6, .040f, .046f, 30), .022f, .007f, .004f), buckle, new(0, at, front));
    }

    /// <summary>A strap over one shoulder: 1 the left one, -1 the right one.</summary>
    public Figure Strap(Paint leather, Paint buckle, float side = 1)
    {
        // Where Cut takes the box away, Clip keeps what lies inside it. A thin slab leaning 38
        // degrees leaves a slanting band round the trunk, and the sign of side picks the shoulder.
        Put(Clay(leather, .010f).Carve(.0014f, 20).Use(BodyShape).Grow(.022f)
            .Box("chest", new(0, .02f, 0), new(1, .024f, 1), .002f, new(0, 0, 38 * side), Op.Clip, .004f));
        // At Bulk 1 without a belly this is .139: the .117 a man's chest reaches plus the .022 of
        // growth.
        Vector3 front = new(-.012f * side, .035f, .125f * Bulk + .014f + Belly * .01f);
        return Put("chest", Sawn(Outline.Star(16, .046f, .040f), .024f, .008f, .006f), buckle, front, new(-12, 0, 0));
    }
}
