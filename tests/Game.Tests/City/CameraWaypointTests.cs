/*
 * Checks how a CameraWaypointGroup turns a drag distance into a camera view, and which buildings
 * it finds. The constructor puts five waypoints on a template, copies it and steps once; the tests
 * then question the copy. Only shop, map and forging count, at the distances 0, 50 and 150: the
 * disabled waypoint and the one named BUILDING_NONE are left out.
 */
using static net.quarnel.proto.BuildingType;

namespace Quarnel.Tests;

public sealed class CameraWaypointTests : WorldTest
{
    readonly CameraWaypointGroup m_way;

    public CameraWaypointTests()
    {
        var template = Node.Template("Way");
        var way = template.Add<CameraWaypointGroup>();
        way.m_startingWaypoint = BUILDING_MAP;
        way.m_waypointCameras =
        [
            new() { m_name = BUILDING_SHOP, m_positionCam = Marker(template, 0, 30) },
            new() { m_name = BUILDING_TOC, m_positionCam = Marker(template, 7, 30), m_disabled = true },
            new() { m_name = BUILDING_MAP, m_positionCam = Marker(template, 10, 40), m_focusCam = Marker(template, 13, 20) },
            new() { m_name = BUILDING_FORGING, m_positionCam = Marker(template, 110, 60) },
            new() { m_name = BUILDING_NONE, m_positionCam = Marker(template, 500, 60) },
        ];
        m_way = template.Copy().Get<CameraWaypointGroup>()!;
        Step();
    }

    /// <summary>
    /// Shop and map are 10 apart in x but count as 50, map and forging are 100 apart. So 25 is half
    /// of the first stretch, with x = 5 and a view of 35, and 100 is half of the second, with x =
    /// 60 and a view of 50.
    /// </summary>
    [Theory]
    [InlineData(-20, 0, 0, 30)]                             // before the start
    [InlineData(25, 25, 5, 35)]                             // neighbours count at least 50 apart
    [InlineData(50, 50, 10, 40)]
    [InlineData(100, 100, 60, 50)]
    [InlineData(900, 150, 110, 60)]                         // beyond the end
    public void The_view_follows_the_distance(float distance, float kept, float x, float fov)
    {
        // The distance goes in by reference and comes back held within the way: -20 becomes 0 and
        // 900 becomes 150.
        m_way.GetCameraAtDrag(ref distance, out var position, out _, out var seen);
        Assert.Equal((kept, x, fov), (distance, MathF.Round(position.X, 3), MathF.Round(seen, 3)));
    }

    [Fact]
    public void Only_what_is_on_the_way_is_found()
    {
        Assert.Equal(50, m_way.GetStartingDistance());
        Assert.True(m_way.ContainsFocus(BUILDING_MAP));
        Assert.False(m_way.ContainsFocus(BUILDING_SHOP));
        Assert.False(m_way.ContainsWaypoint(BUILDING_TOC));
        // The map's camera stands at x = 10 and its focus at 13, hence 3. The last argument is the
        // number of decimals compared.
        Assert.Equal(3, m_way.GetFocusDistanceFromAnchor(BUILDING_MAP), 3);
        Assert.Equal((150, 0), (m_way.GetNextDragPoint(BUILDING_MAP), m_way.GetPreviousDragPoint(BUILDING_MAP)));
        // At either end there is no further neighbour, so the answer is the end's own distance.
        Assert.Equal((150, 0), (m_way.GetNextDragPoint(BUILDING_FORGING), m_way.GetPreviousDragPoint(BUILDING_SHOP)));
    }

    [Fact]
    public void The_marker_cameras_are_off() => Assert.Empty(m_way.Node.GetAllDown<Camera>());

    static Camera Marker(Node way, float x, float fov)
    {
        var marker = Node.Template($"At {x}", way);
        marker.LocalPosition = new(x, 0, 0);
        var camera = marker.Add<Camera>();
        camera.FieldOfView = fov;
        return camera;
    }
}
