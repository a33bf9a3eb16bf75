/*
 * Loading only leaves a note with Unbuilt; Reset changes nothing.
 */
namespace Quarnel;

public static partial class MgrResLevelPackage
{
    public static void loadRes() => Unbuilt.Note("MgrResLevelPackage.loadRes");

    public static void Reset() { }
}
