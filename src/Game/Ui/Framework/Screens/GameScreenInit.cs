/*
 * A screen without content that only reports the end of its transitions to GameUI, after a set
 * time for each direction.
 */
namespace Quarnel;

/// <summary>The first screen: empty, so that the next one fades in over nothing.</summary>
public sealed class GameScreenInit : Component, IGameScreen
{
    public float transitionInTime = 1, transitionOutTime = 1;

    public object? PassbyObject { set { } }
    public string Context { get; set; } = "";

    public bool BeginTransitionIn() => Begin(nameof(FadeIn), transitionInTime, forward: true);
    public bool BeginTransitionOut() => Begin(nameof(FadeOut), transitionOutTime, forward: false);

    bool Begin(string end, float seconds, bool forward)
    {
        // The end is timed apart from the tween, so a node without a WidgetTween still finishes
        // its transition.
        Call(end, seconds);
        Node.Get<WidgetTween>()?.Play(forward);
        return true;
    }

    void FadeIn() => GameUI.OnScreenTransitionInEnd();
    void FadeOut() => GameUI.OnScreenTransitionOutEnd();
}
