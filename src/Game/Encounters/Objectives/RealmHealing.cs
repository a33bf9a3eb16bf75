/*
 * Runs the fight against a boss and his pillars. Install makes the first row of the encounter the
 * boss and each later row a pillar, whose machine is aimed at him. Each frame UpdateProgress works
 * out the bar, the score and the end, and while the battle is open UpdatePillars wakes the next
 * living pillar once the active one has fallen. Victory needs the boss and all the pillars down,
 * in whatever order they fall.
 */
namespace Quarnel;

/// <summary>A boss whose props come out one by one, when he is nearly beaten, to hold him up.</summary>
public sealed class RealmHealing() : RealmObjective<RealmHealingInfo>(RealmMode.REALM_MODE_HEALING, ProgressValueFormat.None, "RealmHealing", "Healing")
{
    const float k_segmentSize = 0.25f, SHORT_OF_FULL = 0.02f, BEGIN_INTERVAL = 0.5f;
    const int k_maxScore = 4;

    readonly List<ArmyInfo> m_pillars = [];
    RealmHealingInfo m_info = new();
    /// <summary>
    /// No pillar is active until the first UpdatePillars, and none again after the last has fallen.
    /// </summary>
    ArmyInfo? m_boss, m_activePillar;

    /// <param name="m_pillarSM">None for the boss, who fights like everybody.</param>
    sealed record ArmyInfo(Army m_army, RealmPillarSM? m_pillarSM = null);

    protected override bool HasEnemy => m_boss is not null;

    public RealmHealingInfo? GetHealingInfo(string? realmId) => GetRealmInfo(realmId);

    public override bool RequiresEnemyBot() => true;

    protected override void Forget()
    {
        m_boss = null;
        m_activePillar = null;
        m_pillars.Clear();
    }

    protected override bool Install(RealmHealingInfo info, List<BattleHero>? replayList)
    {
        m_info = info;
        var rows = EnemiesOf(info);
        // The boss must come first in the encounter. Without him m_boss stays null, and the first
        // update ends the battle.
        if (rows.Count == 0 || CreateEnemy(rows[0], TakeRecordedId(replayList, rows[0])) is not { } boss) return false;
        boss.ImmuneToStun = true;
        var bossAI = CombatObjMgr.Instance.GetAI(boss.ArmyId);
        bossAI?.HideIndicators = true;
        m_boss = new(boss);

        // The index is taken before the boss is skipped, so the first pillar waits 0.5, the second
        // 1 and the third 1.5.
        foreach (var (index, row) in rows.Index().Skip(1))
        {
            if (CreateEnemy(row, TakeRecordedId(replayList, row), "pillar") is not { } pillar) continue;
            pillar.ImmuneToStun = true;
            m_pillars.Add(new(pillar, Control(pillar, bossAI, index * BEGIN_INTERVAL)));
        }
        if (m_pillars.Count == 0) Log.Error("RealmHealing - no pillar was created ");
        return m_pillars.Count > 0;
    }

    protected override void UpdateFight()
    {
        UpdateProgress();
        if (!IsDecided) UpdatePillars();
    }

    static RealmPillarSM? Control(Army pillar, ArmyAI? boss, float waitTime)
    {
        // Without either AI the pillar gets no machine, but it still stands in m_pillars and has
        // to fall.
        if (boss is null || CombatObjMgr.Instance.GetAI(pillar.ArmyId) is not { } ai) return null;
        var machine = new RealmPillarSM { CombatBeginWaitTime = waitTime };
        ai.Initialize(machine, pillar);
        ai.MarchInPlace = true;
        ai.HideIndicators = true;
        ai.DisableSearch = true;
        ai.DisableTargeting = true;
        machine.SetTarget(boss);
        return machine;
    }

    /// <summary>A quarter for each that has fallen, and the lost share of the one whose turn it is.</summary>
    void UpdateProgress()
    {
        var boss = m_boss!.m_army;
        var fallen = m_pillars.Count(static pillar => !pillar.m_army.IsAlive);
        var next = GetNextPillar();
        // With two pillars down and half of the third gone the bar stands at 0.5 + 0.125 = 0.625.
        // A living pillar adds at most 0.23, so the bar reaches the next quarter only when it
        // falls. The boss's health counts only after the last pillar.
        m_realmProgress = fallen * k_segmentSize
            + (next is null ? LostShare(boss) * k_segmentSize : MathF.Min(LostShare(next.m_army) * k_segmentSize, k_segmentSize - SHORT_OF_FULL));
        // One point for each fallen pillar and one for the boss; a victory replaces the sum with
        // the full score.
        m_score = fallen + (boss.IsAlive ? 0 : 1);

        // A boss who falls before his pillars does not end the battle.
        if (next is null && !boss.IsAlive)
        {
            RealmDrops.Play(m_info.DropFx, m_info.DropSound, boss, boss.Position);
            Win(k_maxScore);
        }
        else if (!CombatMgr.Instance.HasEnemies(Team.TEAM_ENEMY))
        {
            Complete(CombatResult.CombatResult_Defeat, END_DELAY);
            Cheer(players: false);
        }
        // Sent after the decision, so that a victory shows the full bar set by Win.
        CombatMgr.Instance.SetUIProgress(m_realmProgress, 0);
    }

    void UpdatePillars()
    {
        if (m_activePillar is { m_army.IsAlive: true }) return;
        // Plays once for each change of pillar, because m_activePillar is replaced right after.
        // The boss makes the sound, but the effect appears where the pillar fell.
        if (m_activePillar is { m_army: var fallen }) RealmDrops.Play(m_info.DropFx, m_info.DropSound, m_boss!.m_army, fallen.Position);
        m_activePillar = GetNextPillar();
        m_activePillar?.m_pillarSM?.PillarActive = true;
    }

    /// <summary>
    /// Goes by the order of the encounter's rows, so the bar and the waking of pillars agree on
    /// whose turn it is.
    /// </summary>
    ArmyInfo? GetNextPillar() => m_pillars.Find(static pillar => pillar.m_army.IsAlive);
}

public sealed class RealmHealingInfo : RealmEncounterInfo
{
    public string DropFx = "", DropSound = "";

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        DropFx = ss.GetString(tabName, "Drop FX", row, "");
        DropSound = ss.GetString(tabName, "Drop Sound", row, "");
    }
}
