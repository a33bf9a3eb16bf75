namespace Quarnel;

public sealed class HeroStarInfo
{
    public int star, summonCost, maxLevel, evolveCostHero, evolveCostOther;
}

/// <summary>What a unit's level takes, and what a unit of that level is worth to another.</summary>
public sealed class HeroXpInfo
{
    public int xpToNextLevel, totalXp, powerUpXP;
}
