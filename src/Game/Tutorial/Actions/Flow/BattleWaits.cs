namespace Quarnel;

/// <summary>A wait that looks every frame whether the moment has come.</summary>
public abstract class TutorialWait : TutorialAction
{
    bool close;

    protected abstract bool HasCome { get; }

    /// <summary>Nothing is named that could be waited for.</summary>
    protected virtual bool IsEmpty => false;

    public override void Execute()
    {
        close = IsEmpty;
        if (close) ActionComplete();
    }

    public override void UpdateAction()
    {
        if (Complete || close || !HasCome) return;
        close = true;
        ActionComplete();
    }

    public override void Abort() => close = true;

    protected static Army? FindArmy(string heroId, Func<Army, bool> isRightSide) =>
        CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(army => isRightSide(army) && army.MyHero?.info.id == heroId);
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

    public override TutorialAction MakeCopy() => new TActionWaitForHeroAbility { m_number = m_number };
}

public sealed class TActionWaitHeroAbilityReady : TutorialWait
{
    string m_heroId = "";
    Army? target;

    protected override bool IsEmpty => (target = m_heroId == "" ? null : FindArmy(m_heroId, static army => army.Team == Team.TEAM_FRIEND)) is null;
    protected override bool HasCome => target == null || target.GetCombatStatus().abilityReady;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_heroId = sheet.GetString(tabName, "Hero Id", row, "");

    public override TutorialAction MakeCopy() => new TActionWaitHeroAbilityReady { m_heroId = m_heroId };
}

/// <summary>Chooses the hero of whom the following texts and reminders speak.</summary>
public sealed class TActionWaitHeroEnergy : TutorialWait
{
    sealed class Shared { public string LastWaitFinishHeroId = ""; }

    const string LAST_IN_LIST = "<FirstOne>", READY = "<ReadyOne>";

    string m_heroId = "";

    public static string lastWaitFinishHeroId
    {
        get => World.State<Shared>().LastWaitFinishHeroId;
        private set => World.State<Shared>().LastWaitFinishHeroId = value;
    }

    protected override bool IsEmpty =>
        m_heroId == "" || !m_heroId.Contains('<') && FindArmy(m_heroId, static army => army.Team == Team.TEAM_FRIEND) is null;

    protected override bool HasCome
    {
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

    public override TutorialAction MakeCopy() => new TActionWaitHeroEnergy { m_heroId = m_heroId };
}

/// <summary>Until a hero who casts has finished.</summary>
public sealed class TActionWaitCombatAbilityEnd : TutorialAction
{
    bool m_isEnemy;
    string m_heroId = "";
    Army? m_target;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_isEnemy = SaysYes(sheet, tabName, "Is Enemy", row, "No");
        m_heroId = sheet.GetString(tabName, "Hero Id", row, "");
    }

    public override TutorialAction MakeCopy() => new TActionWaitCombatAbilityEnd { m_isEnemy = m_isEnemy, m_heroId = m_heroId };

    public override void Execute()
    {
        var otherSide = m_isEnemy ? Team.TEAM_FRIEND : Team.TEAM_ENEMY;
        m_target = m_heroId == "" ? null : CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(army => army.Team != otherSide && army.MyHero?.info.id == m_heroId);
        if (m_target?.GetCombatStatus().abilityStatus == CombatAbilityStatus.Casting) CombatMgr.Instance.onArmyStatusChange += OnAmryStatueChanged;
        else ActionComplete();
    }

    public override void Abort() => CombatMgr.Instance.onArmyStatusChange -= OnAmryStatueChanged;

    void OnAmryStatueChanged(int armyId, UICombatArmyStatus statue)
    {
        if (armyId != m_target?.ArmyId || statue.abilityStatus == CombatAbilityStatus.Casting) return;
        Abort();
        ActionComplete();
    }
}

public sealed class TActionWaitCombatEnergy : TutorialAction
{
    int m_wait = 10;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_wait = sheet.GetInt(tabName, "Energy", row, 10);

    public override TutorialAction MakeCopy() => new TActionWaitCombatEnergy { m_wait = m_wait };

    public override void Execute()
    {
        CombatMgr.Instance.GetEnergy(true, out var current, out _);
        if (current >= m_wait) ActionComplete();
        else CombatMgr.Instance.onEnergyChanged += OnEnergyChanged;
    }

    public override void Abort() => CombatMgr.Instance.onEnergyChanged -= OnEnergyChanged;

    void OnEnergyChanged(float cur, float total)
    {
        if (cur < m_wait) return;
        Abort();
        ActionComplete();
    }
}
