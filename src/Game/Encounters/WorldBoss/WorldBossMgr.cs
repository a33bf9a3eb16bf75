namespace Quarnel;

/// <summary>
/// The boss whom all players wear down together: who he is, how long he stays, and what the player has done to him.
/// It never draws; screens listen to <see cref="OnDataUpdate"/>.
/// </summary>
public sealed partial class WorldBossMgr : Component, IBattleWorldBossSetupInfoProvider
{
    sealed class Shared { public WorldBossMgr? s_instance; }

    string m_campaignId = "";
    long m_usedTime = -1, m_updateTime = -1;
    int m_tryCount, m_totalRank, m_totalDamage, m_maxRank, m_maxDamage, m_chapter;
    ICollection<string>? m_usedUnits;
    ICollection<WorldBossCampaignCasualty>? m_enemyHeroes;
    ICollection<WorldBossCampaignHistory>? m_maxDamageHistory, m_totalDamageHistory;

    public event Action? OnDataUpdate;

    public static WorldBossMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("WorldBossCampaignMgr").Add<WorldBossMgr>());

    public string campaignId => m_campaignId;
    public bool IsFristBattle => m_tryCount == 0;
    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    ResWorldBossCampaign? Row => MgrResWorldBossCampaign.GetWorldBossCampaign(m_campaignId);

    public int GetCurrentWorldBossChapter() => m_chapter;
    public string GetCurrentWorldBossIcon() => Row?.icon ?? "";
    public string GetCurrentWorldBossIconFrame() => Row?.iconFrame ?? "";
    public Vector4 GetCurrentWorldBossIconFrameColor() => Row?.iconFrameColor ?? Vector4.One;
    public int GetCurrentWorldBossLifeTime() => Row?.lifeTime ?? 0;

    /// <summary>Of his life, in seconds. A clock that was set back adds nothing.</summary>
    public long GetUsedTime() => m_updateTime < 0 ? 0 : m_usedTime + Math.Max(0, QUtility.NowSecond - m_updateTime);

    public long GetRemainingTime()
    {
        var life = GetCurrentWorldBossLifeTime();
        var used = GetUsedTime();
        return used >= 0 && used < life ? life - used : 0;
    }

    public bool GetCampaignActive() => GetRemainingTime() > 0;

    public bool IsTriggered(int chapter) => Row?.chapter == chapter && GetCampaignActive();

    /// <summary>Whether the player may meet such a boss at all.</summary>
    public bool CanWorldBossCampaign()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return false;
        var level = GameCore.Configuration.GetInt("WorldBossCampaignLevelLimit", 0);
        if (level >= 1 && player.level >= level) return true;
        var stop = GameCore.Configuration.Get("WorldBossCampaignUnlockNode", "");
        return stop != "" && CampaignMgr.IsCampaignFinished(stop, checkStar: false);
    }

    /// <summary>The boss's health that is left, in percent.</summary>
    public float GetProgress()
    {
        var boss = Enemies.LastOrDefault(static enemy => enemy.IsBoss)?.UnitId;
        if (boss is null || m_enemyHeroes?.FirstOrDefault(hero => hero.heroId == boss) is not { hp: not 0 } state) return 0;
        var left = (state.hp - (float)state.casualty) * 100;
        var percent = left / state.hp;
        if (left % state.hp > 0) percent++;
        return Math.Clamp(percent, 0, 100);
    }

    /// <summary>Of the next try.</summary>
    public int GetFoodCost() => m_tryCount < 0 ? SideBattle.NOT_FOR_SALE : Row?.GetFoodCost(m_tryCount) ?? SideBattle.NOT_FOR_SALE;

    public List<string> GetUsedUnits() => [.. m_usedUnits ?? []];

    public void AddTryCount() => m_tryCount++;

    public void Reload(string campaignId, long usedTime, int tryCount, int chapter)
    {
        m_campaignId = campaignId;
        m_usedTime = usedTime;
        m_tryCount = tryCount;
        m_chapter = chapter;
        m_updateTime = QUtility.NowSecond;
    }

    public void Reload(int tryCount, ICollection<string> usedunits, ICollection<WorldBossCampaignCasualty> enemyHeroes,
        int maxRank, int maxDamage, int totalRank, int totalDamage)
    {
        m_tryCount = tryCount;
        m_usedUnits = usedunits;
        m_enemyHeroes = enemyHeroes;
        m_maxRank = maxRank;
        m_maxDamage = maxDamage;
        m_totalRank = totalRank;
        m_totalDamage = totalDamage;
    }

    public void Reload(ICollection<WorldBossCampaignHistory> maxDamageHistory, ICollection<WorldBossCampaignHistory> totalDamageHistory)
    {
        m_maxDamageHistory = maxDamageHistory;
        m_totalDamageHistory = totalDamageHistory;
    }

    /// <summary>There is no boss.</summary>
    void Forget() => Reload("", -1, 0, 0);

    public void DataUpdate()
    {
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.WorldBoss);
        OnDataUpdate?.Invoke();
    }
}
