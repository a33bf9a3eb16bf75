namespace Quarnel;

/// <summary>The objective of a dungeon's battle: it makes the enemies, and says when the battle is over and how.</summary>
public abstract class RealmBase(RealmMode mode, ProgressValueFormat label)
{
    public RealmMode Mode => mode;

    /// <summary>How the bar writes the number that comes with the progress.</summary>
    public ProgressValueFormat ShowUIProgressBarTime => label;

    public abstract IEnumerable<string> Names { get; }

    public abstract bool ContainsRealm(string? realmId);

    /// <summary>The enemies that the set-up shows. None for a realm that another kind has.</summary>
    public abstract List<EncounterInfo>? GetUIEncounterInfo(string? realmId);

    public abstract void GatherAssetsForLoading(string? realmId, Action<MemHero?, List<AbilityInfo>?> loader);

    /// <param name="replayList">The enemies of a recorded battle; none in a live one.</param>
    /// <returns>Whether there is anything to fight for.</returns>
    public abstract bool InstallRealm(string? realmId, List<BattleHero>? replayList);

    /// <summary>Each frame while the player deploys.</summary>
    public virtual void InitUpdate() { }

    /// <summary>Each frame of the battle, and of its replay.</summary>
    public abstract void UpdateRealm();

    public abstract bool IsComplete();

    public abstract void Retreat();

    /// <summary>Whether somebody taps for the enemy.</summary>
    public virtual bool RequiresEnemyBot() => false;

    public abstract void GetFinalResults(out CombatResult result, out int score, out float progress);

    public virtual bool ResultShouldInclude(Army army) => true;
}
