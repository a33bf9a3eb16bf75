/*
 * Reset does nothing, so it can be called in any order.
 */
namespace Quarnel;

public static partial class HeroTutorialViewer
{
    public static void Reset() { }
}
