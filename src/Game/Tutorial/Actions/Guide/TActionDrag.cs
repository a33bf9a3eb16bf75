namespace Quarnel;

/// <summary>Has the player drag one thing to one cell of the field, while a hand shows the way, perhaps only when he asks for it.</summary>
public abstract partial class TActionDrag : TActionBasicText
{
    sealed class Shared
    {
        public TActionDrag? Ins;
        public DeployGridPosition DeployPosFilter;
        public bool IsWorking;
    }

    /// <summary>By then the player has tried it alone.</summary>
    const float HINT_AFTER = 5;

    /// <summary>What is to be dragged.</summary>
    protected string m_id = "";
    protected DeployGridPosition m_destPos;

    string m_hint = "";
    bool m_hintMode, m_begin, m_sentHint, m_hasEnded;
    float m_timer;

    static Shared S => World.State<Shared>();

    /// <summary>There is one at a time.</summary>
    public static TActionDrag? Ins => S.Ins;

    public static bool IsWorking => S.IsWorking;

    /// <summary>The only cell that takes anything meanwhile.</summary>
    public static DeployGridPosition DeployPosFilter => S.DeployPosFilter;

    protected static DeployMgr? Deploy => DeployMgr.Existing.OrNone();

    static GamePanelTutorial? Panel => GamePanelTutorial.Ins;

    protected abstract DeployAreaArmy? Area { get; }

    protected abstract bool CanBegin { get; }

    protected abstract bool HasReached { get; }

    public static bool IsFilterAccess(DeployGridPosition pos) => !S.IsWorking || pos == DeployPosFilter;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Hero Id", row, "");
        m_destPos = new(sheet.GetInt(tabName, "Col", row, 1), sheet.GetInt(tabName, "Row", row, 1));
        m_hintMode = SaysYes(sheet, tabName, "HintMode", row, "No");
        m_hint = sheet.GetString(tabName, "HintTip", row, "");
        base.LoadFrom(sheet, tabName, row);
    }

    public override void Execute()
    {
        m_begin = sent = m_sentHint = m_hasEnded = false;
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
            if (HasReached) EndReached();
        }
        else if (CanBegin) StartProgress();
        if (!Complete) UpdateText();
    }

    public override void Abort() => EndAction();

    /// <summary>Whether an army may be picked up, or put down.</summary>
    protected abstract bool SelectPreHandler(int id, bool select);

    /// <summary>What is to be dragged, if it is there.</summary>
    protected abstract Node? FindThing();

    protected virtual void EndReached() => EndAction();

    protected void StartProgress()
    {
        if (m_begin || m_hasEnded) return;
        if (Deploy is null || FindThing() is not { } thing)
        {
            EndAction();
            return;
        }
        S.IsWorking = true;
        S.DeployPosFilter = m_destPos;
        if (Area is { } area) PointOut(thing, area.GridToWorld(m_destPos));
        m_timer = HINT_AFTER;
        if (m_hintMode) SetIndicatorVisable(false);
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
        CloseText();
        Panel?.HideHint();
        Deploy?.armySelectPreHandler = null;
        ActionComplete();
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
        if (m_message != "" && !sent) SendText();
        else if (m_hintMode && !m_sentHint && (m_hint == "" || GameUI.IsTextHidden()))
        {
            m_sentHint = true;
            if (m_hint != "") Panel?.hintLabel.OrNone()?.Node.Active = true;
        }
    }
}
