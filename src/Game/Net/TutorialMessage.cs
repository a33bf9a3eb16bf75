/*
 * Tells the server which lessons and steps are done, and brings its lesson updates into
 * TutorialMgr. HandleTutorialResponse acts on MSG_TUTORIAL_LESSON_UPDATE alone and ignores other
 * ids.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>The server remembers which lessons the player has done.</summary>
public static class TutorialMessage
{
    const string TOWER_LESSON = "TowerGain";

    public static void SendLessonCompleteReq(string lessonName) => Ask(MSG_TUTORIAL_LESSON_COMPLETE, new MsgTutorialLessonComplete { lessonName = lessonName });

    public static void SendReset() => Ask(MSG_TUTORIAL_RESET);

    public static void SendBIStepComplete(string stepName)
    {
        Log.Info($"Tutorial step complete: {stepName}");
        Ask(MSG_TUTORIAL_BI_STEP_COMPLETE, new MsgTutorialBIStepComplete { stepName = stepName });
    }

    public static void HandleTutorialResponse(MessageId id, MessageBody? body)
    {
        if (id == MSG_TUTORIAL_LESSON_UPDATE) ResponseLessonUpdate(body!.tutorialLessonUpdate!);
    }

    public static void ResponseLessonUpdate(MsgTutorialLessonUpdate rsp)
    {
        // The pattern fits a list of exactly one lesson. TowerGain on its own shows the notice;
        // TowerGain together with another lesson does not.
        if (rsp.lessonList is [{ lessonName: TOWER_LESSON }])
            GameUI.CenterMessage("TUTORIAL/TOWER_UNLOCK_NOTICE_CONTENT", "TUTORIAL/TOWER_UNLOCK_NOTICE_TITLE", "icon_tc001");
        var tutorial = TutorialMgr.Instance;
        foreach (var lesson in rsp.lessonList) tutorial.UpdateLessonFromServer(lesson);
        // Comes after the loop so that TutorialMgr has the whole list by then; it is called for an
        // empty list too.
        tutorial.ServerUpdateComplete();
    }
}
