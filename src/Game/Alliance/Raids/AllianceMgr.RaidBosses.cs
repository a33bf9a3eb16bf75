/*
 * Works out the state of the bosses in the chapter last loaded. The detail answer arrives in
 * UpdateRaidsChapter, which stores it and raises OnViewDataReady with a freshly built view. Whose
 * turn it is follows from the boss table and the server's records together, and the food cost, the
 * attack and the view all start from that one answer. Apart from the chapter, the one thing kept
 * here is the id of a battle waiting for the player's consent to a replay.
 */
using static net.quarnel.proto.AllianceRaidsState;

namespace Quarnel;

/// <summary>An open chapter: whose turn it is among its bosses, how he stands, and who has hit him hardest.</summary>
public sealed partial class AllianceMgr
{
    const int BOSS_LOCKED = -1, BOSS_FOUGHT = 0, BOSS_DONE = 1;

    long m_needReplayBattleId;

    public void UpdateRaidsChapter(AllianceRaidsChapter chapter)
    {
        m_raidsChapter = chapter;
        // The view is built from m_raidsChapter, so the field must be set first; that also makes
        // the result non-null.
        OnViewDataReady?.Invoke(CreateAllianceRaidChapterViewDetail()!);
    }

    public AllianceRaidsChapter? GetCurrentRaidsChapter() => m_raidsChapter;

    public AllianceRaidsRecord? GetRaidsRecord(string campaign) => m_raidsChapter?.records.Find(record => record.campaign == campaign);

    public bool IsRiadsCampaignDone(string campaign) => GetRaidsRecord(campaign) is { done: true };

    public bool CanDoRaidsCampaign(ResAllianceCampaignInfo? row)
    {
        // The boss must belong to the very chapter that is loaded, and that chapter must be in
        // process.
        if (row is null || m_raidsChapter is not { state: AllianceRaidsInProcess } held || row.chapter != held.chapter) return false;
        return row.preCampaign == "" || !IsRiadsCampaignDone(row.name);
    }

    /// <summary>The boss whose turn it is.</summary>
    public string? GetInprocessCampaign()
    {
        if (m_raidsChapter is not { } held) return null;
        // Takes the first boss in sheet order that is either recorded and not done, or unrecorded
        // and next. With A done, B unrecorded and B's preCampaign being A, the answer is B. Once
        // all are done, or no chapter is loaded, it is null.
        return AllianceCampaignMgr.GetChapterAllianceCampaignInfos(held.chapter).Find(row => GetRaidsRecord(row.name) is { } record ? !record.done : IsNext(row))?.name;

        // A boss whose predecessor is unknown or lies in another chapter opens its own chapter, so
        // nothing needs to be beaten before him.
        bool IsNext(ResAllianceCampaignInfo row) =>
            AllianceCampaignMgr.GetAllianceCampaignInfo(row.preCampaign)?.chapter != row.chapter || IsRiadsCampaignDone(row.preCampaign);
    }

    public AllianceRaidsRecord? GetInprocessRecord() => GetInprocessCampaign() is { } campaign ? GetRaidsRecord(campaign) : null;

    /// <summary>More than anybody has, while the realm keeps no record of him.</summary>
    public int GetInprocessCampaignFoodCost() =>
        GetInprocessRecord() is { } record ? AllianceCampaignMgr.Instance.GetFoodCost(record.campaign) : SideBattle.NOT_FOR_SALE;

    /// <summary>
    /// Null without a local player, without a record of the boss, or when the player has no entry
    /// among its tries.
    /// </summary>
    public AllianceRaidsTry? GetOwnRaidsTry(string campaign) =>
        PlayerMgr.GetLocalPlayer() is { } player ? GetRaidsRecord(campaign)?.tries.Find(own => own.userId == player.m_userId) : null;

    public void RaidAttack(string chapterId)
    {
        if (GetInprocessCampaign() is not { } campaign) return;
        AllianceCampaignMgr.Instance.Attack(campaign);
        contextChapterId = chapterId;
    }

    public UIAllianceRaidChapterViewDetail? CreateAllianceRaidChapterViewDetail()
    {
        if (m_raidsChapter is not { } held) return null;
        var bosses = AllianceCampaignMgr.GetChapterAllianceCampaignInfos(held.chapter).ConvertAll(CreateAllianceRaidBossInfo);
        // Null once all bosses are done. No boss matches then, and the damage shown below is that
        // of the last one in the list.
        var present = GetInprocessCampaign();
        return new()
        {
            chapterId = $"{held.chapter}",
            triesResetTime = QUtility.SecondsToMidnight,
            campaignResetTime = QUtility.SecondsUntil(held.endTime),
            bossList = bosses,
            damageDetail = (bosses.Find(boss => boss.campaignId == present) ?? bosses.LastOrDefault()) is { } shown ? GetDamageDealtDetail(shown) : null,
        };
    }

    public UIAllianceRaidBossInfo CreateAllianceRaidBossInfo(ResAllianceCampaignInfo row)
    {
        var record = GetRaidsRecord(row.name);
        var boss = new UIAllianceRaidBossInfo
        {
            bossIcon = row.icon,
            campaignId = row.name,
            campaignName = CampaignMgr.GetChapterInfo(row.chapter)?.name ?? "",
            status = record is { done: true } ? BOSS_DONE : record is not null || row.name == GetInprocessCampaign() ? BOSS_FOUGHT : BOSS_LOCKED,
        };
        // A boss that is done, unrecorded or without heroes goes back with neither hit points nor
        // progress set. The count above zero also guards the division below.
        if (record is not { done: false, heroes: { Count: > 0 } heroes }) return boss;
        boss.totalHp = heroes.Sum(static hero => hero.hp + hero.casualty);
        // The mean of the heroes' shares, scaled to 0 to 1. One hero who has lost 50 of 100 gives
        // 5000 and one who has lost none of 900 gives 0; the mean of 2500 shows as 0.25, though
        // just 50 of 1000 hit points are gone.
        boss.progress = heroes.Sum(LostShare) / (float)heroes.Count / QUtility.PRECISION_PERCENTAGE;
        return boss;
    }

    public UIRaidDamageDetailInfo? GetDamageDealtDetail(UIAllianceRaidBossInfo boss)
    {
        if (GetRaidsRecord(boss.campaignId) is not { } record) return null;
        var detail = new UIRaidDamageDetailInfo();
        foreach (var deed in record.tries)
        {
            // Someone who has left the alliance may still stand in the record; his damage is left
            // out of both lists.
            if (GetMember(deed.userId) is not { } member)
            {
                Log.Warn($"Failed to find contributor with UserId={deed.userId} in alliance");
                continue;
            }
            // The bar is measured against the first try in the record: 300 against 600 gives 0.5.
            // The best battle's id goes along for the replay, which the rows of total damage lack.
            if (deed.maxDamage > 0) detail.perBattleList.Add(RowOf(member, deed.maxDamage, record.tries[0].maxDamage, deed.maxBattleId));
            if (deed.totalDamage > 0) detail.totalDamageList.Add(RowOf(member, deed.totalDamage, record.tries[0].totalDamage));
        }
        detail.perBattleList.Sort(RaidRequestQueueComparer.Instance);
        detail.totalDamageList.Sort(RaidRequestQueueComparer.Instance);
        detail.ReplayCallback += ReplayAllianceCampaign;
        return detail;
    }

    public void ReplayAllianceCampaign(long battleId)
    {
        // Kept in a field because the prompt's callback gets nothing but yes or no.
        m_needReplayBattleId = battleId;
        GameUI.Prompt(UIUtility.GetLocal("ALLIANCE/REPLAY_CONTEXT"), UIUtility.GetLocal("ALLIANCE/REPLAY_TITLE"), ReplayConfirmCallback);
    }

    void ReplayConfirmCallback(bool confirm)
    {
        if (confirm) BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, m_needReplayBattleId);
        // Cleared on either answer, but after the request has read it.
        m_needReplayBattleId = 0;
    }

    /// <summary>In ten-thousandths. Each of several bosses counts the same, however large.</summary>
    static long LostShare(AllianceRaidsHero hero) =>
        hero.casualty + hero.hp is > 0 and var whole ? (long)hero.casualty * QUtility.PRECISION_PERCENTAGE / whole : 0;

    static UIRaidContributionMemberInfo RowOf(AllianceMember member, int damage, int first, long battle = 0)
    {
        // With no damage in the first try there is nothing to divide by, and the share is set to
        // 1. The cast keeps the division from cutting to a whole number.
        var row = new UIRaidContributionMemberInfo { damageValue = damage, contribution = first > 0 ? damage / (float)first : 1, recordId = battle };
        FillMemberBaseInfo(row, member);
        return row;
    }
}

public sealed class RaidRequestQueueComparer : IComparer<UIRaidContributionMemberInfo>
{
    public static readonly RaidRequestQueueComparer Instance = new();

    public int Compare(UIRaidContributionMemberInfo? x, UIRaidContributionMemberInfo? y)
    {
        // Compares y with x, which puts the greater damage first: 500 comes before 300. Equal
        // damage falls back to contributionOrder, the lower first. A null row would throw.
        var order = y!.damageValue.CompareTo(x!.damageValue);
        return order != 0 ? order : x.contributionOrder.CompareTo(y.contributionOrder);
    }
}
