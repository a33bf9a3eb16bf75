/*
 * Dims the bar's widget from full to half alpha twice in a row, then leaves it at full.
 */
namespace Quarnel;

/// <summary>Makes a bar blink twice.</summary>
public sealed class UIProgressbarFlashAnimation : Component
{
    const string TWEEN = "Flash";
    const float DIMMED = 0.5f;

    public Slider? progressBar;

    float m_intervalTime;

    public void PlayAnimation()
    {
        if (progressBar == null) return;
        m_intervalTime = GameCore.Configuration.GetFloat("FlashAnimationIntervalTime", 0.25f);
        // Ends a blink still running, so that two do not write the alpha by turns.
        Tween.Stop(Node, TWEEN);
        Dim(then: () => Dim(then: ResetAlpha));
    }

    public void OnUpdateTween(float value) => progressBar?.Node.Get<Widget>()?.Alpha = value;

    public void ResetAlpha() => OnUpdateTween(1);

    void Dim(Action then)
    {
        // Brings back full alpha before the second dimming as well.
        ResetAlpha();
        Tween.Value(Node, 1, DIMMED, m_intervalTime, OnUpdateTween).Eased(Ease.ExpoOut).Named(TWEEN).Then(then);
    }
}
