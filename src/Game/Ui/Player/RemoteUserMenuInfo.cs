namespace Quarnel;

/// <summary>Another player, as his menu shows him.</summary>
public sealed class RemoteUserMenuInfo
{
    public string UserName { get; set; } = "";
    public string UserInfo { get; set; } = "";          // the line under his name
    public string UserId { get; set; } = "";
    public Vector3 MenuPosition { get; set; }           // what was tapped
    public string MailPanel { get; set; } = "";         // for the statistics: from where he is written to
    public bool IsChatting { get; set; }
    public string? UserPortrait { get; set; }
    public string? UserFrame { get; set; }
    public int UserBeLiked { get; set; }
    public int UserLevel { get; set; }
    public bool DisableInspect { get; set; }
    public bool IsFromPVP { get; set; }                 // from the history of arena battles
}
