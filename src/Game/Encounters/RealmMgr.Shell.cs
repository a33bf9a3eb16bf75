/*
 * Answers as if no realm were running: no current realm, no info, never complete, and update calls
 * that do nothing. InstallRealm and Retreat only pass their names to Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class RealmMgr
{
    public static RealmMgr Instance => World.State<RealmMgr>();

    public object? CurrentRealm => null;

    public static void Reset() { }

    /// <summary>
    /// The loader is not called, so a caller must not wait for it.
    /// </summary>
    public void GatherAssetsForLoading(string? realmId, Action<MemHero?, List<AbilityInfo>?> loader) { }

    public void InstallRealm(string? realmId, List<BattleHero>? replayList) => Unbuilt.Note("RealmMgr.InstallRealm");

    public object? GetInfo(string? realmId) => null;

    public bool RequiresEnemyBot() => false;

    public void InitUpdate() { }

    public void UpdateRealm() { }

    public bool IsRealmComplete() => false;

    public void Retreat() => Unbuilt.Note("RealmMgr.Retreat");

    public ProgressValueFormat ShowUIProgressBarTime() => ProgressValueFormat.None;

    public bool ResultShouldInclude(Army army) => true;

    /// <summary>
    /// Overwrites the caller's three variables on each call, with an unknown result and zeros.
    /// </summary>
    public void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
    }
}
