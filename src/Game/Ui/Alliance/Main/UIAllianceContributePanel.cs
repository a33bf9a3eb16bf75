/*
 * Lists the members' contributions to the alliance's level; null details leave the list as it was,
 * and the close button asks the main view above it to toggle the panel, which hides it and brings
 * the notice view back.
 */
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
        if (detail is not null) UIAllianceRaidContributionItem.Fill(contributionRoot, itemPrefab, detail.memerberContributionList, scrollView, noHelpers);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(() => Node.GetUp<UIAllianceMainView>()?.HandleAllianceLevelInfo());
}
