namespace Quarnel;

/// <summary>Who stands there, and who has hit him hardest.</summary>
public sealed partial class AllianceMiniBossMgr
{
    public List<EncounterInfo> Enemies => CampaignInfo is { } row ? Encounters.Instance.GetEncounterData(row.encounterId) : [];

    public List<string> GetPartner() => [.. Enemies.Where(static enemy => enemy.IsBossPartner).Select(static enemy => enemy.UnitId)];

    public bool IsBossPartner(string id) => GetPartner().Contains(id);

    public UIBattlePveHeroInfo? GetBossUIBattleInfo() =>
        Enemies.Find(static enemy => enemy.IsBoss) is { } boss ? EnemyCard.Of(boss) : null;

    /// <summary>In the realm's order. Only a best battle can be watched.</summary>
    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) =>
        WorldBossMgr.Describe(totalDamage ? m_totalDamageHistory : m_maxDamageHistory, canReplay: !totalDamage);
}
