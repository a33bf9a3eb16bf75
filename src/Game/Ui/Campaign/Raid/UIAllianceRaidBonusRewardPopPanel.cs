/*
 * Shows the title, explanation and bonus rewards that a provider supplies, with a button to a web
 * page if it names one. SetContent reads all of it once at opening, so later changes in the
 * provider do not show until the dialog is opened again.
 */
namespace Quarnel;

/// <summary>What a guild's raid or war brings besides, and why.</summary>
public sealed class UIAllianceRaidBonusRewardPopPanel : UIReportLootBaseView, IGameDialog<IAllianceRaidBonusRewardInfoProvider>
{
    public Button btnClose = null!, btnOK = null!, btnQA = null!;
    public Label title = null!, rewardLabel = null!, labelExplained = null!;
    public Grid btnTable = null!;
    public ScrollView scrollViewLabel = null!;

    string? m_url;

    public void OnOpen(IAllianceRaidBonusRewardInfoProvider provider) => SetContent(provider);

    protected override void OnCreated()
    {
        btnClose.OnClick.Add(HandleBtnCloseClick);
        btnOK.OnClick.Add(HandleBtnCloseClick);
        btnQA.OnClick.Add(HandleBtnQAClick);
    }

    /// <summary>
    /// The address belongs to one opening and must not outlast it.
    /// </summary>
    protected override void OnDisabled() => m_url = null;

    static void HandleBtnCloseClick() => GameUI.CloseDialog("AllianceRaidsBonusReward");

    void SetContent(IAllianceRaidBonusRewardInfoProvider provider)
    {
        title.Text = provider.title;
        rewardLabel.Text = provider.rewardText;
        labelExplained.Text = provider.content;
        m_url = provider.url;
        btnQA.Show(!string.IsNullOrEmpty(m_url));
        // Laid out after the button is shown or hidden, so that the row fits the buttons now
        // visible.
        btnTable.Reposition();
        scrollViewLabel.ResetPosition();
        CreateRewards(provider.GetBonusList(), rewardItemRoot, clickable: false, pressable: false, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
    }

    void HandleBtnQAClick()
    {
        // Checked again because m_url is cleared when the dialog is disabled.
        if (!string.IsNullOrEmpty(m_url)) WebUtility.LoadURL(m_url);
    }
}
