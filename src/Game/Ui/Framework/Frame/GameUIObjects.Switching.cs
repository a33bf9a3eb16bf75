/*
 * Switches the interface from one screen to another through a small state machine. SwitchScreen
 * finds the target, loads and fills it, then either waits for the old screen's exit or enters the
 * new one at once; EnterScreen swaps what is visible and again either waits for the entrance or
 * finishes in EndSwitch. A view that runs a transition resumes the sequence later through
 * OnScreenTransitionOutEnd or OnScreenTransitionInEnd. The two transition fields carry the pair of
 * screens across those waits. ConfigureSwitching must run before the first switch, or no trigger
 * is permitted.
 */
using Stateless;

namespace Quarnel;

public sealed partial class GameUIObjects
{
    public enum State { Idle, ScreenSwitchingOut, ScreenSwitchingIn }

    public enum Trigger { SwitchScreenBegin, ScreenSwitchedOut, ScreenSwitchedIn }

    const float SCREEN_ALPHA_TIME = 0.2f;

    /// <summary>
    /// Immediate mode handles a trigger inside Fire, so the next line already sees the new state. A
    /// trigger that the state does not permit throws, which is why SwitchScreen asks CanFire first.
    /// </summary>
    readonly StateMachine<State, Trigger> m_sm = new(State.Idle, FiringMode.Immediate);
    /// <summary>
    /// The transition fields keep their values after a switch, so Next equals Current when idle and
    /// differs from it only while the old screen is leaving.
    /// </summary>
    ScreenCfg? m_currentScreen, m_transitionInScreen, m_transitionOutScreen;

    public ScreenCfg? Current => m_currentScreen;
    public ScreenCfg? Next => m_transitionInScreen;

    /// <summary>What was there before still shines through the screen.</summary>
    public bool IsFadingIn => m_currentScreen?.mainView.OrNone()?.Get<Widget>() is { Alpha: < 1 };

    public GameUI.SwitchScreenResult SwitchScreen(string screenName, bool doTransition, object? passby, string context)
    {
        if (GetScreen(screenName) is not { } screen)
        {
            Log.Warn("Screen not found: " + screenName);
            return GameUI.SwitchScreenResult.NotFound;
        }
        if (GameUI.s_manorInit) common.OrNone()?.SetChatToggle(screen.chatButton);
        // A caller that passes nothing gets what the screen was last given, since Prepare and
        // ShowAgain store it.
        passby ??= screen.passby;
        // The current screen only gets new data; the state machine is not touched.
        if (screen == m_currentScreen) return ShowAgain(screen, passby);
        if (!m_sm.CanFire(Trigger.SwitchScreenBegin))
        {
            Log.Warn($"Can not switch screen to \"{screenName}\" on State {m_sm.State} of \"{m_currentScreen?.name}\"");
            return GameUI.SwitchScreenResult.Failure;
        }
        m_transitionOutScreen = m_currentScreen;
        m_transitionInScreen = screen;
        // The new view is filled before the old one starts to leave, so it has its data when it
        // shows.
        Prepare(screen, passby, context);
        m_sm.Fire(Trigger.SwitchScreenBegin);
        GameUI.NotifyScreenSwitchBegin(m_transitionOutScreen?.name, screen.name);
        // Ask turns an exception into false, so a leaving view that throws counts as one without
        // an exit. On true the state stays ScreenSwitchingOut until the view reports. The very
        // first switch has no leaving screen and enters directly.
        if (doTransition && m_currentScreen?.screen is { } leaving && Ask(leaving.BeginTransitionOut)) return GameUI.SwitchScreenResult.TransitionOut;
        return EnterScreen(screen, doTransition);
    }

    public void PreloadScreen(string screenName, object? passby)
    {
        if (GetScreen(screenName) is not { } screen) Log.Warn("PreLoad Screen not found: " + screenName);
        else (screen.screen as IGameScreenPreloadable)?.IGSP_Preload(passby);
    }

    /// <summary>The answers to a screen's report come with the next frame, never inside the screen's own call.</summary>
    public void OnScreenTransitionOutEnd() => Call(nameof(AfterTransitionOut));

    public void OnScreenTransitionInEnd() => Call(nameof(EndSwitch));

    /// <summary>
    /// Each state permits a single trigger, so the steps can neither be skipped nor restarted
    /// halfway.
    /// </summary>
    void ConfigureSwitching()
    {
        m_sm.Configure(State.Idle).Permit(Trigger.SwitchScreenBegin, State.ScreenSwitchingOut);
        m_sm.Configure(State.ScreenSwitchingOut).Permit(Trigger.ScreenSwitchedOut, State.ScreenSwitchingIn);
        m_sm.Configure(State.ScreenSwitchingIn).Permit(Trigger.ScreenSwitchedIn, State.Idle);
    }

    GameUI.SwitchScreenResult ShowAgain(ScreenCfg screen, object? passby)
    {
        LoadScreen(screen);
        if (screen.screen is { } view)
        {
            Guard.Call(() => view.PassbyObject = passby);
            screen.passby = passby;
        }
        return GameUI.SwitchScreenResult.Success;
    }

    void Prepare(ScreenCfg screen, object? passby, string context)
    {
        LoadScreen(screen);
        if (screen.screen is not { } view) return;
        if (screen is { blur: true, mainView: { } mainView }) UIScreenBlur.Init(mainView);
        // PassbyObject comes before Context, so a screen that opens inside that setter still sees
        // the Context of its previous showing.
        Guard.Call(() => view.PassbyObject = passby);
        Guard.Call(() => view.Context = context);
        screen.passby = passby;
    }

    void AfterTransitionOut()
    {
        // A report that comes twice or too late finds another state and is logged; firing the
        // trigger then would throw.
        if (m_transitionInScreen is { } screen && m_sm.State == State.ScreenSwitchingOut) EnterScreen(screen, doTransition: true);
        else Log.Error($"A screen reported the end of its exit on State {m_sm.State}");
    }

    /// <summary>From here on the new screen is the current one.</summary>
    GameUI.SwitchScreenResult EnterScreen(ScreenCfg screen, bool doTransition)
    {
        // The old screen is hidden first: an element listed by both screens would otherwise end up
        // hidden.
        if (m_currentScreen is { } old) SetScreen(old, false);
        m_currentScreen = screen;
        SetScreen(screen, true);
        // EndSwitch needs the state ScreenSwitchingIn, whether it runs below or after the view's
        // own report.
        m_sm.Fire(Trigger.ScreenSwitchedOut);
        if (screen.screen is { } view)
        {
            if (doTransition && Ask(view.BeginTransitionIn)) return GameUI.SwitchScreenResult.TransitionIn;
            Guard.Call(view.OnVisibleWithoutTransition);
        }
        EndSwitch();
        return GameUI.SwitchScreenResult.Success;
    }

    void EndSwitch()
    {
        // The state is Idle before the listeners hear of it, so one of them may start the next
        // switch from inside the notice.
        m_sm.Fire(Trigger.ScreenSwitchedIn);
        GameUI.NotifyScreenSwitchEnd(m_transitionOutScreen?.name, m_transitionInScreen!.name);
    }

    void LoadScreen(ScreenCfg screen)
    {
        // A view is made once and kept. If LoadView returned null, both fields stay null and the
        // next request tries again.
        if (screen.screen is not null || screen.mainView != null) return;
        screen.mainView = LoadView(screen.prefab, screen.uiRootIndex);
        screen.screen = screen.mainView?.Get<IGameScreen>();
    }

    static void SetScreen(ScreenCfg screen, bool active)
    {
        foreach (var element in screen.elements) if (element != null) element.Active = active;
        if (screen.mainView.OrNone() is not { } view) return;
        // The fade and the updating state are set up before the view turns active, and only for
        // showing; hiding takes effect at once.
        if (active && screen.doAlpha && GameCore.Configuration.GetBool("ScreenAlphaAnimation", true)) FadeIn(view, SCREEN_ALPHA_TIME);
        if (active && GameCore.Configuration.GetBool("ScreenUpdatingState", true))
            ScreenUpdatingState.instance = view.GetOrAdd<ScreenUpdatingState>();
        view.Active = active;
    }

    /// <summary>The game may stand still meanwhile: the interface does not.</summary>
    static void FadeIn(Node view, float seconds)
    {
        // An existing tween is reused, so repeated showings do not pile up tweens on the view.
        var fade = view.Get<TweenAlpha>() ?? AddResting<TweenAlpha>(view);
        fade.From = 0;
        fade.To = 1;
        fade.Duration = seconds;
        fade.RealTime = true;
        UIUtility.PlayTweener(view, true);
    }

    static T AddResting<T>(Node view) where T : WidgetTween, new()
    {
        var tween = view.Add<T>();
        // Switched off so that it does not play with default values before the caller has set its
        // own.
        tween.Enabled = false;
        return tween;
    }
}
