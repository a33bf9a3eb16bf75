/*
 * Runs the hunt for a single thief against the clock. Install creates him, hands him to a
 * RealmGatherSM and lists his stops with the way out at the end. Each frame UpdateProgress turns
 * his lost health into progress and score and checks for the end; if the battle is still open,
 * UpdateMovementTimers sends him on when his stay is over. Two countdowns run side by side:
 * m_timeRemaining for the whole battle and m_moveTimer for the next departure.
 */
namespace Quarnel;

/// <summary>A thief fills his sack at two places in turn and then makes off. He has to be felled before.</summary>
public sealed class RealmGather() : RealmObjective<RealmGatherInfo>(RealmMode.REALM_MODE_GATHER, ProgressValueFormat.Time, "RealmGather", "Gather")
{
    const float k_decorationOffset = 2, k_systemDelay = 1, k_progressInc = 0.25f;
    const int k_maxScore = 4;

    RealmGatherInfo m_info = new();
    Army? m_goblin;
    RealmGatherSM? m_gatherSm;
    /// <summary>
    /// The goal is the share of lost health that earns the next point; it starts at a quarter.
    /// </summary>
    float m_progressGoal, m_timeRemaining, m_duration, m_moveTimer;
    int m_decorId;

    /// <summary>Where he still has to go. The last is his way out.</summary>
    public List<Vector3> GatherLocations { get; private set; } = [];

    protected override bool HasEnemy => m_goblin is not null;

    public override bool ResultShouldInclude(Army army) => army.Team != Team.TEAM_ENEMY || army == m_goblin;

    protected override void Forget()
    {
        m_goblin = null;
        m_gatherSm = null;
        m_progressGoal = k_progressInc;
        m_decorId = 0;
        GatherLocations = [];
    }

    protected override bool Install(RealmGatherInfo info, List<BattleHero>? replayList)
    {
        m_info = info;
        // With an initial duration of 10, a duration of 20 and two stops, a later stay lasts 19,
        // the first departure comes after 29, and the whole battle has 10 + 20 * 3 = 70.
        m_duration = info.Duration - k_systemDelay;
        m_moveTimer = info.InitialDuration + info.Duration - k_systemDelay;
        m_timeRemaining = info.InitialDuration + info.Duration * (1 + info.Locations.Count);
        List<Vector3> stops = [.. info.Locations.Select(location => location.Position)];
        GatherLocations = [.. stops, RealmMgr.GetPositionForGrid(info.EndRow, info.EndCol)];

        var rows = EnemiesOf(info);
        // Leaves m_goblin null, so HasEnemy is false and the first update ends the battle.
        if (rows.Count == 0) return false;
        if (rows.Count > 1) Log.Warn($"RealmGather - encounter contains more than one hero: {info.EncounterId}");
        // The recorded id is used only if the recording has exactly one enemy; otherwise 0 draws a
        // new one.
        m_goblin = CreateEnemy(rows[0], replayList is [var recorded] ? recorded.heroId : 0);
        if (m_goblin is null) return false;
        // Null if the army has no AI. He then stays where he is, and the time-out does not wait
        // for him.
        m_gatherSm = RealmGatherer.Control(m_goblin, new RealmGatherSM(), info.HitFx, info.HitSound);
        // His starting place counts as the first stop. Its origin lies behind him, since measured
        // from itself it would give no direction.
        PlaceDecor([m_goblin.Position, .. stops], m_goblin.Position - m_goblin.Forward);
        return true;
    }

    protected override void UpdateFight()
    {
        UpdateProgress();
        if (!IsDecided) UpdateMovementTimers();
    }

    protected override void WindDown(ArmyAI enemy) => enemy.HasRetreat();

    protected override void OnRetreat()
    {
        // With no place left he is already on his way out, and that walk goes on. Otherwise he
        // skips the remaining stops and makes for the last entry.
        if (GatherLocations.Count == 0) return;
        m_gatherSm?.RetreatToPosition(GatherLocations[^1]);
        GatherLocations.Clear();
    }

    /// <summary>Beside each stop, on the side away from where he came from.</summary>
    static void PlaceDecor(List<Vector3> stops, Vector3 origin)
    {
        var props = RealmPropMgr.Instance;
        props.ClearDecorPositions();
        // The index serves as the prop's id, and m_decorId later counts through the same numbers.
        foreach (var (id, stop) in stops.Index()) props.AddDecorPosition(stop + (stop - origin).Unit() * k_decorationOffset, id);
    }

    void UpdateProgress()
    {
        m_realmProgress = m_goblin!.IsAlive ? LostShare(m_goblin) : 1;
        m_timeRemaining -= CombatTimebase.Instance.DeltaTime;
        CombatMgr.Instance.SetUIProgress(m_realmProgress, MathF.Max(m_timeRemaining, 0));
        var earned = 0;
        // One blow may pass several goals: from 0.2 to 0.6 it passes 0.25 and 0.5, earns two
        // points and leaves the goal at 0.75. The loop ends because progress does not exceed 1.
        for (; m_realmProgress >= m_progressGoal; m_progressGoal += k_progressInc) earned++;
        m_score = Math.Min(m_score + earned, k_maxScore);
        if (earned > 0) RealmDrops.Play(m_info.DropFx, m_info.DropSound, m_goblin, m_goblin.Position, earned);

        // His fall is tested before the time, so a kill in the last frame still wins.
        if (!m_goblin.IsAlive) Win(k_maxScore);
        else if (m_timeRemaining <= 0 && m_gatherSm is not { IsShutDown: false })
        {
            // Time alone does not end the battle: a thief with a machine must also have come to
            // rest.
            Complete(CombatResult.CombatResult_Defeat, TIME_OUT_DELAY);
            Cheer(players: true);
        }
    }

    void UpdateMovementTimers()
    {
        m_moveTimer -= CombatTimebase.Instance.DeltaTime;
        if (m_moveTimer > 0) return;
        // Fades the prop of the place that he is leaving, then moves the count on to the next.
        RealmPropMgr.Instance.GetRealmPropDecor(m_decorId++)?.Node.Get<RealmCrystalFader>()?.BeginFade();
        if (GatherLocations.Count > 0)
        {
            var next = GatherLocations[0];
            GatherLocations.RemoveAt(0);
            m_gatherSm?.ActivateMoveSequence(next, stop: GatherLocations.Count == 0);
        }
        // When only the way out is left, the stay is stretched to one second before the end. In
        // the example of 10 and 20 he leaves for the second stop at 48 with 22 remaining, waits 21
        // and makes off at 69 of 70.
        m_moveTimer = GatherLocations.Count == 1 ? m_timeRemaining - k_systemDelay : m_duration;
    }
}

public sealed class RealmGatherInfo : RealmEncounterInfo
{
    public string HitFx = "", HitSound = "", DropFx = "", DropSound = "";
    public List<LocationInfo> Locations = [];
    public int EndRow, EndCol, InitialDuration, Duration;

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        Locations = LocationInfo.LoadBoth(ss, tabName, row);
        EndRow = ss.GetInt(tabName, "End Row", row, 0);
        EndCol = ss.GetInt(tabName, "End Col", row, 0);
        InitialDuration = ss.GetInt(tabName, "Initial Duration", row, 0);
        Duration = ss.GetInt(tabName, "Duration", row, 0);
        HitFx = ss.GetString(tabName, "Hit FX", row, "");
        HitSound = ss.GetString(tabName, "Hit Sound", row, "");
        DropFx = ss.GetString(tabName, "Drop FX", row, "");
        DropSound = ss.GetString(tabName, "Drop Sound", row, "");
    }
}
