/*
 * Builds the city's scene template. City makes a child node for each part and hands it to the
 * method that fills it; buildings, figures, stands and waypoints come from PlaceRow sheets. Models
 * are only named here: a CityModel loads its piece once its node is switched on, so nodes left
 * inactive cost no loading yet. Add makes the plain nodes, AddEffect those that carry an effect,
 * and Level one look of a building.
 */
namespace Quarnel;

/// <summary>The city: where its buildings stand, where its people walk and the camera passes. The sheets of its places say where.</summary>
static class CityScene
{
    /// <summary>
    /// Buildings are put on this layer and the camera selects from it alone, so the two uses must
    /// stay the same.
    /// </summary>
    const string BUILDING_LAYER = "Building";

    /// <summary>So much of a building answers taps: spires and eaves would take those meant for the houses behind.</summary>
    static Vector3 BODY => new(0.9f, 0.76f, 0.5f);

    /// <summary>What a name covers answers for its building.</summary>
    static Vector3 PLATE => new(9, 2.6f, 2);

    [Template("Scenes/City")]
    static void City(Node city)
    {
        city.Add<SceneVisualMgr>().sceneVisualSettings =
        [
            Look("Day", "Light", new() { fogColor = new(0.75f, 0.85f, 0.89f, 1), fogStartDistance = 180, fogEndDistance = 870 }),
            Look("Dusk", "Light1", new() { fogColor = new(0.79f, 0.45f, 0.54f, 1), fogStartDistance = 170, fogEndDistance = 800, ambientIntensity = 1.15f }),
        ];
        var view = city.Add<ManorViewSetting>();
        // Taken as a corner and a size, this reaches from -53 to 53 and from -37 to 37, with the
        // origin in the middle.
        view.manorBoundary = new(-53, -37, 106, 74);
        view.boundayAngle = 0;
        view.manorCenter = new(0, 9.3f, 0);
        Add(city, "Ground").Add<CityModel>().model = "City";
        AddBuildings(Add(city, "Buildings"));
        AddGodrays(Add(city, "Godrays"));
        AddLanterns(Add(city, "Holiday"));
        AddPeople(Add(city, "People"));
        AddLuckSprites(Add(city, "LuckSprites", new(-18, 21, 9)));
        // Holds the visual that merchants' ships look up by id, so it must exist before one is
        // launched.
        MerchantShips.LayPath(Add(city, "AirShipPath"));
        AddCamera(Add(city, "Camera"));
        AddWaypoints(Add(city, "Waypoints"));
    }

    internal static SceneVisualSettings Look(string name, string daylight, SceneVisualSettings.RenderSettings air) =>
        new() { Name = name, daylight = daylight, renderSettings = air };

    /// <summary>
    /// Place and yaw are relative to the parent; left out, the node lies at the parent's origin,
    /// unturned.
    /// </summary>
    internal static Node Add(Node parent, string name, Vector3 place = default, float yaw = 0)
    {
        var node = Node.Template(name, parent);
        (node.LocalPosition, node.LocalRotation) = (place, Turn.By(0, yaw, 0));
        return node;
    }

    // ---- buildings

    static void AddBuildings(Node parent)
    {
        // Set before the rows are read, because Level copies the layer from here to each look.
        parent.Layer = Layers.Find(BUILDING_LAYER);
        foreach (var row in PlaceRow.All("city_buildings"))
        {
            var building = Add(parent, row.Text("Type"), row.Place(), row.Number("Yaw"));
            if (IsScenery(row.Building))
            {
                // Scenery gets no BuildingCtrl to choose a look, so its single one is switched on
                // here.
                Level(building, row.Building, row, row.Text("Open")).Active = true;
                continue;
            }
            var ctrl = building.Add<BuildingCtrl>();
            ctrl.type = row.Building;
            // The order counts: open is 0, locked is 1, and the others follow as the sheet lists
            // them. Two others make four looks, all inactive at first.
            ctrl.buildingLeveled = [.. LooksOf(row).Select(model => Level(building, ctrl.type, row, model))];
            if (ctrl.type is BuildingType.BUILDING_MAP or BuildingType.BUILDING_HEROTEMPLE) AddDoors(ctrl);
            if (ctrl.type == BuildingType.BUILDING_EVENTAREA) AddFair(building, row);
        }
    }

    /// <summary>Nothing lies behind these: they have no name plate, and a tap on them does nothing.</summary>
    static bool IsScenery(BuildingType type) =>
        type is BuildingType.BUILDING_CASTLE or BuildingType.BUILDING_GEMMINE or BuildingType.BUILDING_COURTYARD or BuildingType.BUILDING_FORGING;

    /// <summary>Fires burn before it while something is on, and a veil hangs in the air while strays or the stair are.</summary>
    static void AddFair(Node building, PlaceRow row)
    {
        // The sheet gives the plate's place apart from the building's, so it is turned into the
        // building's own coordinates.
        Add(building, "HUD", building.PointToLocal(row.Place("Plate ")));
        var signs = building.Add<SpecialChallengeBuilding>();
        signs.fires = AddEffect(building, "Fires", "coals", new(0, 0.4f, 5));
        signs.protal = AddEffect(building, "Portal", "veil", new(0, 2.6f, 3.4f));
        // Hung under the veil, so it is shown and hidden along with it.
        signs.imgRenderer = AddPortalPicture(signs.protal);
    }

    /// <summary>What it shows is chosen when the portal opens.</summary>
    static MeshRenderer AddPortalPicture(Node portal)
    {
        var picture = Add(portal, "Picture", Vector3.Zero);
        picture.LocalRotation = Turn.By(90, 0, 0);
        picture.LocalScale = new(5, 1, 5);
        return MarkTemplates.Lay(picture, MarkTemplates.Paint(null, new(1, 0.85f, 0.6f, 1), 0.8f), order: 0);
    }

    /// <summary>The heroes show themselves only when the camera has arrived.</summary>
    static void AddDoors(BuildingCtrl ctrl)
    {
        ctrl.Node.Add<Animator>().Controller = BuildingDoors.States();
        ctrl.Node.Add<BuildingDoors>();
        ctrl.buildingAnimatorHelper = ctrl.Node.Add<BuildingAnimatorHelper>();
        ctrl.buildingAnimatorHelper.needCheckCameraFocused = ctrl.type == BuildingType.BUILDING_HEROTEMPLE;
    }

    static void AddGodrays(Node parent)
    {
        // Both lists below come from these rows, so a type and its rays share an index. A filter
        // on one alone would give buildings the wrong rays.
        var rows = PlaceRow.All("city_buildings").Where(static row => !IsScenery(row.Building)).ToArray();
        var rays = parent.Add<CityBuildingGodraysMgr>();
        rays.buildingTypes = [.. rows.Select(static row => row.Building)];
        rays.buildingGodrays = [.. rows.Select(row => AddEffect(parent, $"Rays_{row.Building}", "godray", row.Place()))];
        // Switched off at once, so that no ray's model is asked for until its node is switched on.
        foreach (var ray in rays.buildingGodrays) ray!.Active = false;
    }

    /// <summary>On the evenings of a market week the town lets lanterns rise.</summary>
    static void AddLanterns(Node parent)
    {
        var lanterns = AddEffect(parent, "Lanterns", "lanterns", new(0, 0, 12), "CityLanterns");
        lanterns.Active = false;
        var controller = parent.Add<HolidayController>();
        controller.holiday = "Dusk";
        controller.targets = [lanterns];
    }

    static void AddLuckSprites(Node crown)
    {
        // None ends the loop and also serves as the number of sprites, so it must stay last and
        // the values before it must run from 0 without gaps.
        for (var type = LuckSpriteType.Mythical; type < LuckSpriteType.None; type++)
        {
            // Spreads the sprites evenly round an ellipse, 6 to each side and 4 up and down. Value
            // 0 has sine 0 and cosine 1 and stands on top at (0, 4, 2); a quarter of the way round
            // is (6, 0, 2).
            var (sine, cosine) = MathF.SinCos((int)type * MathF.Tau / (int)LuckSpriteType.None);
            var sprite = AddEffect(crown, $"Sprite{type}", "fx_luck_sprite", new(6 * sine, 4 * cosine, 2));
            sprite.Add<LuckTreeSpriteFlyItem>().LuckSpriteType = type;
        }
    }

    /// <summary>
    /// An empty quality leaves the effect free of the quality table, so no setting hides it.
    /// </summary>
    static Node AddEffect(Node parent, string name, string effect, Vector3 place, string quality = "")
    {
        var model = Add(parent, name, place).Add<CityModel>();
        model.bundle = CommonDef.AB_FXS;
        model.model = effect;
        model.quality = quality;
        return model.Node;
    }

    /// <summary>Open, locked, and whatever else the place may look like.</summary>
    static IEnumerable<string> LooksOf(PlaceRow row) =>
        [row.Text("Open"), row.Text("Locked"), .. row.Text("Others").Split(';', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>
    /// Makes one look, inactive, with its model and tap box. The building must already hang under
    /// its parent, whose layer is read here.
    /// </summary>
    static Node Level(Node building, BuildingType type, PlaceRow row, string look)
    {
        var level = Add(building, look);
        (level.Layer, level.Active) = (building.Parent!.Layer, false);
        // The title is the building's name, so the loaded piece is called the same whichever look
        // is on.
        var model = level.Add<CityModel>();
        (model.model, model.title) = (look, building.Name);
        level.Add<BuildingSelectHelper>().buildingType = type;
        // Width serves for both ground directions. A width and height of 10 give a box of 9 by 7.6
        // by 5, and its centre at 3.8 sets its foot on the ground.
        var body = new Vector3(row.Number("Width"), row.Number("Height"), row.Number("Width")) * BODY;
        AddBox(level, body, new(0, body.Y / 2, 0));
        // Only the open look smokes. This stands before the return for scenery because the forge
        // is scenery and has a chimney too.
        if (look == row.Text("Open") && ChimneyOf(type) is { } top) AddEffect(level, "Chimney", "chimney", top, "CitySmoke");
        if (look == row.Text("Open") && type == BuildingType.BUILDING_ALLIANCE) HouseBanner.Hang(Add(level, "Banner", new(-0.6f, 8.3f, 3.1f)));
        if (IsScenery(type)) return level;
        // The look lies unturned at its building's origin, so a point in the building's
        // coordinates fits the look as well.
        var plate = Add(level, "HUD", building.PointToLocal(row.Place("Plate ")));
        AddBox(level, PLATE, plate.LocalPosition);
        return level;
    }

    static void AddBox(Node node, Vector3 size, Vector3 centre)
    {
        var box = node.Add<BoxCollider>();
        (box.Size, box.Centre) = (size, centre);
    }

    /// <summary>Where a fire burns under it.</summary>
    static Vector3? ChimneyOf(BuildingType type) => type switch
    {
        BuildingType.BUILDING_HEROTEMPLE => new(4.05f, 11.2f, -4.05f),
        BuildingType.BUILDING_FORGING => new(-3.75f, 10, -2.25f),
        _ => null,
    };

    // ---- people

    static void AddPeople(Node people)
    {
        people.Add<CityTroopVisual>();
        foreach (var row in PlaceRow.All("city_figures"))
        {
            // The priority set next is the number of children so far, this figure included: the
            // first row gets 1, the second 2. Moving rows in the sheet changes it.
            var figure = Add(people, row.Text("Type")).Add<CityTroopVisualCfg>();
            (figure.priority, figure.cfg_type) = (people.Children.Count, Spreadsheet.ParseContainEnum(row.Text("Type"), CityTroopVisualCfg.Type.Special));
            (figure.tag_param, figure.move_spd) = (row.Text("Tag"), row.Number("Speed"));
            (figure.unit_type, figure.speical_model) = (Spreadsheet.ParseContainEnum(row.Text("Unit Type"), UnitType.UNIT_NONE), row.Text("Special Model"));
        }
        // Must follow the figures: stands are children of the same node, and ten of them made
        // earlier would start the priorities at 11.
        AddStands(people);
    }

    static void AddStands(Node people)
    {
        var points = new Dictionary<string, CityTroopVisualPoint>();
        foreach (var row in PlaceRow.All("city_stands"))
        {
            var point = points[row.Text("Id")] = Add(people, row.Text("Id"), row.Place(), row.Number("Yaw")).Add<CityTroopVisualPoint>();
            point.point_tag = row.Text("Tag");
        }
        // A second pass, because a stand may name a neighbour whose row comes later. An id without
        // a row throws here. Links run one way unless both rows name each other.
        foreach (var row in PlaceRow.All("city_stands"))
            points[row.Text("Id")].neighbors = [.. row.Text("Neighbours").Split(';').Select(near => points[near])];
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
        group.m_startingWaypoint = BuildingType.BUILDING_HEROTEMPLE;
        group.m_minWPDis = 10;
        group.m_alignDPS = 150;
        group.m_swipeSustain = 0.88f;
        group.m_swipeThreshold = 0.02f;
        node.Add<PanByWindowHeight>().distance = 100;
        // Marker adds a camera node under this one for each view, so reading the rows also builds
        // the markers.
        group.m_waypointCameras =
        [
            .. PlaceRow.All("city_waypoints").Select(row => new CameraWaypointGroup.WaypointCamera
            {
                m_name = row.Building, m_focusScale = row.Number("Focus Scale"),
                m_positionCam = Marker(node, row, ""), m_focusCam = Marker(node, row, "Focus "),
            }),
        ];
    }

    /// <summary>
    /// The prefix picks the columns: "" reads "Pitch", "Focus " reads "Focus Pitch". An empty X
    /// means that the waypoint has no such view, and the result is null.
    /// </summary>
    static Camera? Marker(Node parent, PlaceRow row, string which)
    {
        if (row.Text(which + "X") == "") return null;
        var marker = Add(parent, which + row.Text("Type"), row.Place(which));
        // Replaces the turn that Add gave, which knows only yaw, since a view needs its pitch too.
        marker.LocalRotation = Turn.By(row.Number(which + "Pitch"), row.Number(which + "Yaw"), 0);
        var camera = marker.Add<Camera>();
        camera.FieldOfView = row.Number(which + "FOV");
        return camera;
    }
}
