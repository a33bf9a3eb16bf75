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

    /// <summary>Where the company was chosen. It can ask for the battle again; null where nobody can.</summary>
    public abstract BattleEditTeamBasicSnapshot? Editor { get; }

    public abstract float BattleEndDelay { get; }
    public virtual bool ShowUIProgressBar => false;
    public virtual bool ShowUIProgressBarGradient => false;
    public virtual ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.None;

    /// <summary>Who comes into town when such a battle has lured a merchant.</summary>
    public virtual string Merchant => StoreMgr.S_PVE_MERCHANT_NAME;

    /// <summary>Guests of the house may have served, and the list of those for hire is old.</summary>
    public virtual bool MayHaveGuests => false;

    protected static CombatMgr Battle => CombatMgr.Instance;
    protected static ClientContext Context => ClientContext.Instance;

    /// <summary>The player has fought here himself, also if he has watched it again since. He cannot go back into that battle.</summary>
    protected static bool HasFought => Context.HasNodeInStack(ContextNodeType.Battle);

    public virtual List<Army>? needShowHeroes() => null;
    public abstract void SetRetreat();
    public abstract void UpdateBattle();
    public abstract bool IsComplete();
    public abstract void GetFinalResults(out CombatResult result, out int score, out float progress);

    /// <summary>Null if the player is told in another way.</summary>
    public abstract CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo);

    /// <summary>Where the player goes who turns back before a blow is struck.</summary>
    public virtual void LeaveDeploy() => Context.SwitchOutToEditor();

    /// <summary>Where he goes from a battle that is over without a report, or that he has watched.</summary>
    public virtual void LeaveField() => Context.SwitchTo(ContextNodeType.Manor);

    protected static GameThingInfo? Food(int? count) => count > 0 ? new() { thing = GameThing.GameFoodCurrency, count = count.Value } : null;
}
