namespace Quarnel;

/// <summary>What the player's own features ask of the server, and what they do with its answers.</summary>
public static partial class PlayerMessage
{
    public delegate void EventPlayerDataChange(Player player);

    sealed class Shared { public EventPlayerDataChange? PlayerDataChanged; }

    static Shared S => World.State<Shared>();

    /// <summary>The server has sent the player's data, all or some of it.</summary>
    public static event EventPlayerDataChange? PlayerDataChanged { add => S.PlayerDataChanged += value; remove => S.PlayerDataChanged -= value; }

    static Player LocalPlayer => PlayerMgr.GetLocalPlayer()!;
    static UserMgr User => GameCore.Instance!.UserMgr;
}
