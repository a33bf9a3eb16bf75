/*
 * Lets battle code ask for events without running them itself. The methods return nothing, so a
 * caller can't read an outcome at once; results show only after the command has run, when
 * CommandRunner raises onCommandProcessed. As the queue is strictly ordered, the order of posting
 * is the order of effect.
 */
namespace Quarnel;

/// <summary>How a battle's events are posted. Each happens when its command runs, in a later frame.</summary>
public interface IBattleStreamInterface
{
    void Die(int armyId);
    void March(int armyId);
    void MoveToPoint(int armyId, Vector3 point);
    void MoveToTarget(int armyId, int targetId, Vector3 offset);
    void Victory(int armyId);
    void FireAbility(int armyId, int slot);
    void FireProjectile(int armyId, int payloadId, int initiatorId, int targetId);
    /// <summary>
    /// Both info and behaviorName may be null, so an implementation must settle what goes into the
    /// command's plain strings.
    /// </summary>
    void TakeDamage(int targetId, PayloadInfo? info, string? behaviorName, Vector3 direction, Vector3 location,
        bool critIfAllowed, FlankBonus flankBonus, bool isProc);
    void TakeLifeSteal(int armyId, int life);
    void TakeCleanse(int targetId, AbilityPayloadBehaviorType type);
    void TakePurge(int targetId, AbilityPayloadBehaviorType type);
    void TakeReflection(int targetId, int attackerId, int damage, AbilityDamageType damageType, string fxName);
    void FireReflection(int armyId, int attackerId);
    void TakeBuff(int targetId, int buffId, int attackerId, string abilityName, string behaviorName, int abilityLevel);
    void RemoveBuff(int targetId, int buffId);
    void EnableProcPayload(int armyId, int buffId);
    void DisableProcPayload(int armyId, int buffId);
    void RemoveEnergy(int armyId, Team team, int amount, int tag);
    /// <summary>
    /// The sequence number is that of the command being checked.
    /// </summary>
    void PostCheckValue(CombatCommandId commandType, int checkSeqNum, int checkValueI);
    void TimebaseEnable(bool state);
}
