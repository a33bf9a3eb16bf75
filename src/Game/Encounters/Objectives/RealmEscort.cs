/*
 * Runs the battle against several waves of guards who are all present from the start. Install
 * creates the armies and adds up their full health, and UpdateFight measures the health still left
 * against that sum. The battle is won with the full score once no enemy lives, and lost once the
 * enemies have nobody left to fight; a defeat is scored by how many have fallen. A retreat leaves
 * the score at 0.
 */
namespace Quarnel;

/// <summary>Several troops guard one place, and all have to fall.</summary>
public sealed class RealmEscort() : RealmObjective<RealmEscortInfo>(RealmMode.REALM_MODE_ESCORT, ProgressValueFormat.None, "RealmEscort", "Escort")
{
    const int FULL_SCORE = 4;

    readonly List<List<Army>> m_armies = [];
    /// <summary>
    /// The full health of all armies made by Install, against which progress is measured.
    /// </summary>
    int m_initialTotalHP;

    protected override bool HasEnemy => m_armies.Count > 0;

    protected override void Forget()
    {
        m_armies.Clear();
        m_initialTotalHP = 0;
    }

    protected override bool Install(RealmEscortInfo info, List<BattleHero>? replayList)
    {
        RealmPropMgr.Instance.OnPropReset();
        foreach (var wave in info.Waves)
        {
            // Each recorded id is taken off the list, so two rows with the same unit get different
            // ids. Rows whose army could not be made drop out.
            List<Army> armies = [.. Encounters.Instance.GetEncounterData(wave.EncounterId)
                .Select(row => CreateEnemy(row, TakeRecordedId(replayList, row))).OfType<Army>()];
            // An empty wave is not kept, because the number of waves decides HasEnemy and weighs
            // the score of a defeat.
            if (armies.Count > 0) m_armies.Add(armies);
        }
        foreach (var army in m_armies.SelectMany(wave => wave))
        {
            if (army.IsBoss) army.ImmuneToStun = true;
            m_initialTotalHP += army.Stats.MaxHp;
        }
        return m_armies.Count > 0;
    }

    protected override void UpdateFight()
    {
        int left = 0, living = 0;
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army.Team != Team.TEAM_ENEMY || !army.IsAlive) continue;
            left += army.Stats.CurrentHp;
            living++;
        }
        // With 10000 health at the start and 2500 left, progress is 0.75. The test for a sum below
        // 1 avoids a division by zero.
        if (living == 0) m_realmProgress = 1;
        else m_realmProgress = m_initialTotalHP < 1 ? 0 : (m_initialTotalHP - left) / (float)m_initialTotalHP;

        // If the last of both sides fall together, the player has lost.
        if (!CombatMgr.Instance.HasEnemies(Team.TEAM_ENEMY)) Lose();
        else if (living == 0) Win(FULL_SCORE);
        CombatMgr.Instance.SetUIProgress(m_realmProgress, 0);
    }

    protected override void OnRetreat() => RealmPropMgr.Instance.OnPropContinuous(true);

    void Lose()
    {
        Complete(CombatResult.CombatResult_Defeat, END_DELAY);
        RealmPropMgr.Instance.OnPropContinuous(true);
        var all = CombatObjMgr.Instance.GetAllAIs().Count;
        // Cheer gives the living enemies their victory order and also counts them.
        var standing = Cheer(players: false);
        // The share of all armies that no longer stand as enemies, times the waves, rounded down.
        // With 10 armies, 4 enemies standing and 3 waves it is 6 * 3 / 10 = 1.8, so 1.
        m_score = all == 0 ? 0 : (int)((all - standing) * m_armies.Count / (float)all);
    }
}

public sealed class RealmEscortInfo : RealmRowInfo
{
    const int WAVES = 5;

    public sealed class WaveInfo { public int Row, Col; public string EncounterId = ""; }

    public string Scene = "", EscortId = "";
    public List<WaveInfo> Waves = [];

    /// <summary>
    /// The set-up shows the escort's own encounter, while the fight is made from the waves.
    /// </summary>
    public override string PreviewEncounter => EscortId;
    public override IEnumerable<string> AllEncounters => Waves.Select(wave => wave.EncounterId);

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        Scene = ss.GetString(tabName, "Scene", row, "");
        EscortId = ss.GetString(tabName, "Escort ID", row, "");
        // The columns are numbered from 1 to 5. Blank waves are read as well; Install leaves out
        // those that yield no army.
        Waves = [.. Enumerable.Range(1, WAVES).Select(number => new WaveInfo
        {
            Row = ss.GetInt(tabName, $"Row{number}", row, 0),
            Col = ss.GetInt(tabName, $"Col{number}", row, 0),
            EncounterId = ss.GetString(tabName, $"Encounter{number}", row, ""),
        })];
    }
}
