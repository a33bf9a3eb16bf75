namespace Quarnel;

/// <summary>Names the setting that a toggle stands for.</summary>
public sealed class UIGameSettingHelper : Component
{
    public string gameSettingMsg = "";
}
