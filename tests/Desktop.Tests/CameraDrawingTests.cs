/*
 * Draws coloured squares in a real window and reads the picture back to check places, order,
 * layers, motion, light and cost. Most tests set up squares, take a Picture and ask ColourAt for
 * the letter at a place in the world, where '-' means that nothing was drawn. Those about motion
 * or allocation call Step in between to move the clock.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class CameraDrawingTests : WindowTest
{
    [Fact]
    public void Things_are_drawn_where_the_camera_says_they_are()
    {
        Vector3 left = new(-2, 1, 8), right = new(2, 1.5f, 8), low = new(1, -2, 8);
        Square(left, 1, RED);
        Square(right, 1, GREEN);
        Square(low, 1, BLUE);
        Square(new(0, 0, -8), 1, RED);      // behind it
        Step();
        var picture = Picture();

        // The last place is the middle of the view, where the square behind the camera would
        // appear if it were projected without being cut off.
        Assert.Equal("rgb-", $"{ColourAt(picture, left)}{ColourAt(picture, right)}{ColourAt(picture, low)}{ColourAt(picture, new(0, 0, 8))}");
    }

    [Fact]
    public void A_portrait_has_its_own_size_and_an_empty_ground()
    {
        Square(new(0, 0, 5), 2, RED);
        var portrait = Window.Drawing.Paint(Camera, 40, 80);

        Assert.Equal(40 * 80 * 4, portrait.Length);
        // The fourth byte is the alpha of the corner pixel, which the square doesn't reach.
        Assert.Equal(0, portrait[3]);
        // Row 40, column 20 of a picture 40 wide: (1600 + 20) * 4 = byte 6480.
        var middle = (40 * 40 + 20) * 4;
        Assert.Equal((true, 255), (portrait[middle] > 200, (int)portrait[middle + 3]));
    }

    [Fact]
    public void A_baked_figure_follows_its_clip_on_the_level_clock()
    {
        var figure = Square(new(0, 0, 8), 1, RED, Shader.BAKED);
        var look = new PropertyBlock();
        look.Set(Property.CLIP_START, 1f);
        look.Set(Property.CLIP_END, 3f);
        look.Set(Property.CLIP_SPEED, 1f);
        figure.Write(look);
        figure.Mesh!.Motion = BakedMotion.Bake(figure.Mesh, [Moved(0), Moved(-3), Moved(0), Moved(3)], frameRate: 1);   // the clip goes from left over the middle to the right

        // Marks which of the three places shows the square. The clip runs over frames 1 to 3, at
        // -3, 0 and 3. Ten steps lead from left to middle, and ten more end the clip, which begins
        // again at the left.
        string Seen() => string.Concat(new[] { -3f, 0, 3 }.Select(x => ColourAt(Picture(), new(x, 0, 8)) == '-' ? '.' : 'x'));
        Assert.Equal("x..", Seen());
        Step(10);
        Assert.Equal(".x.", Seen());
        Step(10);
        Assert.Equal("x..", Seen());
    }

    [Fact]
    public void Cloth_that_has_hung_for_a_week_still_moves_with_every_frame()
    {
        Square(new(0, 0, 8), 1, RED).Mesh = SquareMesh(4, cloth: 2);
        // A week is 604800 seconds, where neighbouring floats lie 1/16 apart. A sixtieth added to
        // such a float is lost, so the cloth would stand still if its time were kept that way.
        Step(delta: 7 * 24 * 3600);
        var pictures = new List<byte[]> { Picture() };
        for (var i = 0; i < 6; i++)
        {
            Step(delta: 1 / 60f);
            pictures.Add(Picture());
        }
        Assert.All(pictures.Zip(pictures.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void A_bent_figure_follows_its_pose()
    {
        var plain = Square(new(0, 0, 8), 1, RED, Shader.FIGURE);
        // The skinned copy takes over mesh and material, and the plain one is switched off so that
        // only the posed figure can be seen.
        var bent = plain.Node.Add<SkinRenderer>();
        (bent.Mesh, bent.Shared, bent.Pose) = (plain.Mesh, plain.Shared, Moved(2));
        plain.Enabled = false;
        Assert.Equal(('-', 'r'), (ColourAt(Picture(), new(0, 0, 8)), ColourAt(Picture(), new(2, 0, 8))));
    }

    [Fact]
    public void Near_see_through_things_cover_far_ones()
    {
        var veil = new Vector4(1, 1, 1, .9f);
        // The near square is made before the far one, so drawing in the order of making would lay
        // red over green.
        Square(new(0, 0, 5), 2, GREEN * veil, isClear: true);
        Square(new(0, 0, 8), 2, RED * veil, isClear: true);
        Square(new(0, 0, 12), 9, BLUE);
        Assert.Equal('g', ColourAt(Picture(), new(0, 0, 5)));
    }

    [Fact]
    public void Layers_out_of_the_mask_are_not_drawn()
    {
        Square(new(0, 0, 8), 2, RED).Node.Layer = 3;
        // Each layer is one bit of the mask; this one has all bits but that of layer 3.
        Camera.Mask = ~(1 << 3);
        Assert.Equal('-', ColourAt(Picture(), new(0, 0, 8)));
    }

    [Fact]
    public void The_first_picture_is_as_well_lit_as_the_next()
    {
        Quality.Current.ShadowSize = 256;
        Square(new(0, 0, 8), 6, new(1, 1, 1, 1), Shader.PLACE);
        var first = Picture();
        // No step lies between the two pictures, so a shadow that was ready only for the second
        // would show as a difference.
        Assert.Equal(Picture(), first);
    }

    [Fact]
    public void A_crowd_takes_one_call_and_leaves_no_garbage()
    {
        var mesh = SquareMesh(.2f);
        var material = new Material(new Shader(Shader.PLACE));
        for (var i = 0; i < 300; i++)
        {
            // Fills 15 rows of 20, from (-10, -7) to (9, 7). All share one mesh and one material,
            // which lets them go in one call.
            var one = new Node("One") { LocalPosition = new(i % 20 - 10, i / 20 - 7, 20) }.Add<MeshRenderer>();
            (one.Mesh, one.Shared) = (mesh, [material]);
        }
        // The first steps let lists and buffers grow to their size, so that only the lasting cost
        // is measured below.
        Step(50);
        Assert.Equal(1, Window.Drawing.Calls);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(50);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Fact]
    public void A_hidden_scene_is_not_drawn_but_what_a_camera_draws_for_the_interface_is()
    {
        Square(new(0, 0, 5), 2, RED);
        Window.Drawing.IsSceneHidden = true;
        Window.Drawing.SendAhead();
        Assert.Equal('-', ColourAt(Picture(), new(0, 0, 5)));

        // With a target of its own the camera draws even while the scene is hidden, and the one
        // square makes one call.
        Camera.Target = new RenderTexture(16, 16);
        Picture();
        Assert.Equal(1, Window.Drawing.Calls);

        (Camera.Target, Window.Drawing.IsSceneHidden) = (null, false);
        Assert.Equal('r', ColourAt(Picture(), new(0, 0, 5)));
    }

    [Fact]
    public void A_frugal_picture_shows_things_in_the_same_places()
    {
        const int WIDE = 1200, HIGH = 900;
        Square(new(1, 1, 5), 1, RED);
        Square(new(-2, -1, 6), 1, GREEN);
        var whole = Window.Drawing.PaintAll(WIDE, HIGH);
        Window.Drawing.IsFrugal = true;
        var differing = whole.Zip(Window.Drawing.PaintAll(WIDE, HIGH)).Count(static pair => Math.Abs(pair.First - pair.Second) > 16);
        // At least one value must differ, or the frugal way wasn't taken at all; at most 1200 *
        // 900 / 200 = 5400 may.
        Assert.InRange(differing, 1, WIDE * HIGH / 200);        // only along the edges
    }

    /// <summary>One bone, moved sideways.</summary>
    static Vector4[] Moved(float x) => [new(1, 0, 0, x), new(0, 1, 0, 0), new(0, 0, 1, 0)];
}
