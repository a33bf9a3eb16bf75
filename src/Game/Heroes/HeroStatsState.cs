namespace Quarnel;

/// <summary>A value for every stat. A stat's type says which of its two slots counts.</summary>
public sealed class HeroStatsState
{
    public struct SetElement
    {
        public int valueInt;
        public float valueFloat;
    }

    public SetElement[] stats = new SetElement[HeroStatsEnum.values.Length];

    public void Set(HeroStatsEnum flag, int v) => stats[flag.id].valueInt = v;
    public void Set(HeroStatsEnum flag, float v) => stats[flag.id].valueFloat = v;

    public int GetInt(HeroStatsEnum flag) => stats[flag.id].valueInt;
    public float GetFloat(HeroStatsEnum flag) => stats[flag.id].valueFloat;

    /// <summary>The value as a number, whatever its type.</summary>
    public float GetForceFloat(HeroStatsEnum flag) => flag.IsFloat ? stats[flag.id].valueFloat : stats[flag.id].valueInt;

    public void Add(HeroStatsState addOne)
    {
        for (var i = 0; i < stats.Length; i++)
        {
            stats[i].valueInt += addOne.stats[i].valueInt;
            stats[i].valueFloat += addOne.stats[i].valueFloat;
        }
    }

    public void Remove(HeroStatsState removeOne)
    {
        for (var i = 0; i < stats.Length; i++)
        {
            stats[i].valueInt -= removeOne.stats[i].valueInt;
            stats[i].valueFloat -= removeOne.stats[i].valueFloat;
        }
    }

    public void CopyFrom(HeroStatsState org) => org.stats.CopyTo(stats, 0);

    /// <summary>Brings the stats that grow from their greatest values down to those of a star and level.</summary>
    public void Grow(int star, int maxStar, int level, int maxLevel)
    {
        foreach (var flag in HeroStatsEnum.values)
        {
            if (!flag.IsUseGrowth()) continue;
            ref var stat = ref stats[flag.id];
            if (flag.IsFloat) stat.valueFloat = QUtility.CalcStatsValue(stat.valueFloat, star, maxStar, level, maxLevel);
            else if (flag.IsInteger) stat.valueInt = (int)MathF.Ceiling(QUtility.CalcStatsValue(stat.valueInt, star, maxStar, level, maxLevel));
        }
    }

    /// <summary>Adds to a stat; whole numbers are rounded up each time.</summary>
    public void Raise(HeroStatsEnum flag, float value)
    {
        ref var stat = ref stats[flag.id];
        if (flag.IsFloat) stat.valueFloat += value;
        else if (flag.IsInteger) stat.valueInt = (int)MathF.Ceiling(stat.valueInt + value);
    }
}
