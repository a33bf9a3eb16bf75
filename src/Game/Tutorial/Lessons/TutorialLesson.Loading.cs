/*
 * Fills a lesson from two sheets, or copies a loaded one for a fresh run. LoadFrom reads the
 * lesson's row in the map, then CreateAndLoadSteps builds the steps from the other sheet. That one
 * finds its rows by prefix and affix, so both must be set before it is called.
 */
namespace Quarnel;

public sealed partial class TutorialLesson
{
    const int ACTIONS_IN_A_STEP = 5;

    string[] m_preLessons = [], m_forceEnds = [];
    TutorialEventTrigger m_eventTrigger;
    TutorialEventCondition m_eventCondition;

    /// <summary>A fresh run. Only a lesson's first run reports its steps by their names.</summary>
    public TutorialLesson(TutorialLesson source) : this(source.m_mgr)
    {
        LessonPrefix = source.LessonPrefix;
        LessonAffix = source.LessonAffix;
        IsEnabled = source.IsEnabled;
        Follow = source.Follow;
        DoneBy = source.DoneBy;
        m_eventTrigger = source.m_eventTrigger;
        m_eventCondition = source.m_eventCondition;
        // New arrays, so that the copy does not share them with its source.
        m_preLessons = [.. source.m_preLessons];
        m_forceEnds = [.. source.m_forceEnds];
        foreach (var step in source.m_steps)
        {
            // Steps are made anew because each belongs to the lesson given to it; CopyTo then
            // fills it.
            var copy = new TutorialStep(this);
            step.CopyTo(copy);
            m_steps.Add(copy);
        }
    }

    public string Id => LessonPrefix + LessonAffix;

    /// <summary>The name that all variants share.</summary>
    public string LessonPrefix { get; private set; } = "";

    public string LessonAffix { get; private set; } = "";

    public bool IsEnabled { get; private set; }

    /// <summary>The lesson whose end stands for this one, or none.</summary>
    public string Follow { get; private set; } = "";

    /// <summary>The lesson that is reported when this one has led there.</summary>
    public string Goal => Follow != "" ? Follow : Id;

    /// <summary>A stop whose victory makes the lesson pointless, or none.</summary>
    public string DoneBy { get; private set; } = "";

    public string BiStep { get; private set; } = "";

    /// <summary>
    /// BiStep is not copied to a fresh run, so this is false there.
    /// </summary>
    public bool IsLogBI => BiStep != "";

    /// <summary>Daily and sub lessons wait for nothing.</summary>
    public static bool IsTypeUseMainStyle(TutorialLessonType type) => type is TutorialLessonType.Main or TutorialLessonType.Optional;

    public void LoadFrom(Spreadsheet lessonMap, string tabName, int row, Spreadsheet steps, TutorialLessonType type)
    {
        LessonPrefix = lessonMap.GetString(tabName, "Lesson Name", row, "");
        LessonAffix = lessonMap.GetString(tabName, "Affix", row, "");
        // An empty cell leaves the lesson disabled.
        IsEnabled = lessonMap.GetString(tabName, "Enabled", row, "").Contains('y', StringComparison.OrdinalIgnoreCase);
        BiStep = lessonMap.GetString(tabName, "BIStep", row, "");
        DoneBy = lessonMap.GetString(tabName, "Done By", row, "");
        if (IsTypeUseMainStyle(type))
        {
            // Splitting an empty cell gives one empty name, not an empty array, so whoever reads
            // these lists must expect "". The same holds for the forced ends below.
            m_preLessons = lessonMap.GetString(tabName, "Pre Lessons", row, "").Split(';');
            m_eventTrigger = lessonMap.GetEnum(tabName, "Event Trigger", row, TutorialEventTrigger.None);
            m_eventCondition = lessonMap.GetEnum(tabName, "Event Condition", row, TutorialEventCondition.None);
            Follow = lessonMap.GetString(tabName, "Follow Lesson", row, "");
            m_forceEnds = lessonMap.GetString(tabName, "Force End Lessons", row, "").Split(';');
        }
        CreateAndLoadSteps(steps);
    }

    public void CreateAndLoadSteps(Spreadsheet sheet)
    {
        // Loading again replaces the steps instead of adding to them. A lesson without a category
        // of its own is left with none.
        m_steps.Clear();
        if (!sheet.Categories.Contains(LessonPrefix)) return;
        foreach (var row in sheet.RowsIn(LessonPrefix))
        {
            // All variants share one category, and the affix picks out the rows of this one.
            if (sheet.GetString(LessonPrefix, "Affix", row, "") != LessonAffix) continue;
            var step = new TutorialStep(this) { biStep = sheet.GetString(LessonPrefix, "BIStep", row, "") };
            m_steps.Add(step);
            for (var i = 1; i <= ACTIONS_IN_A_STEP; i++)
            {
                var name = sheet.GetString(LessonPrefix, $"Action{i}", row, "");
                // An empty cell, or a name for which no action can be made, is passed over and the
                // later columns still count: with only Action1 and Action3 filled the step gets
                // two actions.
                if (name != "" && m_mgr.CreateAction(name) is { } action) step.AddAction(action);
            }
        }
    }
}
