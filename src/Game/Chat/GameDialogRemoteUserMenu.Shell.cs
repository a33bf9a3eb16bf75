/*
 * Passes the name of Open to Unbuilt.Note and ignores its arguments; Reset does nothing.
 */
namespace Quarnel;

public static partial class GameDialogRemoteUserMenu
{
    public static void Reset() { }

    public static void Open(RemoteUserMenuInfo rInfo, bool showLike) => Unbuilt.Note("GameDialogRemoteUserMenu.Open");
}
