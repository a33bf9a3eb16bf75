namespace Quarnel;

/// <summary>Slides that come one after the other, or at a tap.</summary>
public sealed class UITutorialSlideShow : Component
{
    public float defaultFadein = 1, defaultDuration = 5;
    public Slide[] slides = [];

    int m_index = -1;
    float m_nextTime, m_fadeOutTime, m_fadeOutPause;
    Action? m_finishCallback;

    public static Vector4 SCREEN_FADE_COLOR => new(0, 0, 0, 1);

    static float Now => Clock.Now;

    public void Begin(float fadeOutTime, float fadeOutPause, Action? finishCallback)
    {
        m_fadeOutTime = fadeOutTime;
        m_fadeOutPause = fadeOutPause;
        m_finishCallback = finishCallback;
        m_index = -1;
        m_nextTime = 0;
        Next();
    }

    protected override void OnCreated()
    {
        foreach (var slide in slides) slide.root.Show(false);
        GameUI.FullScreenOpMask(HandleOnTap);
    }

    protected override void OnDestroyed()
    {
        if (!GameCore.IsQuiting) GameUI.DisableOpMask();
    }

    protected override void OnFrame()
    {
        if (m_nextTime > 0 && Now >= m_nextTime) Next();
    }

    /// <summary>The back key.</summary>
    void OnClick() => HandleOnTap();

    void HandleOnTap()
    {
        if (m_nextTime > 0) Next();
    }

    /// <summary>The last slide stays under the closing fade.</summary>
    void Next()
    {
        if (m_index >= 0 && m_index < slides.Length - 1) slides[m_index].root.Show(false);
        m_index++;
        if (m_index >= slides.Length)
        {
            OnSlidesFinish();
            return;
        }
        var slide = slides[m_index];
        slide.root.Show(true);
        if (slide.root.OrNone()?.Child("label")?.Get<Label>() is { } label)
        {
            label.Alpha = 0;
            TweenAlpha.Begin(label.Node, slide.fadein > 0 ? slide.fadein : defaultFadein, 1);
        }
        m_nextTime = Now + (slide.duration > 0 ? slide.duration : defaultDuration);
    }

    void OnSlidesFinish()
    {
        m_nextTime = 0;
        if (m_fadeOutTime > 0 && GameUI.ScreenFadeIn(m_fadeOutTime, SCREEN_FADE_COLOR, OnScreenFadeInBlackFinished)) return;
        Call(nameof(RealFinish));
    }

    void OnScreenFadeInBlackFinished() => Call(nameof(InvokedFadeOutPause), m_fadeOutPause);

    void InvokedFadeOutPause()
    {
        if (m_fadeOutTime > 0) GameUI.ScreenFadeOut(m_fadeOutTime);
        RealFinish();
    }

    void RealFinish()
    {
        var callback = m_finishCallback;
        Node.DestroyNow(Node);
        callback?.Invoke();
    }

    public sealed class Slide
    {
        public Node? root;
        public float fadein, duration;
    }
}
