/*
 * Builds a head from separate parts on the "head" bone: skin, eyeballs, lids with lashes, brows
 * and lips. Head runs the steps, and they add their parts to m_parts; Tag names only the part
 * added last, so it has to follow its own Put at once. HeadShape gives form to both skin and lips,
 * and Eye places both eyeballs and lids, so a change in either moves them together. IsWoman is
 * read on the way and must be set before Head is called.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public sealed partial class Figure
{
    const string BLUSH = "#C8503C";
    /// <summary>
    /// As a factor on x these mirror a solid; turns about y and z must change sign with it, a turn
    /// about x must not.
    /// </summary>
    static readonly int[] BOTH = [1, -1];

    /// <summary>Where the middle of an eye lies, seen from the head; s is 1 on the left, -1 on the right.</summary>
    static Vector3 Eye(int s) => new(s * .0485f, .139f, .0925f);

    /// <summary>A head without hair.</summary>
    /// <param name="jaw">Width of the jaw, 1 = usual.</param>
    /// <param name="browTilt">Above 0 the brows rise outward, in metres.</param>
    /// <param name="lid">How far the lids hang down, in metres.</param>
    public Figure Head(Paint skin, string eye, Paint brow, float jaw = 1, float nose = 1, float browTilt = 0, float lid = 0)
    {
        // Holds jaw and nose fast, so that the lips are later cut from the very same head.
        void Shape(Clay clay) => HeadShape(clay, jaw, nose);
        var head = Clay(skin, .0080f).Carve(.0011f, 16).Edge(.45f).Use(Shape);
        foreach (int s in BOTH)
            head.Ball("head", new(s * .122f, .135f, -.005f), new(.016f, .036f, .024f), new(0, -25 * s, -8 * s), blend: .008f)
                .Tint("head", new(s * .075f, .098f, .09f), .05f, BLUSH, .38f).Tint("head", new(s * .125f, .135f, 0), .04f, BLUSH, .30f);
        // Only a man's neck follows Bulk, and only at its lower end: .90 gives .0576 there, while
        // the upper end stays .060.
        head.Tint("head", new(0, .108f, .152f), .035f, BLUSH, .42f)
            .Cone("neck", new(0, -.05f, -.010f), new(0, .09f, 0), IsWoman ? .050f : .064f * Bulk, IsWoman ? .045f : .060f, blend: .03f);
        Put(head);
        foreach (int s in BOTH) Eyeball(eye, s);
        return Lids(skin, lid).Brows(brow, browTilt).Lips(skin, Shape);
    }

    void HeadShape(Clay clay, float jaw, float nose)
    {
        // jaw scales width alone: at .88 the jaw ball goes from .094 to .083, with height and
        // depth as before.
        clay.Blend(.026f)
            .Ball("head", new(0, .185f, -.008f), new(.122f, .135f, .135f))
            .Ball("head", new(0, .108f, .030f), new(.094f * jaw, .080f, .088f))                                         // cheeks and jaw
            .Ball("head", new(0, IsWoman ? .056f : .050f, .070f), new(.043f * jaw, .030f, .040f), blend: .035f)         // chin
            .Cone("head", new(-.055f, .182f, .108f), new(.055f, .182f, .108f), .018f, .018f, blend: .03f);              // brow ridge
        // The sockets are cut before cheekbones and nose are added, so that the cut does not eat
        // into those.
        foreach (int s in BOTH)
            clay.Ball("head", new(s * .049f, IsWoman ? .1435f : .140f, IsWoman ? .143f : .138f), new(.032f, IsWoman ? .017f : .020f, .024f),
                new(0, s * 20, 0), Op.Cut, .018f);
        foreach (int s in BOTH)
            clay.Ball("head", new(s * .052f, .110f, .094f), new(.032f, .022f, .024f), blend: .022f); // cheekbones carry the lower lid
        // nose mostly thickens: at 1.2 the tip radius grows from .0165 to .0198, but the tip moves
        // forward only from .144 to .1452.
        clay.Cone("head", new(0, .165f, .114f), new(0, .112f, .144f * (.96f + .04f * nose)), .0095f, .0165f * nose, blend: .014f);
        foreach (int s in BOTH)
            clay.Ball("head", new(s * .013f, .107f, .132f), new Vector3(.0115f, .009f, .012f) * nose, blend: .008f);
    }

    /// <summary>Turned on a lathe with rings of colour, so that the iris has a sharp edge.</summary>
    void Eyeball(string iris, int s)
    {
        // Tied to the PI / 10 step below: 20 steps make one full turn, so change both together or
        // the rings no longer close.
        const int Sides = 20;
        // Must stay below the .0335 of the balls in Lids, or the eye pokes through its lids.
        const float Radius = .0305f;
        (float Angle, string Colour)[] rings =
        [
            (0, "#0B0A12"), (15, "#0B0A12"), (16, iris), (31, iris), (32.5f, "#1A1420"), (35, "#EDE3D6"), (62, "#CDBBB0"), (90, "#6A5560")
        ];
        var ball = new Model();
        for (int i = 0; i < rings.Length; i++)
            for (int q = 0; q < Sides; q++)
            {
                // a is the angle away from straight ahead, b runs round that axis. Rings end at
                // 90, so only the front half exists.
                float a = rings[i].Angle * PI / 180, b = q * PI / 10;
                Vector3 normal = new(Sin(a) * Cos(b), Sin(a) * Sin(b), Cos(a));
                // Rings 2 and 3 are the iris: its light runs from .5 at the top to 1.5 at the
                // bottom.
                float light = i is 2 or 3 ? 1 + .5f * -Sin(b) : 1; // light falls in from above and leaves below
                ball.Vertices.Add(new Vertex { Place = normal * Radius, Normal = normal, Colour = Paint.Hex(rings[i].Colour) * light, Shade = 1, Gloss = 1 });
            }
        for (int i = 0; i + 1 < rings.Length; i++)
            for (int q = 0; q < Sides; q++)
            {
                // Vertices lie ring after ring, and the remainder joins the last side to the
                // first: i = 1, q = 19 gives a = 39, b = 20.
                int a = i * Sides + q, b = i * Sides + (q + 1) % Sides;
                ball.Indices.AddRange([a, a + Sides, b + Sides, a, b + Sides, b]);
            }
        int head = Rig["head"];
        // Turned about its own middle first, then set in the head, then taken to where the head
        // bone stands in the rig.
        var eye = ball.Moved(Rotation(2, s * 1.5f, 0) * Matrix4x4.CreateTranslation(Eye(s)) * Rig.Bind[head]);
        for (int i = 0; i < eye.Vertices.Count; i++) eye.Vertices[i] = Tied(eye.Vertices[i], head, null);
        m_parts.Add(() => eye);
        Tag("eye");
    }

    /// <summary>Carved lids with a dark line of lashes along them.</summary>
    Figure Lids(Paint skin, float lid)
    {
        Paint lash = IsWoman ? "#2A1820" : new Paint(skin.Low * .5f, skin.Low * .45f);
        var lids = Clay(new(skin.Top * .97f, skin.Top * .86f), .0045f, .004f).Carve(.0006f, 25).Edge(0);
        var line = Clay(lash, .0045f, .006f).Carve(.0008f, 25).Edge(0);
        // Height of the lash line above the middle of the eye; a man with lid .003 gets .0085.
        float up = (IsWoman ? .0150f : .0115f) - lid;
        foreach (int s in BOTH)
        {
            lids.Ball("head", Eye(s), new(.0335f, .0335f, .0335f));
            Vector4 On(float x, float y, float far, float thick) =>
                new(Eye(s) + new Vector3(s * x, y, Sqrt(Max(0, far * far - x * x - y * y))), thick);
            // On lays each point on a sphere of radius far round the eye, and Max keeps the root
            // from a negative number. x runs from the inner corner to the outer on both sides.
            line.Lock("head", 1, On(-.027f, up - .009f, .0345f, .0018f), On(-.014f, up + .0005f, .0350f, .0030f), On(.004f, up + .0025f, .0352f, .0036f),
                On(.020f, up - .0005f, .0350f, .0040f), On(.033f, up - .008f, .0365f, IsWoman ? .0026f : .0014f));
        }
        // Middle and half height both shrink by half of lid, so the upper edge drops by all of it
        // and the lower stays: for a man .003 takes the top from .1506 to .1476, the bottom stays
        // at .1230.
        foreach (int s in BOTH)
            lids.Box("head", new(s * .0485f, .139f + (IsWoman ? .0002f : -.0022f) - lid * .5f, .125f),
                new(.05f, (IsWoman ? .0150f : .0138f) - lid * .5f, .032f), .004f, op: Op.Cut, blend: .003f);
        return Put(lids).Tag("fine").Put(line).Tag("fine");
    }

    /// <summary>
    /// The outer end rises by tilt, the inner sinks by as much and the middle follows by .3 of it.
    /// </summary>
    Figure Brows(Paint paint, float tilt)
    {
        var brows = Clay(paint, .006f, .01f).Carve(.001f, 20);
        foreach (int s in BOTH)
            brows.Lock("head", 1.3f,
                new(s * .020f, (IsWoman ? .184f : .180f) - tilt, .1325f, IsWoman ? .0060f : .0085f),
                new(s * .050f, (IsWoman ? .1965f : .190f) + tilt * .3f, .1300f, IsWoman ? .0062f : .0115f),
                new(s * .088f, (IsWoman ? .184f : .180f) + tilt, .101f, .0030f));
        return Put(brows);
    }

    /// <summary>Upper and lower lip: the head's own shape grown a little and cut out, the corners up.</summary>
    Figure Lips(Paint skin, Action<Clay> head)
    {
        Paint lip = new(Vector3.Lerp(skin.Top, Paint.Hex(IsWoman ? "#B8433F" : "#A85C48"), .62f), Vector3.Lerp(skin.Low, Paint.Hex("#7A2B2E"), .6f));
        return Lip(lip, head, .0775f, .019f, .0056f, .0030f, 13).Lip(lip, head, .0685f, .015f, .0062f, .0042f, 17);
    }

    Figure Lip(Paint paint, Action<Clay> head, float at, float wide, float high, float thick, float tilt)
    {
        float cos = Cos(tilt * PI / 180), sin = Sin(tilt * PI / 180);
        // Below 0 inside the lip. Abs folds both halves onto one tilted ellipse, whose middle lies
        // .8 of wide from the centre; the second term keeps only what lies in front of z = .06, or
        // the back of the head would get lips too.
        float Outline(Vector3 p)
        {
            (p.X, p.Y) = (Abs(p.X) - wide * .80f, p.Y - at);
            var q = new Vector2((p.X * cos + p.Y * sin) / wide, (-p.X * sin + p.Y * cos) / high);
            return Max((q.Length() - 1) * high, .06f - p.Z);
        }
        // Grown before it is clipped, so the lip stands out from the skin by thick while its
        // outline keeps its size.
        return Put(Clay(paint, .0042f).Carve(.0005f, 25).Edge(.3f).Use(head).Grow(thick)
            .Put("head", Outline, new(-.06f, .04f, .05f), new(.06f, .1f, .16f), Op.Clip, .0015f)).Tag("fine");
    }
}
