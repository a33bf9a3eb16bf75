/*
 * Builds the season's two lists from the tables in ResSeasonEventMgr and the provider's progress:
 * buttons for totals of points, and missions with their tasks. OnOpen and HandleCurrentEventUpdate
 * run both builders. The id given to RememberMoreIndex returns as expandId at the next update,
 * which keeps that mission unfolded.
 */
namespace Quarnel;

public sealed partial class GameDialogSeasonEvent
{
    void CreateClaimButton(ISeasonEventProvider provider)
    {
        var totals = ResSeasonEventMgr.seasonEventTotal.Values;
        RowList.Fill(claimBtnGrid, claimBtnPrefab, totals, (UISeasonClaimButton button, ResSeasonEventInfo total) =>
        {
            var isClaimed = provider.InRecord(total.id);
            // With 300 points, unclaimed SET_TOTAL rewards for 100 and 300 can be claimed and one
            // for 400 can't.
            button.SetInfo(new()
            {
                name = total.id,
                needActiveness = total.requirementCount,
                claimIcon = total.icon,
                canClaim = !isClaimed && total.type == SeasonEventType.SET_TOTAL && Activeness >= total.requirementCount,
                claimed = isClaimed,
                rewardCount = total.rewards is [var first, ..] ? first.count : 1,
                hasNext = total != totals.Last(),
            });
        });
    }

    /// <param name="expandId">Stays open.</param>
    void CreateDailyMission(ISeasonEventProvider provider, string expandId)
    {
        var missions = ResSeasonEventMgr.seasonEventDailySlotByMissionId.Values.Where(static mission => mission.list.Count > 0);
        RowList.Fill(dailyGrid, itemPrefab, missions,
            (UISeasonEventItem row, resEventMission mission) => row.SetInfo(Describe(mission, provider, expandId)),
            expandId == "" ? dailyScroll : null);
        dailyScroll.RestrictNow();
    }

    static SeasonEventItemInfo Describe(resEventMission mission, ISeasonEventProvider provider, string expandId)
    {
        var id = mission.missionId.ToString();
        var info = new SeasonEventItemInfo { id = id, conditionLoc = mission.missionDesc, icon = mission.icon, showMore = id == expandId };
        // A task absent from currentEvent counts as done and adds its points to count; one that is
        // present becomes a detail. Tasks of 10, 20 and 30 points with only the last present give
        // a count of 30 out of 60.
        foreach (var task in mission.list)
        {
            info.totalCount += task.activeness;
            if (provider.currentEvent?.GetValueOrDefault(task.id) is { } node)
                info.detalis.Add(new() { detailInfo = task, canClaim = !node.claimed && node.progress >= task.conditionCount, myProgress = node.progress });
            else info.count += task.activeness;
        }
        // With no task left to list, the last one is shown as claimed with full progress, if the
        // record has it. Indexing from the end needs a task in the list, which
        // CreateDailyMission's filter ensures.
        if (info.detalis.Count == 0 && mission.list[^1] is var last && provider.InRecord(last.id))
            info.detalis.Add(new() { detailInfo = last, claimed = true, myProgress = last.conditionCount });
        return info;
    }

    public void RepositionActiveWindow()
    {
        dailyGrid.Reposition();
        dailyScroll.RestrictNow();
    }

    public void RememberMoreIndex(string itemId) => m_itemId = itemId;

    public void OnEventItemShowClick(string id)
    {
        // A missing provider or a refused start leaves the dialogs open.
        if (m_infoProvider?.EventQuicklyStart(id) != true) return;
        Close();
        GameUI.CloseDialog("SyntheticalEvent");
    }
}
