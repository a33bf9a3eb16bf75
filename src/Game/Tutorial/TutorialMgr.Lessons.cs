/*
 * Loads the lessons and keeps the record of which are done. BuildLessonList fills m_lessons from
 * four tabs; the threads then ask FindNextLession for one that is ready. A lesson that ends
 * arrives at OnLessonComplete, which has CompleteLesson add its token, report it and take it out
 * of the table, and then raises the event that lets a thread go on. Resetting puts a fresh copy of
 * the backup in place of the used instance.
 */
namespace Quarnel;

public sealed partial class TutorialMgr
{
    /// <summary>In the order of the sheet, which is that of choice. A lesson that is done has left it.</summary>
    readonly OrderedDictionary<string, TutorialLessonGroup> m_lessons = [];

    /// <summary>
    /// From a main lesson's id to the lessons that name it in Follow and are done once it is.
    /// </summary>
    readonly Dictionary<string, List<string>> m_follower = [];
    /// <summary>
    /// The day each daily lesson was last done. Having an entry is what bars it in CanDailyExcute;
    /// the date itself is not compared.
    /// </summary>
    readonly Dictionary<string, QDate> m_dailySpan = [];

    public void BuildLessonList()
    {
        m_hasLessons = true;
        // Comes before the lessons are read, so the action table is filled by then.
        LoadActions();
        m_threads.Clear();
        m_lessons.Clear();
        m_follower.Clear();
        m_dailySpan.Clear();
        var map = new Spreadsheet("TutorialLessonMap");
        var steps = new Spreadsheet("TutorialLessons");
        LoadLessons(map, "LessonMap", steps, TutorialLessonType.Main);
        LoadLessons(map, "OptionalLessonMap", steps, TutorialLessonType.Optional);
        LoadLessons(map, "DailyLessonMap", steps, TutorialLessonType.Daily);
        LoadLessons(map, "SubLessonMap", steps, TutorialLessonType.Sub);
        Log.Info($"loaded lesson count :{m_lessons.Count}");
    }

    void LoadLessons(Spreadsheet map, string tab, Spreadsheet steps, TutorialLessonType type)
    {
        if (!map.Categories.Contains(tab)) return;
        foreach (var row in map.RowsIn(tab))
        {
            var group = new TutorialLessonGroup(map, tab, row, steps, this, type);
            var lesson = group.backup;
            // A disabled lesson stays in the table without an instance. The search passes it over,
            // yet CompleteLesson can still mark it.
            if (!lesson.IsEnabled) group.instance = null;
            else if (type == TutorialLessonType.Main && lesson.Follow != "") FollowersOf(lesson.Follow).Add(lesson.Id);
            // A repeated id replaces the earlier group but keeps its place in the order.
            m_lessons[lesson.Id] = group;
        }
    }

    List<string> FollowersOf(string id)
    {
        if (!m_follower.TryGetValue(id, out var followers)) m_follower.Add(id, followers = []);
        return followers;
    }

    public TutorialLesson? FindNextLession(TutorialEventTrigger trigger, TutorialLessonType type, string? lessonName = null)
    {
        // The first ready lesson wins, so the order of rows in the sheet is the priority.
        foreach (var group in m_lessons.Values)
        {
            if (group.type != type || group.instance is not { } lesson) continue;
            if ((lessonName is null || lesson.LessonPrefix == lessonName) && lesson.IsReadyToStart(trigger)) return lesson;
        }
        return null;
    }

    /// <summary>The player has done it, whether or not there are lessons for him.</summary>
    public bool IsLessonCompleted(string id) => m_tokenList.Contains(id);

    /// <summary>Nobody is held back by lessons that are switched off.</summary>
    public bool HasToken(string id) => m_disabled || m_tokenList.Contains(id);

    public void CompleteLesson(string id)
    {
        // A second completion ends here, as the first has removed the id. This happens when a
        // lesson super-completes its own prefix and then finishes.
        if (id == "" || !m_lessons.TryGetValue(id, out var group)) return;
        var follow = group.backup.Follow;
        m_tokenList.Add(id);
        if (group.type == TutorialLessonType.Daily) m_dailySpan[id] = Today();
        // Sub lessons and followers are recorded just locally. If B follows A, ending B adds the
        // token B; ending A tells the server of A and also marks and removes B, even if B never
        // ran.
        if (group.type != TutorialLessonType.Sub && follow == "")
        {
            TutorialMessage.SendLessonCompleteReq(id);
            if (TutorialLesson.IsTypeUseMainStyle(group.type)) BiCompleteLesson(id);
            foreach (var follower in m_follower.GetValueOrDefault(id) ?? [])
            {
                m_tokenList.Add(follower);
                m_lessons.Remove(follower);
                BiCompleteLesson(follower);
            }
        }
        // Must come before the removal of nothing but the group's own instance is read; a disabled
        // lesson has none and sends no report.
        if (group.instance is { IsLogBI: true } lesson) TutorialMessage.SendBIStepComplete(lesson.BiStep);
        m_lessons.Remove(id);
        GameCore.Instance?.AppServices.CompletedTutorialStep(id);
    }

    /// <summary>Ends every variant of a lesson.</summary>
    public void SuperComplete(string lessonName)
    {
        if (lessonName == "") return;
        var open = m_lessons.Values.Select(static group => group.instance).Where(lesson => lesson?.LessonPrefix == lessonName && !lesson.IsComplete());
        // The list is needed because CompleteLesson removes from m_lessons, which the query is
        // still reading.
        foreach (var id in open.Select(static lesson => lesson!.Id).ToList()) CompleteLesson(id);
    }

    public void OnLessonComplete(TutorialLesson lesson)
    {
        CompleteLesson(lesson.Id);
        // Raised even if the lesson had already left the table; the thread that ran it waits for
        // this to move on.
        onEventLessonCompleted?.Invoke(lesson.Id);
    }

    public void ResetLesson(string id)
    {
        ResetOne(id);
        foreach (var follower in m_follower.GetValueOrDefault(id) ?? []) ResetOne(follower);
    }

    /// <summary>The player has learnt by himself what it leads to.</summary>
    public bool IsOutgrown(TutorialLesson lesson) => m_lessons.GetValueOrDefault(lesson.Goal)?.backup.DoneBy is { Length: > 0 } stop
        && CampaignMgr.IsCampaignFinished(CampaignMgr.CorrectUnique(stop, 1), checkStar: false);

    /// <summary>Nothing of it stays behind, and it begins anew when its moment comes again.</summary>
    public void PutOff(TutorialLesson lesson)
    {
        // Aborted first, while the group still holds the used instance with its after-effects.
        lesson.Abort();
        ResetOne(lesson.Id);
    }

    void ResetOne(string id)
    {
        // A completed lesson has left the table, so it cannot be reset this way: that is logged
        // and its token stays.
        if (!m_lessons.TryGetValue(id, out var group))
        {
            Log.Error($"Could not reset lesson id = {id}");
            return;
        }
        group.instance = new(group.backup);
        m_tokenList.Remove(id);
    }

    /// <summary>
    /// Changes just tokens and dates. A lesson the server calls done stays in m_lessons, and
    /// IsReadyToStart refuses it by its token.
    /// </summary>
    public void UpdateLessonFromServer(MsgLessonInfo? info)
    {
        if (info?.lessonName is not { } id) return;
        if (!info.lessonComplete)
        {
            m_tokenList.Remove(id);
            return;
        }
        m_tokenList.Add(id);
        if (info.lastZoneDate is { } date) m_dailySpan[id] = date;
    }

    public QDate? GetDailyDate(string id) => m_dailySpan.GetValueOrDefault(id);

    /// <summary>The server leaves out the date once the player's day is over.</summary>
    public bool CanDailyExcute(TutorialLesson lesson) => lesson.IsEnabled && !m_dailySpan.ContainsKey(lesson.Id);

    /// <summary>Runs a sub lesson beside all others, as often as it is asked for until it has ended once.</summary>
    public void OpenThread(string id)
    {
        if (id == "" || !m_lessons.TryGetValue(id, out var group) || group.type != TutorialLessonType.Sub) return;
        // A fresh copy, so each call starts at the first step whatever an earlier run has left.
        group.instance = new(group.backup);
        var thread = new TutorialSubThread(this);
        thread.ExcuteLesson(group.instance);
        // Queued after its first step has begun. AbortThread looks in m_threads alone and does not
        // find it while it waits here.
        m_addQueue.Add(thread);
    }

    public void AbortThread(string id)
    {
        if (id == "" || !m_threads.TryGetValue(id, out var thread)) return;
        thread.Abort();
        m_delQueue.Add(thread);
    }

    static QDate Today()
    {
        var now = QUtility.UserNow;
        return new() { year = now.Year, month = now.Month, day = now.Day };
    }

    static void BiCompleteLesson(string id) => Guard.Call(() =>
    {
        var report = QBi.CreatBIEvent();
        report.AddValue("d_c1", "action_id", id);
        QBi.TraceEvent("tutorial_action_completed", report);
    });
}
