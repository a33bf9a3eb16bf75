namespace Quarnel;

/// <summary>The units that the summon dialog presents one after the other, and the things that came with them.</summary>
public sealed class HeroSummonedInfo
{
    public List<UIHeroSummonedInfo>? infos;
    public UIHeroSummonedInfo? info;
    public List<GameThingInfo>? items;
    public bool hasItems;
    public string itemsTitle = "";
}
