/*
 * Returns 0 as the entrance height for any region and type.
 */
namespace Quarnel;

public static partial class GameScreenRegionSelect
{
    public static float GetEntranceHeight(int regionId, UIEntranceType type) => 0;
}
