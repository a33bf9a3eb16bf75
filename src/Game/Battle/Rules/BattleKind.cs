namespace Quarnel;

/// <summary>
/// One kind of battle: its rules, and whatever else the game asks about it. A new kind is a class that answers all that is
/// abstract here, and a line in <see cref="BattleMgr.Find"/>. What most kinds have in common it need not repeat.
/// </summary>
public abstract class BattleKind
{
    public abstract BattleMode Mode { get; }

    /// <summary>What the realm has said to open the battle, or what its recording keeps of that. Whoever watches it may have fought another one last.</summary>
    public MsgCombatInitRsp Opening { get; private set; } = new();

    /// <summary>The place on the road with its tier, as records name it.</summary>
    public string CampaignUId => CampaignMgr.CorrectUnique(Opening.campaignName, Opening.campaignTier);

    /// <summary>The player who has placed the other side.</summary>
    public string? OpponentId => Opening.opponentUserIdSpecified ? Opening.opponentUserId : null;

    // Before the fight.

    /// <summary>In the player's language, for the loading screen and the head of the deploy.</summary>
    public abstract string Title { get; }

    /// <summary>What the realm takes at "Forward!", or null. It stands from the opening on, also when midnight comes in the deploy.</summary>
    public GameThingInfo? Price { get; private set; }

    protected abstract GameThingInfo? PriceNow { get; }

    /// <summary>Which of the encounters waits there; null where no sheet tells.</summary>
    public virtual string? Encounter => null;

    /// <summary>A lesson leads through it: nobody deploys, and its end is told to no one.</summary>
    public virtual bool IsLesson => false;

    /// <summary><see cref="RealmMgr"/> says who waits there, what has to be done, and goes on with it in a replay.</summary>
    public virtual bool HasObjective => false;

    /// <summary>The company stands against one that another player has placed.</summary>
    public virtual bool IsAgainstPlayer => false;

    /// <summary>The deploy's cards tell who is a boss, and keep his secrets.</summary>
    public virtual bool MarksBosses => false;
    public virtual bool TellsAllOfBosses => false;

    /// <summary>Automatic battle comes with a stop of the road.</summary>
    public virtual bool MustEarnAuto => false;

    /// <summary>What lessons may ask for.</summary>
    public virtual TutorialEventCondition LessonCondition => TutorialEventCondition.None;

    // In the fight.

    /// <summary>Null for the music of its field.</summary>
    public virtual string? Music => null;

    /// <summary>Seconds for which the decided battle plays on before its report.</summary>
    public abstract float BattleEndDelay { get; }
    public virtual bool ShowUIProgressBar => false;
    public virtual bool ShowUIProgressBarGradient => false;
    public virtual bool ShowUIProgressLabel => false;
    public virtual ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.None;

    public virtual bool EnemyFiresAbilities => true;

    /// <summary>Commanders bring their soldiers.</summary>
    public virtual bool HasSoldiers => true;

    /// <summary>Takes the place of each enemy ability's own.</summary>
    public virtual float? EnemyCooldown => null;

    /// <summary>Bosses cannot be stunned.</summary>
    public virtual bool HasSteadyBosses => false;

    /// <summary>The flag over a boss tells who he is.</summary>
    public virtual bool HasBossFlags => true;

    /// <summary>Fallen enemies leave mana behind, for the eye.</summary>
    public virtual bool DropsMana => false;

    /// <summary>A boss and his partners share one bar.</summary>
    public virtual bool HasBossPartners => false;

    /// <summary>Who gives up loses nothing, and is not asked.</summary>
    public virtual bool IsForNothing => false;

    // After it.

    /// <summary>Whom the battle's track names as the enemy.</summary>
    public virtual string? EnemyId => "Unknown";

    /// <summary>What the statistics call it.</summary>
    public virtual string TraceName => $"{Mode}";

    /// <summary>Chapter, stop and tier in two digits each, for the statistics. 0 off the road, null for a stop without a number.</summary>
    public virtual int? MissionNumber => 0;

    /// <summary>Guests of the house may have served, and the list of those for hire is old.</summary>
    public virtual bool MayHaveGuests => false;

    /// <summary>Who comes into town when such a battle has lured a merchant.</summary>
    public virtual string Merchant => StoreMgr.S_PVE_MERCHANT_NAME;

    /// <summary>The realm's name for the battle that was just fought.</summary>
    public virtual string? ShareKey => Opening.shareDescIdSpecified ? Opening.shareDescId : null;

    /// <summary>Whoever has watched his battle again may show it to others.</summary>
    public virtual bool IsReplayShared => true;

    protected static CombatMgr Battle => CombatMgr.Instance;
    protected static ClientContext Context => ClientContext.Instance;

    /// <summary>The player has fought here himself, also if he has watched it again since. He cannot go back into that battle.</summary>
    protected static bool HasFought => Context.HasNodeInStack(ContextNodeType.Battle);

    internal void Begin(MsgCombatInitRsp opening)
    {
        Opening = opening;
        Price = PriceNow;
    }

    /// <summary>Whose portraits stand at the top of the fight.</summary>
    public virtual List<Army>? needShowHeroes() => null;
    public abstract void SetRetreat();
    public abstract void UpdateBattle();
    public abstract bool IsComplete();
    public abstract void GetFinalResults(out CombatResult result, out int score, out float progress);

    public bool IsBossPartner(string unitId) =>
        HasBossPartners && Encounters.Instance.GetEncounterData(Encounter ?? "").Exists(enemy => enemy.IsBossPartner && enemy.UnitId == unitId);

    /// <summary>Writes the server's verdict into what only this kind keeps count of.</summary>
    public virtual void Book(Player player, MsgCombatEndRsp verdict) { }

    /// <summary>Null if the player is told in another way.</summary>
    public abstract CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo);

    /// <summary>What was fought, in the player's language, by the realm's name for it; null if that names nothing.</summary>
    public abstract string? NameOf(string key);

    /// <summary>What a message carries that shows a battle to others.</summary>
    public virtual string? LinkKey(string? key, string playerName) => key;

    /// <summary>Where the player goes who turns back before a blow is struck.</summary>
    public virtual void LeaveDeploy() => Context.SwitchOutToEditor();

    /// <summary>Where he goes from a battle that is over without a report, or that he has watched.</summary>
    public virtual void LeaveField() => Context.SwitchTo(ContextNodeType.Manor);

    protected static string? Local(string? textKey) => string.IsNullOrEmpty(textKey) ? null : UIUtility.GetLocal(textKey);

    protected static GameThingInfo? Food(int? count) => count > 0 ? new() { thing = GameThing.GameFoodCurrency, count = count.Value } : null;

    protected static bool IsVictory(MsgCombatEndRsp verdict) => verdict.result == CombatResult.CombatResult_Victory;

    protected static void Notify(GameEventType type, Deed deed) => EventTriggerMgr.Instance.NotifyGameEventTrigger(type, deed);
}
