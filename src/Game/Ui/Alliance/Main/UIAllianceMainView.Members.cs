/*
 * Fills the main view's list and handles the gifts that raise the alliance's level. SetItems puts
 * the level's line before the members in itemInfoList, and the wrap list calls SetMemberItem for
 * each row it needs. The contributions panel is built from AllianceMgr's list; names not yet known
 * are filled in by a second pass when the name cache reports an update. Donating opens a dialog
 * whose callback sends the request.
 */
namespace Quarnel;

public sealed partial class UIAllianceMainView
{
    /// <summary>
    /// Both the smallest gift and the step to which the player's gold is rounded down.
    /// </summary>
    const int DONATE_STEP = 1000;

    public UIWrapListHelper? memberWrapList;
    public UIAllianceContributePanel? contributePanel;

    List<UIAllianceItemInfo> itemInfoList = [];

    /// <summary>The player first, then those who are there, then those who were there last.</summary>
    public List<UIAllianceMemberItemInfo> GetMemberList() =>
        [.. (m_infoProvider?.GetAllMembers() ?? []).OrderByDescending(static member => member.isMyself).ThenByDescending(static member => member.isOnline)
            .ThenBy(static member => member.isOnline ? 0 : member.lastLoginTime)];

    /// <summary>Experience first, then gold; the last level needs neither.</summary>
    public static UIAllianceLevelItemInfo GetLevelInfo()
    {
        var manager = AllianceMgr.Instance;
        var info = new UIAllianceLevelItemInfo { level = manager.Level };
        // Without a row for this level only the level number is filled in.
        if (manager.GetAllianceInfo(manager.Level) is not { } row) return info;
        if (row is { requireExp: <= 0, requireGold: <= 0 })
        {
            // The last level: the bar is full and the row's level-up and info buttons are
            // disabled.
            info.disableLevel = true;
            info.progressValue = 1;
            return info;
        }
        // Say a level needs 500 experience and 2000 gold. With 300 experience the line shows 300
        // of 500, or 0.6. With 500 it turns to gold, and 400 donated gold shows as 400 of 2000, or
        // 0.2.
        info.enableDonate = manager.Exp >= row.requireExp;
        info.curValue = info.enableDonate ? manager.DonateGold : manager.Exp;
        info.maxValue = info.enableDonate ? row.requireGold : row.requireExp;
        // A phase that requires nothing counts as full, which also avoids a division by zero.
        info.progressValue = info.maxValue > 0 ? (float)info.curValue / info.maxValue : 1;
        return info;
    }

    /// <summary>From the level's line: shows or hides who has helped.</summary>
    public void HandleAllianceLevelInfo()
    {
        // The state is read before the change, because the panel and the notice view share the
        // place and each shows when the other hides. The panel is filled only on opening.
        var isShown = contributePanel is { Node.ActiveInScene: true };
        contributePanel.Show(!isShown);
        allianceNoticeView.Show(isShown);
        if (!isShown) FillContributions();
    }

    public void HandleAllianceLevelDonate()
    {
        var gold = PlayerMgr.GetLocalPlayer()!.GetResource(ResourceType.ResGoldCurrency);
        // With 3700 gold the player can give 3000, or 2500 if the level needs only that much.
        // Below 1000 the most is 0.
        var most = gold < DONATE_STEP ? 0 : Math.Min(AllianceMgr.Instance.GetLevelUpNeedGold(), gold / DONATE_STEP * DONATE_STEP);
        var gift = SnapshotUtility.Shown(new() { thing = GameThing.GameGoldCurrency, count = most });
        GameUI.OpenDialog("Donate", new UIDonateInfo
        {
            title = UIUtility.GetLocal("ALLIANCE/DONATE_TITLE"), content = UIUtility.GetLocal("ALLIANCE/DONATE_LEVEL_MSG"),
            callback = AllianceMessage.SendAllianceLevelUpReq, lessCanContributeValue = DONATE_STEP, ownerValue = gold, maxCanContributeValue = most,
            contributeItem = gift,
        });
    }

    void SetItems(bool fromTop)
    {
        // The level's line is at index 0, so the member at position n of GetMemberList is row n +
        // 1.
        itemInfoList = [new(GetLevelInfo()), .. GetMemberList().Select(static member => new UIAllianceItemInfo(member))];
        memberWrapList?.OnRenderEvent = SetMemberItem;
        // The list must be replaced and the render event set before this, since drawing the rows
        // reads both.
        memberWrapList?.RefreshCount(itemInfoList.Count, fromTop);
    }

    void SetMemberItem(Node row, int index)
    {
        // An index outside the present list is ignored and leaves the row as it is.
        if (index >= 0 && index < itemInfoList.Count) row.Get<UIAllianceItem>()?.SetContent(itemInfoList[index]);
    }

    void FillContributions() => contributePanel?.SetContent(CreateContributeDetail(AllianceMgr.Instance.GetContributes()));

    UIAllianceContributeDetail CreateContributeDetail(List<AllianceRaidsContribution>? contributes)
    {
        var detail = new UIAllianceContributeDetail();
        if (contributes is null) return detail;
        // Sorts the given list in place; the index in the loop below then becomes the contribution
        // order, beginning with 0.
        contributes.Sort(AllianceContributeComparer.Instance);
        var isNameMissing = false;
        foreach (var (index, entry) in contributes.Index())
        {
            var row = new UIAllianceMemerberRaidUnlockContributionInfo { playerId = entry.userId, contribution = entry.contribution, contributionOrder = index };
            // The |= operator evaluates its right side even when the flag is already true, so Name
            // fills each row. A short-circuiting || would stop naming after the first unknown
            // player.
            isNameMissing |= !Name(row);
            detail.memerberContributionList.Add(row);
        }
        if (isNameMissing)
        {
            // Removed before it is added, so that repeated filling leaves one subscription.
            PlayerMgr.Instance.onNameCacheUpdated -= HandleOnDonateNameCacheUpdated;
            PlayerMgr.Instance.onNameCacheUpdated += HandleOnDonateNameCacheUpdated;
        }
        return detail;
    }

    /// <summary>False when nobody knows him yet.</summary>
    static bool Name(UIAllianceMemberBaseInfo row)
    {
        // The player's own data is taken from the local player, without asking the cache.
        if (PlayerMgr.GetLocalPlayer() is { } player && player.m_userId == row.playerId)
        {
            row.name = player.name;
            row.level = player.level;
            row.icon = player.portrait;
            row.frameIcon = player.portraitFrame;
            return true;
        }
        if (PlayerMgr.Instance.GetInfoById(row.playerId, true) is not { } known) return false;
        row.name = known.userName;
        row.level = known.level;
        row.icon = known.portrait;
        row.frameIcon = known.portraitFrame;
        return true;
    }

    void HandleOnDonateNameCacheUpdated(ICollection<IdNameMapping> names)
    {
        // Unsubscribes first; filling the panel subscribes again if somebody is still unknown, so
        // the waiting goes on until all names are there.
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnDonateNameCacheUpdated;
        FillContributions();
    }
}
