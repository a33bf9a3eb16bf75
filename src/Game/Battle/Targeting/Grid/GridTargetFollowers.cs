namespace Quarnel;

/// <summary>A rule by which armies take their leader's target, and a slot beside the leader's.</summary>
abstract class GridTargetFollow(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    /// <summary>For those whose leader is ranged, and so has no slot to stand beside.</summary>
    protected abstract int[] SlotsBehindRanged { get; }

    protected void Follow(ArmyAI ai, ArmyAI? leader)
    {
        if (leader is null || myMatchMaker.GetDeployTargetFor(leader) is not { } lead) return;
        if (ai.IsRanged)
        {
            myMatchMaker.SetFlank(ai, lead.Target, 0, leaderSlot: 0);
            return;
        }
        if (GetFavoredSlotsFor(lead.LeaderSlot) is not { } favored) return;
        var index = Array.FindIndex(favored, slot => myMatchMaker.IsSlotOpen(lead.Target, slot));
        if (index < 0) index = Rand.Int(0, favored.Length - 1);
        myMatchMaker.SetFlank(ai, lead.Target, ExistingSlot(ai, lead.Target, favored[index]), lead.LeaderSlot);
    }

    int[]? GetFavoredSlotsFor(int leaderSlot) => leaderSlot switch
    {
        0 => SlotsBehindRanged,
        1 => [5, 8],
        2 => [5, 6],
        3 => [6, 7],
        4 => [7, 8],
        _ => null,
    };

    /// <summary>A slot that the ring lacks lies inside the target: the nearest real one takes its place, a free one first.</summary>
    int ExistingSlot(ArmyAI ai, ArmyAI target, int wanted)
    {
        if (myTargetMgr.GetTargetSlots(target) is not { } ring || ring.Has(wanted)) return wanted;
        return ring.AllSlots
            .OrderByDescending(slot => myMatchMaker.IsSlotOpen(target, slot.SlotNumber))
            .ThenBy(slot => Vector3.Distance(ai.Position, slot.GetPosition(ring.MyPosition)) + slot.DistancePad)
            .First().SlotNumber;
    }
}

/// <summary>An army at the front that has found nobody joins the paired friend who is nearest by rows.</summary>
sealed class GridTargetForceLeaderMatch(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetFollow(mgr, matchMaker)
{
    protected override int[] SlotsBehindRanged => [1, 5, 8];

    public override void Update()
    {
        foreach (var ai in UnpairedAtFront()) Follow(ai, FindLeader(ai));
    }

    ArmyAI? FindLeader(ArmyAI ai) =>
        FriendsOf(ai).Where(myMatchMaker.HasTarget).MinBy(friend => (RowsBetween(ai, friend), Column(friend)));
}

/// <summary>All others follow the front army of their own row, the foremost first.</summary>
sealed class GridTargetFindMatchLeader(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetFollow(mgr, matchMaker)
{
    protected override int[] SlotsBehindRanged => [0, 0];

    public override void Update()
    {
        foreach (var ai in m_requesters.OrderBy(Column)) Follow(ai, FindLeader(ai));
    }

    ArmyAI? FindLeader(ArmyAI ai) => FriendsOf(ai).Where(friend => Row(friend) == Row(ai)).MinBy(Column);
}
