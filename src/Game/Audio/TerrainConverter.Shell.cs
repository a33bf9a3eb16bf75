/*
 * Offers a Reset that returns at once and changes nothing.
 */
namespace Quarnel;

public static partial class TerrainConverter
{
    public static void Reset() { }
}
