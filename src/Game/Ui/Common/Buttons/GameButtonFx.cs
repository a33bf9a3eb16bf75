namespace Quarnel;

/// <summary>Plays an effect where the player taps.</summary>
public sealed class GameButtonFx : Component
{
    public string effectName = "fx_ui_buttonpress01";

    void OnClick() => UIUtility.PlayUIFX(effectName, null, Node);
}
