/*
 * Runs a visit to the board from loading to leaving. Load starts the level, and OnLoaded finds the
 * board in it, has SetUp build a BoardScene and register its parts with CampaignMgr, and then
 * shows the whole road. From there two events drive it: entering a chapter raises that chapter's
 * stops, and coming back to the Campaign context sinks them again, with m_shownChapter telling
 * which of the two views is on. OnDisabled takes back what SetUp registered, so a new visit starts
 * clean.
 */
namespace Quarnel;

/// <summary>
/// The level "Map". Its land rests in the level cache; all that stands on it is set up for each visit,
/// so that nothing of the board listens or shows while the player is elsewhere.
/// </summary>
public sealed class CampaignBoard : Component, IModelHost
{
    const string LEVEL = "Map";

    /// <summary>By then the stops and their statues are under the ground.</summary>
    const float SINKING_TIME = 0.6f;

    sealed class Scenery : ITask
    {
        public bool TaskHasProgress => true;

        public float TaskProgress => CityModel.Progress;

        public string TaskDescription => UIUtility.GetLocal("CAMPAIGN/WHOLE_ROAD");
    }

    /// <summary>
    /// Set by SetUp and not cleared on leaving, so test m_pieces, not this, to learn whether the
    /// board is set up.
    /// </summary>
    BoardScene m_scene = null!;
    Node? m_pieces;
    /// <summary>
    /// Counts from 1; 0 means the whole road is shown. Subtract 1 to index areas, chapters or
    /// backgrounds.
    /// </summary>
    int m_shownChapter;

    static CampaignMgr Road => CampaignMgr.Instance;

    public static void Load()
    {
        var scenery = new Scenery();
        if (!LevelMgr.Instance.LoadLevelAsync(LEVEL, OnLoaded, scenery.TaskDescription, scenery, showLoadingScreen: true))
            Log.Warn("Failed to load the board: another level is loading.");
    }

    protected override void OnDisabled()
    {
        // Null before SetUp and after the first teardown, so a second disable does nothing.
        if (m_pieces is null) return;
        Node.Destroy(m_pieces);
        m_pieces = null;
        // A put-away still waiting would otherwise run on stops that have just been destroyed.
        CancelCalls();
        if (GameCore.IsQuiting || !CampaignMgr.Exists) return;
        ClientContext.Instance.onContextInto -= HandleContextInto;
        ClientControl.Instance?.onGameModeChanged -= HandleGameModeChanged;
        Road.onChapterEnter -= HandleChapterEnter;
        Road.chapters = [];
        Road.cameraConfig = null;
        Road.nodes.Clear();
        Road.m_worldObj.Clear();
        Road.m_regionObj.Clear();
    }

    [Template("Scenes/" + LEVEL)]
    static void Level(Node level)
    {
        level.Add<CampaignBoard>();
        Node.Template("Land", level).Add<CityModel>().model = LEVEL;
    }

    static void OnLoaded(bool error)
    {
        // A failed load and a level without a board end alike: the player is sent to the Manor and
        // nothing is set up.
        if (error || LevelMgr.Instance.Current?.Get<CampaignBoard>() is not { } board)
        {
            ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { IgnoreIdle = true });
            return;
        }
        board.SetUp();
        board.ShowWholeRoad();
        ContextNodeCampaign.OnCampaignLoadedBegin();
        ClientControl.SetOnChangedCallback(ContextNodeCampaign.OnCampaignLoadedFinish);
    }

    void SetUp()
    {
        m_pieces = new Node("Pieces", Node) { Active = false };
        m_scene = new(m_pieces);
        m_pieces.Active = true;
        m_scene.Map.Init(m_scene.Areas);
        // May find no light yet if the land is still loading; OnModelLoaded then hands it over
        // later.
        m_scene.Map.mapLight = Node.GetDown<Daylight>();

        CampaignNodeBasicStatue.PreForInit();
        // Making a chapter also calls Init on its stops and links their events, so PreForInit goes
        // before it.
        Road.chapters = [.. m_scene.Areas.Select(static area => new CampaignChapter(area.chapter, area.nodes))];
        // Set through the indexer, so of two stops with the same keyName the later one stays and
        // nothing throws.
        foreach (var node in m_scene.Areas.SelectMany(static area => area.nodes)) Road.nodes[node.keyName] = node;
        Road.cameraConfig = m_scene.Rig;
        Road.m_worldObj.Add(m_scene.Home);
        Road.m_regionObj.Add(m_scene.House);
        Road.onChapterEnter += HandleChapterEnter;
        ClientContext.Instance.onContextInto += HandleContextInto;
        ClientControl.Instance?.onGameModeChanged += HandleGameModeChanged;
    }

    void ShowWholeRoad()
    {
        m_shownChapter = 0;
        Road.inRegion = Math.Max(Road.inRegion, 0);
        Road.UpdateZoomLevelAccess();
        // The flag counts from 1 and the levels from 0: flag 2 picks the whole road. It goes
        // before ExitRegion, which reads the level to find where the camera belongs; with time 0
        // it jumps there.
        m_scene.Rig.SetCurrentLevel(CampaignMgr.PlayerZoomFlag - 1);
        m_scene.Rig.ExitRegion(0, bgInstant: true);
        // The two fog calls share the work at the flag: with flag 3 this one clears chapters 1 to
        // 3 and the next covers 4 and beyond.
        m_scene.Map.FogCheck(CampaignMgr.ChapterFlag);
        m_scene.Map.UaFogCtrl(CampaignMgr.ChapterFlag, vis: true);
        m_scene.House.FadeOut(0);
        // With m_shownChapter at 0 this hides the stops of all areas.
        PutAwaySunkChapters();
    }

    public void OnModelLoaded(Node piece)
    {
        // A piece may arrive after the board is left, or carry no light; in both cases the present
        // light stays.
        if (m_pieces is not null && piece.GetDown<Daylight>() is { } light) m_scene.Map.mapLight = light;
    }

    /// <summary>A chapter is a step on the way back, however often the player changes it.</summary>
    void HandleChapterEnter(int chapter)
    {
        // From chapter 2 straight to 4, background 1 closes and the stops of 2 sink before those
        // of 4 are shown. Entering the chapter already shown skips this.
        if (m_shownChapter != 0 && m_shownChapter != chapter)
        {
            m_scene.Rig.CloseBackground(m_shownChapter - 1, instant: false);
            SinkShownChapter();
        }
        // Set after the sinking, which puts it to 0. The put-away that follows reads the new
        // number and so leaves these stops standing.
        m_shownChapter = chapter;
        StopsOf(m_scene.Areas[chapter - 1]).Show(true);
        SetLight();
        var context = ClientContext.Instance;
        if (context.GetStackTopType() == ContextNodeType.Campaign)
            context.SwitchIn(ContextNodeType.CampaignChapter, new() { IgnoreOnce = true, IgnoreIdle = true, UseCache = true });
    }

    void HandleContextInto(ContextNodeType place)
    {
        // The first arrival on the board also raises this event, but with no chapter shown there
        // is nothing to leave.
        if (place != ContextNodeType.Campaign || m_shownChapter == 0) return;
        var seconds = GameCore.Configuration.GetFloat("CameraExitRegionTime", 1);
        // Names the chapter being left until the camera and the fades have started, and goes to 0
        // only then, so what runs between still sees it.
        Road.inRegion = m_shownChapter;
        m_scene.Rig.ExitRegion(seconds, bgInstant: false);
        SinkShownChapter();
        foreach (var ofRegion in Road.m_regionObj) ofRegion.FadeOut(seconds);
        foreach (var ofWorld in Road.m_worldObj) ofWorld.FadeIn();
        Road.inRegion = 0;
        // By now m_shownChapter is 0, which matches no region, so the lighting effects stop
        // everywhere.
        SetLight();
        ManorMgr.Instance.PlayCityMusic();
        Road.NotifyChapterExit(seconds);
    }

    /// <summary>The board is seen a moment longer, but the player has chosen where he goes.</summary>
    void HandleGameModeChanged(GameMode from, GameMode to) => m_scene.Rig.Node.Get<TapRecogniser>()!.Enabled = false;

    void SetLight()
    {
        m_scene.Map.SetMapLightColor(CampaignMgr.GetTierColor(CampaignMgr.SelectedTier));
        m_scene.Map.SetMapLightingFX(m_shownChapter, CampaignMgr.SelectedTier);
    }

    void SinkShownChapter()
    {
        Road.chapters[m_shownChapter - 1].ShowChapter(false, 0, bFast: false);
        m_shownChapter = 0;
        // One put-away serves several quick changes, timed from the last: sinkings at 0 and 0.4
        // seconds give one at 1.0, not at 0.6, when the second chapter would still be in sight.
        CancelCalls(nameof(PutAwaySunkChapters));
        Call(nameof(PutAwaySunkChapters), SINKING_TIME);
    }

    /// <summary>Else an event that begins there would answer taps from under the ground.</summary>
    void PutAwaySunkChapters()
    {
        foreach (var area in m_scene.Areas) StopsOf(area).Show(area.chapter == m_shownChapter);
    }

    /// <summary>
    /// Goes by the first stop's parent, so it stands for the whole area only while the stops of an
    /// area share one parent. An area without stops gives null.
    /// </summary>
    static Node? StopsOf(CampaignRegionArea area) => area.nodes.FirstOrDefault()?.Node.Parent;
}
