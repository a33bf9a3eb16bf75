/*
 * Checks the marks drawn on the field, which are dotted paths, beams, arrows and ability
 * indicators, and the mesh made from a height map. The tests set a mark between points or cells
 * and read back where its nodes stand. Path, Set and Shown serve the path tests: a path with fixed
 * spacing, a call that fills in the style, and its visible dots as text.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class DeployMarkTests : WorldTest
{
    public DeployMarkTests() => RunningCore.Start();

    static GamePath Path()
    {
        var path = GamePath.Create(isPlayer: true)!;
        path.segSpacing = 2.5f;
        path.ends[0].endSpacingMin = 2;
        return path;
    }

    /// <summary>
    /// Lists only active markers, as x/z rounded to two decimals, since hidden ones stay in
    /// Markers.
    /// </summary>
    static string Shown(GamePath path) =>
        string.Join(' ', path.Markers.Where(mark => mark.Active).Select(mark => $"{mark.Position.X:0.##}/{mark.Position.Z:0.##}"));

    static void Set(GamePath path, float speed, params Vector3[] points) => path.Set(points, GamePath.EndStyle.Normal, GamePath.Relation.Equal, speed);

    /// <summary>
    /// Dots come every 2.5 along the way, and the end mark stands 1 before the goal. On a length of
    /// 10 the end is at 9, and the dot at 7.5 is dropped for being nearer to it than 2. Round the
    /// corner, 5 along the way is 3 ahead and 2 aside.
    /// </summary>
    [Theory]
    [InlineData(10, 0, "2.5/0 5/0 9/0")]
    [InlineData(3, 6, "2.5/0 3/2 3/5")]
    [InlineData(0.5f, 0, "0.05/0")]
    public void Dots_keep_their_spacing_round_a_corner_and_leave_room_for_the_end(float ahead, float aside, string marks)
    {
        var path = Path();
        Vector3[] points = [Vector3.Zero, new(ahead, 0, 0), new(ahead, 0, aside)];
        // Without a bend the third point would repeat the second, so only two are passed.
        Set(path, 0, aside > 0 ? points : points[..2]);
        Assert.Equal(marks, Shown(path));
    }

    [Fact]
    public void A_path_streams_out_for_a_new_goal_or_after_hiding_and_follows_a_near_one_at_once()
    {
        var path = Path();
        Set(path, 50, Vector3.Zero, new(10, 0, 0));
        Assert.Equal("", Shown(path));
        // With the lead at 5 the end mark stands at 4, keeping the same distance of 1 as on the
        // full path.
        path.UpdateLeadToEffect(5);
        Assert.Equal("0/0 4/0", Shown(path));
        Step(5);
        Assert.Equal("2.5/0 5/0 9/0", Shown(path));

        // The goal moves by only 1, so the path is redrawn in full at once despite its speed. Here
        // the dot at 7.5 stays, being 2.5 from the end at 10.
        Vector3[] near = [Vector3.Zero, new(11, 0, 0)];
        Set(path, 50, near);
        Assert.Equal("2.5/0 5/0 7.5/0 10/0", Shown(path));
        // Setting the same points again must allocate nothing.
        Assert.Equal(0, Garbage(() => Set(path, 50, near)));

        path.Node.Active = false;
        Assert.Equal("", Shown(path));
        path.Node.Active = true;
        // The goal is the same as before, so it is the hiding alone that makes the path stream out
        // anew.
        Set(path, 50, near);
        Assert.Equal("", Shown(path));
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(52.5f, 2.5f)]
    [InlineData(100, 5)]
    public void A_beam_reaches_its_head_and_hangs_higher_the_farther_it_goes(float length, float height)
    {
        var beam = GameProjectile.Create(isPlayer: false)!;
        beam.heightMin = 0;
        beam.Set(Vector3.Zero, new(length, 0, 0), GameProjectile.Relation.Advantage, fadeIn: false);
        Assert.Equal(new(length, height, 0), beam.endTransform!.Position);
        // The far end of the beam's body must meet the start of its head, so that no gap shows
        // between them.
        Assert.Equal(length - beam.endLength, beam.beginTransform!.PointToWorld(Vector3.UnitZ).X, 0.001f);

        // Destroying the beam must take its renderers along; after one frame none may be left in
        // the world.
        Node.DestroyNow(beam.Node);
        Step();
        Assert.Empty(Renderer.All.ToArray());
    }

    [Fact]
    public void An_arrow_is_never_shorter_than_its_two_ends()
    {
        var arrow = GameArrow.Create(isPlayer: true)!;
        // The goal is only 0.5 away, but the end stays at 1.5 and the middle shrinks to nothing.
        arrow.Set(Vector3.Zero, new(0, 0, 0.5f));
        Assert.Equal(1.5f, arrow.end.Position.Z, 0.001f);
        Assert.Equal(0, arrow.middle.LocalScale.X);
    }

    /// <summary>
    /// Seen from cell 5/3 the two targets are one column down and one row up. With flip they turn
    /// round, to one row down and one column up.
    /// </summary>
    [Theory]
    [InlineData(false, "4/3 5/4")]
    [InlineData(true, "5/2 6/3")]
    public void An_ability_is_known_to_the_cells_that_it_reaches_and_to_no_others(bool flip, string cells)
    {
        var area = new Node("Grid").Add<DeployAreaArmy>();
        var indicator = DeployAbilityIndicator.Create()!;
        indicator.loopFX = "";
        indicator.SetInfo([AbilityDeployTargetLoc.ADTL_Forward, AbilityDeployTargetLoc.ADTL_Right], "", "", "", flip);
        indicator.MoveTo(area, new(0, 0));
        // From the corner 0/0 one target would have column or row -1, so it has to be hidden.
        Assert.Single(indicator.locations, static at => at.obj!.Active);        // the other lies beyond the edge
        indicator.MoveTo(area, new(5, 3));
        Assert.Equal(cells, Reached());

        // The cells must forget a destroyed indicator, or they would keep pointing to one that is
        // gone.
        Node.DestroyNow(indicator.Node);
        Assert.Equal("", Reached());

        // A cell is listed once for each entry it holds, so a target entered twice or left behind
        // by MoveTo would show.
        string Reached() => string.Join(' ', from x in Enumerable.Range(0, 9) from y in Enumerable.Range(0, 9)
                                             from _ in area.GetCell(x, y)!.targetCells select $"{x}/{y}");
    }

    [Fact]
    public void A_height_map_becomes_one_mesh_with_its_first_four_layers()
    {
        var land = new Node("Land") { Position = new(5, 0, 0) }.Add<HeightMap>();
        land.size = new(40, 10, 20);
        // The second index runs along x, so the land rises from 0 to 10 over its width of 40.
        land.heights = new float[,] { { 0, 1 }, { 0, 1 } };
        land.layers = [.. Enumerable.Range(0, 6).Select(_ => new HeightMap.SplatLayer { texture = new(1, 1), tileSize = new(4, 4), tileOffset = new(2, 1) })];
        land.Node.Add<BoxCollider>().Enabled = false;
        var converter = land.Node.Add<TerrainConverter>();
        // Without a terrain the conversion answers false and reports an error.
        Assert.False(converter.ConvertToMesh());
        Expect("Terrain not assigned!");

        converter.m_terrain = land;
        converter.ConvertToMesh();
        var first = TerrainConverter.Terrain;
        // A second conversion must replace the first mesh. After a frame both that mesh and the
        // converter itself compare equal to null, as destroyed objects do.
        converter.ConvertToMesh();
        Step();
        Assert.True(first == null && converter == null);

        Assert.True(Physics.Cast(new(new(15.1f, 50, 10.1f), -Vector3.UnitY), 100, Layers.ALL, out var hit));
        // The ray meets the land 10.1 from its edge at x = 5, and 10.1 / 40 of the height 10 is
        // 2.525.
        Assert.Equal(2.525f, hit.Point.Y, 0.001f);
        var material = TerrainConverter.Terrain!.Get<Renderer>()!.Shared[0]!;
        // Size over tile size gives 40/4 = 10 and 20/4 = 5; offset over tile size gives 0.5 and
        // 0.25. Layers count from 0, so _Splat3 is the fourth and last one kept of six.
        Assert.Equal(new(10, 5, 0.5f, 0.25f), material.Colour(Material.IdOf("_Splat3")));
        Assert.False(material.Has(Material.IdOf("_Splat4")) || material.Has(Material.IdOf("_Control")));
    }
}
