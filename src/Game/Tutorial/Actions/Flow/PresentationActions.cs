/*
 * Shows, plays or asks something as one step of a lesson. Cinematics and fades hand ActionComplete
 * over as a callback and call it themselves only when the request is refused. Sounds and props
 * complete at once, without waiting for what they started. The delay and the rating question are
 * watched in UpdateAction and guard themselves against completing twice.
 */
namespace Quarnel;

/// <summary>The city's camera finds its way by itself, so there is nothing to align.</summary>
public sealed class TActionAlignCamera : TutorialAction
{
    public override void Execute() => ActionComplete();
}

public sealed class TActionCinematic : TutorialAction
{
    string m_location = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_location = sheet.GetString(tabName, "Location", row, "");

    public override void Execute()
    {
        // When the cinematic is refused no callback is to be expected, so the step completes
        // itself instead of hanging.
        if (!CinematicMgr.Instance.PlayCinematic(m_location, ActionComplete)) ActionComplete();
    }

    public override void Abort()
    {
        if (CinematicMgr.Instance.IsPlaying) CinematicMgr.Instance.OnSkip();
    }
}

/// <summary>Covers the screen with a colour, or uncovers it.</summary>
public sealed class TActionFadeInColor : TutorialAction
{
    bool m_in;
    Vector4 m_color;
    float m_sec = 1;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        var color = sheet.GetString(tabName, "Color", row, "");
        // An empty cell means uncovering the screen; m_color is not read then.
        m_in = color != "";
        if (m_in) m_color = QUtility.ToColor(color);
        m_sec = sheet.GetFloat(tabName, "Time", row, 1);
    }

    /// <summary>A fade that is refused, because the screen is so already, is over.</summary>
    public override void Execute()
    {
        if (!(m_in ? GameUI.ScreenFadeIn(m_sec, m_color, ActionComplete) : GameUI.ScreenFadeOut(m_sec, ActionComplete))) ActionComplete();
    }

    public override void Abort() => GameUI.StopScreenFade();
}

public sealed class TActionPlaySound : TutorialAction
{
    string m_name = "", m_clip = "";
    bool m_isMusic = true, m_crossfade;
    float m_startTime;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_name = sheet.GetString(tabName, "Name", row, "");
        m_clip = sheet.GetString(tabName, "Clip", row, "");
        m_isMusic = IsTrue(sheet.GetString(tabName, "IsMusic", row, "true"));
        // Text that isn't a number starts the music from 0.
        m_startTime = Numbers.Float(sheet.GetString(tabName, "StartTime", row, "0")) ?? 0;
        m_crossfade = IsTrue(sheet.GetString(tabName, "Crossfade", row, "false"));
    }

    public override void Execute()
    {
        Log.Info($"Tutorial sound {m_name}: {m_clip}, music={m_isMusic}, start={m_startTime}, crossfade={m_crossfade}");
        // Start time counts only for music that is played plainly: a single sound and a crossfade
        // both leave it aside, and a single sound ignores the crossfade as well.
        if (!m_isMusic) SoundMgr.PlayRandom(m_clip, SoundMgr.GetAudioSource("TutorialDialogue"), loop: false);
        else if (m_crossfade) BackgroundMusicMgr.Crossfade(m_clip);
        else BackgroundMusicMgr.Play(m_clip, m_startTime);
        ActionComplete();
    }

    /// <summary>
    /// Only the word "true" counts, in upper or lower case; "yes" and "1" are false.
    /// </summary>
    static bool IsTrue(string word) => word.Equals("true", StringComparison.OrdinalIgnoreCase);
}

public sealed class TActionPropExecute : TutorialAction
{
    string m_propName = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_propName = sheet.GetString(tabName, "PropName", row, "");

    public override void Execute()
    {
        TutorialPropMgr.Instance.OnPropExecute(m_propName);
        ActionComplete();
    }
}

public sealed class TActionDelay : TutorialAction
{
    /// <summary>
    /// m_delay keeps the sheet's value and m_waitTime what is left of it. Execute fills the rest
    /// anew, so the same step can run again.
    /// </summary>
    float m_waitTime, m_delay;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_delay = sheet.GetFloat(tabName, "Time", row, 0);

    public override void Execute()
    {
        m_waitTime = m_delay;
        // With no time to wait the step ends here, and UpdateAction then returns on its first
        // check.
        if (m_delay <= 0) ActionComplete();
    }

    public override void UpdateAction()
    {
        if (m_waitTime <= 0) return;
        // With a delay of 1 and frames of 0.4 the rest goes 0.6, 0.2, -0.2, so the third frame
        // completes the step.
        m_waitTime -= Clock.Delta;
        if (m_waitTime <= 0) ActionComplete();
    }
}

/// <summary>Asks what the player thinks of the game. A kind answer ends every variant of the lesson.</summary>
public sealed class TActionRateGame : TutorialAction
{
    const string SWITCH = "RatingGame";

    bool close;
    string m_rateGameId = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_rateGameId = sheet.GetString(tabName, "Rate Game Id", row, "");

    public override void Execute()
    {
        // The switch stays on while the question is open, so other lessons can hold back with
        // TActionWaitSwitch.
        TActionSwitchCtrl.Set(SWITCH, true);
        // Without an id nothing is requested, and the next update ends the step unless a rating is
        // already active.
        if (m_rateGameId != "") QuestionnaireMgr.Instance.RequestRateGame(m_rateGameId);
    }

    public override void UpdateAction()
    {
        if (close || QuestionnaireMgr.Instance.IsRateGameActive) return;
        // Has to be set before ActionComplete, so that it is already known when the completion is
        // dealt with.
        if (QuestionnaireMgr.Instance.RateGameAccepted) SuperComplete = true;
        close = true;
        ActionComplete();
        TActionSwitchCtrl.Set(SWITCH, false);
    }

    public override void Abort() => close = true;
}
