/*
 * Checks the camera's dampers: a number and an angle move towards their target with each
 * UpdateValue, while a point's target is held inside a limit.
 */
using System.Numerics;
using static Quarnel.CameraDampBase.DampSpeed;

namespace Quarnel.Tests;

public sealed class CameraDampTests
{
    const float FRAME = 1 / 60f;

    [Fact]
    public void A_number_ignores_a_tiny_change_and_counts_as_moving_a_moment_longer()
    {
        var damp = new CameraDampFloat(0.1f);
        damp.SetCurrent(10);
        // The step of 0.05 is below the 0.1 given to the constructor, so no movement starts.
        damp.SetTarget(10.05f, Fast);
        Assert.False(damp.UpdateValue(FRAME));

        damp.SetTarget(0.2f, Fast);
        while (damp.UpdateValue(FRAME)) { }
        Assert.Equal(0.5f, damp.GetValue(), 0.1f);
        Assert.True(damp.IsActive);
        damp.UpdateValue(0.1f);
        Assert.False(damp.IsActive);
    }

    [Fact]
    public void An_angle_takes_the_shorter_way()
    {
        var damp = new CameraDampRotation();
        damp.SetCurrent(350);
        // 350 + 20 passes the full circle and ends at 10. The check in the loop rules out the long
        // way back through 180.
        damp.AddTarget(20, Medium);
        while (damp.UpdateValue(FRAME)) Assert.True(damp.GetValue() is >= 350 or <= 10);
        Assert.Equal(10, damp.GetValue(), 0.1f);
    }

    [Theory]
    [InlineData(0, 20, 0)]
    [InlineData(90, 15, -5)]
    public void A_point_stays_over_its_rectangle_however_that_is_turned(float angle, float x, float z)
    {
        var damp = new CameraDampVector3();
        damp.SetLimit(new(0, 0, 20, 10));
        // The rectangle turns about its centre (10, 5). At 90 degrees its 20 by 10 spans x 5 to 15
        // and z -5 to 15, so (50, -50) is held at (15, -5).
        damp.SetAngle(angle);
        damp.SetTarget(new(50, 3, -50), Fast);
        Assert.Equal(0, Vector3.Distance(new(x, 3, z), damp.GetTarget()), 0.001f);
    }
}
