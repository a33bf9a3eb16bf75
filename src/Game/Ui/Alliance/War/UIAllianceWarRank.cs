namespace Quarnel;

/// <summary>The houses by what they have won on the Heath.</summary>
public sealed class UIAllianceWarRank : Component
{
    public Button? btnRule, btnReward;
    public Grid? rankListGrid;
    public ScrollView? rankScroll;
    public Template? rankItemPrefab;

    /// <param name="rankList">In the order in which it is to stand.</param>
    public void SetRankList(IEnumerable<UIAllianceRankInfo> rankList) => RowList.Fill(rankListGrid, rankItemPrefab, rankList,
        static (UIAllianceRankItem row, UIAllianceRankInfo info) =>
        {
            row.Node.Name += info.rank;
            return row.SetContent(info);
        }, rankScroll);

    public void ClearChildren() => QUtility.ClearChildren(rankListGrid?.Node);

    protected override void OnCreated()
    {
        btnRule?.OnClick.Add(static () => AllianceMgr.Instance.ShowAllianceWarRankRuleInfo());
        btnReward?.OnClick.Add(static () =>
            GameUI.OpenDialog("AllianceWarWeeklyRewards", new UITiersWeeklyRewardsInfo { tiersInfos = AllianceWarRewardMgr.GetRewards() }));
    }
}
