/*
 * Tests Follow, which keeps a sign on the canvas over a target in the world. The constructor sets
 * up a main camera, a target ten ahead of it and a sign with one child, and each test then moves
 * or destroys the target and runs frames. The sign's place is checked in canvas units, and its
 * visibility by whether the child is active.
 */
namespace Quarnel.Tests;

public sealed class FollowTests : WidgetTest
{
    readonly Node m_target, m_sign;
    readonly Follow m_follow;

    public FollowTests()
    {
        // Nothing here hands the camera to Follow; the tag is what marks it as the main one.
        var camera = new Node("Main") { Tag = Camera.MAIN_TAG }.Add<Camera>();
        camera.FieldOfView = 90;        // at 10 ahead it sees 10 up and down
        m_target = new("Soldier") { LocalPosition = new(2, 1, 10) };
        m_sign = Make<Widget>().Node;
        m_follow = m_sign.Add<Follow>();
        m_follow.Target = m_target;
        Make<Widget>(parent: m_sign);
    }

    [Fact]
    public void A_sign_stands_over_its_target_on_screen()
    {
        Step();
        Assert.Equal(new Vector3(135, 67.5f, 0), m_sign.LocalPosition, Near);       // a tenth of half the height is 67.5 units
        m_target.LocalPosition = new(0, 0, 10);
        // UpdateNow places the sign at once, without a frame in between.
        m_follow.UpdateNow();
        Assert.Equal(Vector3.Zero, m_sign.LocalPosition, Near);
    }

    [Fact]
    public void A_sign_with_room_stays_on_the_screen_near_its_edge()
    {
        m_follow.Room = new(330, 100);
        m_target.LocalPosition = new(-17, 9.9f, 10);
        Step();
        // The target itself would be at about -1148 and 668, still on the screen. Room keeps the
        // sign 330 and 100 from the edges: 1200 - 330 = 870 and 675 - 100 = 575.
        Assert.Equal(new Vector3(-870, 575, 0), m_sign.LocalPosition, Near);        // the canvas is 2400 by 1350
    }

    [Fact]
    public void Its_children_hide_while_the_target_is_out_of_sight()
    {
        var seen = new List<bool>();
        m_follow.OnVisible.Add(seen.Add);
        Step();
        m_target.LocalPosition = new(0, 0, -10);
        Step(2);
        Assert.False(m_sign.Children[0].Active);
        m_target.LocalPosition = new(0, 0, 10);
        Step(2);
        Assert.True(m_sign.Children[0].Active);
        // The handler hears changes and not frames: five steps bring three calls.
        Assert.Equal([true, false, true], seen);

        m_sign.Children[0].Active = false;
        Step();
        // Follow leaves the children alone while visibility stays the same, so a child switched
        // off by hand stays off until UpdateNextFrame asks for a fresh pass.
        Assert.False(m_sign.Children[0].Active);
        m_follow.UpdateNextFrame();
        Step();
        Assert.True(m_sign.Children[0].Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_dies_with_its_target_if_asked(bool dies)
    {
        m_follow.DieWithTarget = dies;
        Step();
        Node.DestroyNow(m_target);
        Step(2);
        // The field was set in the constructor and is never cleared, so it equals null here
        // because a destroyed node compares as null.
        Assert.Equal(dies, m_sign == null);
        if (!dies) Assert.False(m_sign!.Children[0].Active);
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.1f;
}
