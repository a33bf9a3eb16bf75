namespace Quarnel;

/// <summary>What follows when the player has chosen a name, or none.</summary>
public sealed class UISetPlayerNameInfo
{
    public Action? cancelledCallback;
    public Action<string>? confirmedCallback;
}
