namespace Quarnel;

/// <summary>What keys would send, and to whom. Nobody reads it yet.</summary>
public sealed class UIKeyBoardEventTrigger : Component
{
    public GameobjectMessageEntity? eventRight, eventLeft, eventEnter;
}

public sealed class GameobjectMessageEntity
{
    public Node? sendObject;
    public string sendMessage = "";
}

public sealed class UIKeyBoardController : Component;
