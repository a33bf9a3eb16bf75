/*
 * Offers the leader and the officers a button to request a community for the alliance.
 * UpdateCommunityBtn runs on enabling, on new content and on a community change.
 */
namespace Quarnel;

public sealed partial class UIAllianceMainView
{
    public Button? btnCommunity;

    /// <summary>The button's own, kept before it is greyed for the first time.</summary>
    Vector4? communityColor;

    static int CommunityLimit => GameCore.Configuration.GetInt("AllianceCommuniyLimit", 0);

    /// <summary>Only large and strong alliances may wish for one.</summary>
    public bool CanShowCommunity() => AllianceMgr.Instance.GetMemberCount() >= CommunityLimit && AllianceMgr.Instance.IsRankTop100();

    void UpdateCommunityBtn()
    {
        var leads = AllianceMgr.Instance.IsOwnPositionLeaderOrOfficer();
        btnCommunity.Show(leads);
        if (!leads || btnCommunity is null) return;
        communityColor ??= btnCommunity.NormalColor;
        btnCommunity.Enabled = !AllianceMgr.Instance.GetCommunityRequested();
        // Grey does not mean disabled: an alliance too small or too low in rank can still click,
        // and HandleBtnCommunity warns it instead of sending.
        btnCommunity.NormalColor = btnCommunity.Enabled && CanShowCommunity() ? communityColor.Value : btnCommunity.DisabledColor;
    }

    void HandleBtnCommunity()
    {
        if (CanShowCommunity()) AllianceMessage.SendAllianceCommunityReq(PlayerMgr.GetLocalPlayer()!.allianceId);
        else GameUI.Warn("ALLIANCE_COMMUNITY");
    }
}
