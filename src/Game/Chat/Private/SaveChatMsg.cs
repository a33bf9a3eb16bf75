namespace Quarnel;

/// <summary>A private message as the history keeps it.</summary>
public sealed class SaveChatMsg
{
    public string msg = "";

    /// <summary>Unix seconds.</summary>
    public long time;
    public string uid = "";

    /// <summary>Who has written it; empty for the player himself.</summary>
    public string fromid = "";
    public string fromname = "";
    public int fromlv;
    public string fromaname = "";
    public int fromVip;

    /// <summary>To whom the player has written it.</summary>
    public string toid = "";
    public string toname = "", toaname = "";
    public int tolv;

    /// <summary>The other side's, whoever has written.</summary>
    public string toIcon = "", toIconF = "";

    /// <summary>The other side of the conversation.</summary>
    public string PartnerId => string.IsNullOrEmpty(toid) ? fromid : toid;

    /// <summary>Null for a line that can't be read.</summary>
    public static SaveChatMsg? CreateFromJSON(string jsonString) => ChatRecords.Read<SaveChatMsg>(jsonString, "Failed to parse jsonString to Save Chat Msg: ");
}

/// <summary>Somebody the player has talked with.</summary>
public sealed class SaveFriendInfo
{
    public string uid = "", uName = "";
    public int ulv;
    public string uIcon = "", uIconF = "", aName = "";

    /// <summary>Null for a line that can't be read.</summary>
    public static SaveFriendInfo? GetFromJSON(string jsonString) => ChatRecords.Read<SaveFriendInfo>(jsonString, "Failed to parse jsonString to Save Friend Info: ");
}
