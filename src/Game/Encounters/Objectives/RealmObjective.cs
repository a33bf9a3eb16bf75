namespace Quarnel;

/// <summary>What all kinds that are fought share: their rows, the end with its short delay, and the orders to the armies.</summary>
public abstract class RealmObjective<TInfo> : RealmBase where TInfo : RealmRowInfo, new()
{
    protected const float END_DELAY = 2, TIME_OUT_DELAY = 1;

    readonly List<TInfo> m_realmInfo = [];
    bool m_complete;
    float m_completeDelay;

    protected CombatResult m_result;
    protected int m_score;
    protected float m_realmProgress;

    protected RealmObjective(RealmMode mode, ProgressValueFormat label, string fileName, string tabName) : base(mode, label)
    {
        var sheet = new Spreadsheet(fileName);
        foreach (var row in sheet.RowsIn(tabName))
        {
            var info = new TInfo();
            info.LoadFrom(sheet, tabName, row);
            m_realmInfo.Add(info);
        }
    }

    /// <summary>False after an installation that has made no enemy.</summary>
    protected abstract bool HasEnemy { get; }

    protected bool IsDecided => m_complete;

    public TInfo? GetRealmInfo(string? realmId) => m_realmInfo.Find(info => info.ID == realmId);

    public override IEnumerable<string> Names => m_realmInfo.Select(static info => info.ID);

    public override bool ContainsRealm(string? realmId) => GetRealmInfo(realmId) is not null;

    public override List<EncounterInfo>? GetUIEncounterInfo(string? realmId) =>
        GetRealmInfo(realmId) is { } info ? Encounters.Instance.GetEncounterData(info.PreviewEncounter) : null;

    public override void GatherAssetsForLoading(string? realmId, Action<MemHero?, List<AbilityInfo>?> loader)
    {
        foreach (var encounter in GetRealmInfo(realmId)?.AllEncounters ?? [])
            foreach (var row in Encounters.Instance.GetEncounterData(encounter))
                if (row.ToMemHero(null) is { } unit) loader(unit, unit.abilities);
    }

    public sealed override bool InstallRealm(string? realmId, List<BattleHero>? replayList)
    {
        m_complete = false;
        m_result = CombatResult.CombatResult_Unknown;
        m_score = 0;
        m_realmProgress = 0;
        CombatMgr.Instance.SetUIProgress(0, 0);
        Forget();
        if (GetRealmInfo(realmId) is { } info) return Install(info, replayList is null ? null : [.. replayList]);
        Log.Error($"{GetType().Name} - realm is missing: {realmId}");
        return false;
    }

    public sealed override void UpdateRealm()
    {
        if (m_complete) m_completeDelay -= Clock.Delta;
        else if (HasEnemy) UpdateFight();
        else
        {
            Log.Info($"{GetType().Name} - there is nobody to fight");
            Complete(CombatResult.CombatResult_Unknown, 0);
            Cheer(players: true);
        }
    }

    public override bool IsComplete() => m_complete && m_completeDelay <= 0;

    /// <summary>Counts as a defeat, and keeps what was reached. A battle that is decided stays so.</summary>
    public sealed override void Retreat()
    {
        if (m_complete) return;
        Complete(CombatResult.CombatResult_Defeat, END_DELAY);
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            if (!ai.MyArmy.IsAlive) continue;
            if (ai.MyArmy.IsPlayerArmy) ai.Retreat();
            else WindDown(ai);
        }
        OnRetreat();
    }

    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = m_result;
        score = m_score;
        progress = m_realmProgress;
    }

    /// <summary>Drops what the last battle has left.</summary>
    protected abstract void Forget();

    protected abstract bool Install(TInfo info, List<BattleHero>? replayList);

    /// <summary>Each frame until the battle is decided.</summary>
    protected abstract void UpdateFight();

    /// <summary>What becomes of a living enemy when the player gives up.</summary>
    protected virtual void WindDown(ArmyAI enemy) => enemy.Victory();

    protected virtual void OnRetreat() { }

    protected void Complete(CombatResult result, float delay)
    {
        m_result = result;
        m_complete = true;
        m_completeDelay = delay;
    }

    protected void Win(int score)
    {
        m_score = score;
        m_realmProgress = 1;
        Complete(CombatResult.CombatResult_Victory, END_DELAY);
        Cheer(players: true);
        SendGuardsAway();
    }

    /// <summary>Who has outlived what he guarded would fight on, and the report waits for him.</summary>
    static void SendGuardsAway()
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
            if (ai.MyArmy.IsAlive && !ai.MyArmy.IsPlayerArmy) ai.Retreat();
    }

    protected List<EncounterInfo> EnemiesOf(TInfo info)
    {
        var rows = Encounters.Instance.GetEncounterData(info.PreviewEncounter);
        if (rows.Count == 0) Log.Error($"{GetType().Name} - encounter is not valid: {info.PreviewEncounter}");
        return rows;
    }

    protected Army? CreateEnemy(EncounterInfo row, int armyId, string what = "army")
    {
        var army = CombatMgr.Instance.Factory.CreateArmyFromEncounter(row, armyId, Team.TEAM_ENEMY, logCombat: false);
        if (army == null) Log.Error($"{GetType().Name} - {what} could not be created: {row.UnitId}");
        return army;
    }

    /// <summary>The id under which the recorded battle knows a unit; 0, which draws a new one, in a live battle. Takes it off the list.</summary>
    protected static int TakeRecordedId(List<BattleHero>? recorded, EncounterInfo row)
    {
        if (recorded?.Find(hero => hero.memHero?.id == row.UnitId) is not { } hero) return 0;
        recorded.Remove(hero);
        return hero.heroId;
    }

    /// <summary>Answers how many have heard it.</summary>
    protected static int Cheer(bool players)
    {
        var count = 0;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            if (!ai.MyArmy.IsAlive || ai.MyArmy.IsPlayerArmy != players) continue;
            ai.Victory();
            count++;
        }
        return count;
    }

    protected static float LostShare(Army army) => army.MaxHp < 1 ? 0 : Math.Clamp((army.MaxHp - army.Health) / (float)army.MaxHp, 0, 1);
}
