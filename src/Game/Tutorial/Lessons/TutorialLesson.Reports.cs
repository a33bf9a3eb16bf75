/*
 * Sends word of a lesson's steps: completed and ended ones go to QBi as events, and a step's own
 * biStep goes to the server.
 */
namespace Quarnel;

/// <summary>What statistics hear of a lesson. They never hold it up.</summary>
public sealed partial class TutorialLesson
{
    void TellStepCompleted() => Guard.Call(() =>
    {
        var report = QBi.CreatBIEvent();
        // Lesson id and step index together, so index 2 of a lesson "Intro" gives "Intro_2".
        report.AddValue("d_c1", "step_id", $"{Id}_{m_stepIndex}");
        QBi.TraceEvent("tutorial_step_completed", report);
    });

    void TellStepEnds(string description, string number, bool isFinal) => Guard.Call(() => QBi.TraceEvent("tutorial_step_ends", new Dictionary<string, string>
    {
        ["tutorial_type"] = LessonPrefix, ["description"] = description, ["step_number"] = number, ["is_final"] = isFinal ? "True" : "False",
    }));

    static void TellServer(TutorialStep step)
    {
        // A step without a biStep is not reported.
        if (step.biStep != "") Guard.Call(step.biStep, TutorialMessage.SendBIStepComplete);
    }
}
