namespace Quarnel;

public static partial class HeroMgr
{
    public static HeroDef? GetDef(string id) => null;
    public static string GetDefIdFromHeroId(string heroId) => heroId;
    public static HeroRarityDef? GetRarityDef(Rarity rarity) => null;
    public static HeroStarInfo GetStarInfo(int star) => new();
}
