/*
 * Announces a match through two ways in, chosen by whether m_info is set when the overlay leaves
 * its hidden state. With a match it goes through Content straight to shown. Without one it plays
 * the first tweens, holds the curtain and shows m_introCore until SetContent brings a match, then
 * lets the later tweens run. Beside these states, m_timeState decides what the number label does
 * each frame: count down, show moving dots or stay as it is.
 */
namespace Quarnel;

/// <summary>Announces the next match. While there is none it holds half way in, and says so.</summary>
public sealed class UITvMatchIntro : UITvBase
{
    const string k_stateNoContent = "NoContent", k_stateNoContentHold = "NoContentHold", k_stateContent = "Content";

    enum TimeState { None, CountDown, Preparing, Syncing }

    public Label? m_title, m_infoLabel, m_numberLabel, m_introLabel, m_introNumberLabel;
    /// <summary>What is said while there is no match.</summary>
    public Node? m_introCore;
    public UITvPlayerInfo? m_player1, m_player2;

    readonly UIDotDotDot m_dots = new(0.5f, 5, ' ', '.');
    TVUIData? m_info;
    float m_displayTime;
    TimeState m_timeState;

    public override void Show(bool show)
    {
        base.Show(show);
        if (show) return;
        // The texts are emptied at once, and the time state is cleared so that OnFrame doesn't
        // write a number into them again.
        ResetDisplay();
        m_timeState = TimeState.None;
        m_dots.Reset();
    }

    public override void Reset()
    {
        base.Reset();
        ResetDisplay();
        m_dots.Reset();
    }

    public void SetContent(TVUIData? match)
    {
        m_info = match;
        UITvPlayerInfo.ShowSides(m_player1, m_player2, match);
    }

    /// <param name="seconds">Until the match.</param>
    public void SetDisplayStart(float seconds)
    {
        // Written as a negation so that NaN, which fails every comparison, is treated like a
        // negative time and clears the display.
        if (!(seconds >= 0))
        {
            ClearDisplayInfo();
            return;
        }
        m_displayTime = seconds;
        Write(m_infoLabel, UIUtility.GetLocal("TV/TV_START"));
        m_numberLabel.Write(Rounded(seconds));
        m_timeState = TimeState.CountDown;
    }

    public void SetDisplaySyncing() => Wait(TimeState.Syncing, "TV/TV_SYNCING");

    public void ClearDisplayInfo()
    {
        Write(m_infoLabel, "");
        m_numberLabel.Write("");
        m_timeState = TimeState.None;
    }

    public void SetIntroNoMatch()
    {
        m_introLabel.Write(UIUtility.GetLocal("TV/TV_NO_MATCH_FOUND"));
        m_introNumberLabel.Write("");
    }

    /// <param name="seconds">Until the next match.</param>
    public void SetIntroNextMatch(float seconds)
    {
        m_displayTime = seconds;
        m_introLabel.Write(UIUtility.GetLocal("TV/TV_NEXT"));
        m_introNumberLabel.Write(Rounded(seconds));
        m_timeState = TimeState.CountDown;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ResetDisplay();
    }

    /// <summary>
    /// Replaces the base's single way in and doesn't add its state, so OnUpdateHide must be
    /// overridden too: the base version would ask for a state that isn't there.
    /// </summary>
    protected override void AddStatesIn(SimpleStateMachine machine)
    {
        machine.AddState(new(k_stateNoContent, _ => EnterWithoutMatch(), OnUpdateNoContent));
        machine.AddState(new(k_stateNoContentHold, _ => m_introCore.Show(true), OnUpdateNoContentHold));
        machine.AddState(new(k_stateContent, OnEntryContent, OnUpdateTransIn));
    }

    protected override void OnUpdateHide()
    {
        if (m_show) m_sm!.Transition(m_info is null ? k_stateNoContent : k_stateContent);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (m_timeState is TimeState.Preparing or TimeState.Syncing) m_numberLabel.Write(m_dots.GetDots());
        if (m_timeState != TimeState.CountDown) return;
        m_displayTime -= Clock.Delta;
        // The time can fall below 0 within a frame: 0.4 left less a delta of 0.5 gives -0.1, which
        // is shown as 0 before the switch to preparing.
        var left = Rounded(MathF.Max(0, m_displayTime));
        m_introNumberLabel.Write(left);
        m_numberLabel.Write(m_info is null ? "" : left);
        if (m_displayTime <= 0) Wait(TimeState.Preparing, "TV/TV_PREPARING");
    }

    /// <summary>
    /// Halves go to the even number, so 2.5 gives "2" and 3.5 gives "4".
    /// </summary>
    static string Rounded(float seconds) => MathF.Round(seconds).ToString("f0");

    void Wait(TimeState state, string text)
    {
        // The number is emptied here; from the next frame on, OnFrame fills it with the dots.
        m_displayTime = 0;
        m_timeState = state;
        Write(m_infoLabel, UIUtility.GetLocal(text));
        m_numberLabel.Write("");
    }

    void EnterWithoutMatch()
    {
        m_title.Write(UIUtility.GetLocal("TV/TV"));
        Enter();
        // Must be set before the curtain's next update, or the later tweens would start as soon as
        // the first are done.
        curtain.Holds = true;
    }

    void OnUpdateNoContent()
    {
        if (curtain.IsHolding) m_sm!.Transition(k_stateNoContentHold);
    }

    void OnUpdateNoContentHold()
    {
        // The hold ends when SetContent has supplied a match.
        if (m_info is not null) m_sm!.Transition(k_stateContent);
    }

    void OnEntryContent(string previous)
    {
        curtain.Holds = false;
        m_introCore.Show(false);
        // Coming from the hold, the core is visible and the first tweens are done, so releasing
        // the curtain is enough; Enter would play them again.
        if (previous == k_stateNoContentHold) return;
        m_title.Write(UIUtility.GetLocal("TV/NEXT_UP"));
        Enter();
    }

    void ResetDisplay()
    {
        Write(m_infoLabel, "");
        m_introLabel.Write("");
        m_introNumberLabel.Write("");
        m_introCore.Show(false);
    }
}
