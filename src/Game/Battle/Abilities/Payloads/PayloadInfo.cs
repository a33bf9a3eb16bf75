namespace Quarnel;

/// <summary>Who fired what at whom. A payload shares it with its targeter, its delivery and its behaviours.</summary>
public sealed class PayloadInfo(int payloadId, int sequenceNumber, int abilityLevel, AbilityData abilityData,
    AbilityDataPayload payloadData, ICombatObject owner, IAbilitySoldierQuery soldier, ICombatObject? primaryTarget,
    ICombatObject? initiator)
{
    public int PayloadId { get; } = payloadId;
    public int SequenceNumber { get; } = sequenceNumber;
    public int AbilityLevel { get; } = abilityLevel;
    public AbilityData AbilityData { get; } = abilityData;
    public AbilityDataPayload PayloadData { get; } = payloadData;
    public ICombatObject Owner { get; } = owner;
    public IAbilitySoldierQuery Soldier { get; } = soldier;
    public ICombatObject? PrimaryTarget { get; } = primaryTarget;
    /// <summary>Where the delivery starts: the owner, or the army that the link before it reached first.</summary>
    public ICombatObject? Initiator { get; set; } = initiator;
    /// <summary>The first army that the payload or its chain hurt, if the design wants it remembered.</summary>
    public ICombatObject? FirstTarget { get; set; }
    public HashSet<int> TargetedArmies { get; } = [];
    public bool IsChained { get; set; }

    /// <summary>Only a commander's payloads have an effect on the battle.</summary>
    public bool IsCommander => Soldier is { IASQ_IsCommander: true };

    /// <summary>Effects are drawn on their caster's layer.</summary>
    public int RenderLayer => Soldier.IASQ_GameObject?.Layer ?? 0;
}
