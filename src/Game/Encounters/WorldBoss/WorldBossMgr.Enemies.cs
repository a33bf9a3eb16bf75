/*
 * Builds the lists and info objects that screens show, from the campaign row, its encounter data,
 * and the rankings and damage the manager holds. A null Row means that no boss is there; the
 * results are then empty or null. Partner and boss lookups search Enemies, the ranking list goes
 * through the static Describe, and GetCampaignInfo gathers price, time and heroes from the
 * manager's other methods.
 */
namespace Quarnel;

/// <summary>What the screens show of the boss, his company and those who fight him.</summary>
public sealed partial class WorldBossMgr
{
    /// <summary>
    /// Looked up anew on each use, and empty rather than null without a row, so the searches that
    /// use it need no test of their own.
    /// </summary>
    List<EncounterInfo> Enemies => Row is { } row ? Encounters.Instance.GetEncounterData(row.encounterId) : [];

    public List<UIGameThingInfo>? GetLoots() => Row?.GetLoots();

    public List<string> GetPartner() => [.. Enemies.Where(static enemy => enemy.IsBossPartner).Select(static enemy => enemy.UnitId)];

    public bool IsBossPartner(string id) => GetPartner().Contains(id);

    public List<UIBattlePveHeroInfo>? GetArmyHeros(out int power)
    {
        // Set first because the path without a row has to give the out value too.
        power = 0;
        return Row is { } row ? EnemyCard.AllOf(row.encounterId, out power) : null;
    }

    public UIBattlePveHeroInfo? GetWorldBossUIInfo(bool bossPartner)
    {
        // Takes the first match in encounter order; an encounter without one gives null, not an
        // empty card.
        var found = Enemies.Find(enemy => bossPartner ? enemy.IsBossPartner : enemy.IsBoss);
        return found is null ? null : EnemyCard.Of(found);
    }

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        if (Row is not { } row) return null;
        var info = new UIWorldBossCampaignInfo
        {
            loots = row.GetLoots(),
            foodCost = GetFoodCost(),
            campaignName = row.nameKey ?? "",
            campaignDescription = row.descKey ?? "",
            resetTime = (int)GetRemainingTime(),
            regionBg = CampaignMgr.GetChapterInfo(m_chapter)?.icon ?? "",
        };
        // The info has to exist before its enemiesPower can be passed as an out value, so the
        // heroes are filled in after the initialiser.
        info.armyHeros = GetArmyHeros(out info.enemiesPower) ?? [];
        return info;
    }

    public UICombatRewardDetail? GetRewardDetail(string id)
    {
        if (SnapshotUtility.GetRewardDetail(id) is not { } detail) return null;
        // Without a row the detail is still returned, with its drop rate text left as it came.
        if (Row is { } row) detail.dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(row.GetDropRate(id));
        detail.context = "campaign";
        return detail;
    }

    /// <summary>In the realm's order. Only a best battle can be watched.</summary>
    public List<UIWorldBossRankListItemInfo> GetWorldBossRankList(bool totalDamage) =>
        Describe((totalDamage ? m_totalDamageHistory : m_maxDamageHistory) ?? [], canReplay: !totalDamage);

    /// <summary>
    /// Rows without damage are left out. Order and rank are taken over, not counted anew, so gaps
    /// stay: if the second of ranks 1, 2 and 3 has no damage, 1 and 3 are shown. A replay needs
    /// both canReplay and a battleId above 0.
    /// </summary>
    public static List<UIWorldBossRankListItemInfo> Describe(IEnumerable<WorldBossCampaignHistory> rows, bool canReplay) =>
        [.. rows.Where(static row => row.damage != 0).Select(row => new UIWorldBossRankListItemInfo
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
            canShowReplay = canReplay && row.battleId > 0,
        })];

    /// <summary>
    /// The same flag picks the matching rank in GetOwnerRank, so pass both the same value, as
    /// GetOwnerRankItemInfo does.
    /// </summary>
    public int GetOwnerDamage(bool totalDamage) => totalDamage ? m_totalDamage : m_maxDamage;

    public int GetOwnerRank(bool totalDamage) => totalDamage ? m_totalRank : m_maxRank;

    public UIWorldBossRankListItemInfo GetOwnerRankItemInfo(bool totalDamage) =>
        new() { damage = GetOwnerDamage(totalDamage), rank = GetOwnerRank(totalDamage) };
}
