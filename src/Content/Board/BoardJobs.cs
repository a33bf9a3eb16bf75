/*
 * Lists the build jobs for the board's loose pieces, each a name with a method that carves it. All
 * only describes the jobs; the carving runs when a job does, on a fresh Carver that Piece makes
 * and then hands through Glaze and PlaceAssets to be packed. The carving methods share no state,
 * only the Enamel paint and the colours of Carver.
 */
using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>The loose pieces that the game sets on the board of the whole road.</summary>
public static class BoardJobs
{
    /// <summary>
    /// Folder names separated by blanks, as BuilderCode.HashOf splits them. Their hashes go into
    /// each job's key, so a change to any source file there has all these pieces made again; a
    /// folder without sources throws.
    /// </summary>
    const string CODE = "Modelling Scenery Board";

    /// <summary>Takes whatever colour the game gives it.</summary>
    static Paint Enamel => Paint.Of("#606060", 0, .6f, 0, 1);

    /// <summary>
    /// Names must differ within a bundle, because BuiltBundles.Write refuses two entries of the
    /// same name and format. The flag may be listed twice since its jobs differ in both name and
    /// bundle.
    /// </summary>
    public static IEnumerable<ContentJob> All() =>
    [
        Piece("board_base", k => Base(k, .40f, studs: 0)),
        Piece("board_base_mastered", k => Base(k, .40f, studs: 8)),
        Piece("board_base_boss", k => Base(k, .57f, studs: 12)),
        Piece("board_peg", k => k.Turned(default, Enamel, 8, (.085f, 0), (.085f, .05f), (0, .09f))),
        Piece("board_ring", k => k.Turned(default, Enamel, 40, (2.62f, 0), (2.55f, .07f), (2.42f, .07f), (2.38f, 0))),
        Piece("board_cloud", Cloud),
        Piece("board_rose", Rose),
        Piece("board_chest", Chest),
        Piece("board_lid", Lid),
        Piece("board_cellar", Cellar),
        .. Road.Titles.Select(title => Piece($"board_camp_{title.Chapter}", k => Camp(k, new(title.X, title.Z)))),
        Piece("board_pennant", Flag),
        Piece("PFB_flag", Flag, "add_char_flag"),
    ];

    static ContentJob Piece(string name, Action<Carver> carve, string bundle = "scene_shared") => new(bundle, name, _ =>
    {
        // The number is the sum of the name's character codes, so it is the same in every run and
        // changes when the piece is renamed.
        var k = new Carver(name.Sum(letter => letter));
        carve(k);
        return [.. PlaceAssets.Prop(name, Glaze.Finish(k, .3f, Glaze.NO_FLOOR)).Select(AssetFormat.Pack)];
    })
    { Code = CODE, Chapter = 1 };

    /// <summary>Long enough to reach the sea's bed.</summary>
    static void Base(Carver k, float radius, int studs)
    {
        k.Turned(default, "#B9AEA6", 16, (radius + .05f, -.7f), (radius + .05f, .02f), (radius, .07f));
        k.Turned(default, Enamel, 16, (radius - .03f, .05f), (radius - .03f, .12f), (radius - .08f, .15f), (0, .16f));
        // Spreads the studs evenly round the rim: 8 stand 45 degrees apart, 12 stand 30. With none
        // the loop never runs, so nothing is divided by zero.
        for (var i = 0; i < studs; i++)
        {
            var (sin, cos) = SinCos(Tau * i / studs);
            k.Turned(new(sin * radius, .04f, cos * radius), Carver.Brass, 6, (.05f, 0), (.045f, .08f), (0, .14f));
        }
    }

    static void Flag(Carver k)
    {
        k.Turned(default, Carver.Wood, 6, (.06f, 0), (.028f, .08f), (.024f, 1.1f));
        k.Turned(new(0, 1.08f, 0), Carver.Brass, 6, (0, 0), (.06f, .06f), (0, .16f));
        // The third point, at .46, lies further in than its neighbours at .62 and .64, which cuts
        // the notch into the cloth's free end.
        Vector2[] cloth = [new(0, 0), new(.62f, -.03f), new(.46f, .22f), new(.64f, .47f), new(0, .48f)];
        k.Cutout(new(.02f, .58f, 0), cloth, .025f, Enamel, yaw: -10);
    }

    static void Cloud(Carver k)
    {
        for (var i = 0; i < 7; i++)
        {
            // Six lumps stand 60 degrees apart on an oval. The seventh would fall on the first
            // again, so it goes to the middle instead, at full size and a little higher.
            var (sin, cos) = SinCos(Tau * i / 6);
            var size = i == 6 ? 1 : k.Any(.55f, .8f);
            var at = i == 6 ? new Vector3(0, .15f, 0) : new Vector3(sin * 1.05f, k.Any(-.1f, .05f), cos * .75f);
            k.Lump(at, new Vector3(1, .55f, .85f) * size, Paint.Of("#B4BDD6", 0, .05f, .1f), 34, .04f);
        }
    }

    static void Rose(Carver k)
    {
        k.Turned(default, "#E9DABA", 24, (.72f, -.1f), (.7f, .04f), (0, .04f));
        // The tilt holds only inside this using, so the disc above is not turned.
        using (k.At(0, .07f, 0, pitch: -90)) k.Spark(default, .85f, Carver.Brass);
    }

    static void Chest(Carver k)
    {
        k.Block(new(0, .14f, 0), new(.28f, .14f, .19f), Carver.Wood);
        // Sizes reach from the centre outwards, so the gold ends at .29, just above the wood's
        // .28.
        k.Block(new(0, .27f, 0), new(.23f, .02f, .15f), Paint.Of("#FFD366", 0, .5f, .8f));
        foreach (var side in Carver.Sides) k.Block(new(side * .17f, .14f, 0), new(.03f, .145f, .2f), Carver.Brass);
    }

    /// <summary>Its hinge is the origin.</summary>
    static void Lid(Carver k)
    {
        // Centred at .19, the chest's own half depth, so the lid reaches from the hinge to the
        // front edge near .39, where the clasp sits. Moving the pieces to the middle would make it
        // turn about the wrong line.
        k.Hewn(new(0, .07f, .19f), new(.29f, .08f, .2f), Carver.Wood);
        foreach (var side in Carver.Sides) k.Block(new(side * .17f, .075f, .19f), new(.03f, .085f, .205f), Carver.Brass);
        k.Block(new(0, 0, .39f), new(.045f, .06f, .02f), Carver.Brass);
    }

    static void Cellar(Carver k)
    {
        k.Lump(new(0, .08f, -.06f), new(.42f, .42f, .34f), "#6F964A", 22, .05f);
        k.Block(new(0, .17f, .25f), new(.13f, .17f, .05f), Carver.Dark);
        foreach (var side in Carver.Sides) k.Hewn(new(side * .18f, .18f, .27f), new(.055f, .19f, .07f), Carver.Stone);
        // The lintel reaches .26 to each side and down to .345, so it rests over both posts, which
        // end at .235 and .37.
        k.Hewn(new(0, .4f, .26f), new(.26f, .055f, .09f), Carver.Stone);
        k.Spark(new(0, .58f, .24f), .13f, Paint.Of("#FFD366", 0, .5f, .9f));
    }

    /// <summary>The company's tents, carved where they stand: on an islet by the chapter's inner shore.</summary>
    static void Camp(Carver k, Vector2 middle)
    {
        // Everything below is placed relative to the islet until the method ends. The Y of middle
        // carries the board's Z, as All fills it from title.Z.
        using var islet = k.At(middle.X, 0, middle.Y);
        k.Hewn(default, new(1.4f, .12f, .56f), "#DCC592", .45f);
        k.Hewn(new(0, .1f, 0), new(1.28f, .12f, .46f), "#7C9E4E", .45f);
        (float X, float Z, float Size, string Roof)[] tents = [(-.85f, .05f, .8f, "#C8446A"), (0, -.1f, 1.1f, "#3F6FB5"), (.85f, .08f, .85f, "#E8B23E")];
        foreach (var (x, z, size, roof) in tents)
        {
            // Both usings end with each turn of the loop, so a tent's place and size don't carry
            // over to the next. The grass ends at .22, and the canvas starts below that, so no gap
            // shows under the tent.
            using var place = k.At(x, .22f, z);
            using var sized = k.Sized(size);
            k.Turned(default, "#F0E4C8", 8, (.3f, -.15f), (.27f, .24f));
            k.Turned(default, roof, 8, (.35f, .22f), (.12f, .44f), (.02f, .6f));
            k.Block(new(0, .09f, .26f), new(.06f, .11f, .025f), Carver.Dark);
            k.Turned(new(0, .58f, 0), Carver.Brass, 5, (.035f, 0), (0, .12f));
        }
    }
}
