/*
 * Carries one ability's level, costs and texts for display; a negative level doubles as the mark
 * of a locked ability.
 */
namespace Quarnel;

/// <summary>One ability of a unit, race or artifact.</summary>
public sealed class UIHeroAbilityInfo
{
    public string id = "", name = "", displayName = "";
    public int level, maxLevel;  // below 0 while locked
    public string icon = "";
    public bool upgradable;
    public string unupgradableInfo = "", unlockInfo = "";
    public int cost, energyCost;
    public string description = "", detail = "", ownerId = "";
    public int slot;
    public List<string> levelStats = [];
    public string growth2 = "", growth3 = "", growth4 = "", note = "", heroId = "";

    /// <summary>
    /// Level 0 already counts as unlocked, while -1 is locked.
    /// </summary>
    public bool IsLocked => level < 0;
}
