/*
 * Holds the highest level that a star allows, 0 until set.
 */
namespace Quarnel;

public sealed partial class HeroStarInfo
{
    public int maxLevel;
}
