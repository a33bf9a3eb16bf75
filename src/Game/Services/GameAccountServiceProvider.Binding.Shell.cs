/*
 * Sending an identity only passes the method's name to Unbuilt.Note, without its arguments; the
 * other two calls do nothing.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    void ConfigureBinding() { }

    void SendIdentity(string authProvider, string authData, string snsId) => Unbuilt.Note("GameAccountServiceProvider.SendIdentity");

    void BindErrorMessage(string msg) { }
}
