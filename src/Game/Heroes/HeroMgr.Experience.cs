namespace Quarnel;

public sealed partial class HeroMgr
{
    public static int GetXpToNextLevel(int level)
    {
        if (IsHeroLevelToNextExist(level)) return S.m_heroXpInfo[level].xpToNextLevel;
        Log.Error($"HeroXpInfo: Invalid level requested for Xp to next ({level})");
        return 1;
    }

    /// <summary>What a unit has gathered when it reaches the level.</summary>
    public static int GetTotalXpFromLevel(int level)
    {
        var levels = S.m_heroXpInfo;
        return level < 2 || levels.Length == 0 ? 0 : levels[Math.Min(level, levels.Length) - 1].totalXp;
    }

    public static int GetMaxXp() => GetTotalXpFromLevel(UnitMaxLevel);

    public static int GetMaxLevelXpToNext() => GetXpToNextLevel(UnitMaxLevel - 1);

    public static bool IsHeroLevelToNextExist(int level) => (uint)level < (uint)S.m_heroXpInfo.Length;

    public static int GetLevelFromTotalXp(int xp)
    {
        var most = UnitMaxLevel;
        for (var level = 1; level <= most; level++)
            if (xp < GetTotalXpFromLevel(level)) return level - 1;
        return most;
    }

    /// <summary>A unit below the highest star stops one point short of the next level.</summary>
    public static int GetCapXpByStar(int star)
    {
        var maxLevel = GetStarInfo(star).maxLevel;
        return maxLevel == UnitMaxLevel ? GetMaxXp() : GetTotalXpFromLevel(maxLevel + 1) - 1;
    }

    /// <summary>How far a unit is on its way to the next level. Whoever has reached the last one has arrived.</summary>
    public static float ShareOfLevel(int totalExp, int level)
    {
        if (level >= UnitMaxLevel) return 1;
        var needed = GetXpToNextLevel(level);
        return needed > 0 ? (float)(totalExp - GetTotalXpFromLevel(level)) / needed : 0;
    }

    public static int GetPowerUpXp(int level) => IsHeroLevelToNextExist(level) ? S.m_heroXpInfo[level].powerUpXP : 0;
}
