namespace Quarnel;

/// <summary>Another player whose units are looked at.</summary>
public sealed class PeekPlayerContext
{
    public string UserId = "", UserName = "", UserInfo = "", UserPortrait = "", UserFrame = "";
    public int UserLv;
}
