namespace Quarnel;

/// <summary>The boss whom the player's house has drawn in Stray Week. It never draws; screens listen to its events.</summary>
public sealed partial class AllianceMiniBossMgr : SharedBossMgr
{
    sealed class Shared { public AllianceMiniBossMgr? s_instance; }

    long m_allianceId, m_startTime;

    public event Action? OnRankUpdate, OnSetupUpdate, OnUpdate;

    public static AllianceMiniBossMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("AllianceMiniEventMgr").Add<AllianceMiniBossMgr>());

    public string CampaignId => m_campaignId;
    public ResAllainceMiniEventCampaign? CampaignInfo => MgrResAllianceMiniEventCampaign.GetCampaign(m_campaignId);
    public int FoodCurrency => SideBattle.Food;
    public int FoodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    protected override ResWorldBossCampaign? Row => CampaignInfo;

    /// <summary>Names this visit in the request for a battle; empty without one.</summary>
    public string miniBossKey =>
        PlayerMgr.GetLocalPlayer() is { } player && m_campaignId != "" && m_startTime > 0 ? $"{m_campaignId}{player.allianceId}{m_startTime}" : "";

    public int GetCurrentBossChapter() => m_chapter;

    public bool GetMiniBossActive() => GetRemainingTime() > 0;

    /// <summary>The boss's health that is left, from 0 to 1.</summary>
    public override float GetProgress() =>
        m_record.enemyHeroes.Find(static hero => hero.isBoss) is { hp: not 0 } boss ? (boss.hp - boss.casualty) / (float)boss.hp : 0;

    public UIBattlePveHeroInfo? GetBossUIBattleInfo() =>
        Enemies.Find(static enemy => enemy.IsBoss) is { } boss ? EnemyCard.Of(boss) : null;

    public UICampaignBaseInfo? GetCampaignInfo() => Present<UIAllianceMiniBoss>();

    /// <summary>Whether the player still belongs to the house that the boss has come to.</summary>
    public bool CheckPlayerAlliance() => PlayerMgr.GetLocalPlayer() is { allianceId: > 0 and var house } && house == m_allianceId;

    public bool CheckStartTime(long startTime) => startTime == m_startTime;

    void Reload(string campaignId, long usedTime, int tryCount, long allianceId, long startTime, int chapter)
    {
        Reload(campaignId, usedTime, tryCount, chapter);
        m_allianceId = allianceId;
        m_startTime = startTime;
    }

    public void DataUpdate()
    {
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.AllianceMiniBoss);
        OnUpdate?.Invoke();
    }

    public void SetupDataUpdate() => OnSetupUpdate?.Invoke();

    public void RecordDataUpdate() => OnRankUpdate?.Invoke();

    protected override void Forget() => Reload("", -1, 0, 0, -1, 0);
}
