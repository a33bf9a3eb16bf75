/*
 * Builds what stands on the campaign board: battle stops, the pegs between them, event entrances
 * and one chapter's cellar. AddLooks registers the shared materials and meshes by name, and
 * AddNodes builds one chapter from its rows in m_stops and m_entrances. Each stop begins in
 * AddNode, which gives it its anchors and tap box, and then receives its models. Event stops are
 * enlarged as a whole, so sizes and heights given in board measure are divided by the stop's
 * scale. The pieces are drawn with m_plain, which must be set beforehand.
 */
using static Quarnel.BoardProps;
using Base = Quarnel.CampaignNodeBaseMaterial;

namespace Quarnel;

sealed partial class BoardScene
{
    const string FLAG = "PFB_flag", CELLAR = "goblins";
    const int CELLAR_CHAPTER = 2;
    /// <summary>
    /// Heights count from the stop's own origin: its top lies at 0.48, its sunken place at 0.48 - 4
    /// = -3.52, and statues wait at -8.
    /// </summary>
    const float BASE_HEIGHT = 0.48f, SINK_DEPTH = 4, STATUE_DEPTH = 8, EVENT_HEIGHT = 1.7f, BUST_SCALE = 1.25f;

    /// <summary>A wandering boss's statue makes its whole stop this large; the other events match it.</summary>
    const float EVENT_SCALE = 3;

    /// <summary>Where a stop answers taps, in the board's own measure.</summary>
    const float TAP_WIDTH = 3.4f, TAP_DEPTH = 2.6f;

    /// <summary>How far before a stop its name stands, and how far its stars. A boss's base is larger.</summary>
    static readonly (float Name, float Stars) AHEAD = (0.8f, 3.3f), AHEAD_OF_BOSS = (0.9f, 3.9f);

    static Vector3 CELLAR_OFFSET => new(-4.6f, 0.6f, 0);

    void AddLooks()
    {
        (string Name, string Colour)[] metals =
        [
            (Base.DARK, "#5A5470"), (Base.NORMAL, "#8C6BC8"), (Base.BRONZE, "#A35C30"),
            (Base.SILVER, "#9AA6B8"), (Base.GOLD, "#DDA028"), (Base.MASTERED, "#DDA028"),
        ];
        foreach (var (name, colour) in metals) Base.AddMaterial(Paint(name, colour));
        CampaignNodeBasicStatue.SetSymbolMaterials(Paint(CampaignNodeBasicStatue.MaterailBronzeStr, "#A35C30"),
            Paint(CampaignNodeBasicStatue.MaterailSilverStr, "#9AA6B8"), Paint(CampaignNodeBasicStatue.MaterailGoldStr, "#DDA028"));

        var shapes = Add(m_root, "Shapes").Add<CampaignNodeMeshMgr>();
        // These renderers only lend their meshes; switching off their parent keeps them from being
        // drawn on the board.
        shapes.Node.Active = false;
        MeshFilterInfo Shape(string name, string piece) => new(name, Draw(Add(shapes.Node, name), piece, m_plain));
        shapes.meshInfos =
            [Shape(Base.PLAIN_MESH, "board_base"), Shape(Base.MASTERED_MESH, "board_base_mastered"), Shape(Base.BOSS_MESH, "board_base_boss")];
        foreach (var shape in shapes.meshInfos) Base.AddMesh(shape.name, shape.meshFilter.Mesh);
    }

    /// <summary>All have one parent, which is switched on while their chapter is in view.</summary>
    CampaignNode[] AddNodes(int chapter)
    {
        var parent = Add(m_root, $"Stops{chapter}");
        var nodes = new List<CampaignNode>();
        foreach (var row in m_stops[chapter])
        {
            // A campaign that is unknown or disabled gets no stop, and the next path bridges the
            // gap: if the second of three is disabled, the pegs run from the first to the third.
            if (CampaignMgr.GetResCampaignInfo(row.Text("Id")) is not { isEnable: true } info) continue;
            var stop = AddStop(parent, info, row.Place());
            if (nodes.Count > 0) AddPath(parent, nodes[^1], stop);
            nodes.Add(stop);
        }
        // Taken from the rows and not from the nodes, so the cellar keeps its place even if the
        // last stop is disabled. A chapter needs at least one row, as Last throws on none.
        var lastPlace = m_stops[chapter].Last().Place();
        // Added after the stops are joined, so no path leads to an entrance. OfType drops the
        // nulls that AddEvent returns.
        nodes.AddRange(m_entrances[chapter].Select(row => AddEvent(parent, row)).OfType<CampaignNode>());
        if (chapter == CELLAR_CHAPTER) nodes.Add(AddCellar(parent, lastPlace + CELLAR_OFFSET));
        foreach (var (index, node) in nodes.Index())
        {
            node.bobSequence = (short)index;
            // Later nodes bob more slowly, up to a limit: index 0 takes 0.5, index 3 takes 0.77,
            // and from index 8 on it stays at 1.22.
            node.bobTotalTime = 0.5f + Math.Min(index, 8) * 0.09f;
        }
        return [.. nodes];
    }

    static T AddNode<T>(Node parent, string name, Vector3 place, float scale = 1) where T : CampaignNode, new()
    {
        var node = Add(parent, name, place).Add<T>();
        node.Node.LocalScale = new(scale);
        node.keyName = name;
        // Child positions are multiplied by the stop's scale, so they are divided by it first: at
        // scale 3 the local height is 0.16, which is 0.48 on the board. The tap box below is
        // divided for the same reason.
        node.top = Add(node.Node, "Top", new Vector3(0, BASE_HEIGHT, 0) / scale);
        node.bottom = Add(node.Node, "Bottom", new Vector3(0, BASE_HEIGHT - SINK_DEPTH, 0) / scale);
        node.sinkTotalTime = 0.4f;
        Box(node.Node, TAP_WIDTH / scale, TAP_DEPTH / scale);
        return node;
    }

    CampaignNode AddStop(Node parent, ResCampaignInfo info, Vector3 place)
    {
        var stop = AddNode<CampaignNode>(parent, info.name, place);
        var plinth = Draw(Add(stop.Node, "Base"), "board_base", m_plain);
        stop.activersList = [plinth.Node.Add<Base>()];
        stop.Node.Add<CampaignNodeCanDoFx>().offset = new(0, 0.1f, 0);
        var hud = stop.Node.Add<CampaignNodeHud>();
        var ahead = info.isBossNode ? AHEAD_OF_BOSS : AHEAD;
        hud.extra_hud_anchor = Add(stop.Node, "Sign", new(0, BASE_HEIGHT, ahead.Name));
        hud.extra_bottom_hud_anchor = Add(stop.Node, "Foot", new(0, 0, ahead.Stars));
        // A boss stop shows a bust and is finished here. If its army names no boss, it goes on to
        // get flags like an ordinary stop.
        if (info.isBossNode && CampaignMgr.GetArmyHeros(info.name, 1, out _).Find(static hero => hero.isBoss) is { } boss)
        {
            hud.bossIcon = boss.Icon;
            AddStatue<CampaignNodeStatue>(stop.Node, BUST_SCALE).hero_id = boss.defId;
            return stop;
        }
        var flag = AddStatue<CampaignNodeFlag>(stop.Node, 1);
        for (var tier = 1; tier <= CampaignMgr.GetMaxTier(info.name); tier++) flag.AddStatue(tier, FLAG, info.isBossNode, info.bossDelay, null);
        return stop;
    }

    static T AddStatue<T>(Node stop, float scale) where T : CampaignNodeBasicStatue, new()
    {
        var statue = stop.Add<T>();
        statue.bob_offset = new(0, BASE_HEIGHT, 0);
        statue.preAnchors = new Node[CampaignNodeBasicStatue.PRE_ANCHOR_COUNT];
        for (var i = 0; i < statue.preAnchors.Length; i++)
        {
            statue.preAnchors[i] = Add(stop, $"Statue{i}_{stop.Name}", new(0, -STATUE_DEPTH, 0));
            // Divided by BOB_SCALE so that a statue enlarged by that factor ends up at the wanted
            // scale, 1.25 for a bust and 1 for a flag.
            statue.preAnchors[i].LocalScale = new(scale / CampaignNodeBasicStatue.BOB_SCALE);
        }
        return statue;
    }

    void AddPath(Node parent, CampaignNode from, CampaignNode to)
    {
        var path = Add(parent, $"Path_{to.keyName}").Add<CampaignPathNode>();
        // The stops' positions are used as the pegs' local ones, which fits as long as the path's
        // node and its parents are neither moved nor scaled.
        Renderer Peg(float share) => Draw(Add(path.Node, "Peg", Vector3.Lerp(from.Node.Position, to.Node.Position, share)), "board_peg", m_plain);
        path.m_renderers = [Peg(0.36f), Peg(0.5f), Peg(0.64f)];
        path.activeColor = Colours.Parse("#DDA028");
        path.nodeOwner = to;
        // Comes last, when the path already has its pegs, its colour and its owner, the stop it
        // leads to.
        path.FollowOwner();
    }

    /// <summary>Null for the entrances that only the pages have.</summary>
    CampaignNode? AddEvent(Node parent, PlaceRow row)
    {
        // Chapters count from 1 and Rig.chapters from 0. U and V are shares of the chapter's page,
        // so the entrance stands where the page shows it; 0.5 and 0.5 lie straight ahead of the
        // camera.
        var place = BoardLens.PointAt(Rig.chapters[ChapterOf(row) - 1], row.Number("U"), row.Number("V"), EVENT_HEIGHT);
        var name = $"{row.Text("Type")}{ChapterOf(row)}";
        return row.Text("Type") switch
        {
            "MiniEventEncounter" => AddBoss<CampaignMiniBoss, CampaignNodeMiniBossStatue>(parent, name, place),
            "AllianceMiniBoss" => AddBoss<CampaignAllianceMiniBoss, CampaignNodeAllianceMiniBossStatue>(parent, name, place),
            "WorldBoss" => AddBoss<CampaignWorldBoss, CampaignNodeWorldBossStatue>(parent, name, place),
            "RandomDungeon" => WithCellar(AddEventNode<CampaignRandomDungeon>(parent, name, place)),
            "HiddenTreasure" => WithChest(AddEventNode<CampaignTreasure>(parent, name, place)),
            _ => null,
        };
    }

    T AddEventNode<T>(Node parent, string name, Vector3 place) where T : CampaignStandaloneNode, new()
    {
        var node = AddNode<T>(parent, name, place, EVENT_SCALE);
        Draw(AddUnscaled(node.Node, "Base"), "board_base_boss", m_plain);
        node.sparkleFx = AddUnscaled(node.Node, "Sparkle");
        // Switched off before the model component is added, so that the sparkle does not show
        // until something turns it on.
        node.sparkleFx.Active = false;
        var sparkle = node.sparkleFx.Add<CityModel>();
        sparkle.bundle = CommonDef.AB_FXS;
        sparkle.model = CampaignNodeCanDoFx.canDoFx;
        return node;
    }

    CampaignNode AddBoss<T, TStatue>(Node parent, string name, Vector3 place)
        where T : CampaignStandaloneNode, new() where TStatue : CampaignNodeBossStatue, new()
    {
        var node = AddEventNode<T>(parent, name, place);
        // The statue hangs on the lift and not on the stop, so it can rise and sink while the base
        // stays.
        node.Node.Add<TStatue>().anchor = AddLift(node.Node);
        return node;
    }

    CampaignNode AddCellar(Node parent, Vector3 place)
    {
        var cellar = AddNode<CampaignDungeon>(parent, CELLAR, place);
        Draw(Add(cellar.Node, "Base"), "board_base_boss", m_plain);
        // WithCellar has just added the component, so Get finds it; the order cannot be turned
        // round.
        WithCellar(cellar).Node.Get<CampaignNodeAttachStatue>()!.forceDisplay = true;
        return cellar;
    }

    CampaignNode WithCellar(CampaignNode node)
    {
        Draw(AddUnscaled(AddLift(node.Node), "Cellar"), "board_cellar", m_plain);
        node.Node.Add<CampaignNodeAttachStatue>();
        return node;
    }

    CampaignTreasure WithChest(CampaignTreasure node)
    {
        var chest = AddUnscaled(node.top!, "Chest");
        // Multiplies the scale that cancels the stop's: at 3 the chest has 1/3 × 1.4, which makes
        // it 1.4 on the board.
        chest.LocalScale *= 1.4f;
        Draw(chest, "board_chest", m_plain);
        var lid = StatueHinge.AddTo(Add(chest, "Lid"), CampaignTreasure.OPEN, CampaignTreasure.RESET);
        lid.restPlace = new(0, 0.84f, -0.57f);
        // Both places are the same, so the lid only turns about its hinge, by 100 degrees.
        lid.movedPlace = lid.restPlace;
        lid.movedAngles = new(-100, 0, 0);
        Draw(lid.Node, "board_lid", m_plain);
        node.treasureAnimator = lid.Node.Get<Animator>();
        return node;
    }

    static Node AddLift(Node stop)
    {
        var lift = StatueHinge.AddTo(Add(stop, "Lift"), CampaignNodeAnimatorStatue.ON, CampaignNodeAnimatorStatue.OFF);
        // At an event's scale of 3 the lift travels between local heights of about -2.67 and 0.16,
        // which are -8 and 0.48 on the board.
        lift.restPlace = new Vector3(0, -STATUE_DEPTH, 0) / stop.LocalScale;
        lift.movedPlace = new Vector3(0, BASE_HEIGHT, 0) / stop.LocalScale;
        return lift.Node;
    }

    /// <summary>
    /// Cancels the parent's scale for the node's size, but not for its position. It is worked out
    /// once, so the parent must have its final scale by now; AddNode sets that before any child is
    /// added.
    /// </summary>
    static Node AddUnscaled(Node parent, string name) => new(name, parent) { LocalScale = Vector3.One / parent.WorldScale };
}
