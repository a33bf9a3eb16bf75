/*
 * Holds a set name that starts empty and a do-nothing Reset.
 */
namespace Quarnel;

public sealed partial class TacticsSetDef
{
    public string set = "";

    public static void Reset() { }
}
