namespace Quarnel.Realm;

static class TutorialAnswers
{
    /// <summary>The client finishes loading only after this one, even if it is empty.</summary>
    public static void TellLessons(Turn turn) => turn.Tell(MSG_TUTORIAL_LESSON_UPDATE, turn.Player.Thing<MsgTutorialLessonUpdate>());

    [Answers(MSG_TUTORIAL_LESSON_COMPLETE)]
    static void CompleteLesson(Turn turn, MsgTutorialLessonComplete request)
    {
        var lessons = turn.Player.Thing<MsgTutorialLessonUpdate>().lessonList;
        lessons.RemoveAll(lesson => lesson.lessonName == request.lessonName);
        lessons.Add(new() { lessonName = request.lessonName, lessonComplete = true, lessonEnabled = true });
        Limits.DemandModest(lessons);
    }
}
