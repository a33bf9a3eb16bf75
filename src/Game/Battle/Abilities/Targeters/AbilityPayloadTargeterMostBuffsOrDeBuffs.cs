/*
 * Chooses one army, on the commander's side only. GetMostBuffedArmy counts what CountBuff lets
 * through for each candidate, and ChooseRandomTarget steps in when that finds nobody.
 */
namespace Quarnel;

/// <summary>
/// The army with the most buffs or debuffs that can be taken off it; if none has any, anybody but the caster.
/// </summary>
public sealed class AbilityPayloadTargeterMostBuffsOrDeBuffs(PayloadInfo info) : AbilityPayloadTargeter(info)
{
    readonly List<Buff> m_buffs = [];

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        var candidates = GetPotentialTargets();
        if ((GetMostBuffedArmy(candidates) ?? ChooseRandomTarget(candidates)) is { } army) Choose(army);
    }

    Army? GetMostBuffedArmy(List<Army> candidates)
    {
        Army? best = null;
        // Starting at 0 with a strict comparison, an army without a fitting buff can't win, and
        // counts of 0, 2 and 2 give the second army.
        var most = 0;
        foreach (var army in candidates)
        {
            BuffManager.Instance.GetBuffsOnTarget(army.ICO_Id, m_buffs);
            var count = m_buffs.Count(CountBuff);
            if (count <= most) continue;
            best = army;
            most = count;
        }
        return best;
    }

    bool CountBuff(Buff buff) =>
        buff.AllowCleanseOrPurge && buff.Active && (Data.TargetShape == AbilityTargetShape.ATS_MostBuffs ? buff.IsBuff : buff.IsDeBuff);

    Army? ChooseRandomTarget(List<Army> candidates)
    {
        // Only the random draw leaves the caster out; the count before it does not.
        LeaveOutOwner(candidates);
        return candidates.Count > 0 ? candidates[Rand.Int(0, candidates.Count)] : null;
    }
}
