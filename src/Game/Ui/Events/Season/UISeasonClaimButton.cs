/*
 * Shows a points reward as still short of points, ready to claim or claimed. SetInfo draws it from
 * the canClaim and claimed flags and keeps the reward's name, which a click sends to
 * SeasonEventMgr. The click then shows the claimed text at once, without waiting for an answer.
 */
namespace Quarnel;

/// <summary>One of the rewards for a total of points.</summary>
public sealed class UISeasonClaimButton : Component
{
    public Picture claim = null!;
    public Node claimed = null!, notification = null!, nextIcon = null!, currentBg = null!;
    public Label activenessVal = null!, rewardCount = null!, claimLabel = null!;
    public Button claimButton = null!;

    string m_name = "";

    public void SetInfo(SeasonClaimInfo info)
    {
        m_name = info.name;
        notification.Active = info.canClaim;
        currentBg.Active = info.canClaim;
        activenessVal.Text = UIUtility.Format(UIUtility.GetLocal("SEASON/NEED_POINT"), info.needActiveness);
        // The points needed give way to the claim text, which shares the same two flags: one of
        // the labels shows, not both.
        activenessVal.Show(!info.canClaim && !info.claimed);
        UIUtility.SetTexture(claim, info.claimIcon, "missing_texture");
        claimButton.Show(info.canClaim && !info.claimed);
        claimLabel.Text = UIUtility.GetLocal(info.claimed ? "SALE_PROMOTION_CLAIMED" : "MAIL/CLAIM");
        claimLabel.Show(info.canClaim || info.claimed);
        nextIcon.Active = info.hasNext;
        claimed.Active = info.claimed;
        rewardCount.Text = UIUtility.StatsFormat(info.rewardCount);
        // A single reward goes without a number; from 2 on it is shown.
        rewardCount.Show(info.rewardCount > 1);
    }

    protected override void OnCreated() => claimButton.OnClick.Add(OnClaimClick);

    void OnClaimClick()
    {
        SeasonEventMgr.SendClaimTotalActivenessRewardReq(m_name);
        claimLabel.Text = UIUtility.GetLocal("SALE_PROMOTION_CLAIMED");
        // With the button hidden, a second click cannot send the claim again before SetInfo shows
        // it.
        claimButton.Show(false);
    }
}
