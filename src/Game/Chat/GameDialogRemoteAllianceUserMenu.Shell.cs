/*
 * Keeps nothing that Reset would have to clear, so its body is empty.
 */
namespace Quarnel;

public static partial class GameDialogRemoteAllianceUserMenu
{
    public static void Reset() { }
}
