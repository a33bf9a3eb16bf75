namespace Quarnel;

public static partial class GameDialogRemoteUserMenu
{
    public static event Action<string>? onBlockClick { add { } remove { } }

    public static void Open(RemoteUserMenuInfo rInfo, bool showLike) => Unbuilt.Note("GameDialogRemoteUserMenu.Open");

    public static void Close() { }

    public static void Reset() { }
}
