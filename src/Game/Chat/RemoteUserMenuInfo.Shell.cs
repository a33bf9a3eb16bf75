/*
 * Holds plain values about another user and the menu opened for him, with no logic of its own.
 * Texts start empty, not null; numbers start at zero and flags at false.
 */
namespace Quarnel;

public partial class RemoteUserMenuInfo
{
    public string UserName { get; set; } = "";
    public string UserInfo { get; set; } = "";
    public string UserId { get; set; } = "";
    public Vector3 MenuPosition { get; set; }
    public string MailPanel { get; set; } = "";
    public bool IsChatting { get; set; }
    public string UserPortrait { get; set; } = "";
    public string UserFrame { get; set; } = "";
    public int UserBeLiked { get; set; }
    public int UserLevel { get; set; }
    public bool DisableInspect { get; set; }
    public bool IsFromPVP { get; set; }
}
