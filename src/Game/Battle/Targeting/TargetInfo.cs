namespace Quarnel;

/// <summary>A pair: who attacks whom, and from which slot.</summary>
public sealed class TargetInfo
{
    public const int NO_LEADER_SLOT = -1;

    int m_leaderSlot = NO_LEADER_SLOT;

    public TargetInfo() { }

    public TargetInfo(TargetInfo other)
    {
        Owner = other.Owner;
        Target = other.Target;
        SlotNum = other.SlotNum;
        TargetType = other.TargetType;
        BonusType = other.BonusType;
        Pursuing = other.Pursuing;
        m_leaderSlot = other.m_leaderSlot;
    }

    public ArmyAI Owner { get; set; } = null!;
    public ArmyAI Target { get; set; } = null!;
    /// <summary>0 is the target's own place, at which the ranged aim; 1 to 8 lie round it.</summary>
    public int SlotNum { get; set; }
    /// <summary>A flank is one-sided; in a matched pair the target fights back.</summary>
    public CombatPairType TargetType { get; set; }
    public CombatPairType BonusType { get; set; }
    /// <summary>The owner is still on its way.</summary>
    public bool Pursuing { get; set; } = true;

    /// <summary>The slot of the army that the owner follows into battle, or else its own.</summary>
    public int LeaderSlot
    {
        get => m_leaderSlot >= 0 ? m_leaderSlot : SlotNum;
        set => m_leaderSlot = value;
    }

    public bool IsValid =>
        Owner != null && Target != null && TargetType != CombatPairType.COMBAT_PAIR_NONE && Target.MyArmy.IsAlive;

    /// <summary>Where the owner has to stand now.</summary>
    public Vector3 SlotPosition => TargetMgr.Instance.GetSlotPosition(Target, SlotNum, Owner);

    public bool IsEqual(TargetInfo? other) =>
        other is not null && Target == other.Target && SlotNum == other.SlotNum && BonusType == other.BonusType;

    public bool DoesLineCrossPath(Vector3 otherStart, Vector3 otherEnd, bool includeFromTargetPosition)
    {
        if (!IsValid) return false;
        var slot = SlotPosition;
        if (Vectors.CrossOnGround(Owner.Position, slot, otherStart, otherEnd)) return true;
        return includeFromTargetPosition && Vectors.CrossOnGround(Target.Position, slot, otherStart, otherEnd);
    }
}
