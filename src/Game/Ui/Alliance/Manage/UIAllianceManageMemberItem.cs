/*
 * A row that adds activity points and last login to the shared member row, and sends a tap to
 * UIAllianceManageMemberPanel by player id.
 */
namespace Quarnel;

/// <summary>A member in the list of those who lead the alliance.</summary>
public sealed class UIAllianceManageMemberItem : UIAllianceMemberItemBase
{
    public Label? activePointValue, lastLoginValue;
    public Button? btnTarget;

    public override bool SetContent(UIAllianceMemberBaseInfo? itemInfo)
    {
        // Other kinds of info skip these two labels but still fill the shared part. Null gets
        // through to the base, which returns false.
        if (itemInfo is UIAllianceMemberItemInfo member)
        {
            activePointValue.Write(member.activePoint.ToString());
            lastLoginValue.Write(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/LAST_LOGIN_TIME"), QUtility.GetFriendlyTimeString(member.lastLoginTime, true)));
        }
        return base.SetContent(itemInfo);
    }

    protected override void InitButtons() => btnTarget?.OnClick.Add(() =>
    {
        if (playerId != "") Node.GetUp<UIAllianceManageMemberPanel>()?.HandleMemberItemClick(playerId);
    });
}
