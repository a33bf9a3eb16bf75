/*
 * Runs a two-level tab bar in which taps on groups and toggles come up from the parts and end in
 * SwitchGroup. That method remembers the group in m_curGroup, shows only that group's toggles,
 * turns one on and, if asked, tells the listeners. Lookups by filter go through IndexOf, where -1
 * means not found. Init resets the looks but chooses nothing, so a Switch or SwitchGroup must
 * follow.
 */
namespace Quarnel;

/// <summary>Tabs in two levels: the chosen group shows its toggles, of which one is on.</summary>
public sealed class MgrEditTeamToggle : Component
{
    const int FIRST_OPEN = -1;

    public UIEditTeamGroup[] toggleGroups = [];
    public Grid? gridRoot, groupRoot;
    public Action<int>? OnEditTeamToggleGroupChange, OnEditTeamGroupLockClick;
    public Action<string?>? OnEditTeamToggleChange, OnEditTeamLockClick;

    int m_curGroup;

    public void Init()
    {
        // Groups and toggles are reset alike through their common base.
        foreach (var part in toggleGroups.Concat<UIEditTeamSwitch>(toggleGroups.SelectMany(static group => group.toggles)))
        {
            part.Switch(false);
            part.SetLock(false);
            part.SetNotice(false);
        }
    }

    /// <summary>
    /// Finds the group that contains a toggle with this id, not a group of that name.
    /// </summary>
    public UIEditTeamGroup? GetGroup(string? filter) => Array.Find(toggleGroups, group => IndexOf(filter, group) >= 0);

    public UIEditTeamGroup? GetGroup(int index) => Array.Find(toggleGroups, group => group.groupId == index);

    public UIEditTeamToggle? FindToggle(string? filter) => GetGroup(filter) is { } group ? group.Item(IndexOf(filter, group)) : null;

    /// <param name="index">0 if it is not there.</param>
    public UIEditTeamToggle? FindToggle(string? filter, int ingroup, out int index)
    {
        var found = GetGroup(ingroup) is { } group ? IndexOf(filter, group) : -1;
        // If the filter is missing from the group, found is -1: index becomes 0, while the toggle
        // returned is null because Item(-1) finds nothing.
        index = Math.Max(found, 0);
        return FindToggle(ingroup, found);
    }

    public UIEditTeamToggle? FindToggle(int x, int y) => GetGroup(x)?.Item(y);

    public void SetNotice(string? filter, bool notice) => FindToggle(filter)?.SetNotice(notice);

    public void SetLock(string? filter, bool isLock) => FindToggle(filter)?.SetLock(isLock);

    public void Switch(string? filter, bool sendMessage)
    {
        if (string.IsNullOrEmpty(filter)) return;
        // Only the index is wanted. The search stays within the current group, so an id it lacks
        // gives 0 and its first toggle goes on.
        FindToggle(filter, m_curGroup, out var index);
        SwitchGroup(m_curGroup, sendMessage, index);
    }

    /// <param name="index">The toggle to switch on; below 0, the first that is not locked.</param>
    public void SwitchGroup(int group, bool sendMessage, int index)
    {
        m_curGroup = group;
        var toggles = GetGroup(group)?.toggles ?? [];
        // With locks on toggles 0 and 1, index becomes 2. If all are locked it stays -1, no toggle
        // is turned on and the listener gets null.
        if (index < 0) index = Array.FindIndex(toggles, static toggle => !toggle.Lock);
        foreach (var other in toggleGroups)
        {
            other.Switch(other.groupId == group);
            // The chosen group's own toggles are left for the loop below, which shows them.
            if (other.groupId == group) continue;
            foreach (var toggle in other.toggles) toggle.SetActive(false);
        }
        groupRoot?.Reposition();

        for (var i = 0; i < toggles.Length; i++)
        {
            toggles[i].SetActive(true);
            toggles[i].Switch(i == index);
        }
        // The layout has to follow the changes in what is visible.
        gridRoot?.Reposition();

        // A silent switch still changes m_curGroup and the looks; only the listeners are passed
        // over.
        if (!sendMessage) return;
        // The group is announced before its toggle.
        OnEditTeamToggleGroupChange?.Invoke(group);
        OnEditTeamToggleChange?.Invoke(toggles.ElementAtOrDefault(index)?.toggleId);
    }

    /// <summary>
    /// An empty filter never matches, not even a toggle whose id was left empty.
    /// </summary>
    static int IndexOf(string? filter, UIEditTeamGroup group) =>
        string.IsNullOrEmpty(filter) ? -1 : Array.FindIndex(group.toggles, toggle => toggle.toggleId == filter);

    public void OnEditTeamToggleOnClick(string id) => Switch(id, sendMessage: true);

    /// <summary>
    /// Tapping a tab that is on or off leads to the same choice, so a tap on the current one is
    /// announced again.
    /// </summary>
    public void OnEditTeamToggleOffClick(string id) => Switch(id, sendMessage: true);

    public void OnEditTeamToggleGroupOnClick(int id) => SwitchGroup(id, sendMessage: true, FIRST_OPEN);

    public void OnEditTeamToggleGroupOffClick(int id) => SwitchGroup(id, sendMessage: true, FIRST_OPEN);

    /// <summary>
    /// A tap on a lock is only passed on and leaves the choice as it is.
    /// </summary>
    public void OnEditTeamButtonLockClick(string id) => OnEditTeamLockClick?.Invoke(id);

    public void OnEditTeamGroupButtonLockClick(int id) => OnEditTeamGroupLockClick?.Invoke(id);
}
