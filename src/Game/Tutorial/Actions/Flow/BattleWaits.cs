/*
 * Holds the frame-by-frame waiting that other tutorial steps build on, and the waits that belong
 * to a fight. Execute ends a step at once when IsEmpty holds; otherwise UpdateAction ends it as
 * soon as HasCome holds or CanCome no longer does. A completed wait is thus no proof that the
 * awaited thing happened. TActionWaitHeroEnergy also leaves its chosen hero in the World's shared
 * state, where IsChosenStanding looks him up again.
 */
namespace Quarnel;

/// <summary>Looks every frame whether the moment has come, or can no longer come.</summary>
public abstract class TutorialWait : TutorialAction
{
    /// <summary>
    /// Set by End and by Abort; after either, a later frame or event can't complete the step again.
    /// </summary>
    bool m_isOver;

    protected abstract bool HasCome { get; }

    /// <summary>From a lesson's fight only the lesson leads out, so it waits for nothing there once a side has fallen.</summary>
    protected virtual bool CanCome => !BattleMgrTutorial.IsDecided;

    /// <summary>Nothing is named that could be waited for.</summary>
    protected virtual bool IsEmpty => false;

    public override void Execute()
    {
        if (IsEmpty) End();
    }

    public override void UpdateAction()
    {
        // HasCome is asked first, so its side effects take place and overrides of CanCome may rely
        // on it having been false.
        if (!m_isOver && (HasCome || !CanCome)) End();
    }

    public override void Abort() => m_isOver = true;

    protected void End()
    {
        if (m_isOver) return;
        // Set before ActionComplete, so that a call coming back here during completion finds the
        // step already over.
        m_isOver = true;
        ActionComplete();
    }

    /// <summary>
    /// Takes the first army that fits the side and the hero. An empty id finds nobody, and an army
    /// without a hero is passed over.
    /// </summary>
    protected static Army? FindArmy(string heroId, Func<Army, bool> isRightSide) =>
        heroId == "" ? null : CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(army => isRightSide(army) && army.MyHero?.info.id == heroId);
}

/// <summary>Until enough of the player's heroes have their ability ready; looked at once a second.</summary>
public sealed class TActionWaitForHeroAbility : TutorialWait
{
    const float INTERVAL = 1;

    int m_number;
    float checkTime = INTERVAL;

    protected override bool HasCome
    {
        get
        {
            // The frame that uses up the second still answers false, and the count follows in the
            // next one. At 0.5 seconds a frame, the third frame counts.
            if (checkTime > 0)
            {
                checkTime -= Clock.Delta;
                return false;
            }
            checkTime = INTERVAL;
            return CombatObjMgr.Instance.GetAllArmies().Count(static army => army.Team == Team.TEAM_FRIEND && army.GetCombatStatus().abilityReady) >= m_number;
        }
    }

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_number = sheet.GetInt(tabName, "Number", row, 0);
}

/// <summary>
/// The army is looked up once, in Execute. If it isn't there the step ends at once, and if it falls
/// the wait is given up.
/// </summary>
public sealed class TActionWaitHeroAbilityReady : TutorialWait
{
    string m_heroId = "";
    Army? target;

    protected override bool IsEmpty => target is null;
    protected override bool HasCome => target.OrNone()?.GetCombatStatus().abilityReady == true;
    protected override bool CanCome => base.CanCome && target.OrNone() is { IsAlive: true };

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_heroId = sheet.GetString(tabName, "Hero Id", row, "");

    public override void Execute()
    {
        // Must come before base.Execute, which reads IsEmpty and so the target.
        target = FindArmy(m_heroId, static army => army.Team == Team.TEAM_FRIEND);
        base.Execute();
    }
}

/// <summary>Chooses the hero of whom the following texts and reminders speak.</summary>
public sealed class TActionWaitHeroEnergy : TutorialWait
{
    sealed class Shared { public string LastWaitFinishHeroId = ""; }

    /// <summary>
    /// Words for the sheet's hero cell: the first takes the last friendly army in the list, the
    /// second the first friendly army whose ability is ready.
    /// </summary>
    const string LAST_IN_LIST = "<FirstOne>", READY = "<ReadyOne>";

    string m_heroId = "";

    public static string lastWaitFinishHeroId
    {
        get => World.State<Shared>().LastWaitFinishHeroId;
        private set => World.State<Shared>().LastWaitFinishHeroId = value;
    }

    /// <summary>He can still do what is asked of him. Where nobody is chosen, anybody may.</summary>
    public static bool IsChosenStanding =>
        lastWaitFinishHeroId == "" || FindArmy(lastWaitFinishHeroId, static army => army.Team == Team.TEAM_FRIEND) is { IsAlive: true };

    /// <summary>
    /// A plain id must belong to a friendly army now. A marker with "&lt;" is never empty, because
    /// a fitting hero may still turn up.
    /// </summary>
    protected override bool IsEmpty =>
        m_heroId == "" || !m_heroId.Contains('<') && FindArmy(m_heroId, static army => army.Team == Team.TEAM_FRIEND) is null;

    protected override bool HasCome
    {
        // Reading this also stores the choice. A plain id is taken at once, without a look at
        // readiness; a marker that fits nobody leaves the id null, and the wait goes on.
        get
        {
            var id = m_heroId;
            var friends = CombatObjMgr.Instance.GetAllArmies().Where(static army => army.Team == Team.TEAM_FRIEND);
            if (id.Contains(LAST_IN_LIST)) id = friends.LastOrDefault()?.MyHero.info.id;
            else if (id.Contains(READY)) id = friends.FirstOrDefault(static army => army.GetCombatStatus().abilityReady)?.MyHero.info.id;
            if (id is null) return false;
            lastWaitFinishHeroId = id;
            return true;
        }
    }

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_heroId = sheet.GetString(tabName, "Hero Id", row, "");
}

/// <summary>Until a hero who casts has finished.</summary>
public sealed class TActionWaitCombatAbilityEnd : TutorialWait
{
    bool m_isEnemy;
    string m_heroId = "";
    Army? m_target;

    protected override bool IsEmpty => HasCome;
    /// <summary>
    /// A missing target gives null, which differs from Casting, so it counts as finished.
    /// </summary>
    protected override bool HasCome => m_target.OrNone()?.GetCombatStatus().abilityStatus != CombatAbilityStatus.Casting;
    /// <summary>
    /// The target can't be null here, since UpdateAction asks only after HasCome was false, and
    /// that takes a target that is casting.
    /// </summary>
    protected override bool CanCome => base.CanCome && m_target!.IsAlive;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_isEnemy = SaysYes(sheet, tabName, "Is Enemy", row, "No");
        m_heroId = sheet.GetString(tabName, "Hero Id", row, "");
    }

    public override void Execute()
    {
        // The side is chosen by exclusion: "Is Enemy" rules out TEAM_FRIEND and accepts what is
        // left.
        var otherSide = m_isEnemy ? Team.TEAM_FRIEND : Team.TEAM_ENEMY;
        m_target = FindArmy(m_heroId, army => army.Team != otherSide);
        base.Execute();
    }
}

public sealed class TActionWaitCombatEnergy : TutorialWait
{
    int m_wait = 10;

    protected override bool IsEmpty => HasCome;

    protected override bool HasCome
    {
        get
        {
            CombatMgr.Instance.GetEnergy(true, out var current, out _);
            // Reaching the number exactly is enough: with 10 asked for, 9 waits and 10 passes.
            return current >= m_wait;
        }
    }

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_wait = sheet.GetInt(tabName, "Energy", row, 10);
}
