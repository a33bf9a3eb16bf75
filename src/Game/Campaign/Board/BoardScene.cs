/*
 * Builds the board's whole node tree under one root, in a single run of the constructor. The
 * sheets are read into lookups by chapter, then come camera and land, then for each chapter its
 * flight, its area of stops and its fog, and last the two town rings and the tutorial hero. The
 * results are left in the properties for CampaignBoard to wire up. Arrays made here are in chapter
 * order, and their readers take index chapter - 1. The steps depend on one another: areas need the
 * camera's chapters, and lighting nodes need the areas.
 */
using static Quarnel.BoardProps;

namespace Quarnel;

/// <summary>Sets camera, lands and stops on the board, where the sheets of its places say.</summary>
sealed partial class BoardScene
{
    const int NEAR_CHAPTERS = 2, SIMPLE_BACKGROUND_CHAPTER = 3;
    const float LAND_HEIGHT = 0.8f, CLOUD_HEIGHT = 3.6f;

    readonly Node m_root;
    readonly Material m_plain = Paint("MAT_MRK_Piece", "#8C6BC8");
    /// <summary>
    /// A lookup gives an empty sequence for a chapter without rows, where a dictionary would throw.
    /// </summary>
    readonly ILookup<int, PlaceRow> m_stops = PlaceRow.All("map_stops").ToLookup(ChapterOf);
    readonly ILookup<int, PlaceRow> m_entrances = PlaceRow.All("map_entrances").ToLookup(ChapterOf);

    /// <param name="root">Switched off until all is there.</param>
    public BoardScene(Node root)
    {
        m_root = root;
        // Row 0 is the view of the whole road, the others are the views of single chapters. Two
        // rows for one chapter, or a chapter that has stops but no view, throw here or below.
        var views = PlaceRow.All("map_pages").ToDictionary(ChapterOf);
        Rig = AddCamera(views[0]);
        Map = Add(root, "Lands", ROSE_PLACE).Add<CampaignMap>();
        Draw(Map.Node, "board_rose", m_plain);
        AddLooks();
        // Sorted so that chapter n lands at index n - 1, which holds only if the chapters in the
        // sheet run from 1 without a gap. With chapters 1, 2 and 4 there would be three flights,
        // and AddArea(4) would reach for index 3 and throw.
        var numbers = m_stops.Select(static stops => stops.Key).Order().ToArray();
        // Comes before the areas, because AddArea takes its background from Rig.chapters.
        Rig.chapters = [.. numbers.Select(chapter => AddFlight(chapter, views[chapter]))];
        Areas = [.. numbers.Select(AddArea)];
        Map.fogRoots = [.. numbers.Select(AddFog)];
        Map.fxRoot = [.. Areas.Select(static area => Add(area.Node, "Lighting"))];
        Home = AddTownRing<CampaignWorldHome>("Home", "#FFC53D");
        House = AddTownRing<CampaignHouse>("House", "#6FB4FF");
        AddTutorialHero();
    }

    public CampaignConfig Rig { get; }

    public CampaignMap Map { get; }

    public CampaignRegionArea[] Areas { get; }

    public CampaignWorldHome Home { get; }

    public CampaignHouse House { get; }

    static Vector3 TOWN_PLACE => new(0, 0.7f, 2.7f);

    static Vector3 ROSE_PLACE => new(-3.5f, 0.1f, 27);

    /// <summary>From the view of the whole road to that of its first chapters.</summary>
    static Vector3 NEAR_SHIFT => new(6, -3, -0.5f);

    static int ChapterOf(PlaceRow row) => (int)row.Number("Chapter");

    static Quaternion TurnOf(PlaceRow view) => Turn.By(view.Number("Pitch"), view.Number("Yaw"), 0);

    CampaignConfig AddCamera(PlaceRow whole)
    {
        var node = Add(m_root, "Camera");
        node.Tag = Camera.MAIN_TAG;
        node.Add<Camera>().Near = 5;
        node.Add<BoardLens>();
        node.Add<TapRecogniser>();
        var rig = node.Add<CampaignConfig>();
        rig.zoom_in_visual_time = 1.6f;
        // Index 0 is the near view and index 1 the whole road; CampaignBoard picks one by the
        // player's zoom flag less 1. The count of the lookup is its number of chapters, not of
        // stops.
        rig.zoomLevels =
        [
            new() { pos = whole.Place() + NEAR_SHIFT, rotation = TurnOf(whole), finalChapter = NEAR_CHAPTERS },
            new() { pos = whole.Place(), rotation = TurnOf(whole), finalChapter = m_stops.Count },
        ];
        return rig;
    }

    /// <summary>
    /// Position and rotation come from the view's row, the kind of flight from the chapter number.
    /// A LookAt flight needs lookAtTrans and a PathUnion flight needs path, since CampaignConfig
    /// reads them for those kinds; the default kind needs neither.
    /// </summary>
    RegionConfig AddFlight(int chapter, PlaceRow view)
    {
        var region = new RegionConfig { pos = view.Place(), rotation = TurnOf(view), bgRegion = AddCamp(chapter) };
        region.ctrlType = chapter switch { 2 or 5 => CtrlType.LookAt, 3 => CtrlType.PathUnion, _ => CtrlType.Default };
        var middle = BoardLens.PointAt(region, 0.5f, 0.5f, LAND_HEIGHT);
        if (region.ctrlType == CtrlType.LookAt) region.lookAtTrans = Add(m_root, "LookAt", middle);
        if (region.ctrlType != CtrlType.PathUnion) return region;

        // Each point is set off from the flight's end and turned to the middle of the view: the
        // direction is middle less the point's own place, region.pos + offset.
        PathPoint Beside(Vector3 offset) => new() { Place = region.pos + offset, Turn = Turn.Towards(middle - region.pos - offset) };
        region.path = Add(m_root, "Path").Add<CameraPath>();
        // The last offset is zero, so the path ends just at region.pos, where the other kinds of
        // flight end too.
        region.path.Points = [Beside(new(-18, 14, 22)), Beside(new(-12, 4, 7)), Beside(Vector3.Zero)];
        return region;
    }

    CampaignRegionBG AddCamp(int chapter)
    {
        var camp = Add(m_root, $"Camp{chapter}").Add<CampaignRegionBG>();
        Draw(camp.Node, $"board_camp_{chapter}", m_plain);
        camp.material_path = ["MAT_MRK_Camp"];
        camp.type = chapter == SIMPLE_BACKGROUND_CHAPTER ? CampaignRegionBgType.Simple : CampaignRegionBgType.Fade;
        camp.Init();
        // A camp starts closed, without a fade; CampaignConfig opens it when the camera flies into
        // the chapter.
        camp.CloseRegionBG(instant: true);
        return camp;
    }

    CampaignRegionArea AddArea(int chapter)
    {
        var places = m_stops[chapter].Select(static stop => stop.Place()).ToArray();
        // The centre of the box around the stops, not their average: stops at x 0, 1 and 8 give 4,
        // not 3. Aggregate without a seed throws on an empty array, but a chapter number taken
        // from the lookup has at least one stop.
        var middle = (places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2;
        var area = Add(m_root, $"Area{chapter}", middle).Add<CampaignRegionArea>();
        area.chapter = chapter;
        area.guideArea = Box(area.Node, 12, 0.1f);
        area.guideArea.Enabled = false;
        // The very camp that AddFlight made, so the area and the camera share one background.
        area.background = Rig.chapters[chapter - 1].bgRegion;
        area.nodes = AddNodes(chapter);
        return area;
    }

    CampaignFogRoot AddFog(int chapter)
    {
        var fog = Add(m_root, $"Fog{chapter}").Add<CampaignFogRoot>();
        foreach (var stop in m_stops[chapter])
        {
            foreach (var side in (int[])[-1, 1])
            {
                // Two clouds hang over each stop, one with side -1 at z -0.4 and one with side 1
                // at z 4.4, so that together they cover both sides of it. The whims keep them from
                // standing in rows.
                var drift = new Vector3(Whim.Int(-2, 3), CLOUD_HEIGHT + Whim.Int(0, 4) * 0.4f, 2 + side * 2.4f);
                var cloud = Add(fog.Node, "Cloud", stop.Place() + drift);
                cloud.LocalAngles = new(0, Whim.Int(0, 360), 0);
                Draw(cloud, "board_cloud", m_plain);
                var turning = cloud.Add<Turning>();
                turning.seconds = Whim.Int(9, 16);
                turning.swing = 12;
            }
        }
        return fog;
    }

    T AddTownRing<T>(string name, string colour) where T : CampaignFadeObject, new()
    {
        var node = Add(m_root, name, TOWN_PLACE);
        var material = Paint(name, colour);
        // Fading writes the alpha of the material's colour, which needs a transparent shader to
        // show. Each ring paints a material under its own name, as the two fade at different
        // times.
        material.Shader = new(Shader.CLEAR_PLACE) { IsTransparent = true };
        Draw(node, "board_ring", material);
        Box(node, 12, 4);
        // Added after the drawing and the box, because OnCreated of CampaignFadeObject gathers the
        // renderer's materials and the colliders, and does so once.
        return node.Add<T>();
    }

    void AddTutorialHero()
    {
        const string KEY = "Tutorial_Hero_Tibb";
        // Stands beside the third stop of chapter 1, in the order of the sheet; ElementAt throws
        // if that chapter has fewer than three.
        var spot = Add(m_root, KEY, m_stops[1].ElementAt(2).Place() + new Vector3(2.4f, 0, 1.2f)).Add<CampaignTutorialHeroNode>();
        spot.keyName = KEY;
        // The figure gets a node of its own, so that doubling its scale leaves the tap box on the
        // parent as it is.
        spot.nodeRoot = Add(spot.Node, "Figure");
        spot.nodeRoot.LocalScale = new(2);
        spot.Node.Add<CampaignNodeTutorialHeroStatue>().anchor = spot.nodeRoot;
        Box(spot.Node, 1.4f, 2);
    }
}
