namespace Quarnel;

/// <summary>Has the player drag one army to one cell of the field; no other army and no other cell will do.</summary>
public partial class TActionDeployDrag : TActionBasicText
{
    protected enum State { None, Pressed, Moving, Released }

    sealed class Shared
    {
        public TActionDeployDrag? Ins;
        public DeployGridPosition DeployPosFilter;
        public bool IsWorking;
    }

    /// <summary>By then the player has tried it alone.</summary>
    const float HINT_AFTER = 5;

    protected string m_selectedHero = "", m_hint = "";
    protected DeployGridPosition m_destPos;
    protected bool m_hintMode, m_begin, m_showNoticeOccupier = true;
    protected State m_state;

    Army? m_target;
    bool m_sendText, m_sentHint, m_hasEnded;
    float m_timer;

    static Shared S => World.State<Shared>();

    /// <summary>There is one at a time.</summary>
    public static TActionDeployDrag? Ins => S.Ins;

    public static bool IsWorking => S.IsWorking;

    /// <summary>The only cell that takes an army meanwhile.</summary>
    public static DeployGridPosition DeployPosFilter => S.DeployPosFilter;

    static DeployMgr? Deploy => DeployMgr.Existing.OrNone();

    static GamePanelTutorial? Panel => GamePanelTutorial.Ins;

    public static bool IsFilterAccess(DeployGridPosition pos) => !S.IsWorking || pos == DeployPosFilter;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_selectedHero = sheet.GetString(tabName, "Hero Id", row, "");
        m_destPos = new(sheet.GetInt(tabName, "Col", row, 1), sheet.GetInt(tabName, "Row", row, 1));
        m_hintMode = SaysYes(sheet, tabName, "HintMode", row, "No");
        m_hint = sheet.GetString(tabName, "HintTip", row, "");
        base.LoadFrom(sheet, tabName, row);
    }

    public override TutorialAction MakeCopy() => CopyDragTo(new TActionDeployDrag());

    public override void Execute()
    {
        m_begin = m_sendText = m_sentHint = m_hasEnded = false;
        Deploy?.armySelectPreHandler = SelectPreHandler;
        S.Ins = this;
        IndVisable = false;
        Panel?.SetHint(m_hint == "" ? "" : UIUtility.GetLocal(m_hint));
    }

    public override void UpdateAction()
    {
        if (Complete) return;
        if (m_begin)
        {
            UpdateGuide();
            if (HasReached())
            {
                EndReached();
                return;
            }
            if (m_state == State.Released) m_state = State.None;
        }
        else if (CanBegin()) StartProgress();
        if (!Complete) UpdateText();
    }

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        if (trigger == TutorialEventTrigger.DeployEnter) StartProgress();
        else if (trigger == TutorialEventTrigger.CombatBeginMovingDeploy && m_state == State.Pressed) m_state = State.Moving;
    }

    public override void Abort() => EndAction();

    /// <summary>Until the army is found nothing can be picked up.</summary>
    protected virtual bool SelectPreHandler(int id, bool select) => !select || m_target is { } army && army.ArmyId == id;

    protected virtual bool CanBegin() => CombatMgr.Instance.IsInDeploy && Deploy is { IsIdle: true } && !GameUI.IsOpMasked;

    protected virtual bool HasReached() => m_target.OrNone() is not { } army || army.OccupyOrigin == m_destPos;

    protected virtual void EndReached() => EndAction();

    protected virtual void StartProgress()
    {
        if (m_begin || m_hasEnded) return;
        if (Deploy is not { } deploy)
        {
            ActionComplete();
            return;
        }
        m_target = CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(army => army.Team != Team.TEAM_ENEMY && army.MyHero?.info.id == m_selectedHero);
        if (m_target is null)
        {
            EndAction();
            return;
        }
        deploy.onArmySelect -= OnArmySelect;
        deploy.onArmySelect += OnArmySelect;
        BeginGuide();
    }

    protected void BeginGuide()
    {
        S.IsWorking = true;
        S.DeployPosFilter = m_destPos;
        m_state = State.None;
        CreateIndicators();
        if (m_hintMode)
        {
            m_timer = HINT_AFTER;
            SetIndicatorVisable(false);
        }
        else IndVisable = true;
        m_begin = true;
    }

    /// <summary>Takes away all that has guided the player, and frees the field.</summary>
    protected void EndAction()
    {
        if (m_hasEnded) return;
        m_hasEnded = true;
        if (S.Ins == this)
        {
            S.Ins = null;
            S.IsWorking = false;
        }
        ClearIndicator();
        Panel?.HideHint();
        if (Deploy is { } deploy)
        {
            deploy.armySelectPreHandler = null;
            deploy.onArmySelect -= OnArmySelect;
        }
        ActionComplete();
    }

    protected T CopyDragTo<T>(T copy) where T : TActionDeployDrag
    {
        copy.m_selectedHero = m_selectedHero;
        copy.m_destPos = m_destPos;
        copy.m_hintMode = m_hintMode;
        copy.m_hint = m_hint;
        CopyTo(copy);
        return copy;
    }

    void UpdateGuide()
    {
        if (m_hintMode && m_timer > 0)
        {
            m_timer -= Clock.Delta;
            if (m_timer <= 0) Panel?.hintBut.Show(true);
        }
        ShowFinger();
    }

    void UpdateText()
    {
        if (!m_sendText)
        {
            if (m_message != "") SendText();
            m_sendText = true;
        }
        else if (m_hintMode && !m_sentHint && (m_hint == "" || GameUI.IsTextHidden()))
        {
            m_sentHint = true;
            if (m_hint != "") Panel?.hintLabel.OrNone()?.Node.Active = true;
        }
    }

    void OnArmySelect(int id, UIArmyAbilityInfo? info, bool select)
    {
        if (Complete) return;
        if (select)
        {
            m_state = id == m_target?.ArmyId ? State.Pressed : State.None;
            return;
        }
        var wasMoving = m_state == State.Moving;
        m_state = wasMoving ? State.Released : State.None;
        if (wasMoving) Deploy?.UnselectArmy();
    }
}
