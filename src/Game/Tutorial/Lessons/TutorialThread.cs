/*
 * Drives lessons for the tutorial manager. A thread holds one CurrentLesson, passes it updates and
 * triggers, and hears through the manager's event which lessons have ended. The main thread looks
 * for a ready lesson on a trigger, on a new condition or when its own has ended, and the optional
 * thread uses the same search for one prefix. The sub thread is handed its lesson and searches for
 * none.
 */
namespace Quarnel;

/// <summary>Runs one lesson at a time.</summary>
public abstract class TutorialThread
{
    protected TutorialThread(TutorialMgr mud)
    {
        Mud = mud;
        mud.onEventLessonCompleted += OnTutorialLessonComplete;
    }

    public TutorialMgr Mud { get; }

    public TutorialLesson? CurrentLesson { get; set; }

    public abstract TutorialLessonType Type { get; }

    public bool InLessoning => CurrentLesson is not null;

    public string? CurrentLessonId => CurrentLesson?.Id;

    public virtual void OnTutorialLessonComplete(string id) { }

    public virtual void OnEventTrigger(TutorialEventTrigger trigger) => CurrentLesson?.OnEventTrigger(trigger);

    public virtual void AddEventCondition(TutorialEventCondition condition) { }

    public void Update() => CurrentLesson?.UpdateLesson();

    public void Abort() => CurrentLesson?.Abort();

    public bool IsInLesson(string lessonId, bool withAffix) =>
        CurrentLesson is { } lesson && (withAffix ? lesson.Id : lesson.LessonPrefix) == lessonId;
}

/// <summary>Goes from lesson to lesson as they get ready.</summary>
public class TutorialMainThread(TutorialMgr mud) : TutorialThread(mud)
{
    public override TutorialLessonType Type => TutorialLessonType.Main;

    protected virtual TutorialLesson? FindNextLesson(TutorialEventTrigger trigger) => Mud.FindNextLession(trigger, TutorialLessonType.Main);

    /// <summary>A lesson that has let the player go holds up no other.</summary>
    bool IsFree => CurrentLesson is null or { HasLetGo: true };

    public void EventTriggerNextLesson(TutorialEventTrigger trigger)
    {
        // A lesson whose goal the player has already reached is dropped, and the goal is completed
        // in its place before the search, so its followers are not chosen.
        if (CurrentLesson is { } outgrown && Mud.IsOutgrown(outgrown))
        {
            CurrentLesson = null;
            Mud.PutOff(outgrown);
            Mud.CompleteLesson(outgrown.Goal);
        }
        // With nothing ready, a lesson that has let go stays current and can go on later.
        if (FindNextLesson(trigger) is not { } lesson) return;
        if (CurrentLesson is { } other) Mud.PutOff(other);
        // Set before Execute, because a lesson may end within that call and
        // OnTutorialLessonComplete compares its id with the current one.
        CurrentLesson = lesson;
        lesson.Execute(allowPreLoad: true);
    }

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        if (IsFree) EventTriggerNextLesson(trigger);
        else base.OnEventTrigger(trigger);
    }

    public override void AddEventCondition(TutorialEventCondition condition)
    {
        if (IsFree) EventTriggerNextLesson(TutorialEventTrigger.None);
    }

    public override void OnTutorialLessonComplete(string id)
    {
        // The event is raised for the lessons of other threads too.
        if (CurrentLessonId != id) return;
        CurrentLesson = null;
        EventTriggerNextLesson(TutorialEventTrigger.None);
    }
}

/// <summary>Serves the lessons of one name, beside the main ones.</summary>
public sealed class TutorialOptionalThread(TutorialMgr mud, string commonPrefix) : TutorialMainThread(mud)
{
    public override TutorialLessonType Type => TutorialLessonType.Optional;

    protected override TutorialLesson? FindNextLesson(TutorialEventTrigger trigger) =>
        commonPrefix == "" ? null : Mud.FindNextLession(trigger, TutorialLessonType.Optional, commonPrefix);
}

/// <summary>Runs a daily lesson, or one that another lesson has opened, and keeps it when it has ended.</summary>
public sealed class TutorialSubThread(TutorialMgr mud) : TutorialThread(mud)
{
    public override TutorialLessonType Type => TutorialLessonType.Daily;

    /// <summary>
    /// Unlike the main thread it does not clear CurrentLesson at the end, so InLessoning stays
    /// true.
    /// </summary>
    public void ExcuteLesson(TutorialLesson lesson)
    {
        CurrentLesson = lesson;
        lesson.Execute(allowPreLoad: false);
    }
}
