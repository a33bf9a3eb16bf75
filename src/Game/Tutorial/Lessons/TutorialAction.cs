namespace Quarnel;

/// <summary>One thing that a step of a lesson does or waits for. The table of actions holds prototypes; each step runs its own copies.</summary>
public abstract class TutorialAction
{
    bool m_complete;
    TutorialStep? m_step;

    public bool Complete => m_complete;
    public TutorialStep? Step => m_step;

    /// <summary>Ends every variant of the lesson when its last step ends.</summary>
    public bool SuperComplete { get; set; }

    /// <summary>Ends the step at once: its other actions are cut short.</summary>
    public bool ForceAllComplete { get; set; }

    /// <summary>Leaves something behind that must be undone if the lesson is aborted.</summary>
    public virtual bool CancelableAfterEffect => false;

    /// <summary>The player has gone from what it would show him, and is free.</summary>
    public virtual bool HasLetGo => false;

    /// <summary>The player could do now what it will ask of him. Until then its lesson does not begin.</summary>
    public virtual bool IsPossible => true;

    public abstract void Execute();

    /// <summary>Every frame while the step runs, also after this action has completed.</summary>
    public virtual void UpdateAction() { }

    public virtual void OnEventTrigger(TutorialEventTrigger trigger) { }

    /// <summary>
    /// With all that the sheet has said. Only what has never run is copied. Objects and lists are shared with the copy,
    /// so an action makes its own in <see cref="LoadFrom"/> or while it runs.
    /// </summary>
    public TutorialAction MakeCopy() => (TutorialAction)MemberwiseClone();

    public virtual void LoadFrom(Spreadsheet sheet, string tabName, int row) { }

    /// <summary>Cuts the action short, perhaps before it has run.</summary>
    public virtual void Abort() { }

    public virtual void Preload() { }

    public void SetStep(TutorialStep? step) => m_step = step;

    public void Initialize() => m_complete = false;

    public void ActionComplete()
    {
        m_complete = true;
        m_step?.OnActionComplete(this);
    }

    /// <summary>How the tutorial's sheets say yes.</summary>
    protected static bool SaysYes(Spreadsheet sheet, string tabName, string column, int row, string defaultVal = "") =>
        sheet.GetString(tabName, column, row, defaultVal).Contains('Y', StringComparison.OrdinalIgnoreCase);
}
