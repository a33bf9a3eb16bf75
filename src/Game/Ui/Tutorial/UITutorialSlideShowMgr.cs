/*
 * Begin drops the show before it, stores the times and the callback, and reaches RealBegin either
 * through the fade to black or at once. RealBegin lifts the black and has Show build the layout.
 * The show gets the fade-out times and OnSlideShowFinished, which passes its end on to the caller.
 */
namespace Quarnel;

/// <summary>Plays a slide show between two fades to black.</summary>
public sealed class UITutorialSlideShowMgr : Component
{
    public int panelDepth = 80;

    Node? m_current;
    string m_slideShowName = "";
    float m_fadeInTime, m_fadeInPause, m_fadeOutTime, m_fadeOutPause;
    Action? m_finishCallback;

    /// <summary>The show that is on.</summary>
    public Node? Current => m_current.OrNone();

    /// <summary>Without such a show the caller is told all the same.</summary>
    public void Begin(string slideShowName, float fadeInTime, float fadeInPause, float fadeOutTime, float fadeOutPause, Action? finishCallback)
    {
        Cleanup();
        m_slideShowName = slideShowName;
        m_fadeInTime = fadeInTime;
        m_fadeInPause = fadeInPause;
        m_fadeOutTime = fadeOutTime;
        m_fadeOutPause = fadeOutPause;
        m_finishCallback = finishCallback;
        // With no fade-in time, or when ScreenFadeIn returns false, RealBegin runs within this
        // call and m_fadeInPause is not waited for.
        if (fadeInTime > 0 && GameUI.ScreenFadeIn(fadeInTime, UITutorialSlideShow.SCREEN_FADE_COLOR, OnFadeInBlackFinished)) return;
        RealBegin();
    }

    public void Cleanup()
    {
        Node.DestroyNow(m_current.OrNone());
        m_current = null;
    }

    void OnFadeInBlackFinished() => Call(nameof(RealBegin), m_fadeInPause);

    void RealBegin()
    {
        if (m_fadeInTime > 0) GameUI.ScreenFadeOut(m_fadeInTime);
        if (!Show()) Call(nameof(OnSlideShowFinished));
    }

    bool Show()
    {
        if (!Layouts.Has(m_slideShowName)) return false;
        var made = Layouts.Make(m_slideShowName, Node);
        // A layout without this component is destroyed again and counts as missing, so m_current
        // holds nothing that could not report its end.
        if (made.Get<UITutorialSlideShow>() is not { } show)
        {
            Node.DestroyNow(made);
            return false;
        }
        // A panelDepth of 0 keeps the depth that the layout came with.
        if (panelDepth != 0 && made.Get<Panel>() is { } panel) panel.Depth = panelDepth;
        m_current = made;
        show.Begin(m_fadeOutTime, m_fadeOutPause, OnSlideShowFinished);
        return true;
    }

    void OnSlideShowFinished() => m_finishCallback?.Invoke();
}
