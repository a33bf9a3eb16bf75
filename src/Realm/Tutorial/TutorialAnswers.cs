namespace Quarnel.Realm;

static class TutorialAnswers
{
    /// <summary>The client finishes loading only after this one, even if it is empty.</summary>
    public static void TellLessons(Turn turn) => turn.Tell(MSG_TUTORIAL_LESSON_UPDATE, Lessons.Describe(turn.Player));

    [Answers(MSG_TUTORIAL_LESSON_COMPLETE)]
    static void CompleteLesson(Turn turn, MsgTutorialLessonComplete request) => Lessons.Report(turn.Player, request.lessonName);

    [Answers(MSG_TUTORIAL_RESET)]
    static void Reset(Turn turn) => Lessons.ForgetAll(turn.Player);
}
