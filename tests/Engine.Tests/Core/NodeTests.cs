/*
 * Checks the tree of nodes: places and angles under a parent, the search for nodes and components,
 * the order of siblings, and changes made while the tree is being activated or destroyed. The
 * tests build small trees by hand and look at them directly; none needs a frame, since these
 * operations take effect at once. Puppets supply the code that interferes from within a callback.
 */
using System.Numerics;

namespace Quarnel.Tests;

public interface ITitled { }
public sealed class Titled : Component, ITitled { }

public sealed class NodeTests : WorldTest
{
    /// <summary>
    /// Rounding in the turns makes exact comparison useless, so a distance below 0.001 counts as
    /// equal.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual} instead of {expected}");

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_within_the_parent()
    {
        var parent = new Node("parent") { LocalPosition = new(10, 0, 0), LocalScale = new(2), LocalAngles = new(0, 90, 0) };
        var child = new Node("child") { LocalPosition = new(0, 0, 4) };
        // The parent is moved, turned and twice as large, so the child's local values must change
        // for its place, size and direction in the world to stay.
        child.SetParent(parent, keepWorld: true);
        Near(new(0, 0, 4), child.Position);
        Near(Vector3.One, child.WorldScale);
        Near(Vector3.UnitZ, child.Forward);
        child.SetParent(null, keepWorld: false);
        Assert.Null(child.Parent);
        child.LocalPosition = new(0, 0, 4);
        child.SetParent(parent, keepWorld: false);
        // The local 4 is doubled by the parent's scale, and its turn of 90 degrees points Z along
        // X: 10 + 8 = 18.
        Near(new(18, 0, 0), child.Position);
        child.Position = new(1, 2, 3);
        Near(new(1, 2, 3), child.Position);
        // A node can't hang below its own child; that would close a ring.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(child, keepWorld: true));
    }

    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)]
    [InlineData(90, 0, 0, 0, -1, 0)]
    [InlineData(0, 0, 45, 0, 0, 1)]
    [InlineData(350, 200, 30, -0.337f, 0.174f, -0.925f)]
    [InlineData(90, 40, 0, 0, -1, 0)]
    public void Angles_are_degrees_and_come_back_as_they_were_set(float x, float y, float z, float forwardX, float forwardY, float forwardZ)
    {
        var node = new Node("N") { Angles = new(x, y, z) };
        Near(new(forwardX, forwardY, forwardZ), node.Forward);
        // Several triples of angles can mean one turn, above all when looking straight down, so
        // the turns are compared instead. A quaternion and its negative are the same turn, hence
        // the absolute value.
        Assert.InRange(Quaternion.Dot(Turn.By(node.Angles), Turn.By(x, y, z)) is var same ? MathF.Abs(same) : 0, 0.9999f, 1.0001f);
        Assert.True(node.Angles is { X: >= 0 and < 360, Y: >= 0 and < 360, Z: >= 0 and < 360 });
        var other = new Node("looking");
        // The direction serves as a point to look at, which works because this node stands at the
        // origin.
        other.LookAt(node.Forward);
        Near(node.Forward, other.Forward);
    }

    [Fact]
    public void An_all_zero_rotation_is_none()
    {
        // A default quaternion is all zeros and turns nothing properly; it has to read as the
        // identity.
        var node = new Node("N") { LocalRotation = default };
        Assert.Equal(Quaternion.Identity, node.Rotation);
    }

    [Fact]
    public void A_path_leads_to_inactive_nodes_too_and_no_deeper()
    {
        var top = new Node("top");
        var leaf = new Node("b", new Node("a", top) { Active = false });
        // Child follows the path step by step through inactive nodes, whereas Find searches at any
        // depth but passes over them unless told otherwise. That b is active itself doesn't help
        // while a is off.
        Assert.Same(leaf, top.Child("a/b"));
        Assert.Null(top.Child("b"));
        Assert.Null(top.Find("b"));
        Assert.Same(leaf, top.Find("b", inactiveToo: true));
        Assert.Null(Scene.Find("b"));
        leaf.Parent!.Active = true;
        Assert.Same(leaf, Scene.Find("b"));
    }

    [Fact]
    public void Components_are_found_by_interface_here_first_then_below_then_above()
    {
        var top = new Node("top");
        var off = new Node("off", top) { Active = false }.Add<Titled>();
        var deep = new Node("deep", new Node("on", top)).Add<Titled>();
        Assert.Same(deep, top.GetDown<ITitled>());
        // With inactive nodes included, off comes first because its node is the earlier sibling.
        Assert.Same(off, top.GetDown<ITitled>(inactiveToo: true));
        Assert.Equal([off, deep], top.GetAllDown<ITitled>(inactiveToo: true));
        var own = top.Add<Titled>();
        Assert.Same(own, top.GetDown<ITitled>());
        Assert.Same(own, deep.Node.Parent!.GetUp<ITitled>());
    }

    [Fact]
    public void Siblings_keep_the_order_they_are_given()
    {
        var top = new Node("top");
        var all = "abcd".Select(name => new Node(name.ToString(), top)).ToArray();
        // An index past the end is cut to the last place: abcd becomes bcda, and moving d to the
        // front then gives dbca.
        all[0].SiblingIndex = 99;
        all[3].SiblingIndex = 0;
        Assert.Equal("dbca", string.Concat(top.Children));
        Assert.Equal(3, all[0].SiblingIndex);
    }

    [Fact]
    public void Whoever_is_called_may_change_the_tree()
    {
        var top = new Node("top");
        // Switched off first, so that nothing is enabled until the delegates are set and the whole
        // tree wakes in one go.
        top.Active = false;
        var others = Enumerable.Range(0, 5).Select(i => new Node("N" + i, top).Add<Puppet>()).ToArray();
        // The callbacks remove a node already passed, remove one still to come, and add one while
        // the caller itself leaves. N1, N2 and the new node remain under top, and N4 lives on
        // without a parent.
        others[1].Enabling = _ => Node.DestroyNow(others[0].Node);
        others[2].Enabling = _ => Node.DestroyNow(others[3].Node);
        others[4].Enabling = puppet => { new Node("late", top).Add<Diary>(); puppet.Node.SetParent(null, keepWorld: true); };
        top.Active = true;
        Assert.Equal("N1N2late", string.Concat(top.Children));
        Assert.True(others.Where(puppet => puppet != null).All(puppet => puppet.IsLive));
        Assert.Equal("created enabled", top.GetDown<Diary>()!.Take());
        Assert.True(others[3] == null);
    }

    [Fact]
    public void In_a_destroyed_tree_nobody_meets_a_half_torn_one()
    {
        var top = new Node("top");
        var child = new Node("child", top).Add<Diary>();
        var seen = false;
        // When the top hears of its end, the child is already switched off but still there and
        // still found. It turns null after the callbacks, so they never meet a reference that is
        // half gone.
        top.Add<Puppet>().Ended = _ => seen = child != null && top.GetDown<Diary>(inactiveToo: true) == child && !child.IsLive;
        Node.DestroyNow(top);
        Assert.True(seen);
        Assert.True(child == null && !Live.Exists(child));
    }
}
