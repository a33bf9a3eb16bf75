/*
 * Draws one alliance in a list and turns its buttons into requests to the GameScreenAllianceJoin
 * above. SetContent stores the alliance's id, and both click handlers send that id.
 */
namespace Quarnel;

/// <summary>An alliance that the player can join, or ask.</summary>
public sealed class UIAllianceListItem : Component
{
    public Button? btnWithdraw, btnJoin;
    public Label? labelJoin, nameValue, memberValue, levelValue, countryStr;
    public Picture? iconCountry, iconAlliance;
    public Node? joinRoot, appliedRoot, mask;
    public Label? declaration;

    /// <summary>
    /// Empty until SetContent has run; clicks do nothing until then.
    /// </summary>
    string m_allianceId = "";

    public bool SetContent(UIAllianceItemBaseInfo info)
    {
        m_allianceId = info.allianceId;
        AllianceScreens.ShowLogo(iconAlliance, info.iconIndex);
        AllianceScreens.ShowCountry(iconCountry, countryStr, info.country);
        mask.Show(info.mask);
        // Any type but AT_OPEN reads as a request. The click takes the same path for both, so the
        // label alone differs.
        labelJoin.Write(UIUtility.GetLocal(info.allianceType == AllianceType.AT_OPEN ? "ALLIANCE/JOIN" : "ALLIANCE/REQUEST"));
        // Joining and withdrawing exclude each other: an alliance already applied to shows
        // appliedRoot in place of joinRoot.
        joinRoot.Show(!info.applied);
        appliedRoot.Show(info.applied);
        nameValue.Write(info.nameValue);
        memberValue.Write(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/MEMBER_NUM"), info.memberNum));
        levelValue.Write(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/MEMBER_LEVEL"), info.requireLevel));
        declaration.Write(info.declaration);
        return true;
    }

    protected override void OnCreated()
    {
        btnJoin?.OnClick.Add(HandleBtnJoinClick);
        btnWithdraw?.OnClick.Add(HandleBtnWithdrawClick);
    }

    void HandleBtnJoinClick()
    {
        if (m_allianceId == "") return;
        // Membership is checked at the click and not when the row is drawn, as it may change while
        // the list is open. A member gets a message box, and no request goes out.
        if (!AllianceMgr.isInAlliance)
        {
            Node.GetUp<GameScreenAllianceJoin>()?.HandleAllianceJoin(m_allianceId);
            return;
        }
        GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE/ALREADY_IN"), UIUtility.GetLocal("ALLIANCE/ALREADY_IN_TITLE"), UIUtility.GetLocal("TRANSFER/CONFIRM"));
    }

    void HandleBtnWithdrawClick()
    {
        if (m_allianceId != "") Node.GetUp<GameScreenAllianceJoin>()?.HandleAllianceWithdraw(m_allianceId);
    }
}
