/*
 * Acts as a tab of the upper level, holding the toggles that appear when it is chosen. It passes
 * its groupId with each tap to the MgrEditTeamToggle above it, which does the switching.
 */
namespace Quarnel;

/// <summary>A tab that has tabs of its own.</summary>
public sealed class UIEditTeamGroup : UIEditTeamSwitch
{
    /// <summary>Also its place among the groups.</summary>
    public int groupId;
    public UIEditTeamToggle[] toggles = [];

    public int Length => toggles.Length;

    protected override string ButtonName => "editteam_group" + groupId;

    /// <summary>
    /// Gives null for an index outside the array, -1 included, so callers may pass on a failed
    /// search.
    /// </summary>
    public UIEditTeamToggle? Item(int index) => toggles.ElementAtOrDefault(index);

    protected override void SendOnClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamToggleGroupOnClick(groupId);

    protected override void SendOffClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamToggleGroupOffClick(groupId);

    protected override void SendLockClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamGroupButtonLockClick(groupId);
}
