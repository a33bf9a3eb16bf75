/*
 * Prepares and answers the pairing that comes before open battle. RunDeployTargeting only empties
 * the pairs and queues the grid rules; they run in the next Update, provided that EnableTargeting
 * is still false. The rules write back through SetMatchedPair, SetFlank and SetClearPath, the
 * first two into the same list that open battle reads.
 */
namespace Quarnel;

// The pairs of deploy and march, which follow from where the armies stand on the grid.
public sealed partial class TargetMatchMaker
{
    public void RunDeployTargeting()
    {
        ClearAllTargets();
        myGridTargetFinder.Clear();
        myGridTargetFinder.Start();
    }

    public TargetInfo? GetDeployTargetFor(ArmyAI ai)
    {
        if (!ai.DeployedOnBattleField() || ai.MyArmy.IsMine()) return null;
        if (PairOf(ai) is not { } pair || pair.Target == null || !pair.Target.DeployedOnBattleField()) return null;
        if (pair.IsValid) return pair;
        Log.Error("TargetMatchMaker:  sourceInfo is not valid");
        return null;
    }

    public List<TargetInfo> GetDeployAttackersFor(ArmyAI ai) => m_targetPairs.FindAll(pair => pair.Target == ai);

    public void RemoveFromDeploy(ArmyAI ai) => m_targetPairs.RemoveAll(pair => pair.Owner == ai || pair.Target == ai);

    public void SetMatchedPair(ArmyAI u1, ArmyAI u2, int slot)
    {
        // Both old pairs must go first: PairOf stops at an owner's first pair, so a second would
        // stay hidden.
        ClearManualTargetFor(u1);
        ClearManualTargetFor(u2);
        AddPair(u1, u2, slot, CombatPairType.COMBAT_PAIR_MATCHED);
        AddPair(u2, u1, slot, CombatPairType.COMBAT_PAIR_MATCHED);
    }

    public void SetFlank(ArmyAI u1, ArmyAI u2, int slot, int leaderSlot = TargetInfo.NO_LEADER_SLOT)
    {
        ClearManualTargetFor(u1);
        AddPair(u1, u2, slot).LeaderSlot = leaderSlot;
    }

    public void SetClearPath(ArmyAI ai) => m_clearPath.Add(ai);

    public bool IsClearPath(ArmyAI ai) => m_clearPath.Contains(ai);
}
