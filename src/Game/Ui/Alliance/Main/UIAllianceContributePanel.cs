namespace Quarnel;

/// <summary>Who has done most for the alliance's present level.</summary>
public sealed class UIAllianceContributePanel : Component
{
    public Grid? contributionRoot;
    public ScrollView? scrollView;
    public Template? itemPrefab;
    public Button? btnClose;
    public Label? noHelpers;

    public void SetContent(UIAllianceContributeDetail? detail)
    {
        if (detail is not null) CreatItems(detail.memerberContributionList);
    }

    public void CreatItems(List<UIAllianceMemerberRaidUnlockContributionInfo> list)
    {
        noHelpers.Show(list.Count == 0);
        foreach (var (index, member) in list.Index()) member.contributionOrder = index + 1;
        RowList.Fill(contributionRoot, itemPrefab, list,
            static (UIAllianceRaidContributionItem row, UIAllianceMemerberRaidUnlockContributionInfo member) => row.SetContent(member), scrollView);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(() => Node.GetUp<UIAllianceMainView>()?.HandleAllianceLevelInfo());
}
