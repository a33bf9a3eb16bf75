/*
 * Reset has an empty body, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class IdNameMappingDelegater
{
    public static void Reset() { }
}
