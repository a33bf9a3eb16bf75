namespace Quarnel;

/// <summary>A message, and who is to hear it.</summary>
public sealed class GameobjectMessageEntity
{
    public Node? sendObject;
    public string sendMessage = "";

    public void Send()
    {
        if (sendMessage != "") sendObject.OrNone()?.Send(sendMessage);
    }
}

/// <summary>Lets a screen be used by arrow keys.</summary>
public sealed class UIKeyBoardEventTrigger : Component
{
    public GameobjectMessageEntity? eventRight, eventLeft, eventEnter;

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Right)) eventRight?.Send();
        if (Input.WasPressed(Key.Left)) eventLeft?.Send();
        if (Input.WasPressed(Key.Enter)) eventEnter?.Send();
    }
}
