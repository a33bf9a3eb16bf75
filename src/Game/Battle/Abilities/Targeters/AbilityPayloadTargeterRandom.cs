using static net.quarnel.proto.AbilityTargetType;

namespace Quarnel;

/// <summary>Draws its targets. Those that a presentation has shown are the ones that it hits.</summary>
public sealed class AbilityPayloadTargeterRandom(PayloadInfo info) : AbilityPayloadTargeterPicking(info)
{
    // The draw stays in the list of current targets until the first tick has used it; every later tick draws anew.
    protected override void Pick()
    {
        var candidates = GetPotentialTargets();
        if (Data.TargetType == ATT_Friend) LeaveOutOwner(candidates);
        else if (Data.TargetType != ATT_Enemy)
            Log.Error("Invalid Target Point.  For random targeter, target point must be set to Friend or Enemy.");
        ChooseRandomTargets(candidates);
    }

    void ChooseRandomTargets(List<Army> candidates)
    {
        var isUnique = Data.TargetShape == AbilityTargetShape.ATS_RandomUnique;
        while (m_currentTargets.Count < Data.MaxTargets && candidates.Count > 0)
        {
            var drawn = Rand.Int(0, candidates.Count);
            if (!isUnique || !WasTargeted(candidates[drawn])) Choose(candidates[drawn]);
            candidates.RemoveAt(drawn);
        }
    }
}
