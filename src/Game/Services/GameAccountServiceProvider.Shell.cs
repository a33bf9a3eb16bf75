/*
 * Updating the local account only passes the method's name to Unbuilt.Note, without the id or
 * password; Reset does nothing.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider : QAccount.ServiceProvider
{
    public static void UpdateLocalAccount(string? puid, string? password) => Unbuilt.Note("GameAccountServiceProvider.UpdateLocalAccount");

    public static void Reset() { }
}
