/*
 * Reports an account service that is ready but not logged in, with empty identity texts; Register
 * only leaves a note and keeps no provider, and Reset has nothing to clear.
 */
namespace Quarnel;

public static partial class QAccount
{
    public delegate void BindAccountResultHandler(bool success);

    public abstract class ServiceProvider;

    public static bool IsReady => true;

    public static bool IsLogin => false;

    public static string AccountId => "";

    public static string AccountKey => "";

    public static string ServiceName => "";

    public static string AuthProvider => "";

    public static string AuthData => "";

    public static void Register(ServiceProvider service) => Unbuilt.Note("QAccount.Register");

    public static void Reset() { }
}
