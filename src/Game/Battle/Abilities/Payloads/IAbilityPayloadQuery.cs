namespace Quarnel;

/// <summary>A payload, as abilities, buffs, commands and the link before it in a chain see it.</summary>
public interface IAbilityPayloadQuery
{
    event Action? IPQ_onPayloadEnd;
    /// <summary>It will find no new targets.</summary>
    event Action? IPQ_onTargetInactive;

    int IPQ_Id { get; }
    Vector3 IPQ_TargetPoint { get; }
    float IPQ_targetRadius { get; }
    AbilityDataPayload IPQ_Data { get; }
    FlankBonus IPQ_FlankBonus { set; }

    void IPQ_OnProjectileFired(int initiatorId, int targetId);
    void IPQ_SetTargetedArmies(HashSet<int> targetedArmies);
    void IPQ_SetDeliveryInitiator(ICombatObject? initiator);
    void IPQ_SetFirstTargetHit(ICombatObject? target);
    void IPQ_SetIsChained(bool state);
    /// <summary>Its own targets, then those of each link of its chain.</summary>
    List<ICombatObject> IPQ_GetPrecalculatedTargets(HashSet<int>? chainedTargets);
}
