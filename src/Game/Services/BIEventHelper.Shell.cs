/*
 * Takes a key pair with any value, null included, and leaves the event unchanged.
 */
namespace Quarnel;

public sealed partial class BIEventHelper
{
    public void AddValue(string mainKey, string subKey, object? value) { }
}
