namespace Quarnel;

/// <summary>
/// One kind of battle: its rules, and whatever else the game asks about it. A new kind is a class that answers all of this,
/// and a line in <see cref="BattleMgr.Of"/>.
/// </summary>
public abstract class BattleKind : IBattleMgr
{
    public abstract BattleMode Mode { get; }

    /// <summary>In the player's language, for the loading screen and the head of the deploy.</summary>
    public abstract string Title { get; }

    /// <summary>What the realm takes at "Forward!", or null.</summary>
    public abstract GameThingInfo? Price { get; }

    public abstract float BattleEndDelay { get; }
    public virtual bool ShowUIProgressBar => false;
    public virtual bool ShowUIProgressBarGradient => false;
    public virtual ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.None;

    protected static CombatMgr Battle => CombatMgr.Instance;

    public virtual List<Army>? needShowHeroes() => null;
    public abstract void SetRetreat();
    public abstract void UpdateBattle();
    public abstract bool IsComplete();
    public abstract void GetFinalResults(out CombatResult result, out int score, out float progress);

    protected static GameThingInfo? Food(int? count) => count > 0 ? new() { thing = GameThing.GameFoodCurrency, count = count.Value } : null;
}
