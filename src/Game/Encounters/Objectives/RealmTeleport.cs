/*
 * Runs a fight against a mage who jumps between two places from the sheet and the one he started
 * on, with a point for each quarter of his health lost. Install builds the list of places, whose
 * indexes tie together the jumps, the rings and their glow. Each UpdateFight then settles
 * progress, outcome, ability timer and glow, in that order. SetCurrentLocationIndex names the ring
 * to glow next, and TeleportComplete starts the timer for his ability.
 */
namespace Quarnel;

/// <summary>A mage jumps between three places, and the next one glows before he does.</summary>
public sealed class RealmTeleport() : RealmObjective<RealmTeleportInfo>(RealmMode.REALM_MODE_TELEPORT, ProgressValueFormat.None, "RealmTeleport", "Teleport")
{
    const string AI_BEHAVIOR = "Teleport AI";
    /// <summary>
    /// Four steps of a quarter make up FULL_SCORE, so the two must change together.
    /// </summary>
    const float k_progressInc = 0.25f, LEAST_ABILITY_DELAY = 0.1f;
    const int FULL_SCORE = 4, NOWHERE = -1;

    RealmTeleportInfo m_info = new();
    Army? m_mage;
    float m_progressGoal, m_activeAbilityTimer;
    bool m_forceActiveAbilityChance;
    int m_currentLocationId = NOWHERE, m_nextLocationId = NOWHERE;

    /// <summary>Each place's index is also the id of the ring that lies there. The last is where he began.</summary>
    public List<Vector3> TeleportLocations { get; private set; } = [];

    protected override bool HasEnemy => m_mage is not null;

    public RealmTeleportInfo? GetTeleportInfo(string? realmId) => GetRealmInfo(realmId);

    /// <summary>
    /// The mage's guards are on the enemy team too, and are left out of the result.
    /// </summary>
    public override bool ResultShouldInclude(Army army) => army.Team != Team.TEAM_ENEMY || army == m_mage;

    public override void InitUpdate() => UpdatePulse();

    /// <summary>Now he may fire his ability after a while.</summary>
    public void TeleportComplete() => m_activeAbilityTimer = MathF.Max(m_info.ActiveDelay, LEAST_ABILITY_DELAY);

    /// <summary>Where he is going to jump.</summary>
    public void SetCurrentLocationIndex(int locationId) => m_nextLocationId = locationId;

    protected override void Forget()
    {
        m_mage = null;
        m_progressGoal = 0;
        m_activeAbilityTimer = 0;
        m_forceActiveAbilityChance = false;
        m_currentLocationId = NOWHERE;
        m_nextLocationId = NOWHERE;
        TeleportLocations = [];
        RealmPropMgr.Instance.OnPropReset();
    }

    protected override bool Install(RealmTeleportInfo info, List<BattleHero>? replayList)
    {
        m_info = info;
        // This adds to the list, so it must be empty beforehand, as Forget leaves it; leftovers
        // would shift the indexes.
        TeleportLocations.AddRange(info.Locations.Select(location => location.Position));
        var rows = EnemiesOf(info);
        if (rows.Count == 0) return false;
        m_mage = CreateEnemy(rows[0], TakeRecordedId(replayList, rows[0]));
        if (m_mage is null) return false;
        TeleportLocations.Add(m_mage.Position);
        // With two places from the sheet at 0 and 1, his start is 2, and its ring is the first to
        // glow.
        m_nextLocationId = TeleportLocations.Count - 1;
        if (m_mage.IsBoss) m_mage.ImmuneToStun = true;
        ControlMage(m_mage);
        foreach (var row in rows.Skip(1))
        {
            if (CreateEnemy(row, TakeRecordedId(replayList, row)) is not { } guard || CombatObjMgr.Instance.GetAI(guard.ArmyId) is not { } ai) continue;
            ai.MarchInPlace = true;
            ai.HideIndicators = true;
        }
        // Comes after his starting place has been added, so that place gets a ring as well.
        PlaceRings();
        return true;
    }

    protected override void UpdateFight()
    {
        // Progress goes first, so that the killing blow still pays out its quarters before the win
        // is declared.
        UpdateProgress();
        UpdateRealmStatus();
        UpdateAbilityTimer();
        UpdatePulse();
    }

    protected override void OnRetreat() => RealmPropMgr.Instance.OnPropContinuous(true);

    static void ControlMage(Army mage)
    {
        if (CombatObjMgr.Instance.GetAI(mage.ArmyId) is not { } ai || BuiltIn.Load<TreeAsset>(AI_BEHAVIOR) is not { } tree) return;
        ai.Initialize(tree, mage);
        ai.DisableWatchdog();
        ai.IgnoresMarch = true;
        ai.HideIndicators = true;
    }

    void PlaceRings()
    {
        var props = RealmPropMgr.Instance;
        props.ClearDecorPositions();
        foreach (var (id, place) in TeleportLocations.Index()) props.AddDecorPosition(place, id);
    }

    void UpdateProgress()
    {
        // A dead mage counts as a full 1, whatever share his health would give.
        m_realmProgress = m_mage!.IsAlive ? LostShare(m_mage) : 1;
        CombatMgr.Instance.SetUIProgress(m_realmProgress, 0);
        if (m_realmProgress < m_progressGoal) return;

        // The first goal is zero: it sets the winch going, and earns nothing.
        var earned = 0;
        // One heavy blow can pass several goals: from a goal of 0.25, progress of 0.6 passes 0.25
        // and 0.5, earns 2 and leaves the goal at 0.75. At full progress the goal ends at 1.25, so
        // this part is not entered again.
        for (; m_realmProgress >= m_progressGoal; m_progressGoal += k_progressInc)
            if (m_progressGoal > 0) earned++;
        m_score = Math.Min(m_score + earned, FULL_SCORE);
        if (m_realmProgress < 1) RealmPropMgr.Instance.OnPropAdvance();
        else RealmPropMgr.Instance.OnPropContinuous(true);
        if (earned > 0) RealmDrops.Play(m_info.DropFx, m_info.DropSound, m_mage, m_mage.Position, earned, isLoud: false);
    }

    void UpdateRealmStatus()
    {
        // His death is tested first, so it wins even while guards still stand. The other branch
        // asks whether the enemy team has anyone left to fight, and no one means that the players
        // have lost.
        if (!m_mage!.IsAlive) Win(FULL_SCORE);
        else if (!CombatMgr.Instance.HasEnemies(Team.TEAM_ENEMY))
        {
            Complete(CombatResult.CombatResult_Defeat, END_DELAY);
            RealmPropMgr.Instance.OnPropContinuous(true);
            Cheer(players: false);
        }
    }

    /// <summary>Whoever was unlucky the last time fires for sure.</summary>
    void UpdateAbilityTimer()
    {
        if (IsDecided || TargetMgr.Instance.MarchEnabled || m_activeAbilityTimer <= 0) return;
        m_activeAbilityTimer -= CombatTimebase.Instance.DeltaTime;
        // Once it has run out, the timer stays at or below zero and rests until the next
        // TeleportComplete.
        if (m_activeAbilityTimer > 0) return;
        var roll = Rand.Int(0, 100);
        var fires = m_forceActiveAbilityChance || m_info.ActiveChance >= roll;
        // A miss raises the flag and a shot lowers it, so two misses in a row cannot happen within
        // a battle.
        m_forceActiveAbilityChance = !fires;
        if (fires) CombatMgr.Instance.TriggerCommanderAbility(m_mage!.ArmyId, false);
    }

    void UpdatePulse()
    {
        if (m_currentLocationId == m_nextLocationId) return;
        var props = RealmPropMgr.Instance;
        if (m_currentLocationId != NOWHERE) props.GetRealmPropDecor(m_currentLocationId)?.Node.Get<RealmEmblemPulse>()?.EndPulse();
        // Until the next ring is found the current one stays NOWHERE, so each later call tries
        // again; InitUpdate and UpdateFight both make that call.
        m_currentLocationId = NOWHERE;
        if (props.GetRealmPropDecor(m_nextLocationId) is not { } ring) return;
        ring.Node.Get<RealmEmblemPulse>()?.BeginPulse();
        m_currentLocationId = m_nextLocationId;
    }
}

public sealed class RealmTeleportInfo : RealmEncounterInfo
{
    public string DropFx = "", DropSound = "";
    public List<LocationInfo> Locations = [];
    public int DurationMin, DurationMax, ActiveDelay, ActiveChance;

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        // Two places are loaded, which take the indexes 0 and 1 in TeleportLocations.
        Locations = LocationInfo.LoadBoth(ss, tabName, row);
        DurationMin = ss.GetInt(tabName, "DurationMin", row, 0);
        DurationMax = ss.GetInt(tabName, "DurationMax", row, 0);
        ActiveDelay = ss.GetInt(tabName, "Active Delay", row, 0);
        ActiveChance = ss.GetInt(tabName, "Active Chance", row, 0);
        DropFx = ss.GetString(tabName, "Drop FX", row, "");
        DropSound = ss.GetString(tabName, "Drop Sound", row, "");
    }
}
