/*
 * Offers a Reset that can be called freely and changes nothing.
 */
namespace Quarnel;

public static partial class UI3DCharacter
{
    public static void Reset() { }
}
