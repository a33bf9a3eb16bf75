/*
 * Decides which overlay of the broadcast is visible. SetTvState mostly just records the wanted
 * state in m_tvState, and the state machine follows by polling it. An overlay's state falls back
 * to Idle once m_tvState no longer matches, which hides the overlay; Idle waits until the four
 * overlays are hidden and then enters the state that is wanted by then. Stop alone is entered
 * directly.
 */
namespace Quarnel;

/// <summary>One overlay at a time: the next one comes when the last is gone.</summary>
public sealed partial class GameScreenTV
{
    const string k_stateIdle = "Idle", k_stateTvIntro = "TV Intro", k_stateMatchIntro = "Match Intro", k_statePlaying = "Playing",
        k_stateMatchResults = "Match Results", k_stateTvStop = "Stop";

    SimpleStateMachine m_sm = null!;

    void SetTvState(TvState inState)
    {
        var previous = m_tvState;
        if (inState is TvState.NoMatch or TvState.TvIntro)
        {
            // Also sets the display timer to 0 and empties the intro texts, so a caller that
            // announces a time must set it after SetTvState.
            SetMatchInfo(null);
            // Both requests are stored as MatchIntro, whose overlay carries the announcement.
            m_tvState = TvState.MatchIntro;
        }
        else m_tvState = inState;

        var isPlaying = m_tvState == TvState.Playing;
        if (!isPlaying) BackgroundMusicMgr.Crossfade(GameCore.Configuration.Get("MusicTv", ""));
        btnStats.Show(m_tvState == TvState.MatchResults);       // they tell how it ends
        // From MatchIntro to MatchResults the backdrop shows; from Playing to MatchResults it
        // stays away.
        m_backdrop.Show(previous is not (TvState.Unknown or TvState.Playing) && !isPlaying);
        if (inState == TvState.Stop) m_sm.Transition(k_stateTvStop);
    }

    void BuildStates()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "TV Intro");
        m_sm.AddState(new(k_stateIdle, update: OnUpdateIdle));
        AddOverlay(k_stateTvIntro, TvState.TvIntro, m_tvIntroScreen);
        AddOverlay(k_stateMatchIntro, TvState.MatchIntro, m_tvMatchIntroScreen);
        AddOverlay(k_statePlaying, TvState.Playing, m_tvHud);
        AddOverlay(k_stateMatchResults, TvState.MatchResults, m_tvMatchResult);
        m_sm.AddState(new(k_stateTvStop, _ => OnEntryStop(), () => ReturnUnless(TvState.Stop)));
        m_sm.Transition(k_stateIdle);
    }

    /// <summary>
    /// The lambdas show the overlay on entry, check the wanted state while it runs and hide it on
    /// exit.
    /// </summary>
    void AddOverlay(string name, TvState state, UITvBase overlay) =>
        m_sm.AddState(new(name, _ => overlay.Show(true), () => ReturnUnless(state), _ => overlay.Show(false)));

    void ReturnUnless(TvState state)
    {
        if (m_tvState != state) m_sm.Transition(k_stateIdle);
    }

    void OnUpdateIdle()
    {
        // IsHidden is asked of each overlay, so one that still fades out holds the next one back.
        if (!m_tvIntroScreen.IsHidden || !m_tvMatchIntroScreen.IsHidden || !m_tvMatchResult.IsHidden || !m_tvHud.IsHidden) return;
        // Picked at this late point, so wishes that came and went during the fade are skipped.
        // Unknown gives null and the machine stays idle.
        var next = m_tvState switch
        {
            TvState.TvIntro or TvState.Stop => k_stateTvIntro,
            TvState.MatchIntro => k_stateMatchIntro,
            TvState.Playing => k_statePlaying,
            TvState.MatchResults => k_stateMatchResults,
            _ => null,
        };
        if (next is not null) m_sm.Transition(next);
    }

    void OnEntryStop()
    {
        m_tvUIData = null;
        m_tvMatchIntroScreen.Reset();
        m_tvMatchResult.Reset();
        m_backdrop.Show(true);
        m_tvCombatStats.Show(false);
        m_tvHud.Reset();
        m_tvIntroScreen.SetInfo("");
        m_tvIntroScreen.SetNumber("");
        m_displayMatchTimer = 0;
    }
}
