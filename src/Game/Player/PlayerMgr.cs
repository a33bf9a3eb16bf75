namespace Quarnel;

/// <summary>Knows the player who is logged in, and what there is to know of the others he meets.</summary>
public sealed partial class PlayerMgr : Component, IPlayerCenterInfoProvider
{
    /// <summary>Asks for all of the player's data.</summary>
    public const int DATA_ALL = -1;
    public const string DEFAULT_FRAME_ICON = "player_headframe_01";

    const float UPDATE_PRODUCT_INTERVAL = 1;

    readonly Dictionary<string, Player> m_playerList = [];
    readonly UIPlayerInfo m_playerInfo = new();
    readonly UIPlayerBehaviourInfo m_playerBehaviourInfo = new();
    TaskHandle? m_loading;
    float m_productTime;

    public event Action? OnPlayerInfoChanged;
    public event Action? OnPlayerBehaviourDataReady;

    public static PlayerMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("PlayerMgr").Add<PlayerMgr>());

    /// <summary>By which the realm reckons the player's days. None before his data has come.</summary>
    public int? RealmsZone { get; set; }

    /// <summary>Asking does not create it.</summary>
    public static bool Exists => S.s_instance.OrNone() is not null;

    public static string LocalPlayerName => GetLocalPlayer()?.name ?? "";
    public static int LocalPlayerLevel => GetLocalPlayer()?.level ?? 0;

    /// <summary>Null before the player's data is asked for.</summary>
    public static Player? GetLocalPlayer() => QNetworkClient.Instance is { } client ? Instance.GetPlayer(client.UserId) : null;

    /// <summary>Begins anew with the player who has logged in, and asks for his data.</summary>
    public static void UpdateLocalPlayer(int dataMask)
    {
        Instance.UpdatePlayer(QNetworkClient.Instance!.UserId, QAccount.AccountId ?? "");
        PlayerMessage.SendPlayerDataReq(dataMask);
    }

    public void UpdatePlayer(string? userId, string gameName)
    {
        if (string.IsNullOrEmpty(userId)) Log.Error("User id can not be null or empty!");
        else m_playerList[userId] = new(userId, gameName);
    }

    public Player? GetPlayer(string? userId) => string.IsNullOrEmpty(userId) ? null : m_playerList.GetValueOrDefault(userId);

    public UIPlayerInfo GetCurPlayer()
    {
        FillInfo(GetLocalPlayer(), m_playerInfo);
        return m_playerInfo;
    }

    public UIPlayerBehaviourInfo GetPlayerBehaviour() => m_playerBehaviourInfo;

    public static void FillInfo(Player? player, UIPlayerInfo? info)
    {
        if (player is null || info is null)
        {
            Log.Error(player is null ? "Player Instance not exist but load UI fillinfo." : "Player ui info not exist but load UI fillinfo.");
            return;
        }
        info.expCurrent = player.exp;
        for (var level = 1; level < player.level; level++) info.expCurrent -= GetLevelStaticInfo(level).exp;
        info.expTotal = GetLevelStaticInfo(Math.Min(player.level, MAX_LEVEL - 1)).exp;
        info.level = player.level;
        info.name = player.name;
        info.userVip = player.UserVipLevel;
        info.icon = player.portrait;
        info.frameIcon = player.portraitFrame;
        info.rating = player.rating;
        info.playerID = QNetworkClient.Instance?.UserId ?? "";
        info.allianceName = player.allianceId > 0 ? player.allianceName : UIUtility.GetLocal("ALLIANCE/NOT_IN_ALLIANCE");
        info.gemCurrency = player.gemCurrency;
        info.hearts = player.hearts;
    }

    protected override void OnCreated() => DailyTimerMgr.Instance.onLocalDayChanged += HandleNewDay;

    protected override void OnFrame()
    {
        UpdateIdNameCache();
        UpdateProduction();
    }

    void HandleNewDay()
    {
        RunePresetLoadIndex = 0;
        myLikeList.Clear();
        MgrLikeTwice.ForgetLikes();
        var (former, today) = (DailyTimerMgr.Instance.FormerDay, QUtility.UserNow.Date);
        var hasSleptLong = today > former.AddDays(1);
        if (hasSleptLong || MondayOf(former) != MondayOf(today) || former.Month != today.Month) LoadAnewAtHome();
    }

    /// <summary>As soon as nothing on the screen is in the way of it.</summary>
    public void LoadAnewAtHome()
    {
        m_loading?.Stop();
        m_loading = Run(WaitAndLoad());
    }

    static DateTime MondayOf(DateTime day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>Who sits on the Top Branch this week, and which wood has its feast, comes with the player's data alone.</summary>
    static IEnumerator<Wait> WaitAndLoad()
    {
        while (GameUI.CurrentScreen != "Manor" || !GameUI.IsIdle) yield return Wait.Seconds(1);
        PlayerMessage.SendPlayerDataReq(DATA_ALL);
    }

    /// <summary>The realm knows only what the last question for his data has told it.</summary>
    void FollowSummerTime()
    {
        if (RealmsZone is not { } known) return;
        User.FollowSummerTime();
        if (User.TimeZone == known) return;
        RealmsZone = User.TimeZone;
        LoadAnewAtHome();
    }

    void UpdateProduction()
    {
        var now = QUtility.realtimeSinceStartup;
        if (now <= m_productTime) return;
        GetLocalPlayer()?.UpdateResProduct();
        FollowSummerTime();
        m_productTime = now + UPDATE_PRODUCT_INTERVAL;
    }
}
