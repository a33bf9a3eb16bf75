namespace Quarnel;

/// <summary>An awakening scroll that the player just got.</summary>
public sealed class UIUnlockScroll
{
    public string scroll = "", awakeningType = "";
}
