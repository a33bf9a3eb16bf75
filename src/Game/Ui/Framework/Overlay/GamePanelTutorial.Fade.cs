/*
 * Covers the screen with a colour and uncovers it again, in the cycle None, FadingIn, In,
 * FadingOut, None. ScreenFadeIn and ScreenFadeOut each accept one starting state and share
 * BeginFade, whose tween ends in a deferred EndFade that moves the state on and calls back.
 * AbortScreenFade returns to None from any state.
 */
namespace Quarnel;

public sealed partial class GamePanelTutorial
{
    public enum ScreenFadeState { None, FadingIn, In, FadingOut }

    ScreenFadeState m_screenFadeState;
    TweenAlpha? m_screenFadeTweener;
    Action? m_screenFadeFinishedCallback;

    /// <summary>Covers the screen with a colour.</summary>
    public bool ScreenFadeIn(float duration, Vector4 color, Action? finishedCallback)
    {
        if (screenFade == null || !Allows("ScreenFadeInBlack", ScreenFadeState.None)) return false;
        // The colour's own alpha is ignored: the fade starts at 0 and runs to 1.
        screenFade.Color = color with { W = 0 };
        BeginFade(ScreenFadeState.FadingIn, duration, 1, finishedCallback);
        return true;
    }

    public bool ScreenFadeOut(float duration, Action? finishedCallback)
    {
        if (screenFade == null || !Allows("ScreenFadeOutBlack", ScreenFadeState.In)) return false;
        BeginFade(ScreenFadeState.FadingOut, duration, 0, finishedCallback);
        return true;
    }

    /// <summary>Shows the screen again at once; nobody is called back.</summary>
    public bool AbortScreenFade()
    {
        if (screenFade == null) return false;
        // A tween that has just finished may have its EndFade waiting already, which would still
        // invoke the callback of the aborted fade.
        CancelCalls(nameof(EndFade));
        m_screenFadeState = ScreenFadeState.None;
        Node.DestroyNow(m_screenFadeTweener);
        screenFade.Node.Active = false;
        return true;
    }

    bool Allows(string what, ScreenFadeState needed)
    {
        if (m_screenFadeState == needed) return true;
        Log.Warn($"Bad state for {what}: {m_screenFadeState}");
        return false;
    }

    void BeginFade(ScreenFadeState state, float duration, float to, Action? finishedCallback)
    {
        (m_screenFadeState, m_screenFadeFinishedCallback) = (state, finishedCallback);
        screenFade!.Node.Active = true;
        m_screenFadeTweener = TweenAlpha.Begin(screenFade.Node, duration, to);
        m_screenFadeTweener.OnFinished.Set(() => Call(nameof(EndFade)));
    }

    void EndFade()
    {
        // The new state is set before the callback runs, so the callback may start the opposite
        // fade at once.
        m_screenFadeState = m_screenFadeState == ScreenFadeState.FadingIn ? ScreenFadeState.In : ScreenFadeState.None;
        // After a fade in the sprite stays active and keeps covering the screen.
        if (m_screenFadeState == ScreenFadeState.None) screenFade!.Node.Active = false;
        m_screenFadeFinishedCallback?.Invoke();
    }
}
