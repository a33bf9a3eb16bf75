/*
 * Shows the rules and rewards handed to OnOpen, and passes clicks on its two okay buttons to the
 * callbacks in those same rules.
 */
namespace Quarnel;

/// <summary>The rules, and what there is to win.</summary>
public sealed class GameDialogTournamentReward : UIReportLootBaseView, IGameDialog<UITournamentRuleInfo>
{
    public Label? title, labelExplained;
    public ScrollView? scrollViewLabel;
    public Button? btnClose, btnOK, btnOKayGrey;

    UITournamentRuleInfo? m_infoProvider;

    public void OnOpen(UITournamentRuleInfo rules)
    {
        m_infoProvider = rules;
        // With needLoc set, title and content are keys to be looked up; otherwise they are shown
        // as they stand.
        title.Write(rules.needLoc ? UIUtility.GetLocal(rules.title) : rules.title);
        labelExplained.Write(rules.needLoc ? UIUtility.GetLocal(rules.content) : rules.content);
        scrollViewLabel.OrNone()?.ResetPosition();
        // The two okay buttons exclude each other, and each has its own callback.
        btnOKayGrey.Show(rules.showGreyOkay);
        btnOK.Show(!rules.showGreyOkay);
        CreateRewards(rules.rewardList, rewardItemRoot, clickable: false, pressable: false, -1, clearChildren: true, quantityActive: true, boxColider: true,
            showIndex: false, merge: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose?.OnClick.Add(static () => GameUI.CloseDialog("TournamentReward"));
        // The handlers are added once and read m_infoProvider at the click, so they follow
        // whichever rules were opened last.
        btnOK?.OnClick.Add(() => m_infoProvider?.OkayCallback?.Invoke());
        btnOKayGrey?.OnClick.Add(() => m_infoProvider?.OkayGreyCallBack?.Invoke());
    }
}
