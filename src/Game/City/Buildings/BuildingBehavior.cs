namespace Quarnel;

/// <summary>Knows the city's buildings: which of them are open, where they stand, and what lies behind each.</summary>
public sealed partial class BuildingBehavior : Component, IGameEventHandler
{
    const int TYPES = (int)BuildingType.BUILDING_END, RATINGS = 3;

    sealed class Shared
    {
        public BuildingBehavior? s_instance;
        public ResBuildingInfo?[,] s_buildingStaticInfos = new ResBuildingInfo?[TYPES, RATINGS];
        public bool s_firstEnterHeroTemple = true, showBuildingView;
    }

    static Shared S => World.State<Shared>();

    readonly OrderedDictionary<BuildingType, BuildingInst> buildingInstsList = [];
    readonly Dictionary<BuildingType, BuildingCtrl> buildingsList = [];
    List<BuildingCtrl> m_buildings = [];
    CityBuildingGodraysMgr? m_buildingGodrays;
    bool m_isInit, m_lastRuneLock;

    /// <summary>It comes with the core. Whoever asks before or after meets one that goes with the next scene.</summary>
    public static BuildingBehavior Instance => S.s_instance.OrNone() ?? new Node("BuildingBehavior").Add<BuildingBehavior>();

    /// <summary>Developers look at the buildings themselves.</summary>
    public static bool showBuildingView { get => S.showBuildingView; set => S.showBuildingView = value; }

    /// <summary>Raised when a building was entered, and when it is no longer selected.</summary>
    public event Action<BuildingType, bool, string>? onBuildingSelectionChanged;

    public static void Init()
    {
        var table = S.s_buildingStaticInfos;
        var sheet = new Spreadsheet("BuildingInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var info = new ResBuildingInfo();
            info.LoadFrom(sheet, tab, row);
            if (info.type < BuildingType.BUILDING_END && info.rating is >= 0 and < RATINGS) table[(int)info.type, info.rating] = info;
        }
    }

    public static ResBuildingInfo? GetStatic(BuildingType type, int rating) =>
        rating is > 0 and < RATINGS && type is >= 0 and < BuildingType.BUILDING_END ? S.s_buildingStaticInfos[(int)type, rating] : null;

    /// <summary>The building that exactly this level opens.</summary>
    public static ResBuildingInfo? GetBuildingInfo(int exactPlayerLevel)
    {
        foreach (var info in S.s_buildingStaticInfos) if (info?.playerLevel == exactPlayerLevel) return info;
        return null;
    }

    /// <summary>Those for which the player lacked nothing but a level above the first, up to the second.</summary>
    public static IEnumerable<ResBuildingInfo> OpenedBetween(int from, int to) => S.s_buildingStaticInfos.OfType<ResBuildingInfo>()
        .Where(info => from < info.playerLevel && info.playerLevel <= to && (info.pveReq == "" || CampaignMgr.IsCampaignFinished(info.pveReq, checkStar: false)));

    public static int GetTopBuildingRating(BuildingType type)
    {
        var table = S.s_buildingStaticInfos;
        return (table[(int)type, 1] ?? table[(int)type, 0])?.rating ?? 0;
    }

    public static ErrorCode CheckBuildingCondition(BuildingType type, int rating) =>
        GetTopBuildingRating(type) < rating ? ErrorCode.MANOR_BUILD_WRONG_REQUEST : ErrorCode.NONE;

    public BuildingInst? GetInst(BuildingType type) => buildingInstsList.GetValueOrDefault(type);

    public BuildingCtrl? GetCtrl(BuildingType type) => buildingsList.GetValueOrDefault(type).OrNone();

    /// <summary>The fairground works while something is on there.</summary>
    public bool IsBuildingWorking(BuildingType type) =>
        GetInst(type) is { isLock: false } && (type != BuildingType.BUILDING_EVENTAREA || SpecialEventMgr.Instance.IsEventBuildingWork());

    /// <summary>What has opened since the player was last here, in a battle say, is shown to him when the city is up.</summary>
    public void ResetBuildingInst(ICollection<BuildingInfo> datas)
    {
        m_playUnlockType.AddRange(datas.Where(data => !data.isLock && GetInst(data.type) is { isLock: true }).Select(static data => data.type));
        buildingInstsList.Clear();
        foreach (var data in datas) buildingInstsList[data.type] = new(data);
    }

    /// <summary>Takes over the buildings of a city that has just come up.</summary>
    public void ResetBuildingScene()
    {
        m_buildings = World.Current.Root.GetAllDown<BuildingCtrl>();
        m_buildingGodrays = World.Current.Root.GetDown<CityBuildingGodraysMgr>();
        if (PlayerMgr.GetLocalPlayer() is { } player) m_lastRuneLock = player.IsRuneLocked;
        foreach (var ctrl in m_buildings) Bind(ctrl);
        SpecialEventMgr.Instance.CheckEventWhenCityLoaded();
    }

    public void ClearBuildingScene()
    {
        foreach (var ctrl in m_buildings) ctrl.OrNone()?.DisableAllLevels();
    }

    public void EntryBuildingPreview() => ClearBuildingScene();

    public void UpdateEventArea(int index) => GetCtrl(BuildingType.BUILDING_EVENTAREA)?.LoadBuilding(index);

    public void ShowGodrays() => m_buildingGodrays.OrNone()?.ShowGodrays();
    public void HideGodrays() => m_buildingGodrays.OrNone()?.HideGodrays();

    public void InitPlayerRegister()
    {
        if (m_isInit) return;
        m_isInit = true;
        EventTriggerMgr.Instance.AddTriggerHandler(GameEventType.GAME_EVENT_TYPE_PLAYERLEVEL, this);
    }

    public void HandleGameEvent(GameEventType type, Deed deed)
    {
        if (type == GameEventType.GAME_EVENT_TYPE_PLAYERLEVEL && IsInCity) CheckUnlockBuilding();
    }

    static bool IsInCity => ClientControl.Instance is { GameMode: GameMode.GAMEMODE_MANOR };

    protected override void OnCreated() => S.s_instance = this;

    void Bind(BuildingCtrl ctrl)
    {
        ctrl.DisableAllLevels();
        buildingsList[ctrl.type] = ctrl;
        if (GetInst(ctrl.type) is null) return;
        ctrl.LoadBuilding(-1);
        if (ctrl.type == BuildingType.BUILDING_SHOP) StoreMgr.RefreshScheduleMerchant();
    }
}
