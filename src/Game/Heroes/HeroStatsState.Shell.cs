/*
 * Reads each stat as zero, and Remove leaves both states as they are.
 */
namespace Quarnel;

public sealed partial class HeroStatsState
{
    public float GetForceFloat(HeroStatsEnum stat) => 0;
    public float GetFloat(HeroStatsEnum stat) => 0;
    public int GetInt(HeroStatsEnum stat) => 0;
    public void Remove(HeroStatsState removeOne) { }
}
