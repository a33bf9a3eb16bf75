/*
 * Holds a set name, empty until assigned; Reset does nothing.
 */
namespace Quarnel;

public sealed partial class RuneSetDef
{
    public string set = "";

    public static void Reset() { }
}
