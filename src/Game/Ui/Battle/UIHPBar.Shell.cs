/*
 * Init only leaves a note with Unbuilt; Reset does nothing.
 */
namespace Quarnel;

public static partial class UIHPBar
{
    public static void Init(bool unifiedHPBarEnabled) => Unbuilt.Note("UIHPBar.Init");

    public static void Reset() { }
}
