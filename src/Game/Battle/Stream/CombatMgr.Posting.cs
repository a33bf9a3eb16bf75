/*
 * Turns each call about an army into a command and hands it to CommandRunner. Nothing is carried
 * out here: a command holds ids, and looks its armies up when it is processed. Post is the one way
 * to the queue and drops everything during playback. Methods that do more than post, such as
 * raising an event, logging or changing an argument, test IsPlayback themselves before they begin.
 * A command takes its time when it is constructed, so it is built at the moment of the call.
 */
namespace Quarnel;

// In a replay the callers go on calling, but only the recorded commands drive the armies.
public sealed partial class CombatMgr : IBattleStreamInterface
{
    const float INCOMPLETE_BATTLE_REFRESH_DELAY = 0.1f;

    public void Die(int armyId)
    {
        // Tested here as well as in Post, since the event and the delayed refresh would otherwise
        // run in a replay too.
        if (IsPlayback) return;
        Post(new CommandArmyDie(armyId));
        // Raised after the post, so whatever commands the listeners add come behind the death in
        // the order of posting.
        onArmyDied?.Invoke(armyId);
        // Put off by a short delay, so the refresh does not run inside this call.
        Call(nameof(RefreshIncompleteBattle), INCOMPLETE_BATTLE_REFRESH_DELAY);
    }

    public void March(int armyId) => Post(new CommandArmyMarch(armyId));

    /// <summary>
    /// A path of a single point, and so the same command that FollowPath posts.
    /// </summary>
    public void MoveToPoint(int armyId, Vector3 point) => Post(new CommandArmyMovePath(armyId, [point]));

    public void MoveToTarget(int armyId, int targetId, Vector3 offset) => Post(new CommandArmyMoveTarget(armyId, targetId, offset));

    /// <param name="path">Becomes the command's own, without its first point, on which the army stands.</param>
    public void FollowPath(int armyId, List<Vector3> path)
    {
        // Comes before the list is touched, so that in a replay the caller's path stays whole.
        if (IsPlayback) return;
        // Changes the caller's list: A, B, C becomes B, C. A lone point is kept, since without it
        // the path would be empty.
        if (path.Count > 1) path.RemoveAt(0);
        Post(new CommandArmyMovePath(armyId, path));
    }

    public void MoveStop(int armyId, Vector3 position) => Post(new CommandArmyMoveStop(armyId, position));

    public void TeleportToPoint(int armyId, Vector3 teleportLocation) => Post(new CommandArmyTeleport(armyId, teleportLocation));

    public void Victory(int armyId) => Post(new CommandArmyVictory(armyId));

    public void StunArmy(int armyId, bool activate) => Post(new CommandArmyStun(armyId, activate));

    public void TurtleArmy(int armyId) => Post(new CommandArmyTurtle(armyId));

    public void HideArmy(int armyId, bool activate) => Post(new CommandArmyHide(armyId, activate));

    public void SetArmyTarget(int armyId, int targetId, int targetSlot, CombatPairType bonusType) =>
        Post(new CommandArmySetTarget(armyId, targetId, targetSlot, bonusType));

    public void FireAbility(int armyId, int slot) => Post(new CommandArmyAbility(armyId, slot));

    public void FireProjectile(int armyId, int payloadId, int initiatorId, int targetId) =>
        Post(new CommandArmyFireProjectile(armyId, payloadId, initiatorId, targetId));

    /// <summary>
    /// Posts the hit with ids and names in place of the objects. Damage is not worked out here. The
    /// level travels along, so the hit keeps the level it was launched with.
    /// </summary>
    public void TakeDamage(int targetId, PayloadInfo? info, string? behaviorName, Vector3 direction, Vector3 location,
        bool critIfAllowed, FlankBonus flankBonus, bool isProc)
    {
        // Ahead of the null checks, so that a replay does not log errors about a command it would
        // drop anyway.
        if (IsPlayback) return;
        // The order matters, for info must be known to exist before its initiator is read. Only
        // the first thing missing is logged, and then nothing is posted.
        if (info is null) Missing("PayloadInfo");
        else if (behaviorName is null) Missing("BehaviorName");
        else if (info.Initiator is null) Missing("PayloadInfo.Initiator");
        else Post(new CommandArmyTakeDamage(targetId, info.Owner.ICO_Id, info.Initiator.ICO_Id, info.FirstTarget?.ICO_Id ?? -1,
            info.AbilityData.Name, info.PayloadData.Name, behaviorName, direction, location, critIfAllowed, flankBonus, isProc,
            info.AbilityLevel));

        static void Missing(string name) => Log.Error($"Null parameter '{name}' in CombatMgr.TakeDamage().  Command not posted.");
    }

    public void TakeLifeSteal(int armyId, int life) => Post(new CommandArmyTakeLifeSteal(armyId, life));

    /// <summary>
    /// Posted like the others, but CommandBase.Read has no case for a cleanse, so a replay gets
    /// only the buff removals that were recorded.
    /// </summary>
    public void TakeCleanse(int targetId, AbilityPayloadBehaviorType type) => Post(new CommandArmyTakeCleanse(targetId, type));

    public void TakePurge(int targetId, AbilityPayloadBehaviorType type) => Post(new CommandArmyTakePurge(targetId, type));

    /// <summary>
    /// Posts nothing and only warns, and in a replay not even that. A reflection is posted by
    /// FireReflection.
    /// </summary>
    public void TakeReflection(int targetId, int attackerId, int damage, AbilityDamageType damageType, string fxName)
    {
        if (!IsPlayback) Log.Warn("Deprecated command TakeReflection called.  No action taken.");
    }

    public void FireReflection(int armyId, int attackerId) => Post(new CommandArmyFireReflection(armyId, attackerId));

    public void TakeBuff(int targetId, int buffId, int attackerId, string abilityName, string behaviorName, int abilityLevel) =>
        Post(new CommandArmyTakeBuff(targetId, buffId, attackerId, abilityName, behaviorName, abilityLevel));

    public void RemoveBuff(int targetId, int buffId) => Post(new CommandArmyRemoveBuff(targetId, buffId));

    public void EnableProcPayload(int armyId, int buffId) => Post(new CommandArmyEnableProcPayload(armyId, buffId));

    public void DisableProcPayload(int armyId, int buffId) => Post(new CommandArmyDisableProcPayload(armyId, buffId));

    public void RemoveEnergy(int armyId, Team team, int amount, int tag)
    {
        // Zero and negative amounts are dropped, so this cannot be used to give energy back.
        if (amount > 0) Post(new CommandArmyRemoveEnergy(armyId, team, amount, tag));
    }

    /// <summary>
    /// Names no army: the check refers to a command by its kind and sequence number.
    /// </summary>
    public void PostCheckValue(CombatCommandId commandType, int checkSeqNum, int checkValueI) =>
        Post(new CommandArmyValueChecker(commandType, checkSeqNum, checkValueI));

    public void TimebaseEnable(bool state) => Post(new CommandArmyTimebaseEnable(state));

    /// <summary>
    /// Posting methods need no playback test of their own unless they have some other effect. A new
    /// one should go through here, or its commands would mix with the recorded ones.
    /// </summary>
    void Post(CommandBase command)
    {
        if (!IsPlayback) CommandRunner.Instance.AddCommand(command);
    }
}
