/*
 * Holds one entry's stats, which start out blank rather than null.
 */
namespace Quarnel;

public sealed partial class HeroStatsDef
{
    public HeroStatsState stats = new();
}
