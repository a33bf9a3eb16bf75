namespace Quarnel;

/// <summary>A lesson of the table: the copy that runs, and one that never does, from which it is made anew.</summary>
public sealed class TutorialLessonGroup
{
    public TutorialLesson? instance;
    public readonly TutorialLesson backup;
    public readonly TutorialLessonType type;

    public TutorialLessonGroup(Spreadsheet lessonMap, string tab, int row, Spreadsheet steps, TutorialMgr mgr, TutorialLessonType type)
    {
        this.type = type;
        instance = new(mgr);
        instance.LoadFrom(lessonMap, tab, row, steps, type);
        backup = new(instance);
    }
}
