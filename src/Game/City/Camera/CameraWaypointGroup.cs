/*
 * Builds the way from marker cameras in the scene and answers where a building lies on it.
 * OnCreated reads the usable entries in their order, then sums the distances between them;
 * OnFirstFrame hands the finished way to a new CameraModulePanWaypoints in the city's camera. From
 * then on the module asks for distances, settings and views. Places are measured as the distance
 * from the first waypoint, up to m_totalDistance.
 */
namespace Quarnel;

/// <summary>One way for the camera through the city: a waypoint for each building, and a nearer look at it.</summary>
public sealed partial class CameraWaypointGroup : Component
{
    /// <summary>A view as a marker camera shows it.</summary>
    public sealed class Orientation
    {
        public Vector3 Position { get; set; }
        public Quaternion Rotation { get; set; } = Quaternion.Identity;
        public float FOV { get; set; }

        public static Orientation Of(Camera camera) => new() { Position = camera.Node.Position, Rotation = camera.Node.Rotation, FOV = camera.FieldOfView };
    }

    /// <summary>An entry of the scene.</summary>
    public sealed class WaypointCamera
    {
        public BuildingType m_name;
        public Camera? m_positionCam, m_focusCam;
        public float m_focusScale = 1;
        public bool m_disabled;
    }

    public sealed class Waypoint
    {
        public BuildingType Name { get; set; }
        public Orientation Normal { get; set; } = new();
        public Orientation? Focus { get; set; }
        public float DistanceFromStart { get; set; }
        public float DistanceFromAnchor { get; set; }
        public float FocusScale { get; set; }
    }

    public BuildingType m_startingWaypoint;
    public WaypointCamera[] m_waypointCameras = [];
    /// <summary>
    /// m_alignDPS is a distance per second and m_panScale a distance per unit of drag; the swipe
    /// values apply per step of the state machine.
    /// </summary>
    public float m_alignDPS = 200, m_panScale = 0.05f, m_swipeThreshold = 0.01f, m_swipeSustain = 0.95f, m_minWPDis = 50;

    readonly List<Waypoint> m_waypoints = [];
    float m_totalDistance;

    public float AlignDPS => m_alignDPS;
    public float PanScale => m_panScale;
    public float SwipeVelocityThreshold => m_swipeThreshold;
    public float SwipeVelocitySustain => m_swipeSustain;

    public bool ContainsFocus(BuildingType name) => GetWaypoint(name)?.Focus is not null;
    public bool ContainsWaypoint(BuildingType name) => GetWaypoint(name) is not null;
    /// <summary>
    /// An unknown name gives the index -1, which ElementAtOrDefault answers with null.
    /// </summary>
    public Waypoint? GetWaypoint(BuildingType waypointName) => m_waypoints.ElementAtOrDefault(GetIndexFor(waypointName));
    public Waypoint? GetWaypoint(int index) => m_waypoints.ElementAtOrDefault(index);
    public Waypoint GetValidWaypoint(int index) => m_waypoints[Math.Clamp(index, 0, m_waypoints.Count - 1)];

    public int GetIndexFor(BuildingType waypointName)
    {
        // The first entry wins if a building occurs twice.
        for (var i = 0; i < m_waypoints.Count; i++) if (m_waypoints[i].Name == waypointName) return i;
        return -1;
    }

    public float GetStartingDistance() => m_startingWaypoint == BuildingType.BUILDING_NONE ? 0 : GetDragPositionFor(m_startingWaypoint);
    public float GetDragPositionFor(BuildingType waypointName) => GetWaypoint(waypointName)?.DistanceFromStart ?? 0;
    /// <summary>
    /// The last waypoint has no next one and answers with its own distance, through the clamp in
    /// GetValidWaypoint.
    /// </summary>
    public float GetNextDragPoint(BuildingType waypointName) => GetValidWaypoint(GetIndexFor(waypointName) + 1).DistanceFromStart;
    public float GetPreviousDragPoint(BuildingType waypointName) => GetValidWaypoint(GetIndexFor(waypointName) - 1).DistanceFromStart;
    public float GetFocusDistanceFromAnchor(BuildingType focusName) => GetWaypoint(focusName)?.DistanceFromAnchor ?? 0;
    public float GetFocusScale(BuildingType focusName) => GetWaypoint(focusName)?.FocusScale ?? 0;

    protected override void OnCreated()
    {
        foreach (var entry in m_waypointCameras)
        {
            // BUILDING_NONE means no building to the camera module, so an entry with that name
            // gets no waypoint.
            if (entry is { m_name: not BuildingType.BUILDING_NONE, m_disabled: false, m_positionCam: not null }) m_waypoints.Add(Read(entry));
            // Both cameras serve only as markers and are switched off, also those of an entry that
            // was left out.
            if (entry.m_positionCam is { } position) position.Node.Active = false;
            if (entry.m_focusCam is { } focus) focus.Node.Active = false;
        }
        for (var i = 1; i < m_waypoints.Count; i++)
        {
            var (before, here) = (m_waypoints[i - 1], m_waypoints[i]);
            // With the default minimum, waypoints 30 and then 120 apart lie at 0, 50 and 170. A
            // minimum above zero also keeps GetRatioBetweenWp from dividing by zero where two
            // cameras share a place.
            here.DistanceFromStart = before.DistanceFromStart + MathF.Max(Vector3.Distance(before.Normal.Position, here.Normal.Position), m_minWPDis);
        }
        m_totalDistance = MathF.Max(m_waypoints.LastOrDefault()?.DistanceFromStart ?? 0, float.Epsilon);
    }

    /// <summary>
    /// Has to follow OnCreated, for the module's constructor already asks for the starting
    /// distance, which is summed there.
    /// </summary>
    protected override void OnFirstFrame() => GameCore.CityCamera?.SetCameraModule(new CameraModulePanWaypoints(this));

    static Waypoint Read(WaypointCamera entry)
    {
        var waypoint = new Waypoint { Name = entry.m_name, Normal = Orientation.Of(entry.m_positionCam!), FocusScale = entry.m_focusScale };
        if (entry.m_focusCam is not { } focus) return waypoint;
        waypoint.Focus = Orientation.Of(focus);
        waypoint.DistanceFromAnchor = Vector3.Distance(waypoint.Normal.Position, waypoint.Focus.Position);
        return waypoint;
    }
}
