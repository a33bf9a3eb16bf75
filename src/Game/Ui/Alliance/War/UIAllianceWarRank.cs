namespace Quarnel;

/// <summary>The houses by what they have won on the Heath.</summary>
public sealed class UIAllianceWarRank : Component
{
    public Button? btnRule, btnReward;
    public Grid? rankListGrid;
    public ScrollView? rankScroll;
    public Template? rankItemPrefab;

    /// <param name="rankList">In the order in which it is to stand.</param>
    public void SetRankList(IEnumerable<UIAllianceRankInfo> rankList)
    {
        if (rankListGrid is not { } grid) return;
        ClearChildren();
        foreach (var info in rankList)
        {
            if (rankItemPrefab?.Make(grid.Node) is not { } row) continue;
            row.Name += info.rank;
            if (row.Get<UIAllianceRankItem>()?.SetContent(info) != true) row.Active = false;
        }
        Call(nameof(Arrange));
    }

    public void ClearChildren() => QUtility.ClearChildren(rankListGrid?.Node);

    protected override void OnCreated()
    {
        btnRule?.OnClick.Add(static () => AllianceMgr.Instance.ShowAllianceWarRankRuleInfo());
        btnReward?.OnClick.Add(static () =>
            GameUI.OpenDialog("AllianceWarWeeklyRewards", new UITiersWeeklyRewardsInfo { tiersInfos = AllianceWarRewardMgr.GetRewards() }));
    }

    void Arrange()
    {
        rankListGrid?.Reposition();
        rankScroll?.ResetPosition();
    }
}
