/*
 * Works out the views between waypoints. GetCameraAtDrag finds the two neighbours of a distance
 * with GetLowIndex and GetHighIndex, takes the share between them and blends their views; the
 * focus methods blend towards a building's near view instead. Blend bounds the share to 0 to 1.
 * The way needs at least one waypoint, and the distances must rise from one to the next.
 */
namespace Quarnel;

public sealed partial class CameraWaypointGroup
{
    /// <summary>The view at a distance from the start. Beyond the ends it is that of the end, and the distance is brought back there.</summary>
    public void GetCameraAtDrag(ref float distance, out Vector3 position, out Quaternion rotation, out float fov)
    {
        var (low, high) = (GetLowIndex(distance), GetHighIndex(distance));
        // With waypoints at 0, 100 and 250, a distance of 160 lies between the second and third at
        // 60 / 150 = 0.4. At exactly 100, and beyond either end, both indexes are the same and the
        // share is 0.
        var ratio = GetRatioBetweenWp(low, high, distance);
        distance = Math.Clamp(distance, 0, m_totalDistance);
        Blend(GetValidWaypoint(low).Normal, GetValidWaypoint(high).Normal, ratio, out position, out rotation, out fov);
    }

    /// <summary>The view at a place between two waypoints, counted in waypoints.</summary>
    public void GetCameraInfo(ref float index, out Vector3 position, out Quaternion rotation, out float fov)
    {
        // An index of 1.25 lies a quarter of the way from waypoint 1 to waypoint 2.
        var (low, high) = ((int)MathF.Floor(index), (int)MathF.Ceiling(index));
        if (low < 0) index = low = high = 0;
        else if (high >= m_waypoints.Count) index = low = high = m_waypoints.Count - 1;
        Blend(m_waypoints[low].Normal, m_waypoints[high].Normal, index - low, out position, out rotation, out fov);
    }

    public bool GetCameraAtFocus(BuildingType focusName, float ratio, out Vector3 position, out Quaternion rotation, out float fov)
    {
        position = default;
        rotation = default;
        fov = 0;
        if (GetWaypoint(focusName) is not { } waypoint) return false;
        // The waypoint must have a near view, which ContainsFocus tells. A share of 0 is the view
        // on the way, 1 the near one.
        Blend(waypoint.Normal, waypoint.Focus!, ratio, out position, out rotation, out fov);
        return true;
    }

    public bool GetCameraAtFocusFromPosition(BuildingType focusName, float ratio, ref Vector3 position, ref Quaternion rotation, ref float fov)
    {
        // Copied first, because the parameters are both the start of the blend and its result, and
        // are cleared just below.
        var from = new Orientation { Position = position, Rotation = rotation, FOV = fov };
        position = default;
        rotation = default;
        fov = 0;
        if (GetWaypoint(focusName) is not { } waypoint) return false;
        Blend(from, waypoint.Focus!, ratio, out position, out rotation, out fov);
        return true;
    }

    public int GetLowIndex(float distance)
    {
        var index = 0;
        while (index + 1 < m_waypoints.Count && m_waypoints[index + 1].DistanceFromStart <= distance) index++;
        return index;
    }

    public int GetHighIndex(float distance)
    {
        var index = m_waypoints.Count - 1;
        while (index > 0 && distance <= m_waypoints[index - 1].DistanceFromStart) index--;
        return index;
    }

    public float GetRatioBetweenWp(int low, int high, float distance)
    {
        if (low == high) return 0;
        var (from, to) = (GetValidWaypoint(low).DistanceFromStart, GetValidWaypoint(high).DistanceFromStart);
        return (distance - from) / (to - from);
    }

    static void Blend(Orientation from, Orientation to, float ratio, out Vector3 position, out Quaternion rotation, out float fov)
    {
        ratio = Math.Clamp(ratio, 0, 1);
        position = Vector3.Lerp(from.Position, to.Position, ratio);
        rotation = Quaternion.Lerp(from.Rotation, to.Rotation, ratio);
        fov = float.Lerp(from.FOV, to.FOV, ratio);
    }
}
