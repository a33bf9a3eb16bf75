namespace Quarnel;

/// <summary>Gives an element its sounds: "ELEMENT_press", "_release", "_click", "_enable" and "_disable".</summary>
public sealed class GameUIPlaySound : TouchTarget
{
    public string element = "";

    public bool canPlay => Enabled && Node.Get<Button>() is not { Enabled: false };

    /// <summary>Most elements are silent at most of their events.</summary>
    public void Play(string e) =>
        SoundMgr.Play(SoundMgr.GetUISound($"{(string.IsNullOrEmpty(element) ? "default" : element)}_{e}"), null, loop: false);

    protected override void OnTouch(TouchStep step, Touch touch)
    {
        if (step is not (TouchStep.Press or TouchStep.Release) || !canPlay) return;
        Play(step == TouchStep.Press ? "press" : "release");
    }

    protected override void Click() => Play("click");
    protected override void OnEnabled() => Play("enable");
    protected override void OnDisabled() => Play("disable");
}
