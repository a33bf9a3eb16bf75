/*
 * Builds the faceless woman and the masks she lends. FaceLender hollows out her head, then Faces
 * spreads a pleated fan behind it and calls Mask once for each colour, and once more for the mask
 * in her hand. Mask models a face at the origin and moves it by the matrix it is given, so the
 * caller alone decides size and place.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>She has seven faces to lend and none on her own head.</summary>
    public static Figure FaceLender()
    {
        Paint pale = "#C9BBD6", gown = "#4E3478", gold = Metal("#D9A441", .7f);
        var f = Figure.Woman(.92f, "fan chest 0 .30 -.16");
        f.Carries(.26f);
        f.Hands(pale, .92f).Shirt(gown).Coat(DUSK_CLOTH, vee: .05f);
        f.Gown(gown, .71f, .21f, gold, .05f).Belt(gold, gold, .05f, .022f, .036f).Collar(gown, gold, .12f, .06f, 50);
        Model sleeve = Turned(12, "-.10 .04 | -.27 .135 | -.285 .150 | -.12 .075 | -.02 .050").Moved(Matrix4x4.CreateScale(.62f, 1, 1.1f));
        f.Put("fore*", sleeve, DUSK_CLOTH, new(0, 0, -.05f), new(12, 0, 0), 25);
        f.Carved(pale, c => c.Ball("head", new(0, .175f, 0), new(.118f, .158f, .135f))
            .Cone("neck", new(0, -.05f, -.01f), new(0, .10f, 0), .046f, .044f)
            .Ball("head", new(0, .165f, .130f), new(.080f, .112f, .062f), op: Op.Cut, blend: .012f), .009f, .02f);
        // Darkens the hollow: the cut reaches back to z .068, and this flat ball fills .058 to
        // .098, so it covers the floor and still lies behind the rim.
        f.Carved(Paint.Of("#1B1426", 0, 0, .5f), c => c.Ball("head", new(0, .165f, .078f), new(.078f, .110f, .020f)), .009f);
        return f.Faces(gold);
    }

    /// <summary>
    /// Faces turns an index into a mood, so the order here pairs each mood with the colour at the
    /// same place in its list.
    /// </summary>
    enum Mood { Joy, Woe, Rage, Wonder, Sleep, Sly, Pride }

    /// <summary>Masks on a fan behind the head, and one in the hand.</summary>
    static Figure Faces(this Figure f, Paint gold)
    {
        string[] paint = { "#E3C9A4", "#9FB8C9", "#D0694A", "#E8C25A", "#A98FC9", "#8FB07A", "#E9DFC9" };
        const float reach = .64f, spread = 29, open = 102;
        Vector3 Fold(float u, float t)
        {
            float a = (u * 2 - 1) * open * PI / 180, r = .10f + (reach - .06f) * t;
            // The cosine flips between 1 and -1 at each of the sheet's 28 steps, which makes the
            // pleats. Both 28s must change together.
            return new(Sin(a) * r, Cos(a) * r, -.05f + .022f * Cos(u * 28 * PI) * t);
        }
        f.Put("fan", Sheet(28, 3, .014f, Fold), "#3A2858", crisp: 16);
        for (int i = 0; i < paint.Length; i++)
        {
            // Seven masks run from 87 to -87 degrees, within the fan's 102. Even ones sit .07
            // further out, so neighbours crowd each other less.
            float a = (3 - i) * spread, r = reach + (i % 2 == 0 ? .07f : 0);
            f.Put("fan", Rod(0, r, .010f, 5), gold, new(0, 0, -.015f), new(0, 0, a));
            // Scaled first, then lifted by r, then swung round the hub; with the turn before the
            // lift, the masks would pile up in one place.
            f.Mask("fan", (Mood)i, paint[i], Matrix4x4.CreateScale(1.15f) * Matrix4x4.CreateTranslation(0, r, .01f) * Rotation(0, 0, a));
        }
        f.Tool("heldR", Rod(-.10f, .30f, .012f, 6), gold);
        return f.Mask("heldR", Mood.Joy, "#EFE3CB", Matrix4x4.CreateTranslation(0, .38f, 0) * Rotation(90, 0, 0));
    }

    /// <summary>A mask looks along +z and is 24 cm tall. The mood sits in brows, eyes and mouth.</summary>
    static Figure Mask(this Figure f, string bone, Mood mood, Paint p, Matrix4x4 place)
    {
        void Add(Model m, Paint q) => f.Put(bone, m.Moved(place), q, crisp: 20);
        (float tilt, float open, float smile) = mood switch
        {
            Mood.Joy => (8f, .013f, .028f), Mood.Woe => (20f, .010f, -.026f), Mood.Rage => (-24f, .010f, -.018f),
            Mood.Wonder => (6f, .020f, 0f), Mood.Sleep => (10f, .004f, .010f), Mood.Sly => (-12f, .007f, .022f),
            _ => (-4f, .009f, .006f)
        };
        Add(Folded("0 -.125 | .040 -.110 | .078 -.045 | .088 .030 | .072 .098 | .030 .122", .020f, .008f, .030f), p);
        Add(Bent(4, 1, "0 .045 .036 .008 | 0 -.012 .050 .013"), p);
        Model eye = Sawn(Outline.Points(-.024f, 0, 0, -open, .024f, 0, 0, open), .012f, .002f);
        Model brow = Box(new(.027f, .0055f, .006f), .002f);
        Add(Both(Join(eye.To(.036f, .022f, .036f, 0, 12, -tilt), brow.To(.037f, .052f, .034f, 0, 12, -tilt))), SOOT);
        // A positive smile lifts the corners and drops the middle. Joy, .028, gives -.044 and
        // -.072; Woe, -.026, gives -.071 and -.045, a mouth turned down.
        float end = -.058f + smile / 2, mid = -.058f - smile / 2;
        Model mouth = Bent(4, 1, new(-.034f, end, .030f, .006f), new(0, mid, .040f, .008f), new(.034f, end, .030f, .006f));
        Add(mood == Mood.Wonder ? Turned(8, "0 .018 | .008 .016").To(0, -.060f, .034f, 90) : mouth, SOOT);
        return f;
    }
}
