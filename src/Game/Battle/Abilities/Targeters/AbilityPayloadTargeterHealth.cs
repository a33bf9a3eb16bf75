using static net.quarnel.proto.AbilityTargetShape;

namespace Quarnel;

/// <summary>The one army with the most or the least health, in points or as a share. Of two alike, the earlier.</summary>
public sealed class AbilityPayloadTargeterHealth(PayloadInfo info) : AbilityPayloadTargeter(info)
{
    bool IsPercentType => Data.TargetShape is ATS_LowestHealthPct or ATS_HighestHealthPct;
    bool IsHigherType => Data.TargetShape is ATS_HighestHealth or ATS_HighestHealthPct;

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        Army? best = null;
        foreach (var army in GetPotentialTargets())
        {
            if (best is null || PotentialIsBetter(army, best)) best = army;
        }
        if (best is not null) Choose(best);
    }

    bool PotentialIsBetter(Army potential, Army current) =>
        IsHigherType ? Health(potential) > Health(current) : Health(potential) < Health(current);

    float Health(Army army) =>
        IsPercentType ? (float)army.ICO_Stats.CurrentHp / army.ICO_Stats.MaxHp : army.ICO_Stats.CurrentHp;
}
