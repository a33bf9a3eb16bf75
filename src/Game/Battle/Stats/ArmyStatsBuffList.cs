/*
 * Keeps the buffs on one stat and the value they come to. Each method that changes the buffs or
 * the base ends in Recalculate, which combines the buffs let through by GetActiveBuffs in the way
 * combineType asks. Buffs stay in the order they were registered, and that order decides which of
 * them count at a stack limit and which shield wears down first.
 */
namespace Quarnel;

/// <summary>One stat: its base, the buffs on it, and what they come to. The value is worked out anew at each change.</summary>
public sealed class ArmyStatsBuffList(float baseValue, BuffListCombineType combineType)
{
    readonly List<ArmyStatsBuffData> m_buffDatas = [];
    /// <summary>
    /// Refilled by each GetActiveBuffs call, so nobody may hold on to it or call that method while
    /// walking it.
    /// </summary>
    readonly List<ArmyStatsBuffData> m_activeBuffs = [];

    public float Value { get; set; } = baseValue;
    /// <summary>
    /// Assigning this directly leaves Value as it was; SetBaseValue also works it out again.
    /// </summary>
    public float BaseValue { get; set; } = baseValue;
    public bool HasBuff => m_buffDatas.Count > 0;

    public void SetBaseValue(float value)
    {
        BaseValue = value;
        Recalculate(GetActiveBuffs());
    }

    public void RegisterBuff(ArmyStatsBuffData buff)
    {
        m_buffDatas.Add(buff);
        Recalculate(GetActiveBuffs());
    }

    public ArmyStatsBuffData? RemoveBuff(int id)
    {
        for (var i = 0; i < m_buffDatas.Count; i++)
        {
            var buff = m_buffDatas[i];
            if (buff.Id != id) continue;
            m_buffDatas.RemoveAt(i);
            // With the buff gone, an equal one that waited beyond the limit can now count.
            Recalculate(GetActiveBuffs());
            return buff;
        }
        return null;
    }

    /// <summary>Eats into the buffs that count, the oldest first.</summary>
    public void RemoveBuffValue(float value)
    {
        var active = GetActiveBuffs();
        foreach (var buff in active)
        {
            // Shields of 30 and 40 against 50: the first gives 30, the second 20 and keeps 20.
            value = buff.RemoveBuffValue(value);
            if (value <= 0) break;
        }
        // A spent buff stays registered, worth 0, until RemoveBuff takes it out.
        Recalculate(active);
    }

    /// <summary>Those within their stack limit; the others wait their turn. The next call overwrites the list.</summary>
    public List<ArmyStatsBuffData> GetActiveBuffs()
    {
        m_activeBuffs.Clear();
        foreach (var buff in m_buffDatas)
        {
            var limit = buff.IsStackable ? buff.BehaviorData.StackLimit : 1;
            if (CheckBuffStackCap(limit, buff, m_activeBuffs)) m_activeBuffs.Add(buff);
        }
        return m_activeBuffs;
    }

    static bool CheckBuffStackCap(int stackLimit, ArmyStatsBuffData thisBuff, List<ArmyStatsBuffData> countedBuffs)
    {
        if (stackLimit == AbilityDataBehavior.BUFF_STACK_LIMIT_NONE) return true;
        var stacked = 0;
        // With a limit of 2, a third equal buff finds two counted already and is turned away.
        foreach (var counted in countedBuffs)
            if (counted.Equals(thisBuff) && ++stacked >= stackLimit) return false;
        return true;
    }

    void Recalculate(List<ArmyStatsBuffData> active) => Value = combineType switch
    {
        BuffListCombineType.BLC_Additive => RecalculateAdditive(active),
        BuffListCombineType.BLC_Multiplicative => RecalculateMultiplicative(active),
        BuffListCombineType.BLC_BuffOnly => RecalculateBuffOnly(active),
        _ => Value,
    };

    /// <summary>A buff's percentage is of the base, a debuff's of what is left: debuffs never add up to all of it.</summary>
    float RecalculateAdditive(List<ArmyStatsBuffData> active)
    {
        // All buffs go in before any debuff: a base of 100 with 20 percent more and two debuffs of
        // half goes 120, 60, 30.
        var value = BaseValue + SumOfBuffs(active);
        foreach (var buff in active)
            if (buff.IsDebuff) value += buff.CalculateBuffValue(value);
        return value;
    }

    float RecalculateMultiplicative(List<ArmyStatsBuffData> active)
    {
        var value = BaseValue;
        // Each buff is a factor here: 1.5 and 2 on a base of 10 give 30.
        foreach (var buff in active) value *= buff.CalculateBuffValue(0);
        return value;
    }

    float RecalculateBuffOnly(List<ArmyStatsBuffData> active)
    {
        foreach (var buff in active)
            if (!buff.IsBuff)
                Log.Error($"ArmyStatsBuffList: Debuff type in bufflist of BuffOnly type.  Debuff ignored. Stat {buff.BuffStat}.");
        return BaseValue + SumOfBuffs(active);
    }

    float SumOfBuffs(List<ArmyStatsBuffData> active)
    {
        float sum = 0;
        // Each share is of the base, not of the sum so far: 10 and 20 percent on 100 add 30,
        // whatever their order.
        foreach (var buff in active)
            if (buff.IsBuff) sum += buff.CalculateBuffValue(BaseValue);
        return sum;
    }
}
