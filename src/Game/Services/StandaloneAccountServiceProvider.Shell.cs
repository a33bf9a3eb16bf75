/*
 * Tells callers that this account service has no custom user name.
 */
namespace Quarnel;

public sealed partial class StandaloneAccountServiceProvider : QAccount.ServiceProvider
{
    public bool HasCustomUserName => false;
}
