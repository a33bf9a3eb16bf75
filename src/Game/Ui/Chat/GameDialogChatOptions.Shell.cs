/*
 * Holds three callbacks of the chat options in World's state instead of in static fields. They are
 * properties with a setter, not events, so a plain assignment replaces all earlier handlers, while
 * += reads, combines and writes back.
 */
namespace Quarnel;

public static partial class GameDialogChatOptions
{
    sealed class Shared { public Action<int>? HandleOnChannelMessageReceive; public Action<bool>? OnWaitUpdateOpen; public Action<Dictionary<int, int>>? HandleOnChannelStateReceive; }

    public static Action<Dictionary<int, int>>? HandleOnChannelStateReceive { get => World.State<Shared>().HandleOnChannelStateReceive; set => World.State<Shared>().HandleOnChannelStateReceive = value; }

    public static Action<bool>? OnWaitUpdateOpen { get => World.State<Shared>().OnWaitUpdateOpen; set => World.State<Shared>().OnWaitUpdateOpen = value; }

    public static Action<int>? HandleOnChannelMessageReceive { get => World.State<Shared>().HandleOnChannelMessageReceive; set => World.State<Shared>().HandleOnChannelMessageReceive = value; }
}
