/*
 * Keeps one objective of each kind and finds the one that knows a realm's id. Questions about an
 * id may come at any time and go to that objective directly. InstallRealm makes it the current
 * one, and the calls of the running battle, from InitUpdate to GetFinalResults, go there; without
 * a current realm they do nothing or answer with a neutral value. Two static helpers translate
 * between a realm's rows and columns and places in the attacker's deploy area.
 */
namespace Quarnel;

/// <summary>Finds the kind of objective that a dungeon's battle has, and hands the battle's calls on to it.</summary>
public sealed class RealmMgr
{
    sealed class Shared { public RealmMgr? s_instance; }
    static Shared S => World.State<Shared>();

    List<RealmBase> m_realms = [];

    RealmMgr() => Reload();

    /// <summary>
    /// The first use creates the manager and thereby reads the objectives' sheets; InstanceValid
    /// asks without creating it.
    /// </summary>
    public static RealmMgr Instance => S.s_instance ??= new();
    public static bool InstanceValid => S.s_instance is not null;

    /// <summary>That of the last installation; it stays after the battle.</summary>
    public RealmBase? CurrentRealm { get; private set; }

    public void Reload()
    {
        // New objectives read their sheets again. The current one is dropped with them, so a realm
        // has to be installed anew after a reload.
        CurrentRealm = null;
        m_realms = [new RealmGather(), new RealmTeleport(), new RealmHealing(), new RealmAmbush(), new RealmEscort(), new RealmRandomGather()];
    }

    public IEnumerable<string> Names => m_realms.SelectMany(static realm => realm.Names);

    /// <summary>
    /// If two kinds had the same id, the one earlier in the list would answer.
    /// </summary>
    public RealmBase? GetInfo(string? realmId) => m_realms.Find(realm => realm.ContainsRealm(realmId));

    public RealmMode GetMode(string? realmId) => GetInfo(realmId)?.Mode ?? RealmMode.REALM_MODE_UNKNOWN;

    public List<EncounterInfo>? GetUIEncounterInfo(string? realmId) => GetInfo(realmId)?.GetUIEncounterInfo(realmId);

    public void GatherAssetsForLoading(string? realmId, Action<MemHero?, List<AbilityInfo>?> loader) =>
        GetInfo(realmId)?.GatherAssetsForLoading(realmId, loader);

    public void InstallRealm(string? realmId, List<BattleHero>? replayList)
    {
        // An unknown id also clears the realm of the battle before, so its results cannot be taken
        // for those of this one.
        CurrentRealm = GetInfo(realmId);
        if (CurrentRealm is null) Log.Error($"RealmMgr - Realm does not exist: {realmId}");
        else CurrentRealm.InstallRealm(realmId, replayList);
    }

    public void InitUpdate() => CurrentRealm?.InitUpdate();

    public void UpdateRealm() => CurrentRealm?.UpdateRealm();

    /// <summary>
    /// Without a realm the battle never counts as complete here.
    /// </summary>
    public bool IsRealmComplete() => CurrentRealm?.IsComplete() ?? false;

    public ProgressValueFormat ShowUIProgressBarTime() => CurrentRealm?.ShowUIProgressBarTime ?? ProgressValueFormat.None;

    public void Retreat() => CurrentRealm?.Retreat();

    public bool RequiresEnemyBot() => CurrentRealm?.RequiresEnemyBot() ?? false;

    public bool ResultShouldInclude(Army army) => CurrentRealm?.ResultShouldInclude(army) ?? true;

    public void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        // Set first, because the call below is skipped when there is no realm.
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
        CurrentRealm?.GetFinalResults(out result, out score, out progress);
    }

    /// <summary>Columns count from the attacker's front towards the enemy.</summary>
    public static Vector3 GetPositionForGrid(int row, int col) => AttackArea?.GridToWorld(-col, row) ?? Vector3.Zero;

    public static void GetRowColForPos(Vector3 position, out int row, out int col)
    {
        row = 0;
        col = 0;
        // Positions outside the area's bounds are converted too. Without an area, or if the
        // conversion fails, the answer stays at row 0 and column 0.
        if (AttackArea is not { } area || !area.WorldToGrid(position, out var cell, checkBoundary: false)) return;
        row = cell.y;
        // The grid's x runs against the columns: a cell with x -3 and y 2 is row 2, column 3, and
        // GetPositionForGrid turns the sign back.
        col = -cell.x;
    }

    static DeployAreaArmy? AttackArea => DeployMgr.Existing?.AttackDeployArea.OrNone();
}
