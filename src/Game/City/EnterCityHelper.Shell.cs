/*
 * Accepts a call to Reset and leaves everything as it was.
 */
namespace Quarnel;

public static partial class EnterCityHelper
{
    public static void Reset() { }
}
