namespace Quarnel;

/// <summary>What travels as the body of every message of the game.</summary>
public sealed class ChatBodyInfo
{
    public string? msg = "";

    /// <summary>In whose name it speaks, if not in its writer's.</summary>
    public string? sender = "";

    /// <summary>For what the server sends to one player: the <see cref="MessageSource"/> where it belongs.</summary>
    public string? to = "";

    public ChatBodyInfo() { }

    public ChatBodyInfo(string msg, string sender = "", string to = "")
    {
        this.msg = msg;
        this.sender = sender;
        this.to = to;
    }

    /// <summary>Null for anything else.</summary>
    public static ChatBodyInfo? CreateFromJSON(string? jsonString) => ChatRecords.Read<ChatBodyInfo>(jsonString, "Failed to parse jsonString to ChatBodyInfo: ");
}

/// <summary>What an outside transport hands over.</summary>
public sealed class ChatMessageEntry
{
    public string timestamp = "", body = "", from = "", type = "", id = "";
}

/// <summary>What the realm says of a sender beyond his name.</summary>
public sealed class SenderTagInfo
{
    /// <summary>The name under which a game master speaks.</summary>
    public string? gmName = "";

    /// <summary>Null for anything else.</summary>
    public static SenderTagInfo? CreateFromJSON(string jsonString) => ChatRecords.Read<SenderTagInfo>(jsonString, "Failed to parse jsonString to SenderTagInfo: ");
}

static class ChatRecords
{
    const int MOST_IN_LOG = 300;

    /// <summary>Null for a text that is no such record; others may have written it.</summary>
    public static T? Read<T>(string? text, string complaint = "A chat record can't be read: ") where T : class
    {
        try
        {
            if (text is not null && text.TrimStart().StartsWith('{')) return Json.Read<T>(text);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or InvalidOperationException or OverflowException) { }
        Log.Warn(complaint + PlayerText.Clean(text ?? "", MOST_IN_LOG));
        return null;
    }
}
