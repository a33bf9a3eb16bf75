namespace Quarnel;

/// <summary>What is heard of an army.</summary>
public interface IArmySoundEvents
{
    event Action? onVictory, onGetHit, onStunBegin, onStunEnd, onKnockDown, onThrowEnd;
    /// <summary>With the size of those that it befalls.</summary>
    event Action<string>? onDeath, onThrowBegin;
    /// <summary>With the name of the sound.</summary>
    event Action<string>? onMagicSound, onArmySound, onMovementSound;
    event Action<string>? onArmyTypeSoundTag;

    UnitType ArmySoundType { get; }
    string ArmySoundSizeName { get; }
    bool ArmySoundIsRanged { get; }

    bool IsArmyMoving();
    int GetNumTroops();
    int GetNumMovingTroops();
    int GetAttackingTroops();
}
