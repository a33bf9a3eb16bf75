namespace Quarnel;

/// <summary>A battle that the player wants to show others.</summary>
public sealed class UIReplayShare
{
    public bool shareAllianceable;
    public string battleName = "";
    public long battleId;
    public ReplayMode replayMode;

    /// <summary>Hears where; nowhere is None.</summary>
    public Action<ChatWindowType>? confirmCallback;
}
