/*
 * Puts questions about pairs to MyMatchMaker, which forms and holds them. GetTargetFor alone looks
 * at the Enabled and DebugHold switches; the other calls are passed on without regard to them.
 * Calls that start from an Army first look up its AI by id through CombatObjMgr. MyMatchMaker is
 * set in OnCreated, so a created component is needed.
 */
namespace Quarnel;

public sealed partial class TargetMgr
{
    /// <summary>The live pair: whoever wants to keep it takes a copy.</summary>
    public TargetInfo? GetTargetFor(ArmyAI ai, bool enableSearch)
    {
        // A dead army or a battle that is not open ends here, before the match maker can search.
        if (!Enabled || !ai.MyArmy.IsAlive) return null;
        var pair = MyMatchMaker.GetTargetFor(ai, enableSearch);
        if (pair is not null && pair.Target == null)
        {
            Log.Error("TargetMgr:  Get target has value targetInfo but target is null");
            return null;
        }
        // Held back after the call, so a search that it sets off still takes place.
        return DebugHold ? null : pair;
    }

    /// <summary>Answers a copy of the new pair.</summary>
    public TargetInfo? SetManualTarget(ArmyAI ai, Army? target) =>
        target == null ? null : MyMatchMaker.SetManualTargetFor(ai, CombatObjMgr.Instance.GetAI(target.ArmyId), 0);

    public void RemoveDeployArmy(Army army)
    {
        // No AI under this id means nothing to remove, and the call passes quietly.
        var ai = CombatObjMgr.Instance.GetAI(army.ArmyId);
        if (ai != null) MyMatchMaker.RemoveFromDeploy(ai);
    }

    public void RunDeployTargeting() => MyMatchMaker.RunDeployTargeting();
    public TargetInfo? GetDeployTargetFor(ArmyAI ai) => MyMatchMaker.GetDeployTargetFor(ai);
    public List<TargetInfo> GetDeployAttackersFor(ArmyAI ai) => MyMatchMaker.GetDeployAttackersFor(ai);
    public bool IsClearPath(ArmyAI ai) => MyMatchMaker.IsClearPath(ai);

    public TargetInfo? SafetyCheck(TargetInfo? info) => MyMatchMaker.SafetyCheck(info);
    public void TargetHasBeenEngaged(TargetInfo? info) => MyMatchMaker.TargetHasBeenEngaged(info);
    public bool IsSlotOpen(ArmyAI target, int slot) => MyMatchMaker.IsSlotOpen(target, slot);
    public TargetInfo? FindSelectiveTargetFor(ArmyAI ai) => MyMatchMaker.FindSelectiveTargetFor(ai);
    public void ForceTargetFor(ArmyAI ai) => MyMatchMaker.ForceTargetFor(ai);

    public void ClearAllTargets() => MyMatchMaker.ClearAllTargets();
    public void ClearManualTarget(ArmyAI ai) => MyMatchMaker.ClearManualTargetFor(ai);
    public void CancelTargetFor(ArmyAI ai) => MyMatchMaker.CancelTargetFor(ai);
    public void CancelAttackersFor(ArmyAI ai, TargetInfo? exclusion) => MyMatchMaker.CancelAttackersFor(ai, exclusion);
}
