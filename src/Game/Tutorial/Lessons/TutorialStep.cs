/*
 * Runs the actions of one lesson step and tells the lesson when they are done. ExecuteStep starts
 * them, UpdateStep and OnEventTrigger keep them fed, and OnActionComplete checks after each report
 * whether the step as a whole has ended. The lesson then picks its next step from OnStepComplete.
 */
namespace Quarnel;

/// <summary>Up to five actions that run together.</summary>
public sealed class TutorialStep(TutorialLesson lesson)
{
    public bool stepFail;
    public string biStep = "";

    readonly List<TutorialAction> m_actions = [];

    /// <summary>Two actions may report the end in one frame; the lesson hears of it once.</summary>
    bool m_hasEnded;

    public TutorialLesson Lesson => lesson;

    public void AddAction(TutorialAction action)
    {
        action.SetStep(this);
        action.Initialize();
        m_actions.Add(action);
    }

    public void CopyTo(TutorialStep other)
    {
        foreach (var action in m_actions) other.AddAction(action.MakeCopy());
    }

    public bool ExecuteStep()
    {
        foreach (var action in m_actions)
        {
            action.Execute();
            // An action that forces the end stops the start: those after it are not executed, and
            // it is not noted for undoing.
            if (action.ForceAllComplete) return true;
            if (action.CancelableAfterEffect) lesson.GetAfterEffects().Add(action);
        }
        return IsComplete();
    }

    public void UpdateStep()
    {
        // An index instead of foreach, which would throw if an action were added during the
        // update.
        for (var i = 0; i < m_actions.Count; i++) m_actions[i].UpdateAction();
    }

    public void OnEventTrigger(TutorialEventTrigger trigger)
    {
        foreach (var action in m_actions) action.OnEventTrigger(trigger);
    }

    public void Preload()
    {
        foreach (var action in m_actions) action.Preload();
    }

    public void Abort()
    {
        foreach (var action in m_actions) action.Abort();
    }

    /// <summary>
    /// A step without actions counts as complete, so the lesson passes over it.
    /// </summary>
    public bool IsComplete() => m_actions.Exists(static action => action.ForceAllComplete) || m_actions.TrueForAll(static action => action.Complete);

    public bool HasLetGo() => m_actions.Exists(static action => action.HasLetGo && !action.Complete);

    public bool IsPossible() => m_actions.TrueForAll(static action => action.IsPossible);

    public bool IsSuperComplete() => m_actions.Exists(static action => action.SuperComplete);

    public void OnActionComplete(TutorialAction action)
    {
        if (m_hasEnded || !action.ForceAllComplete && !IsComplete()) return;
        // Set before the aborts and the call to the lesson, so a report that comes back from
        // either is ignored.
        m_hasEnded = true;
        if (action.ForceAllComplete)
        {
            foreach (var other in m_actions)
                if (!other.Complete) other.Abort();
        }
        lesson.OnStepComplete(this);
    }
}
