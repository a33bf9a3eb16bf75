/*
 * Sets several thieves on the field and wins when none is left alive, or loses when the clock runs
 * out first. Install starts the clock and takes the spots from DrawSpots, or from the recorded
 * heroes in a replay; CreateGoblin then fills the list and the health total that UpdateFight
 * measures progress against. Drawn spots are stored under the realm's id, so a later try finds
 * them again until a win outside playback clears them. Time-out and retreat both end in Escape.
 */
namespace Quarnel;

/// <summary>Several thieves at once, each on a spot that is drawn once and kept for the next try. When time is up, they run for their holes.</summary>
public sealed class RealmRandomGather()
    : RealmObjective<RealmRandomGatherInfo>(RealmMode.REALM_MODE_RANDOM_GATHER, ProgressValueFormat.Time, "RealmRandomGather", "RandomGather")
{
    const string ESCAPE_TAG = "Escape";

    /// <summary>
    /// A thief whose machine is null still counts for health and victory, but Escape passes him
    /// over.
    /// </summary>
    readonly List<(Army Army, RealmRandomGatherSM? Machine)> m_goblins = [];
    string m_realmId = "";
    bool m_isInstalled;
    int m_initialTotalHP;
    float m_initialDuration, m_timeRemaining;

    /// <summary>Where a thief stands, and which way he looks.</summary>
    readonly record struct Spot(Vector3 Position, Quaternion Rotation, DeployGridPosition Facing);

    protected override bool HasEnemy => m_isInstalled;

    /// <summary>In whole seconds.</summary>
    public int BattleDuration => (int)MathF.Ceiling(m_initialDuration - m_timeRemaining);

    public void ClearEncounterSlotChoices() => EncounterSlotChoice.Save(m_realmId, []);

    /// <summary>
    /// The realm's id is kept, so ClearEncounterSlotChoices still knows whose choice to empty.
    /// </summary>
    protected override void Forget()
    {
        m_goblins.Clear();
        m_isInstalled = false;
        m_initialTotalHP = 0;
    }

    protected override bool Install(RealmRandomGatherInfo info, List<BattleHero>? replayList)
    {
        m_realmId = info.ID;
        m_initialDuration = info.Duration;
        m_timeRemaining = info.Duration;
        var rows = EnemiesOf(info);
        // Giving up here leaves m_isInstalled false, so HasEnemy stays false as well. Further rows
        // only earn a warning, because each thief is made from the first.
        if (rows.Count == 0) return false;
        if (rows.Count > 1) Log.Warn($"RealmRandomGather - encounter contains more than one hero: {info.EncounterId}");
        // A replay takes its ids and cells from the recording, so it neither draws spots nor
        // overwrites the stored ones.
        if (replayList is null)
            foreach (var spot in DrawSpots(info)) CreateGoblin(info, rows[0], 0, spot);
        else
            foreach (var hero in replayList.Where(CombatMgr.BattleHeroValid)) CreateGoblin(info, rows[0], hero.heroId, SpotOf(hero));
        m_isInstalled = true;
        return true;
    }

    protected override void UpdateFight()
    {
        m_timeRemaining -= CombatTimebase.Instance.DeltaTime;
        int left = 0, living = 0;
        foreach (var (army, _) in m_goblins)
        {
            if (!army.IsAlive) continue;
            left += army.Stats.CurrentHp;
            living++;
        }
        // The dead add nothing to what is left: three thieves of 100 with 240 left between them
        // give (300 - 240) / 300 = 0.2.
        if (living > 0) m_realmProgress = m_initialTotalHP < 1 ? 0 : Math.Clamp((m_initialTotalHP - left) / (float)m_initialTotalHP, 0, 1);

        // Tested before the clock, so felling the last thief in the very frame that time runs out
        // still wins.
        if (living == 0)
        {
            if (!CombatMgr.IsPlayback) ClearEncounterSlotChoices();
            Win(score: 0);
        }
        else if (m_timeRemaining <= 0)
        {
            Complete(CombatResult.CombatResult_Defeat, TIME_OUT_DELAY);
            Escape();
            Cheer(players: true);
        }
        CombatMgr.Instance.SetUIProgress(m_realmProgress, MathF.Max(m_timeRemaining, 0));
    }

    protected override void WindDown(ArmyAI enemy) => enemy.HasRetreat();

    protected override void OnRetreat() => Escape();

    /// <summary>As they stood at the last try, if the row still wants as many.</summary>
    static List<Spot> DrawSpots(RealmRandomGatherInfo info)
    {
        // A copy, because taken slots are removed from it and the row's own list must stay whole.
        var free = info.EncounterSlots.ToList();
        var count = Math.Min(info.EncounterNum, free.Count);
        var known = EncounterSlotChoice.Load(info.ID);
        if (known?.Count != count) known = null;

        var spots = new List<Spot>();
        var drawn = new List<EncounterSlotChoice>();
        for (var i = 0; i < count; i++)
        {
            // A stored index counts among the slots still free at that step, not in the full list:
            // for A, B, C the choices 1 and 1 mean B, then C. Slots must therefore be removed in
            // the same order on each try. An index that no longer fits is drawn anew.
            var choice = known?[i] is { } last && last.slotIndex >= 0 && last.slotIndex < free.Count ? last : null;
            var slotIndex = choice?.slotIndex ?? Rand.Int(0, free.Count);
            var slot = free[slotIndex];
            free.RemoveAt(slotIndex);
            var directionIndex = slot.directions.Count == 0 ? EncounterSlotChoice.NO_DIRECTION
                : choice is not null && choice.directionIndex >= 0 && choice.directionIndex < slot.directions.Count ? choice.directionIndex
                : Rand.Int(0, slot.directions.Count);
            drawn.Add(new(slotIndex, directionIndex));
            spots.Add(SpotOf(slot, directionIndex));
        }
        if (known is null) EncounterSlotChoice.Save(info.ID, drawn);
        return spots;
    }

    static Spot SpotOf(RealmRandomGatherInfo.EncounterSlotInfo slot, int directionIndex)
    {
        var position = CombatMgr.Instance.GetDeployPosFor(Team.TEAM_ENEMY, slot.pos.y, slot.pos.x);
        if (directionIndex == EncounterSlotChoice.NO_DIRECTION) return new(position, CombatMgr.Instance.Field.GetFacing(Team.TEAM_ENEMY), default);
        // The neighbouring cell in the chosen direction, with x as column and y as row; the thief
        // is turned to look at it.
        var facing = slot.pos + DeployAreaArmy.StepTo(slot.directions[directionIndex]);
        return new(position, LookAt(position, facing.y, facing.x), facing);
    }

    static Spot SpotOf(BattleHero hero)
    {
        var position = CombatMgr.Instance.GetDeployPosFor(Team.TEAM_ENEMY, hero.row, hero.column);
        var hasFacing = hero is { facingRowSpecified: true, facingColumnSpecified: true };
        // Both halves of the facing cell must be recorded, otherwise he looks the way his team
        // does.
        var rotation = hasFacing ? LookAt(position, hero.facingRow, hero.facingColumn) : CombatMgr.Instance.Field.GetFacing(Team.TEAM_ENEMY);
        return new(position, rotation, new(hero.facingColumn, hero.facingRow));
    }

    static Quaternion LookAt(Vector3 from, int row, int column) =>
        Turn.Towards(CombatMgr.Instance.GetDeployPosFor(Team.TEAM_ENEMY, row, column) - from);

    void CreateGoblin(RealmRandomGatherInfo info, EncounterInfo encounter, int armyId, Spot spot)
    {
        var army = CombatMgr.Instance.Factory.CreateArmyFromEncounter(encounter, armyId, Team.TEAM_ENEMY, false, spot.Position, spot.Rotation);
        if (army == null) return;
        army.DeployFacingRow = spot.Facing.y;
        army.DeployFacingColumn = spot.Facing.x;
        m_goblins.Add((army, RealmGatherer.Control(army, new RealmRandomGatherSM(), info.HitFx, info.HitSound)));
        // Added only for a thief who was really made, so a failed one cannot hold progress down.
        m_initialTotalHP += army.Stats.MaxHp;
    }

    void Escape()
    {
        var holes = RealmPropMgr.Instance.FindRealmDecors(ESCAPE_TAG);
        if (holes.Count == 0) return;
        // Each living thief picks the hole nearest to himself; with no holes on the field the
        // method has already returned.
        foreach (var (army, machine) in m_goblins)
            if (army.IsAlive) machine?.Escape(holes.MinBy(hole => Vector3.Distance(hole.Node.Position, army.Position))!.Node.Position);
    }
}
