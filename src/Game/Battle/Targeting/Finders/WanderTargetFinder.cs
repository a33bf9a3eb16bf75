namespace Quarnel;

/// <summary>Lists free places round enemies or friends to which an army without a target can wander.</summary>
public sealed class WanderTargetFinder(TargetMgr myTargetMgr, TargetMatchMaker myMatchMaker)
{
    /// <summary>Those that do not lie between the army and the enemy.</summary>
    public List<Vector3> GetEnemyWanderSlots(ArmyAI inAi) =>
    [
        .. from enemy in myTargetMgr.FindAttackSlotsFor(inAi, [])
           where enemy.MyAI.IsOnBattleField
           from point in FreePoints(enemy)
           where QUtility.IsForwardOf(enemy.MyPosition, point - inAi.Position, point)
           select point,
    ];

    /// <summary>Those that lie between the army and the friend.</summary>
    public List<Vector3> GetFriendSlots(ArmyAI inAi) =>
        [.. FindFriendSlotsFor(inAi).SelectMany(friend => PointsOnThisSide(inAi, friend))];

    /// <summary>The places beside the weakest of the friends who have lost more than half their health.</summary>
    public List<Vector3> GetLowHealthFriend(ArmyAI inAi)
    {
        var weakest = FindFriendSlotsFor(inAi)
            .Where(friend => friend.MyAI.MyArmy.Stats.CurrentHp < friend.MyAI.MyArmy.MaxHp / 2f)
            .MinBy(friend => friend.MyAI.MyArmy.Stats.CurrentHp);
        return weakest is null ? [] : [.. PointsOnThisSide(inAi, weakest)];
    }

    IEnumerable<TargetSlots> FindFriendSlotsFor(ArmyAI inAi) =>
        myTargetMgr.MyTargetSlots.Where(ring => ring.MyTeam == inAi.MyArmy.Team && ring.MyAI != inAi && ring.MyAI.MyArmy.IsAlive);

    IEnumerable<Vector3> PointsOnThisSide(ArmyAI inAi, TargetSlots friend) =>
        FreePoints(friend).Where(point => QUtility.IsForwardOf(friend.MyPosition, inAi.Position - point, point));

    IEnumerable<Vector3> FreePoints(TargetSlots ring) => ring.PrimarySlots
        .Where(slot => myMatchMaker.IsSlotOpen(ring.MyAI, slot.SlotNumber))
        .Select(slot => slot.GetPosition(ring.MyPosition))
        .Where(point => !myMatchMaker.IsWanderPoint(point));
}
