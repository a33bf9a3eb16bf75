namespace Quarnel;

public static partial class GameDialogRemoteUserMenu
{
    public static event Action<string>? onBlockClick { add { } remove { } }

    public static void Open(RemoteUserMenuInfo rInfo, bool showLike) => Unbuilt.Note("GameDialogRemoteUserMenu.Open");

    public static void Close() { }

    public static void Reset() { }

    public static void Open(RemoteUserMenuInfo rInfo, bool showLike) => Unbuilt.Note("GameDialogRemoteUserMenu.Open");
}

public sealed class RemoteUserMenuInfo
{
    public string UserName { get; set; } = "";
    public string UserInfo { get; set; } = "";
    public string UserId { get; set; } = "";
    public Vector3 MenuPosition { get; set; }
    public string MailPanel { get; set; } = "";
    public bool IsChatting { get; set; }
    public string? UserPortrait { get; set; }
    public string? UserFrame { get; set; }
    public int UserBeLiked { get; set; }
    public int UserLevel { get; set; }
}
