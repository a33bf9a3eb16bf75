/*
 * Builds the champion on one Figure: body and plate first, then skirt, shoulders, collar and cape,
 * and last helmet, sword and shield. Plate, gold and red are chosen once in Orrin and passed to
 * the helpers, so the armour matches. The sword is held as a tool in heldR, while the shield is
 * fixed to the left forearm and moves with it.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The champion: full plate, wings on his helmet, a sword and a sun for a shield.</summary>
    public static Figure Orrin()
    {
        Paint plate = Metal("#D8CDB8", .65f), gold = Metal("#E8B54A", .75f), cloth = "#F0E4C8", red = "#B5453C";
        var f = Figure.Man(1.06f);
        f.Head("#C98F6B", "#7A5A2E", "#4A3020", 1.04f, 1.05f, .001f, .001f).Hands("#8C7A6A", 1.1f).Shirt(Metal("#8E8794", .3f)).Legs("#6A5F6E");
        f.Boots(plate, gold, .22f).Vest(plate, .022f, -.02f, .20f, 0, 12).Trim(gold, f.BodyShape, "chest", -.035f, .010f, .030f);
        f.Skirt(cloth, .33f, .08f, .05f, 28, .165f).Belt(red, gold, .035f, .028f, .032f);
        f.Pauldron("armL", plate, gold, .98f, 3).Pauldron("armR", plate, gold, .98f, 3);
        f.Cuffs(plate, gold).Collar(plate, gold, .085f, .03f, 60).Cape(red, .86f, .24f, .13f, .02f);
        f.Put("chest", Sawn(Outline.Star(16, .085f, .052f), .03f, .010f, .01f), gold, new(0, .075f, .155f), new(-10, 0, 0));
        return f.WingedHelm(plate, gold, cloth).Sword(red, gold).SunShield(plate, gold, red);
    }

    static Figure WingedHelm(this Figure f, Paint plate, Paint gold, Paint feathers)
    {
        // Two cuts shape the ball: the first opens the face, the second takes away what is below y
        // .045 and leaves a level rim. The gold is a clay of its own, so these cuts don't touch
        // it.
        f.Put(f.Clay(plate, .010f, .02f).Carve(.0020f, 14).Ball("head", new(0, .195f, -.012f), new(.142f, .155f, .156f))
            .Box("head", new(0, .085f, .13f), new(.074f, .135f, .10f), .02f, op: Op.Cut, blend: .01f)
            .Box("head", new(0, 0, 0), new(.3f, .045f, .3f), .01f, op: Op.Cut, blend: .01f));
        f.Put(f.Clay(gold, .008f, .01f).Carve(.0012f, 25).Torus("head", new(0, .235f, -.012f), .148f, .011f, new(10, 0, 0), .93f)
            .Lock("head", .5f, new(0, .24f, .14f, .016f), new(0, .36f, .03f, .022f), new(0, .31f, -.13f, .014f)));
        foreach (int s in new[] { 1, -1 })
            for (int i = 0; i < 3; i++)
            {
                // s mirrors the outline for the other side. The feathers get shorter with i, their
                // tips at .31, .245 and .18.
                var feather = Outline.Points(-.03f * s, -.02f, .03f * s, -.02f, .062f * s, .13f - i * .02f, .03f * s, .31f - i * .065f, -.022f * s, .13f);
                // Each feather is first turned in its own plane, by 8, 38 or 68 degrees, which
                // spreads the fan. The turn by 52 then swings it back from the temple. Only the
                // first is gold.
                f.Put("head", Sawn(feather, .020f, .006f).Moved(Rotation(0, 0, -s * (8 + i * 30))), i == 0 ? gold : feathers,
                    new(s * (.156f + i * .006f), .205f, -.012f - i * .016f), new(0, s * 52, 0));
            }
        return f;
    }

    /// <summary>
    /// The parts overlap along the grip: pommel to -.08 over a grip from -.09, and a blade that
    /// starts at .06, within the guard.
    /// </summary>
    static Figure Sword(this Figure f, Paint grip, Paint gold) => f.Tool("heldR", Rod(-.09f, .06f, .018f), grip)
        .Tool("heldR", Rod(-.13f, -.08f, .028f, 6), gold)
        .Tool("heldR", Sawn(Outline.Mirrored(0, .035f, .13f, .05f, .145f, .095f, .03f, .075f), .035f, .010f), gold)
        .Tool("heldR", Loft(4, "0 .06 0 .046 .012 | 0 .62 0 .040 .010 | 0 .76 0 .002"), Metal("#DDE4EE", .85f), crisp: 10);

    static Figure SunShield(this Figure f, Paint plate, Paint gold, Paint red)
    {
        // even and odd are the star's alternating radii. Where they are equal, as with .25 and
        // .25, there are no points and the piece is a plain disc.
        void Add(int points, float even, float odd, float bevel, float dome, Paint paint, float out1) =>
            f.Put("foreL", Sawn(Outline.Star(points, even, odd), .03f, bevel, dome), paint, new(.075f + out1, -.12f, .02f), new(0, 90, 0));
        Add(24, .25f, .25f, .010f, .05f, plate, 0);
        // out1 sets each layer further from the arm, 0, .016 and .036, so that the smaller ones
        // show on top of the larger.
        Add(24, .215f, .165f, .008f, .04f, gold, .016f);
        Add(16, .13f, .13f, .012f, .03f, red, .036f);
        return f;
    }
}
