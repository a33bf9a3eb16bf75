/*
 * Accepts a call to reset and changes nothing.
 */
namespace Quarnel;

public static partial class ButtonDebugHeroViewBackground
{
    public static void Reset() { }
}
