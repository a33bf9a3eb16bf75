/*
 * Answers for the tutorial as if no lesson were running: nothing blocks loading, no building has
 * to be tapped, every token counts as held, and triggers, conditions and updates are dropped. Some
 * calls only leave their name with Unbuilt. The one piece of state is m_initialized, which IsReady
 * reads and Reset clears.
 */
namespace Quarnel;

public sealed partial class TutorialMgr
{
    public static TutorialMgr Instance => World.State<TutorialMgr>();

    public static void Initialize() => Unbuilt.Note("TutorialMgr.Initialize");

    public static bool IsReady => Instance.m_initialized;

    public static bool InLessoning => false;

    public bool LoadingBlock => false;

    public void StartTutorial() => Unbuilt.Note("TutorialMgr.StartTutorial");

    public void UpdateTutorial() { }

    public static void Reset() => Instance.m_initialized = false;

    public bool m_initialized;

    public void DebugDisableSwicth() => Unbuilt.Note("TutorialMgr.DebugDisableSwicth");

    public bool IsTutorialDisableForGM() => false;

    public bool HasToken(string name) => true;

    public void UpdateLessonFromServer(MsgLessonInfo info) => Unbuilt.Note("TutorialMgr.UpdateLessonFromServer");

    /// <summary>
    /// HasToken is true whatever the name, so every lesson id counts as completed here.
    /// </summary>
    public bool IsLessonCompleted(string id) => HasToken(id);

    public static bool IsRequireTapBuilding => false;

    public bool CanTriggerManorEntry => false;

    public void OnEventTrigger(TutorialEventTrigger trigger) { }

    public void TriggerGetReward(UIGameThingInfo? reward) { }

    public void SetEventCondition(TutorialEventCondition condition) { }

    public void AddEventCondition(TutorialEventCondition condition) { }

    public void RemoveEventCondition(TutorialEventCondition condition) { }

    public bool IsInLesson(string lessonId, bool withAffix) => false;
}
