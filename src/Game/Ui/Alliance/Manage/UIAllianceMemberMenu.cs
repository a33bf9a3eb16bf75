/*
 * Shows one member and enables each action by his rights. Only closing is attached here; the panel
 * that owns the menu attaches the actions.
 */
namespace Quarnel;

/// <summary>What may be done with one member. What may not is grey.</summary>
public sealed class UIAllianceMemberMenu : UIAllianceMemberItemBase
{
    public Button? btnPromote, btnDemote, btnKick, btnMessage, btnClose, btnPassLeader;

    public override bool SetContent(UIAllianceMemberBaseInfo? itemInfo)
    {
        if (!base.SetContent(itemInfo)) return false;
        // Plain member info fills the labels and leaves the buttons as they were.
        if (itemInfo is not UIAllianceManageMemberMenuInfo rights) return true;
        btnPromote?.Enabled = rights.promoteable;
        btnDemote?.Enabled = rights.demoteable;
        btnKick?.Enabled = rights.kickable;
        btnMessage?.Enabled = rights.messageable;
        btnPassLeader?.Enabled = rights.passleader;
        return true;
    }

    public void CloseMenu() => Node.Active = false;

    protected override void InitButtons() => btnClose?.OnClick.Add(CloseMenu);

    protected override void OnDisabled()
    {
        // Emptied so that a closed menu matches no member when updates come.
        playerId = "";
        memberInfo = null;
    }
}
