namespace Quarnel;

public static partial class GamePanelChat
{
    public static void Init() => Unbuilt.Note("GamePanelChat.Init");

    public static void Reset() { }
}
