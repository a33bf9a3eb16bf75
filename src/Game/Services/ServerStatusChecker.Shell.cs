/*
 * Asks no server: CheckWithRetry leaves a note and calls back with false before it returns.
 */
namespace Quarnel;

public static partial class ServerStatusChecker
{
    public delegate void ShowCallback(bool isReconnectted);

    public static void CheckWithRetry(ShowCallback callback)
    {
        Unbuilt.Note("ServerStatusChecker.CheckWithRetry");
        callback(false);
    }
}
