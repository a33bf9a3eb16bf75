/*
 * Flat display records: a resource with its capacity, and a hero with its health.
 */
namespace Quarnel;

public sealed class UIResourceInfo
{
    public ResourceType resType;
    public int resValue, capacity;
}

public sealed class UIPlayerHeroInfo
{
    public string name = "", heroIcon = "";
    public UnitType type;
    public int starRate, hpCurrent, hpTotal;
}
