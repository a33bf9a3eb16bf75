/*
 * Keeps an army walking from one claimed enemy slot to the next until it has a target. Seek lists
 * the open slots once; find path searches towards those still open, claims the closest and takes
 * it off the list. While following, the machine regularly searches the same slot again, because
 * the enemy that carries it may move. When the list has no open slot left, its search finds no
 * path or a watchdog runs out, the complete state releases the claim, halts the army and goes
 * idle, which OnTick reports as failure.
 */
namespace Quarnel;

/// <summary>An army without a target claims a free slot of an enemy and walks after it, slot after slot, until it has one.</summary>
public sealed class AiActionWanderTarget() : AiActionWander("AIWanderTarget")
{
    const string k_repathState = "RepathState", k_completeState = "CompleteState";

    sealed record WanderInfo(ArmyAI AI, int Slot, Vector3 Offset)
    {
        /// <summary>
        /// Worked out at each call, so a new search aims at where the enemy stands now.
        /// </summary>
        public Vector3 GetPosition() => AI.Position + Offset;
    }

    public float k_pathFinderWatchDogTime = 5;
    public float k_repathTimeMin = 1.5f, k_repathTimeMax = 2.5f;

    List<WanderInfo> m_wanderPoints = [];
    List<WanderInfo> m_pathAttempts = [];
    WanderInfo? m_currentWanderPoint;
    float m_pathFinderWatchDogTimer;
    float m_repathTimer;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (ai.CurrentTarget is not null) return TaskResult.Success;
        return m_sm.State is k_completeState or k_idleState ? TaskResult.Failure : TaskResult.Running;
    }

    protected override void InitializeStateMachine()
    {
        m_sm.AddState(new(k_seekState, OnEntrySeek));
        m_sm.AddState(new(k_findPathState, OnEntryFindPath, OnUpdateFindPath, ReleaseSearch));
        m_sm.AddState(new(k_followPathState, OnEntryFollowPath, OnUpdateFollowPath));
        m_sm.AddState(new(k_repathState, OnEntryRePath, OnUpdateRePath, ReleaseSearch));
        m_sm.AddState(new(k_completeState, OnEntryComplete));
    }

    void OnEntrySeek(string previous)
    {
        m_wanderPoints =
        [
            .. from ring in TargetMgr.Instance.MyTargetSlots
               where ring.MyTeam != AI.MyArmy.Team && ring.MyAI.DeployedOnBattleField()
               from slot in ring.SecondarySlots.Count > 0 ? ring.SecondarySlots : ring.PrimarySlots
               select new WanderInfo(ring.MyAI, slot.SlotNumber, slot.Offset) into place
               where IsAvailable(place)
               select place,
        ];
        m_sm.Transition(m_wanderPoints.Count == 0 ? k_completeState : k_findPathState);
    }

    void OnEntryFindPath(string previous)
    {
        // Comes before the filter, so availability is judged without this army's previous claim.
        TargetMgr.Instance.ReleaseWanderTarget(AI);
        m_pathAttempts = m_wanderPoints.FindAll(IsAvailable);
        // Slots of armies on the battlefield take precedence. The others are dropped from this
        // attempt only and stay in m_wanderPoints for a later one.
        if (m_pathAttempts.Exists(place => place.AI.IsOnBattleField))
            m_pathAttempts.RemoveAll(place => !place.AI.IsOnBattleField);
        if (m_pathAttempts.Count == 0) m_sm.Transition(k_completeState);
        else SearchWatched(m_pathAttempts);
    }

    void OnUpdateFindPath()
    {
        if (!IsSearchDone("AiActionWanderTarget Find Path - Path finder watchdog")) return;
        if (TakeClosestPath() is not { } closest)
        {
            m_sm.Transition(k_completeState);
            return;
        }
        // Search numbers its destinations in list order, so id 1 means the second attempt. The
        // list must not change between the search and this lookup.
        var place = m_pathAttempts[closest.m_Id];
        m_currentWanderPoint = place;
        // Each leg shortens the list, so the wandering runs out of slots in the end instead of
        // circling among them.
        if (m_wanderPoints.Remove(place)) TargetMgr.Instance.SetWanderTarget(AI, place.AI, place.Slot);
        m_sm.Transition(k_followPathState);
    }

    void OnEntryFollowPath(string previous)
    {
        if (AI.IsAt(m_wanderPoint))
        {
            m_sm.Transition(k_findPathState);
            return;
        }
        m_repathTimer = Rand.Float(k_repathTimeMin, k_repathTimeMax);
        CombatMgr.Instance.FollowPath(AI.MyArmy.ArmyId, m_currentPath);
    }

    void OnUpdateFollowPath()
    {
        m_repathTimer -= Clock.Delta;
        if (AI.IsAt(m_wanderPoint)) m_sm.Transition(k_findPathState);
        else if (m_repathTimer <= 0) m_sm.Transition(k_repathState);
    }

    /// <summary>
    /// Gives no stop, so the army goes on along its old path while the search runs. A slot that is
    /// no longer available sends it on to choose another.
    /// </summary>
    void OnEntryRePath(string previous)
    {
        if (m_currentWanderPoint is { } place && IsAvailable(place)) SearchWatched([place]);
        else m_sm.Transition(k_findPathState);
    }

    void OnUpdateRePath()
    {
        if (!IsSearchDone("AiActionWanderTarget Repath - Path finder watchdog")) return;
        m_sm.Transition(TakeClosestPath() is null ? k_findPathState : k_followPathState);
    }

    void OnEntryComplete(string previous)
    {
        TargetMgr.Instance.ReleaseWanderTarget(AI);
        StopIfMoving();
        m_sm.Transition(k_idleState);
    }

    bool IsAvailable(WanderInfo place) =>
        place.AI != null && place.AI.MyArmy.IsAlive && TargetMgr.Instance.IsWanderTargetAvailable(AI, place.AI, place.Slot);

    void SearchWatched(List<WanderInfo> places)
    {
        Search(places.Select(place => place.GetPosition()));
        m_pathFinderWatchDogTimer = k_pathFinderWatchDogTime;
    }

    /// <summary>A search that takes too long ends the wandering.</summary>
    bool IsSearchDone(string watchdogError)
    {
        if (m_multiPath is { IsDone: true }) return true;
        m_pathFinderWatchDogTimer -= Clock.Delta;
        if (m_pathFinderWatchDogTimer > 0) return false;
        Log.Error(watchdogError);
        // The machine has already left the searching state when this returns false, so a caller
        // must return at once and make no transition of its own.
        m_sm.Transition(k_completeState);
        return false;
    }
}
