namespace Quarnel;

/// <summary>A boss whom many wear down together: who he is, how long he stays, and what the player has done to him.</summary>
public abstract class SharedBossMgr : Component
{
    protected string m_campaignId = "";
    protected int m_chapter;
    protected MsgWorldBossRecordRsp m_record = new();

    MsgWorldBossHistoryRsp m_boards = new();
    long m_usedTime = -1, m_updateTime = -1;
    int m_tryCount;

    public bool IsFristBattle => m_tryCount == 0;

    /// <summary>None while nobody is there.</summary>
    protected abstract ResWorldBossCampaign? Row { get; }

    protected List<EncounterInfo> Enemies => Row is { } row ? Encounters.Instance.GetEncounterData(row.encounterId) : [];

    /// <summary>Of his stay, in seconds. A clock that was set back adds nothing.</summary>
    public long GetUsedTime() => m_updateTime < 0 ? 0 : m_usedTime + Math.Max(0, QUtility.NowSecond - m_updateTime);

    public long GetRemainingTime()
    {
        var life = Row?.lifeTime ?? 0;
        var used = GetUsedTime();
        return used >= 0 && used < life ? life - used : 0;
    }

    public bool IsTriggered(int chapter) => Row?.chapter == chapter && GetRemainingTime() > 0;

    /// <summary>The boss's health that is left.</summary>
    public abstract float GetProgress();

    /// <summary>Of the next try.</summary>
    public int GetFoodCost() => m_tryCount < 0 ? SideBattle.NOT_FOR_SALE : Row?.GetFoodCost(m_tryCount) ?? SideBattle.NOT_FOR_SALE;

    /// <summary>Whoever has fought him rests.</summary>
    public List<string> GetUsedUnits() => [.. m_record.usedUnits];

    public void AddTryCount() => m_tryCount++;

    public List<string> GetPartner() => [.. Enemies.Where(static enemy => enemy.IsBossPartner).Select(static enemy => enemy.UnitId)];

    public bool IsBossPartner(string id) => GetPartner().Contains(id);

    public int GetOwnerDamage(bool totalDamage) => totalDamage ? m_record.totalDamage : m_record.maxDamage;

    public int GetOwnerRank(bool totalDamage) => totalDamage ? m_record.totalRank : m_record.maxRank;

    public UIWorldBossRankListItemInfo GetOwnerRankItemInfo(bool totalDamage) =>
        new() { damage = GetOwnerDamage(totalDamage), rank = GetOwnerRank(totalDamage) };

    /// <summary>In the realm's order. Only a best battle can be watched.</summary>
    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) =>
        [.. (totalDamage ? m_boards.totalDamageHistory : m_boards.maxDamageHistory).Where(static row => row.damage != 0).Select(row => new UIWorldBossRankListItemInfo
        {
            playerId = row.userId,
            playerName = row.name,
            allianceName = row.allianceName ?? "",
            level = row.level,
            rank = row.rank,
            damage = row.damage,
            icon = row.icon,
            frameIcon = row.frameIcon ?? "",
            battleId = row.battleId,
            isOwn = row.userId == QNetworkClient.Instance?.UserId,
            canShowReplay = !totalDamage && row.battleId > 0,
        })];

    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, Row?.lootTable, "campaign");

    /// <summary>What the set-up screen shows of him.</summary>
    protected T? Present<T>() where T : UIWorldBossCampaignInfo, new()
    {
        if (Row is not { } row) return null;
        var info = new T
        {
            loots = row.GetLoots(),
            foodCost = GetFoodCost(),
            campaignName = row.nameKey ?? "",
            campaignDescription = row.descKey ?? "",
            resetTime = (int)GetRemainingTime(),
            regionBg = CampaignMgr.GetChapterInfo(m_chapter)?.icon ?? "",
        };
        info.armyHeros = EnemyCard.AllOf(row.encounterId, out info.enemiesPower);
        return info;
    }

    protected void Reload(string campaignId, long usedTime, int tryCount, int chapter)
    {
        m_campaignId = campaignId;
        m_usedTime = usedTime;
        m_tryCount = tryCount;
        m_chapter = chapter;
        m_updateTime = QUtility.NowSecond;
    }

    /// <summary>A boss without health is gone, whatever his time says.</summary>
    protected void TakeRecord(MsgWorldBossRecordRsp? record)
    {
        m_record = record ?? new();
        m_tryCount = m_record.tryCount;
        if (GetProgress() <= 0) Forget();
    }

    protected void TakeBoards(MsgWorldBossHistoryRsp? boards) => m_boards = boards ?? new();

    /// <summary>Nobody is there.</summary>
    protected virtual void Forget() => Reload("", -1, 0, 0);
}
