namespace Quarnel;

public static partial class GameDialogRemoteUserMenu
{
    public static void Reset() { }
}
