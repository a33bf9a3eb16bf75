/*
 * Shows one member's damage to a boss, with rank, share and a replay button. The base class fills
 * the common member part first. The rank is read from contributionOrder, so the caller must set it
 * before SetContent, as UIAllianceRaidViewDetail does.
 */
namespace Quarnel;

/// <summary>What a member has done to a boss. A best battle can be watched.</summary>
public sealed class UIAllianceRaidRequestQueueItem : UIAllianceMemberItemBase
{
    const int TOP_RANKS = 3;

    public Label? valueContribution, valueNum;
    public Slider? contributionBar;
    public Vector4 top3Color = new(1, 235 / 255f, 4 / 255f, 1), normalColor = UIUtility.WHITE;
    public Button? btnReplay;

    long m_battleId;

    public override bool SetContent(UIAllianceMemberBaseInfo? itemInfo)
    {
        // The base part is already written when another kind of info is turned down here.
        if (!base.SetContent(itemInfo) || itemInfo is not UIRaidContributionMemberInfo deed) return false;
        valueContribution.Write(deed.damageValue.ToString());
        contributionBar?.Value = deed.contribution;
        m_battleId = deed.recordId;
        // An id of 0 or less means there is no battle to watch.
        btnReplay.Show(m_battleId > 0);
        valueNum.Write(deed.contributionOrder.ToString());
        // Ranks 1 to 3 take the top colour, rank 4 the normal one.
        valueNum?.Color = deed.contributionOrder <= TOP_RANKS ? top3Color : normalColor;
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnReplay?.OnClick.Add(HandleBtnReplayClicked);
    }

    void HandleBtnReplayClicked()
    {
        if (m_battleId > 0) AllianceMgr.Instance.ReplayAllianceCampaign(m_battleId);
    }
}
