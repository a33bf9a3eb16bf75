/*
 * Plays the slide show that the sheet names and holds the step until GameUI calls ActionComplete
 * back.
 */
namespace Quarnel;

public sealed class TActionSlideShow : TutorialAction
{
    string m_id = "";
    float m_fadeInTime = 1, m_fadeInPause = 1, m_fadeOutTime = 1, m_fadeOutPause = 1;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Slide Show", row, "");
        m_fadeInTime = sheet.GetFloat(tabName, "Fade In Time", row, 1);
        m_fadeInPause = sheet.GetFloat(tabName, "Fade In Pause", row, 1);
        m_fadeOutTime = sheet.GetFloat(tabName, "Fade Out Time", row, 1);
        m_fadeOutPause = sheet.GetFloat(tabName, "Fade Out Pause", row, 1);
    }

    public override void Execute()
    {
        // When the show answers false, the action completes here at once, so the step does not
        // stand waiting for it.
        if (!GameUI.SlideShow(m_id, m_fadeInTime, m_fadeInPause, m_fadeOutTime, m_fadeOutPause, ActionComplete)) ActionComplete();
    }
}
