namespace Quarnel;

/// <summary>Names the amount that a toggle stands for.</summary>
public sealed class UIGameSettingHelper : Component
{
    public string gameSettingMsg = "";
}
