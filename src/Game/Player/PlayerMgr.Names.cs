namespace Quarnel;

public sealed partial class PlayerMgr
{
    /// <summary>Milliseconds of game time between two questions for names.</summary>
    const float UPDATE_INTERVAL = 500;

    /// <summary>Seconds after which somebody may well have another level or house.</summary>
    const int SECONDS_TO_CHANGE = 600;

    readonly Dictionary<string, IdNameMapping> m_idNameCache = [];
    readonly Dictionary<string, long> m_toldTimes = [];     // in milliseconds
    readonly List<string> m_unMappingIds = [];
    float m_updateMappingTime;

    /// <summary>The server has told who some players are.</summary>
    public event Action<ICollection<IdNameMapping>>? onNameCacheUpdated;

    /// <summary>What is known of a player. Whoever is unknown can be asked for; <see cref="onNameCacheUpdated"/> tells when the answer has come.</summary>
    public IdNameMapping? GetInfoById(string? userId, bool queryServer)
    {
        if (string.IsNullOrEmpty(userId)) return null;
        if (GetLocalPlayer() is { } player && player.m_userId == userId) return player.idNameMapping;
        if (m_idNameCache.TryGetValue(userId, out var known)) return known;
        if (queryServer) AskAnew(userId);
        return null;
    }

    /// <summary>Also about somebody who is known, but may have changed.</summary>
    public void AskAnew(string userId)
    {
        if (!m_unMappingIds.Contains(userId)) m_unMappingIds.Add(userId);
    }

    /// <summary>What is known of him was told some time ago.</summary>
    public bool IsOutdated(string userId) => m_toldTimes.TryGetValue(userId, out var time) && -QUtility.SecondsUntil(time) > SECONDS_TO_CHANGE;

    public string? GetNameById(string? userId) => GetInfoById(userId, true)?.userName;
    public int GetLevelById(string? userId) => GetInfoById(userId, true)?.level ?? 0;
    public string? GetAllianceNameById(string? userId) => GetInfoById(userId, true)?.allianceName;
    public string? GetPortraitById(string? userId) => GetInfoById(userId, true)?.portrait;
    public string? GetPortraitFrameById(string? userId) => GetInfoById(userId, true)?.portraitFrame;
    public long GetLastActiveTimeById(string? userId) => GetInfoById(userId, true)?.activetime ?? -1;
    public int GetLikedTwiceById(string? userId) => GetInfoById(userId, true)?.beLikedTwice ?? 0;

    public void UpdateIdNameCache(MsgIdNameMappingRsp reply)
    {
        foreach (var record in reply.idnames) UpdateIdNameCache(record.userId, record);
        onNameCacheUpdated?.Invoke(reply.idnames);
    }

    /// <summary>Messages tell of a player's activity sooner than his record does, so the later time counts.</summary>
    public void UpdateIdNameCache(string userId, IdNameMapping record)
    {
        if (string.IsNullOrEmpty(userId)) return;
        if (m_idNameCache.TryGetValue(userId, out var known) && record.activetime < known.activetime) record.activetime = known.activetime;
        m_idNameCache[userId] = record;
        m_toldTimes[userId] = QUtility.NowMilliSec;
        UIChatSession.m_seeionIdNameCache = m_idNameCache;
    }

    public void UpdateIdNameCacheLastActive(string? userId, long time)
    {
        if (Cached(userId) is { } known && time > known.activetime) known.activetime = time;
    }

    /// <param name="twice">How many likes the player menu shows.</param>
    public void UpdateLocalLikeTwice(string? userId, int twice)
    {
        if (Cached(userId) is { } known) known.beLikedTwice = known.beLikedTwice < twice ? twice : known.beLikedTwice + 1;
    }

    IdNameMapping? Cached(string? userId) => string.IsNullOrEmpty(userId) ? null : m_idNameCache.GetValueOrDefault(userId);

    /// <summary>Asks for all unknown players at once, now and then.</summary>
    void UpdateIdNameCache()
    {
        m_updateMappingTime += Clock.Delta * QUtility.MISC_PER_SECOND;
        if (m_updateMappingTime < UPDATE_INTERVAL) return;
        m_updateMappingTime = 0;
        if (m_unMappingIds.Count == 0 || QNetworkClient.Instance?.IsLogin() != true) return;
        PlayerMessage.SendIdNameMappingReq(m_unMappingIds);
        m_unMappingIds.Clear();
    }
}
