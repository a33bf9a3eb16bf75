/*
 * Calls back at once and names no server, so callers go straight on.
 */
namespace Quarnel;

public static partial class GameDialogSelectServer
{
    public static void CheckToShow(Action onSelectServerEnd) => onSelectServerEnd();

    public static string? GetServer() => null;
}
