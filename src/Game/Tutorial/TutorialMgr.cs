/*
 * Keeps one table of lesson threads and passes game events, conditions and frame updates on to
 * them. StartTutorial must run first: it settles m_disabled, then makes the main thread and one
 * for each optional prefix or daily lesson. After that UpdateTutorial drives the threads, and
 * OnEventTrigger and AddEventCondition reach them, each asking Hears first, so that daily threads
 * still work while the lessons are off. IsReady is separate from this and turns true only with
 * ServerUpdateComplete.
 */
namespace Quarnel;

/// <summary>Knows all lessons and who has learnt what, and lets a lesson begin when its moment has come.</summary>
public sealed partial class TutorialMgr
{
    /// <summary>
    /// The instance hangs on the World's state and not on a static field, so it belongs to that
    /// World.
    /// </summary>
    sealed class Shared { public TutorialMgr? m_instance; }

    public const string MAIN_THREAD_TAG = "Main", OPTIONAL_THREAD_TAG_PREFIX = "Optional_";
    const string DEBUG_DISABLE_KEY = "TutorialDebugDisable";

    readonly HashSet<string> m_tokenList = [];
    readonly List<TutorialEventCondition> m_eventList = [];
    /// <summary>
    /// The key is MAIN_THREAD_TAG, the optional prefix plus the lesson's prefix, or the plain
    /// lesson id for daily and queued threads. The order lets UpdateTutorial walk it by index.
    /// </summary>
    readonly OrderedDictionary<string, TutorialThread> m_threads = [];
    readonly List<TutorialThread> m_addQueue = [], m_delQueue = [];

    /// <summary>Until the start says whether there are lessons, nobody is kept from anything.</summary>
    bool m_disabled = true;

    bool m_initialized, m_initManor, m_isRequireTapBuilding, m_isRequireButton, m_hasLessons;

    /// <summary>Before the game's start has read the lessons there are none.</summary>
    public static TutorialMgr Instance => World.State<Shared>().m_instance ??= new();

    public event Action<string>? onEventLessonCompleted;

    /// <summary>The server has told which lessons are done.</summary>
    public static bool IsReady => Instance.m_initialized;

    /// <summary>A main lesson runs.</summary>
    public static bool InLessoning => Instance.m_threads.GetValueOrDefault(MAIN_THREAD_TAG) is { InLessoning: true };

    /// <summary>That main lesson.</summary>
    public string? CurrentLessonId => m_threads.GetValueOrDefault(MAIN_THREAD_TAG)?.CurrentLessonId;

    public static bool IsRequireTapBuilding => Instance.m_isRequireTapBuilding;
    public static bool IsRequireButton => Instance.m_isRequireButton;

    /// <summary>A lesson is loading a battle or a cut scene, so the city must wait.</summary>
    public bool LoadingBlock { get; set; }

    /// <summary>
    /// True until the first ManorEntry trigger and false from then on, even if that trigger came
    /// while the lessons were off.
    /// </summary>
    public bool CanTriggerManorEntry => !m_initManor;

    public static void Initialize()
    {
        if (!Instance.m_hasLessons) Instance.BuildLessonList();
    }

    public static bool IsInLesson(string lessonId, bool withAffix)
    {
        // Only the main and the optional threads are asked; one that is stored under a plain
        // lesson id is passed over.
        foreach (var (key, thread) in Instance.m_threads)
            if ((key == MAIN_THREAD_TAG || key.StartsWith(OPTIONAL_THREAD_TAG_PREFIX)) && thread.IsInLesson(lessonId, withAffix)) return true;
        return false;
    }

    public void InitializeServerState() => Log.Info("Tutorial Manager - initializing from server");

    public void ServerUpdateComplete() => m_initialized = true;

    public void SetRequireTapBuilding(bool isRequired) => m_isRequireTapBuilding = isRequired;

    public void SetRequireButton(bool isRequired) => m_isRequireButton = isRequired;

    public void StartTutorial()
    {
        // Must come before the loop below, because StartThreadOf and Hears read m_disabled.
        m_disabled = !EnableTutorial();
        if (m_disabled)
        {
            Log.Warn("Tutorial Manager: Tutorial is Disabled");
        }
        else
        {
            Log.Info("Tutorial Manager - starting");
            // A second start keeps the main thread that is there and only sends it GameEntry
            // again.
            if (!m_threads.ContainsKey(MAIN_THREAD_TAG)) m_threads.Add(MAIN_THREAD_TAG, new TutorialMainThread(this));
            m_threads[MAIN_THREAD_TAG].OnEventTrigger(TutorialEventTrigger.GameEntry);
        }
        foreach (var group in m_lessons.Values.ToList())        // lessons leave the table as they end
            if (group.instance is { } lesson) StartThreadOf(lesson, group.type);
    }

    void StartThreadOf(TutorialLesson lesson, TutorialLessonType type)
    {
        // With m_disabled set, an optional lesson fails this test and the daily one below, so
        // nothing starts for it.
        if (type == TutorialLessonType.Optional && !m_disabled)
        {
            var key = OPTIONAL_THREAD_TAG_PREFIX + lesson.LessonPrefix;
            // Lessons with the same prefix share one thread: the first makes it, and the others
            // leave it as it is, without another GameEntry.
            if (m_threads.ContainsKey(key)) return;
            var thread = new TutorialOptionalThread(this, lesson.LessonPrefix);
            m_threads.Add(key, thread);
            thread.OnEventTrigger(TutorialEventTrigger.GameEntry);
        }
        else if (type == TutorialLessonType.Daily)
        {
            var thread = new TutorialSubThread(this);
            // Unlike an optional thread, a daily one replaces what an earlier start left under the
            // same id. It is stored even if its lesson may not run yet.
            m_threads[lesson.Id] = thread;
            if (CanDailyExcute(lesson)) thread.ExcuteLesson(lesson);
        }
    }

    /// <summary>Threads come and go at its end only, for lessons open and abort them while they run.</summary>
    public void UpdateTutorial()
    {
        // Index and Count are read afresh in each round, so a thread that is added during an
        // update does not break the loop as it would break an enumerator.
        for (var i = 0; i < m_threads.Count; i++)
        {
            var thread = m_threads.GetAt(i).Value;
            if (Hears(thread)) thread.Update();
        }
        // Additions come before removals, so a thread that waits in both queues ends up outside
        // the table. One without a current lesson has no key and is skipped.
        foreach (var thread in m_addQueue)
            if (thread.CurrentLessonId is { } id) m_threads[id] = thread;
        m_addQueue.Clear();
        foreach (var thread in m_delQueue)
            if (thread.CurrentLessonId is { } id) m_threads.Remove(id);
        m_delQueue.Clear();
    }

    public void OnEventTrigger(TutorialEventTrigger trigger)
    {
        // Noted before any thread hears of it, so a lesson that asks CanTriggerManorEntry during
        // this trigger already gets false.
        if (trigger == TutorialEventTrigger.ManorEntry) m_initManor = true;
        Guard.Call(() =>
        {
            // Goes over a copy, since a lesson that starts or ends here may change the table.
            foreach (var thread in m_threads.Values.ToList())
                if (Hears(thread)) thread.OnEventTrigger(trigger);
        });
    }

    /// <summary>Some lessons tell of the first unit of a kind.</summary>
    public void TriggerGetReward(UIGameThingInfo? reward)
    {
        if (reward is not { thing: GameThing.GameHero }) return;
        if (reward.unitClass == UnitClass.SPELL) OnEventTrigger(TutorialEventTrigger.SpellGot);
        else if (reward.unitType == UnitType.UNIT_TOWER) OnEventTrigger(TutorialEventTrigger.TowerGot);
    }

    public void TriggerGetReward(GameThingInfo reward) => TriggerGetReward(SnapshotUtility.Shown(reward));

    public void AddEventCondition(TutorialEventCondition condition)
    {
        // The list holds a condition once, but the threads are told at every call, also when it
        // was already there.
        if (!m_eventList.Contains(condition)) m_eventList.Add(condition);
        foreach (var thread in m_threads.Values.ToList())
            if (Hears(thread)) thread.AddEventCondition(condition);
    }

    public void SetEventCondition(TutorialEventCondition condition)
    {
        // Clearing first leaves the new condition as the only one in the list. The threads hear of
        // the new one, not of the clearing.
        ClearEventCondition();
        AddEventCondition(condition);
    }

    public void RemoveEventCondition(TutorialEventCondition condition) => m_eventList.Remove(condition);

    public void ClearEventCondition() => m_eventList.Clear();

    public bool HasEventCondition(TutorialEventCondition condition) => m_eventList.Contains(condition);

    /// <summary>Daily hints come to everybody.</summary>
    bool Hears(TutorialThread thread) => !m_disabled || !TutorialLesson.IsTypeUseMainStyle(thread.Type);
}
