/*
 * Acts as the normal report does, but its LeadOn, called by the inherited TurnForward once the
 * lock is taken, goes to the Manor.
 */
namespace Quarnel;

/// <summary>The visitor stands in the town.</summary>
public sealed class DailyChallengeReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode)
{
    protected override void LeadOn() => Leave(new() { Trigger = ContextNodeType.Manor });
}
