/*
 * Holds an attribute's names and growth figures; Flag is null.
 */
namespace Quarnel;

public sealed partial class RuneStatsDef
{
    public string id = "", keyName = "";
    public float growth, ultimateGrowth, step;
    public bool isAbility;

    public HeroStatsEnum? Flag => null;
}
