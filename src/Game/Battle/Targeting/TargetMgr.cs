/*
 * Holds the rings of slots, the switches for march and open battle, and the searches for armies
 * that can be attacked. OnCreated builds the match maker and resets the state; AIs are then
 * registered, EnableMarch starts the watch, and OnFrame opens the battle once no targetable army
 * is marching. Reset has to come before the armies of a new battle are registered, since it
 * empties the rings and spheres.
 */
namespace Quarnel;

/// <summary>The battle's targeting: the armies' rings of slots, their pairs, and the turn from march to open battle.</summary>
public sealed partial class TargetMgr : Component
{
    /// <summary>True leaves the other out.</summary>
    public delegate bool TargetFilter(Team myTeam, ICombatObject? other);

    sealed class Shared { public TargetMgr? s_instance; }
    static Shared S => World.State<Shared>();

    public static TargetMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node("TargetMgr").Add<TargetMgr>());
    public static bool Exists => S.s_instance != null;

    /// <summary>In the order of registration.</summary>
    public List<TargetSlots> MyTargetSlots { get; } = [];
    public TargetMatchMaker MyMatchMaker { get; private set; } = null!;
    /// <summary>Nobody is given a target before the battle has begun.</summary>
    public new bool Enabled { get; set; }
    /// <summary>For developers: pairs go on forming, but no army hears of them.</summary>
    public bool DebugHold { get; set; }
    /// <summary>
    /// While true, OnFrame waits for the last marcher to stop; it turns this off as it opens the
    /// battle.
    /// </summary>
    public bool MarchEnabled { get; set; }

    /// <summary>
    /// As a filter it answers true for those to drop, the missing and the other teams, so friends
    /// are what remains.
    /// </summary>
    public static bool TargetFriends(Team myTeam, ICombatObject? other) => !Live.Exists(other) || other.ICO_Team != myTeam;

    public static bool TargetEnemies(Team myTeam, ICombatObject? other) => !Live.Exists(other) || other.ICO_Team == myTeam;

    public void Reset()
    {
        MyTargetSlots.Clear();
        MarchEnabled = false;
        Enabled = false;
        MyMatchMaker.Reset();
        ResetSpheres();
        m_wanderTargets.Clear();
    }

    public void EnableMarch() => MarchEnabled = true;

    public void DisableMarch() => MarchEnabled = false;

    public void Register(ArmyAI ai)
    {
        if (GetTargetSlots(ai) is null) MyTargetSlots.Add(new(ai));
    }

    public void UnRegister(ArmyAI ai)
    {
        // The ring goes first, so GetTargetSlots no longer finds this AI while its pair is being
        // cancelled.
        if (GetTargetSlots(ai) is { } ring) MyTargetSlots.Remove(ring);
        MyMatchMaker.CancelTargetFor(ai);
        UnRegister(ai.MyArmy);
    }

    public TargetSlots? GetTargetSlots(ArmyAI? ai)
    {
        foreach (var ring in MyTargetSlots)
            if (ReferenceEquals(ring.MyAI, ai)) return ring;
        return null;
    }

    public ArmyAI? FindAIFromId(int armyId)
    {
        foreach (var ring in MyTargetSlots)
            if (ring.MyAI.MyArmy.ArmyId == armyId) return ring.MyAI;
        return null;
    }

    /// <summary>Where the attacker has to stand to strike the target from that slot.</summary>
    public Vector3 GetSlotPosition(ArmyAI? target, int slotNum, ArmyAI? attacker)
    {
        if (target == null)
        {
            Log.Error("TargetMgr: Could not find target slot");
            return default;
        }
        // Slot 0 stands for the target's own position, which also serves when the target has no
        // ring.
        if (slotNum == 0 || GetTargetSlots(target) is not { } ring) return target.Position;
        // Attackers on one slot are told apart by a number, which is 0 when no attacker is given.
        // With the target at (10, 0, 0) and an offset of (0, 0, 3.5) the place is (10, 0, 3.5).
        var attackerNum = attacker == null ? 0 : MyMatchMaker.GetAttackerNumber(target, slotNum, attacker);
        return target.Position + ring.GetOffset(slotNum, attackerNum);
    }

    /// <summary>The rings of the enemies that can be attacked; they replace what the list held.</summary>
    public List<TargetSlots> FindAttackSlotsFor(ArmyAI ai, List<TargetSlots> into)
    {
        into.Clear();
        foreach (var ring in MyTargetSlots)
            if (ring.MyTeam != ai.MyArmy.Team && IsTargetable(ring.MyAI)) into.Add(ring);
        return into;
    }

    public List<Army> GetAllTargets(Team myTeam, TargetFilter? filter) => GetAllTargets(myTeam, filter, []);

    /// <summary>For whoever asks often: the armies replace what the list held.</summary>
    public List<Army> GetAllTargets(Team myTeam, TargetFilter? filter, List<Army> into)
    {
        into.Clear();
        var all = CombatObjMgr.Instance.GetAllAIs();
        // A null filter yields null, which is not true, so armies of either team come in.
        for (var i = 0; i < all.Count; i++)
            if (IsTargetable(all[i]) && filter?.Invoke(myTeam, all[i].MyArmy) != true) into.Add(all[i].MyArmy);
        return into;
    }

    public List<Army> GetAllTargets(Team myTeam, string? raceId, TargetFilter? filter) =>
        GetAllTargets(myTeam, raceId, filter, []);

    public List<Army> GetAllTargets(Team myTeam, string? raceId, TargetFilter? filter, List<Army> into)
    {
        GetAllTargets(myTeam, filter, into);
        // From the end, since removals shift what follows. Without a race id the list ends up
        // empty.
        for (var i = into.Count - 1; i >= 0; i--)
            if (string.IsNullOrEmpty(raceId) || into[i].ICO_RaceId != raceId) into.RemoveAt(i);
        return into;
    }

    internal static bool IsTargetable(ArmyAI? ai) => ai != null && !ai.DisableTargeting && ai.MyArmy.IsAlive;

    protected override void OnCreated()
    {
        Node.SetParent(CombatMgr.Root, keepWorld: true);
        // The match maker has to exist before Reset, which calls it.
        MyMatchMaker = new(this);
        Reset();
    }

    protected override void OnFrame()
    {
        // Spheres and pairs are kept up during the march too; just the opening below waits for its
        // end.
        KeepSpheres();
        MyMatchMaker.Update();
        if (!MarchEnabled || IsAnybodyMarching()) return;
        // Switched off here, so that the opening does not repeat in the next frame.
        DisableMarch();
        MyMatchMaker.EnableTargeting = true;
        Enabled = true;
    }

    /// <summary>
    /// Dead armies and those closed to targeting do not hold up the battle. With no armies the
    /// answer is false, and the battle opens at once.
    /// </summary>
    static bool IsAnybodyMarching()
    {
        var all = CombatObjMgr.Instance.GetAllAIs();
        for (var i = 0; i < all.Count; i++)
            if (IsTargetable(all[i]) && all[i].MarchPhase) return true;
        return false;
    }
}
