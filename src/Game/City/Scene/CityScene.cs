namespace Quarnel;

/// <summary>The city: where its buildings stand, where its people walk and the camera passes. The sheets of its places say where.</summary>
static class CityScene
{
    const string BUILDING_LAYER = "Building";

    [Template("Scenes/City")]
    static void City(Node city)
    {
        city.Add<SceneVisualMgr>().sceneVisualSettings = [Look("Day", "Light"), Look("Dusk", "Light1")];
        Add(city, "Ground").Add<CityModel>().model = "City";
        AddBuildings(Add(city, "Buildings"));
        AddPeople(Add(city, "People"));
        AddCamera(Add(city, "Camera"));
        AddWaypoints(Add(city, "Waypoints"));
    }

    static SceneVisualSettings Look(string name, string daylight) => new() { Name = name, daylight = daylight };

    static Node Add(Node parent, string name, Vector3 place = default, float yaw = 0)
    {
        var node = Node.Template(name, parent);
        (node.LocalPosition, node.LocalRotation) = (place, Turn.By(0, yaw, 0));
        return node;
    }

    // ---- buildings

    static void AddBuildings(Node parent)
    {
        parent.Layer = Layers.Find(BUILDING_LAYER);
        var sheet = new Spreadsheet("city_buildings");
        foreach (var name in sheet.Categories)
        {
            var building = Add(parent, name, Place(sheet, name), sheet.GetFloat(name, "Yaw", 0, 0));
            var ctrl = building.Add<BuildingCtrl>();
            ctrl.type = Spreadsheet.ParseContainEnum(name, BuildingType.BUILDING_NONE);
            ctrl.buildingLeveled = [Level(building, ctrl.type, sheet, name, "Open"), Level(building, ctrl.type, sheet, name, "Locked")];
        }
    }

    static Node Level(Node building, BuildingType type, Spreadsheet sheet, string name, string state)
    {
        var (wide, high) = (sheet.GetFloat(name, "Width", 0, 1), sheet.GetFloat(name, "Height", 0, 1));
        var level = Add(building, state);
        (level.Layer, level.Active) = (building.Parent!.Layer, false);
        level.Add<CityModel>().model = sheet.GetString(name, state, 0, "");
        level.Add<BuildingSelectHelper>().buildingType = type;
        var shape = level.Add<BoxCollider>();
        (shape.Size, shape.Centre) = (new(wide, high, wide * 0.8f), new(0, high / 2, 0));
        Add(level, "HUD", building.PointToLocal(Place(sheet, name, "Plate ")));
        return level;
    }

    // ---- people

    static void AddPeople(Node people)
    {
        people.Add<CityTroopVisual>();
        var figures = new Spreadsheet("city_figures");
        var priority = 0;
        foreach (var type in figures.Categories)
            for (int row = 0, rows = figures.GetNumRows(type); row < rows; row++) AddFigure(people, figures, type, row, priority++);
        AddStands(people);
    }

    static void AddFigure(Node people, Spreadsheet sheet, string type, int row, int priority)
    {
        var figure = Add(people, $"{type}{row}").Add<CityTroopVisualCfg>();
        (figure.priority, figure.cfg_type) = (priority, Spreadsheet.ParseContainEnum(type, CityTroopVisualCfg.Type.Special));
        (figure.tag_param, figure.move_spd) = (sheet.GetString(type, "Tag", row, ""), sheet.GetFloat(type, "Speed", row, 0.5f));
        (figure.unit_type, figure.speical_model) = (sheet.GetContainEnum(type, "Unit Type", row, UnitType.UNIT_NONE), sheet.GetString(type, "Special Model", row, ""));
    }

    static void AddStands(Node people)
    {
        var sheet = new Spreadsheet("city_stands");
        var points = new Dictionary<string, CityTroopVisualPoint>();
        foreach (var id in sheet.Categories)
        {
            points[id] = Add(people, id, Place(sheet, id), sheet.GetFloat(id, "Yaw", 0, 0)).Add<CityTroopVisualPoint>();
            points[id].point_tag = sheet.GetString(id, "Tag", 0, "");
        }
        foreach (var (id, point) in points)
            point.neighbors = [.. sheet.GetString(id, "Neighbours", 0, "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(near => points[near])];
    }

    // ---- camera

    static void AddCamera(Node node)
    {
        node.Tag = Camera.MAIN_TAG;
        node.Add<Camera>().Near = 1;
        node.Add<CameraModuleCtrl>().SelectionLayer = Layers.Mask(BUILDING_LAYER);
        node.Add<DragRecogniser>();
        node.Add<TapRecogniser>();
        node.Add<PinchRecogniser>();
    }

    static void AddWaypoints(Node node)
    {
        var group = node.Add<CameraWaypointGroup>();
        var sheet = new Spreadsheet("city_waypoints");
        group.m_startingWaypoint = BuildingType.BUILDING_HEROTEMPLE;
        group.m_waypointCameras =
        [
            .. sheet.Categories.Select(order => new CameraWaypointGroup.WaypointCamera
            {
                m_name = sheet.GetContainEnum(order, "Type", 0, BuildingType.BUILDING_NONE), m_focusScale = sheet.GetFloat(order, "Focus Scale", 0, 1),
                m_positionCam = Marker(node, sheet, order, ""), m_focusCam = Marker(node, sheet, order, "Focus "),
            }),
        ];
    }

    static Camera? Marker(Node parent, Spreadsheet sheet, string order, string which)
    {
        if (sheet.GetString(order, which + "X", 0, "") == "") return null;
        var marker = Add(parent, $"{which}{order}", Place(sheet, order, which));
        marker.LocalRotation = Turn.By(sheet.GetFloat(order, which + "Pitch", 0, 0), sheet.GetFloat(order, which + "Yaw", 0, 0), 0);
        var camera = marker.Add<Camera>();
        camera.FieldOfView = sheet.GetFloat(order, which + "FOV", 0, 60);
        return camera;
    }

    static Vector3 Place(Spreadsheet sheet, string tab, string which = "") =>
        new(sheet.GetFloat(tab, which + "X", 0, 0), sheet.GetFloat(tab, which + "Y", 0, 0), sheet.GetFloat(tab, which + "Z", 0, 0));
}
