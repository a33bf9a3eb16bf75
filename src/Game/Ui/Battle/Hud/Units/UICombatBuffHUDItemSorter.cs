namespace Quarnel;

/// <summary>Buffs before debuffs, and within each kind by how long they last.</summary>
/// <param name="timepass">The shorter ones first.</param>
public sealed class UICombatBuffHUDItemSorter(bool timepass) : IComparer<UICombatBuffHUD>
{
    public int Compare(UICombatBuffHUD? x, UICombatBuffHUD? y)
    {
        if (x?.buffInfo is not { } a || y?.buffInfo is not { } b) return 0;
        if (a.isDebuff != b.isDebuff) return a.isDebuff ? 1 : -1;
        return timepass ? a.time.CompareTo(b.time) : b.time.CompareTo(a.time);
    }
}
