namespace Quarnel;

public static partial class GameDialogRemoteUserMenu
{
    public static void Reset() { }

    public static void Close() { }
}
