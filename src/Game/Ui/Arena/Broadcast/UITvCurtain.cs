namespace Quarnel;

/// <summary>Brings an overlay in and takes it out, in one or two steps. Between the two it can hold.</summary>
/// <param name="laterTweens">They wait for the first; on the way out it is the other way round.</param>
public sealed class UITvCurtain(WidgetTween[] tweens, WidgetTween[] laterTweens)
{
    bool m_isIn;

    public bool Holds { get; set; }
    public bool IsIn => m_isIn && AreAt(tweens, 1) && AreAt(laterTweens, 1);
    public bool IsHolding => m_isIn && Holds && AreAt(tweens, 1);
    public bool IsOut => !m_isIn && AreAt(tweens, 0);

    public void Play(bool isIn)
    {
        m_isIn = isIn;
        Run(isIn ? tweens : laterTweens, isIn);
    }

    public void SetSpeed(float speed)
    {
        foreach (var tween in tweens.Concat(laterTweens)) tween.Duration /= speed;
    }

    /// <summary>Out at once.</summary>
    public void Rest()
    {
        m_isIn = false;
        Holds = false;
        foreach (var tween in tweens.Concat(laterTweens))
        {
            tween.Play();
            tween.Reset();
            tween.Enabled = false;
        }
    }

    /// <summary>Once a frame: begins the second step.</summary>
    public void Update()
    {
        if (m_isIn && !Holds && AreAt(tweens, 1) && !AreAt(laterTweens, 1)) Run(laterTweens, true);
        if (!m_isIn && AreAt(laterTweens, 0) && !AreAt(tweens, 0)) Run(tweens, false);
    }

    static bool AreAt(WidgetTween[] tweens, float factor)
    {
        foreach (var tween in tweens)
            if (tween.Factor != factor) return false;
        return true;
    }

    static void Run(WidgetTween[] tweens, bool forward)
    {
        foreach (var tween in tweens) tween.Play(forward);
    }
}
