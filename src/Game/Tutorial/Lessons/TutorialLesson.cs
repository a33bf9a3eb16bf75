namespace Quarnel;

public enum TutorialLessonType { Main, Daily, Sub, Optional }

/// <summary>A named list of steps. Its variants share the name and differ in their affix.</summary>
public sealed partial class TutorialLesson(TutorialMgr mgr)
{
    readonly List<TutorialAction> m_afterEffectsAction = [];
    readonly List<TutorialStep> m_steps = [];
    readonly TutorialMgr m_mgr = mgr;

    TutorialStep? m_currentStep;
    int m_stepIndex;
    bool m_lessonStarted, m_superComplete, m_isAborted;

    /// <summary>What this run has left behind and an abort has to undo.</summary>
    public List<TutorialAction> GetAfterEffects() => m_afterEffectsAction;

    /// <summary>The player is elsewhere and free. It goes on when he is back, or begins anew when another has taken its place.</summary>
    public bool HasLetGo => m_currentStep?.HasLetGo() == true;

    public bool IsReadyToStart(TutorialEventTrigger trigger)
    {
        if (!IsEnabled || m_currentStep is not null || m_mgr.HasToken(Id)) return false;
        if (Follow != "" && m_mgr.HasToken(Follow)) return false;
        if (m_preLessons.Any(lesson => lesson != "" && !m_mgr.HasToken(lesson))) return false;
        if (m_eventTrigger != TutorialEventTrigger.None && m_eventTrigger != trigger) return false;
        if (m_eventCondition != TutorialEventCondition.None && !m_mgr.HasEventCondition(m_eventCondition)) return false;
        return m_steps.TrueForAll(static step => step.IsPossible());
    }

    public void Execute(bool allowPreLoad)
    {
        foreach (var lesson in m_forceEnds) m_mgr.CompleteLesson(lesson);
        if (!m_lessonStarted)
        {
            m_lessonStarted = true;
            Log.Info($"Tutorial Lesson starting: {Id}");
            if (allowPreLoad) PreloadLesson();
        }
        m_stepIndex = 0;
        m_currentStep = FindNextStep();
        m_currentStep?.ExecuteStep();
    }

    /// <summary>The first step from the present one on that is not complete.</summary>
    public TutorialStep? FindNextStep()
    {
        while (m_stepIndex < m_steps.Count && m_steps[m_stepIndex].IsComplete()) m_stepIndex++;
        return m_stepIndex < m_steps.Count ? m_steps[m_stepIndex] : null;
    }

    public void UpdateLesson() => m_currentStep?.UpdateStep();

    public void OnEventTrigger(TutorialEventTrigger trigger) => m_currentStep?.OnEventTrigger(trigger);

    public void PreloadLesson()
    {
        foreach (var step in m_steps)
            if (!step.IsComplete()) step.Preload();
    }

    public bool IsComplete() => m_steps.TrueForAll(static step => step.IsComplete());

    /// <summary>Undoes what the lesson has left behind, and runs no further step.</summary>
    public void Abort()
    {
        m_isAborted = true;
        foreach (var action in m_afterEffectsAction) action.Abort();
        m_currentStep?.Abort();
    }

    public void OnStepComplete(TutorialStep step)
    {
        if (m_isAborted) return;
        TellStepCompleted();
        TellServer(step);
        if (step.stepFail)
        {
            Log.Warn($"step: {Id}_{m_stepIndex} fail complete, move to next lesson.");
            m_mgr.SuperComplete(LessonPrefix);
            Finish();
            return;
        }
        if (m_steps.Contains(step)) m_superComplete |= step.IsSuperComplete();
        var description = m_currentStep?.biStep ?? "";
        var number = $"{m_stepIndex}";
        m_currentStep = FindNextStep();
        var isFinal = m_currentStep is null;
        if (isFinal) End();
        else m_currentStep!.ExecuteStep();
        TellStepEnds(description, number, isFinal);
    }

    void End()
    {
        if (m_superComplete)
        {
            Log.Info($"Tutorial Lesson setting Super Complete: {Id} on all ({LessonPrefix})");
            m_mgr.SuperComplete(LessonPrefix);
        }
        Finish();
    }

    /// <summary>What earlier steps have hidden or forbidden stays so.</summary>
    void Finish()
    {
        Log.Info($"Tutorial Lesson complete: {Id}");
        m_afterEffectsAction.Clear();
        m_mgr.OnLessonComplete(this);
    }
}
