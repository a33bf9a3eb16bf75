/*
 * Checks ray casts against sphere, box and mesh colliders, and then how bodies move and trigger.
 * Most of the ray tests shoot s_ahead from the origin along +Z at shapes set on that axis, so a
 * ball of radius 1 at z is met at z - 1. They cast without stepping the world first, so the
 * queries have to see colliders just added, moved or switched off. The body tests below instead
 * depend on Step, which drives the fixed steps, and compare the outcome with school formulas.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class PhysicsTests : WorldTest
{
    static readonly Ray s_ahead = new(default, Vector3.UnitZ);

    static SphereCollider Ball(float z, string name = "Ball", float radius = 1)
    {
        var ball = new Node(name) { Position = new(0, 0, z) }.Add<SphereCollider>();
        ball.Radius = radius;
        return ball;
    }

    /// <summary>A flat net of squares of 1 m.</summary>
    static Mesh Floor(int side)
    {
        // A net of side squares has side + 1 corners along each edge. Indices are ushort, so side
        // may be 255 at most, which gives 65,536 corners.
        var corners = new Corner[(side + 1) * (side + 1)];
        var indices = new List<ushort>();
        for (var i = 0; i < corners.Length; i++) corners[i].Place = new(i % (side + 1), 0, i / (side + 1));
        for (var z = 0; z < side; z++)
            for (var x = 0; x < side; x++)
            {
                var a = z * (side + 1) + x;
                // Two triangles share the diagonal from a + 1 to a + side + 1. For side 20 the
                // first square gives 0, 1, 21 and 1, 22, 21.
                foreach (var i in new[] { a, a + 1, a + side + 1, a + 1, a + side + 2, a + side + 1 }) indices.Add((ushort)i);
            }
        return new(corners, [.. indices]);
    }

    [Fact]
    public void The_nearest_collider_is_hit_on_its_surface()
    {
        Ball(20);
        var near = Ball(10);
        Assert.True(Physics.Cast(s_ahead, 100, Layers.ALL, out var hit));
        Assert.Equal((near, 9f, new Vector3(0, 0, 9)), (hit.Collider, hit.Distance, hit.Point));
        // The surface lies at 9, so a reach of 8.9 falls just short although the ray points at the
        // ball.
        Assert.False(Physics.Cast(s_ahead, 8.9f, Layers.ALL, out _));
        Assert.True(Physics.Cast(s_ahead with { Direction = new(0, 0, 5) }, 9.1f, Layers.ALL, out _));      // a long direction is no longer ray
    }

    [Fact]
    public void A_shape_that_holds_the_start_is_passed_over_also_when_it_was_moved_there_just_before()
    {
        var own = Ball(50);
        var box = new Node("Box").Add<BoxCollider>();
        box.Size = new(3);
        Ball(10);
        // No step lies between this move and the cast. Both the moved ball and the box of 3 m now
        // hold the ray's start, so the ball at 10 is the one to be met, at 9.
        own.Node.Position = default;
        Assert.True(Physics.Cast(s_ahead, 100, Layers.ALL, out var hit));
        Assert.Equal(9, hit.Distance);
    }

    [Theory]
    [InlineData("inactive")]
    [InlineData("disabled")]
    [InlineData("layer")]
    [InlineData("destroyed")]
    public void What_is_switched_off_gone_or_on_another_layer_is_not_met(string how)
    {
        var ball = Ball(5);
        if (how == "inactive") ball.Node.Active = false;
        if (how == "disabled") ball.Enabled = false;
        // Helper is not in the mask of the cast below; the ball itself stays active and enabled.
        if (how == "layer") ball.Node.Layer = Layers.Find("Helper");
        if (how == "destroyed") Node.DestroyNow(ball.Node);
        Assert.False(Physics.Cast(s_ahead, 100, Layers.Mask("Default", "Terrain"), out _));
    }

    [Fact]
    public void Many_hits_come_nearest_first_and_the_farthest_find_no_room()
    {
        // The balls are added out of order so that the sorting shows. Four hits compete for three
        // places and the one at 40 is dropped; the return value counts the places filled.
        foreach (var z in new[] { 30, 10, 40, 20 }) Ball(z, z.ToString());
        Span<Hit> hits = new Hit[3];
        Assert.Equal(3, Physics.CastAll(s_ahead, 100, Layers.ALL, hits));
        Assert.Equal("10 20 30", $"{hits[0].Collider.Node} {hits[1].Collider.Node} {hits[2].Collider.Node}");
        // The ball at 20 begins at 19, out of reach.
        Assert.Equal(1, Physics.CastAll(s_ahead, 15, Layers.ALL, hits));
    }

    [Fact]
    public void A_turned_and_scaled_box_is_hit_where_it_stands()
    {
        var box = new Node("Box") { Position = new(0, 0, 10), LocalScale = new(2), LocalAngles = new(0, 45, 0) }.Add<BoxCollider>();
        Assert.True(Physics.Cast(s_ahead, 100, Layers.ALL, out var hit));
        // Scaled to 2 m and turned by 45 degrees, the box shows the ray an edge. Its half diagonal
        // is the root of 2, so the edge stands at about 8.59.
        Assert.Equal(10 - MathF.Sqrt(2), hit.Distance, 0.001f);
        // 0.1 m scaled by 2 reaches 0.1 m above the centre, and the ray at 0.2 m passes over it.
        box.Size = new(1, 0.1f, 1);
        Assert.False(Physics.Cast(s_ahead with { Origin = new(0, 0.2f, 0) }, 100, Layers.ALL, out _));
    }

    [Fact]
    public void A_ground_net_has_no_holes_along_its_seams()
    {
        var ground = new Node("Ground") { Position = new(0, -3, 0) }.Add<MeshCollider>();
        ground.Mesh = Floor(20);
        // Steps of half a metre put each ray on a corner, an edge or the middle of a diagonal,
        // where a strict inside test would let it slip between two triangles. The outer rim counts
        // as ground too.
        for (var x = 0f; x <= 20; x += 0.5f)
            for (var z = 0f; z <= 20; z += 0.5f)
            {
                Assert.True(Physics.Cast(new(new(x, 10, z), -Vector3.UnitY), 100, Layers.ALL, out var hit), $"hole at {x}, {z}");
                Assert.Equal(13, hit.Distance, 0.001f);
            }
        Assert.False(Physics.Cast(new(new(20.1f, 10, 1), -Vector3.UnitY), 100, Layers.ALL, out _));
    }
}

public sealed class BodyTests : WorldTest
{
    sealed class Feeler : Component
    {
        public readonly List<string> Felt = [];
        /// <summary>
        /// This overrides nothing, so its name and parameter are what ties it to the engine's
        /// trigger events.
        /// </summary>
        void OnTriggerEntered(Collider other) => Felt.Add(other.Node.Name);
    }

    /// <summary>
    /// The same second is cut into 50 or 20 steps, and the body must land in the same place
    /// whatever the length of a frame.
    /// </summary>
    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.05f)]
    public void A_thrown_body_lands_where_its_parabola_ends(float delta)
    {
        var body = new Node("Stone").Add<Body>();
        body.UsesGravity = false;
        body.Velocity = new(0, 14, 10);
        var pull = body.Node.Add<Pull>();
        pull.Force = new(0, -28, 0);
        Step((int)MathF.Round(1 / delta), delta);
        // After 1 s the height is 14 - 28 / 2 = 0 and the way forward 10 m. The tolerance is
        // narrow: adding up the new speed once per 0.02 s would end 0.28 m too low.
        Assert.InRange(Vector3.Distance(new(0, 0, 10), body.Node.Position), 0, 0.02f);
        // Speed and pull are still there, but a kinematic body must not follow them.
        body.IsKinematic = true;
        Step(5);
        Assert.InRange(Vector3.Distance(new(0, 0, 10), body.Node.Position), 0, 0.02f);
    }

    sealed class Pull : Component
    {
        public Vector3 Force;
        /// <summary>
        /// The force is given anew in each fixed step, which makes it a steady pull and not a
        /// single push.
        /// </summary>
        protected override void OnFixedStep() => Node.Get<Body>()!.AddForce(Force);
    }

    [Fact]
    public void A_falling_trigger_box_notices_the_ground_once()
    {
        var ground = new Node("Path Grid").Add<BoxCollider>();
        ground.Size = new(10, 0, 10);
        var box = new Node("Soldier") { Position = new(0, 5, 0) }.Add<BoxCollider>();
        box.IsTrigger = true;
        var feeler = box.Node.Add<Feeler>();
        box.Node.Add<Body>();
        // At 9.81 m/s² the box falls 3.1 m in 0.8 s and is still above the ground. It crosses the
        // plane, which has no thickness, about 1 s after the start and is far below after 1.6 s;
        // the list must hold a single entry.
        Step(8);
        Assert.Empty(feeler.Felt);
        Step(8);
        Assert.Equal(["Path Grid"], feeler.Felt);
    }

    [Fact]
    public void A_spinning_body_turns_by_its_speed()
    {
        var body = new Node("Stone").Add<Body>();
        body.UsesGravity = false;
        // Speed is in radians per second and Angles in degrees: a quarter turn per second gives 90
        // after ten steps.
        body.AngularVelocity = new(0, MathF.PI / 2, 0);
        Step(10);
        Assert.Equal(90, body.Node.Angles.Y, 2f);
    }
}
