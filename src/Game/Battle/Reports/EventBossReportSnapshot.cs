namespace Quarnel;

/// <summary>Leads back to the fair, as long as it lasts.</summary>
public sealed class EventBossReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode)
{
    /// <summary>Food among his gifts is no price that comes back.</summary>
    public override string? RewardCustomisedText => null;

    protected override void LeadOn()
    {
        var isFairOn = SpecialEventMgr.Instance.CurrentEventState != SpecialEventState.NO_EVENT
            && ClientContext.Instance.HasNodeInStack(ContextNodeType.EventArea);
        Leave(isFairOn ? new() { Trigger = ContextNodeType.EventArea, UseCache = true } : new() { Trigger = ContextNodeType.Manor });
    }
}
