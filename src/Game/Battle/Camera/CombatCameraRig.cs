/*
 * Builds the template nodes for a battle scene's camera. Build makes the camera with its gesture
 * recognisers and control, then two boxes that bound it and one flight path for each path named in
 * the field_flight sheet. SurroundFlyover fills a template of its own with a computed circle. Both
 * kinds of path go through AddPath, which gives them the same parts and speed.
 */
namespace Quarnel;

/// <summary>What every battle scene has for its camera. The sheets of the field's places say where.</summary>
public static class CombatCameraRig
{
    /// <summary>Adds the camera, the ground that it may look at and its paths to a scene's template.</summary>
    public static Camera Build(Node sceneRoot)
    {
        var node = Node.Template("Camera", sceneRoot);
        node.Tag = Camera.MAIN_TAG;
        var camera = node.Add<Camera>();
        camera.Near = 1;
        node.Add<DragRecogniser>();
        node.Add<PinchRecogniser>();
        node.Add<TapRecogniser>();
        node.Add<CombatCameraControl>().target = new(0, 0, 3);

        AddBounds(sceneRoot, "BoundsNormal", CombatCameraBounds.BoundsType.Normal);
        AddBounds(sceneRoot, "BoundsDeploy", CombatCameraBounds.BoundsType.Deploy);
        // Rows with the same Path make one path, and its points keep the order of the rows, so
        // reordering the sheet reroutes the flight. Lands is set on these paths and not on the
        // circle.
        foreach (var flight in PlaceRow.All("field_flight").GroupBy(row => row.Text("Path")))
            AddPath(Node.Template(flight.Key, sceneRoot), flight.Select(PointOf)).Lands = true;
        return camera;
    }

    [Template("SurroundFlyover")]
    static void SurroundFlyover(Node node) => AddPath(node, RoundTheField());

    static void AddBounds(Node sceneRoot, string name, CombatCameraBounds.BoundsType type)
    {
        // First throws when the sheet has no row of this name, so it needs one for each of the two
        // bounds.
        var row = PlaceRow.All("field_layout").First(row => row.Text("Object") == name);
        var node = Node.Template(name, sceneRoot);
        node.Layer = Layers.Find("Helper");
        node.LocalPosition = row.Place();
        node.Add<BoxCollider>().Size = new(row.Number("Size X"), 1, row.Number("Size Z"));
        node.Add<CombatCameraBounds>().m_boundsType = type;
    }

    static PathPlayer AddPath(Node node, IEnumerable<PathPoint> points)
    {
        const float OWN_SPEED = 12;
        node.Add<CameraPath>().Points = [.. points];
        node.Add<CameraPathLocator>();
        var player = node.Add<PathPlayer>();
        player.Speed = OWN_SPEED;
        return player;
    }

    static PathPoint PointOf(PlaceRow row) =>
        new() { Place = row.Place(), Turn = Turn.By(row.Number("Pitch"), row.Number("Yaw"), 0), FieldOfView = row.Number("FOV") };

    /// <summary>Once round from where the battle camera stands, always facing the middle.</summary>
    static IEnumerable<PathPoint> RoundTheField()
    {
        const int STOPS = 12;
        const float PITCH = 32, DISTANCE = 34, FIRST_HEADING = 185;
        // Runs to STOPS inclusive: 13 points 30 degrees apart, from heading 185 to 545, which is
        // 185 again and closes the circle.
        for (var stop = 0; stop <= STOPS; stop++)
        {
            var heading = FIRST_HEADING + 360f * stop / STOPS;
            var place = CombatCameraModuleOrbit.GetCameraPosition(Vector3.Zero, PITCH, DISTANCE, heading);
            // The circle's middle is the origin, so -place points from the camera to it.
            yield return new() { Place = place, Turn = Turn.Towards(-place) };
        }
    }
}
