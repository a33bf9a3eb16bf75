namespace Quarnel;

/// <summary>
/// The boss whom the player's house has drawn in Stray Week: who he is, how long he stays, and what the player has done to him.
/// It never draws; screens listen to its events.
/// </summary>
public sealed partial class AllianceMiniBossMgr : Component
{
    sealed class Shared { public AllianceMiniBossMgr? s_instance; }

    string m_campaignId = "";
    long m_updateTime = -1, m_usedTime = -1, m_allianceId, m_startTime;
    int m_chapter, m_tryCount, m_totalRank, m_totalDamage, m_maxRank, m_maxDamage;
    ICollection<string> m_usedUnits = [];
    ICollection<WorldBossCampaignCasualty> m_enemyHeroes = [];
    ICollection<WorldBossCampaignHistory> m_maxDamageHistory = [], m_totalDamageHistory = [];

    public event Action? OnRankUpdate, OnSetupUpdate, OnUpdate;

    public static AllianceMiniBossMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("AllianceMiniEventMgr").Add<AllianceMiniBossMgr>());

    public string CampaignId => m_campaignId;
    public ResAllainceMiniEventCampaign? CampaignInfo => MgrResAllianceMiniEventCampaign.GetCampaign(m_campaignId);
    public int FoodCurrency => SideBattle.Food;
    public int FoodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);
    public bool IsFristBattle => m_tryCount == 0;

    /// <summary>Names this visit in the request for a battle; empty without one.</summary>
    public string miniBossKey =>
        PlayerMgr.GetLocalPlayer() is { } player && m_campaignId != "" && m_startTime > 0 ? $"{m_campaignId}{player.allianceId}{m_startTime}" : "";

    public int GetCurrentBossChapter() => m_chapter;

    /// <summary>Of the next try.</summary>
    public int GetFoodCost() => m_tryCount < 0 ? SideBattle.NOT_FOR_SALE : CampaignInfo?.GetFoodCost(m_tryCount) ?? SideBattle.NOT_FOR_SALE;

    public void AddTryCount() => m_tryCount++;

    /// <summary>Of his stay, in seconds. A clock that was set back adds nothing.</summary>
    public long GetUsedTime() => m_updateTime < 0 ? 0 : m_usedTime + Math.Max(0, QUtility.NowSecond - m_updateTime);

    public long GetRemainingTime()
    {
        if (CampaignInfo is not { } row) return 0;
        return Math.Max(0, row.lifeTime - GetUsedTime());
    }

    public bool GetMiniBossActive() => CampaignInfo is { } row && GetRemainingTime() is > 0 and var left && left <= row.lifeTime;

    public bool IsSpwanInChapter(int chapter) => CampaignInfo?.chapter == chapter && GetMiniBossActive();

    /// <summary>The boss's health that is left, from 0 to 1.</summary>
    public float GetProgress() =>
        m_enemyHeroes.FirstOrDefault(static hero => hero.isBoss) is { hp: not 0 } boss ? (boss.hp - boss.casualty) / (float)boss.hp : 0;

    public int GetOwnerDamage(bool totalDamage) => totalDamage ? m_totalDamage : m_maxDamage;

    public int GetOwnerRank(bool totalDamage) => totalDamage ? m_totalRank : m_maxRank;

    /// <summary>Whether the player still belongs to the house that the boss has come to.</summary>
    public bool CheckPlayerAlliance() => PlayerMgr.GetLocalPlayer() is { allianceId: > 0 and var house } && house == m_allianceId;

    public bool CheckStartTime(long startTime) => startTime == m_startTime;

    public List<string> GetUsedUnits() => [.. m_usedUnits];

    public void Reload(string campaignId, long usedTime, int tryCount, long allianceId, long startTime, int chapter)
    {
        m_campaignId = campaignId;
        m_usedTime = usedTime;
        m_tryCount = tryCount;
        m_allianceId = allianceId;
        m_startTime = startTime;
        m_chapter = chapter;
        m_updateTime = QUtility.NowSecond;
    }

    public void DataUpdate()
    {
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.AllianceMiniBoss);
        OnUpdate?.Invoke();
    }

    public void SetupDataUpdate() => OnSetupUpdate?.Invoke();

    public void RecordDataUpdate() => OnRankUpdate?.Invoke();

    void Forget() => Reload("", -1, 0, 0, -1, 0);
}
