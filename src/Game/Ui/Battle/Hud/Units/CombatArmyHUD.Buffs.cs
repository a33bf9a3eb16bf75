/*
 * Keeps one icon per stat, shared by the unit's row and its partners' row through m_buffIcons. An
 * icon collects the ids of the buffs on its stat, lies in the row whose buff came first, and is
 * destroyed when its last id goes. Adding and removing both end with a sort of the row they were
 * called for.
 */
namespace Quarnel;

/// <summary>The rows of the unit's own buffs and of its partners'. Together they have one icon for each stat.</summary>
public sealed partial class CombatArmyHUD
{
    readonly Dictionary<AbilityBuffStat, UICombatBuffHUD> m_buffIcons = [];
    Grid? m_buffRow, m_partnerBuffRow;

    public void AddBuff(UICombatBuffInfo info) => AddBuff(info, m_buffRow);

    public void AddPartnerBuff(UICombatBuffInfo info) => AddBuff(info, m_partnerBuffRow);

    public void RemoveBuff(int buffId, AbilityBuffStat buffStat) => RemoveBuff(buffId, buffStat, m_buffRow);

    public void RemovePartnerBuff(int buffId, AbilityBuffStat buffStat) => RemoveBuff(buffId, buffStat, m_partnerBuffRow);

    static void Sort(Grid row)
    {
        UICombatBuffHUD.FilterAndSortHUD(row.Node);
        row.Reposition();
    }

    void AddBuff(UICombatBuffInfo info, Grid? row)
    {
        if (row == null) return;
        if (m_buffIcons.TryGetValue(info.buffStat, out var icon)) icon.SetBuff(info);
        else icon = m_buffIcons[info.buffStat] = UICombatBuffHUD.CreateBuffHUD(info, row.Node);
        // Must precede Sort, which shows an icon only if one of its ids is active. An id added
        // twice needs two removals.
        icon.buffIdList.Add(info.id);
        Sort(row);
    }

    void RemoveBuff(int buffId, AbilityBuffStat buffStat, Grid? row)
    {
        if (row == null || !m_buffIcons.TryGetValue(buffStat, out var icon)) return;
        icon.buffIdList.Remove(buffId);
        if (icon.buffIdList.Count > 0) icon.UpdateBuffStackCount(doAnimater: false);
        else
        {
            icon.Show(false);
            Node.Destroy(icon.Node);
            m_buffIcons.Remove(buffStat);
        }
        Sort(row);
    }
}
