namespace Quarnel;

public sealed partial class UIAllianceMainView
{
    public Button? btnCommunity;

    int CommunityLimit;
    Vector4 communityColor;

    /// <summary>Only large and strong alliances may wish for one.</summary>
    public bool CanShowCommunity() => AllianceMgr.Instance.GetMemberCount() >= CommunityLimit && AllianceMgr.Instance.IsRankTop100();

    void BindCommunity()
    {
        CommunityLimit = GameCore.Configuration.GetInt("AllianceCommuniyLimit", 0);
        if (btnCommunity is null) return;
        communityColor = btnCommunity.NormalColor;
        btnCommunity.OnClick.Add(HandleBtnCommunity);
    }

    void UpdateCommunityBtn()
    {
        var leads = AllianceMgr.Instance.IsOwnPositionLeaderOrOfficer();
        btnCommunity.Show(leads);
        if (!leads || btnCommunity is null) return;
        btnCommunity.Enabled = !AllianceMgr.Instance.GetCommunityRequested();
        btnCommunity.NormalColor = btnCommunity.Enabled && CanShowCommunity() ? communityColor : btnCommunity.DisabledColor;
    }

    void HandleBtnCommunity()
    {
        if (CanShowCommunity()) AllianceMessage.SendAllianceCommunityReq(PlayerMgr.GetLocalPlayer()!.allianceId);
        else GameUI.Warn("ALLIANCE_COMMUNITY");
    }
}
