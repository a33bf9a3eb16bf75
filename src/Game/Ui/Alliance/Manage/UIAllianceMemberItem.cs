/*
 * A row that adds activity points, online marks and last login to the shared member row.
 * UIAllianceApplicationItem builds on it with buttons of its own.
 */
namespace Quarnel;

/// <summary>A member in the main view's list. A tap opens his menu.</summary>
public class UIAllianceMemberItem : UIAllianceMemberItemBase
{
    public Label? activePointValue, labelLastlogin;
    public Button? btnTarget;
    public Node? offLineTran, onLineTran;

    public override bool SetContent(UIAllianceMemberBaseInfo? itemInfo)
    {
        // Plain base info leaves these labels and marks untouched; the base fills the rest.
        if (itemInfo is UIAllianceMemberItemInfo member)
        {
            activePointValue.Write(UIUtility.NumFormat(member.activePoint));
            offLineTran.Show(!member.isOnline);
            onLineTran.Show(member.isOnline);
            labelLastlogin.Write(UIUtility.Format(UIUtility.GetLocal("CHAT_ELAPSED_TIME"), QUtility.GetFriendlyTimeString(member.lastLoginTime, true)));
        }
        return base.SetContent(itemInfo);
    }

    /// <summary>
    /// The main view is looked up at the tap, and a row with none above it does nothing.
    /// </summary>
    protected override void InitButtons() => btnTarget?.OnClick.Add(() => Node.GetUp<UIAllianceMainView>()?.ShowMemberMenu(this));
}
