namespace Quarnel;

/// <summary>A mail that the player writes.</summary>
public sealed class UIMailEditInfo
{
    public string toUserId = "", receiverStr = "", content = "", subject = "";
    public bool ToGroup;
    public Action<UIMailEditInfo> sendCallback = static _ => { };
}
