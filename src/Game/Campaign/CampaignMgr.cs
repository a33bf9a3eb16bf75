namespace Quarnel;

/// <summary>The road: its stops, how far the player has come, and the stop that he has chosen. Questions about it are static.</summary>
public sealed partial class CampaignMgr : Component, IClientState, IBattlePveInfoProvider, IRegionSelectInfoProvider, IRegionEntranceInfoProvider
{
    public const string TIER_FLAG = "_Tier";
    const int ALL_STARS = 3;

    sealed class Shared
    {
        public CampaignMgr? s_instance;
        public bool canPromptFirstPack;
        public Tables Tables = new();
    }

    /// <summary>The chapter in view; 0 is the whole road.</summary>
    public int inRegion;

    /// <summary>The tier that the board shows. The set-up has its own, <see cref="EncounterTier"/>.</summary>
    public int selectTier = 1;

    /// <summary>The stop entered last, which the developer menu can finish.</summary>
    public string debugCampaignId = "";

    string m_campaignName = "";

    static Shared S => World.State<Shared>();

    public static CampaignMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("CampaignMgr").Add<CampaignMgr>());

    public static bool Exists => S.s_instance != null;

    /// <summary>The first offer of the road is due. Whoever shows it clears this.</summary>
    public static bool canPromptFirstPack { get => S.canPromptFirstPack; set => S.canPromptFirstPack = value; }

    public static string CampaignId => Instance.m_campaignName;

    public static string CampaignUID => CorrectUnique(CampaignId, Instance.EncounterTier);

    public static int SelectedTier
    {
        get => Instance.selectTier;
        set
        {
            var road = Instance;
            if (road.selectTier == value) return;
            road.selectTier = value;
            road.chapters.ElementAtOrDefault(road.inRegion - 1)?.TriggerRefresh();
        }
    }

    public string EncounterName { get; set; } = "";

    public int EncounterTier { get; set; }

    public static void Init() => LoadCampaignInfoFromDesignSheets();

    public static void Requeset(string? customFlag) => Log.Info("Requesting Campaign");

    public static string GetUniqueCampaignIdBySelectedDiff(string name) => CorrectUnique(name, SelectedTier);

    public static Vector4 GetTierColor(int tier) => tier switch
    {
        >= 0 and <= 3 => Colours.White,
        >= 4 and <= 6 => new Vector4(33, 33, 33, 255) / 255,
        _ => new Vector4(76, 41, 41, 255) / 255,
    };

    public static bool SetupChapter(int chapter, int tier)
    {
        Instance.inRegion = chapter;
        Instance.selectTier = tier;
        return true;
    }

    /// <summary>Chooses the stop and tier that the set-up, the raid and the battle mean.</summary>
    public static void SetupCampaign(ResCampaignInfo res, int tier)
    {
        var road = Instance;
        road.m_campaignName = res.name;
        road.EncounterName = res.name;
        road.EncounterTier = tier;
    }

    public bool SelectTier(int tier)
    {
        if (GetResCampaignTierInfo(m_campaignName, tier) is null) return false;
        EncounterTier = tier;
        EncounterName = m_campaignName;
        return true;
    }

    protected override void OnCreated() => DailyTimerMgr.Instance.onLocalDayChanged += RefreshAllRecordsChance;

    public void OnEnterState() { }

    public void OnExitState() { }
}
