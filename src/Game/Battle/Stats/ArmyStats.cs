/*
 * Holds a fighter's stats, buffs and hit points. Init makes one ArmyStatsBuffList per buff stat,
 * seeded with the hero's figure. The owner must set MaxHp before CurrentHp, which is held to that
 * maximum. RegisterBuff and RemoveBuff change a list, which works out its value again, and then
 * adjust the hit points if the maximum moved. RemoveBuffValue wears buffs down and tells the spent
 * ones through BuffManager.
 */
using static net.quarnel.proto.AbilityBuffStat;
using static net.quarnel.proto.BuffListCombineType;

namespace Quarnel;

/// <summary>
/// One fighter's numbers: what its hero brings, what buffs make of it, and its hit points. In a battle they change
/// inside commands alone, or a replay would come out differently.
/// </summary>
public sealed partial class ArmyStats
{
    const float GOD_MODE_DAMAGE = 100;

    /// <summary>
    /// Init gives every defined stat an entry, so the getters can index without a check.
    /// </summary>
    readonly OrderedDictionary<AbilityBuffStat, ArmyStatsBuffList> m_statList = [];
    /// <summary>
    /// When null, the hero's figures all read as 0.
    /// </summary>
    readonly HeroStatsState? m_baseStats;
    bool m_godMode;
    int m_currentHp;

    public ArmyStats() => Init();

    public ArmyStats(Hero hero, int unitStar) : this(hero.Stats) { }

    public ArmyStats(Artifact artifact, int star) : this(ArtifactMgr.GetArtifactStat(artifact)?.stats) { }

    public ArmyStats(HeroStatsState? baseStats)
    {
        m_baseStats = baseStats;
        Init();
    }

    public bool Paused { get; set; }

    public int MaxHp
    {
        get => GetStatInt(ABU_MaxHp);
        // The current hit points do not follow a new base; they are only held to it when next set.
        set => GetStatList(ABU_MaxHp).SetBaseValue(value);
    }

    public int CurrentHp
    {
        get => m_currentHp;
        set => SetCurrentHp(value);
    }

    /// <summary>Each switching on makes the blows a hundred times as hard.</summary>
    public bool GodMode
    {
        get => m_godMode;
        set
        {
            m_godMode = value;
            if (!value) return;
            var damage = GetStatList(ABU_BasicAttackDamage);
            // Raises the base, so percentage buffs count from the higher figure: 50 becomes 5000.
            damage.SetBaseValue(damage.BaseValue * GOD_MODE_DAMAGE);
        }
    }

    public ArmyStatsBuffList GetStatList(AbilityBuffStat stat) => m_statList[stat];

    public float GetStatFloat(AbilityBuffStat stat) => m_statList[stat].Value;

    /// <summary>
    /// Cuts the fraction off: 99.9 gives 99.
    /// </summary>
    public int GetStatInt(AbilityBuffStat stat) => (int)GetStatFloat(stat);

    public float GetBaseStatFloat(HeroStatsEnum flag) => m_baseStats?.GetFloat(flag) ?? 0;

    public int GetBaseStatInt(HeroStatsEnum flag) => m_baseStats?.GetInt(flag) ?? 0;

    /// <summary>Seconds from one basic attack to the next; the speed counts attacks in a minute.</summary>
    public float GetAttackCycleTime() => BasicAttackSpeed > 0 ? 60 / BasicAttackSpeed : float.MaxValue;

    public void SetCurrentHp(int value)
    {
        var maxHp = MaxHp;
        // In god mode any value set, even 0, fills the hit points up.
        if (m_godMode)
        {
            m_currentHp = maxHp;
            return;
        }
        // A cap of 25 with a maximum of 1000 gives a floor of 250, so a blow down to 100 leaves
        // 250.
        var floor = HasHpCap ? (int)(Math.Clamp(HpCap / 100f, 0, 1) * maxHp) : 0;
        // The outer Max keeps the result at 0 even if debuffs push the maximum below 0.
        m_currentHp = Math.Max(Math.Min(Math.Max(value, floor), maxHp), 0);
    }

    public bool HasBuff(AbilityBuffStat stat) => m_statList[stat].HasBuff;

    /// <summary>Good until the next question about the same stat.</summary>
    public List<ArmyStatsBuffData> GetActiveBuffs(AbilityBuffStat stat) => m_statList[stat].GetActiveBuffs();

    /// <summary>
    /// A buff beyond its stack limit is registered but not active, and gives false here.
    /// </summary>
    public bool IsBuffActive(int buffId, AbilityBuffStat buffStat)
    {
        foreach (var buff in GetActiveBuffs(buffStat))
            if (buff.Id == buffId) return true;
        return false;
    }

    /// <summary>
    /// Adds to the caller's list without clearing it.
    /// </summary>
    public void GetBuffBehaviorDatas(AbilityBuffStat stat, List<AbilityDataBehavior> datas)
    {
        foreach (var buff in GetActiveBuffs(stat)) datas.Add(buff.BehaviorData);
    }

    /// <summary>
    /// A second buff on the maximum hit points is refused unless the configuration allows it; other
    /// stats pass.
    /// </summary>
    public bool CheckBuffCaps(AbilityBuffStat stat) =>
        stat != ABU_MaxHp || !HasBuff(stat) || GameCore.Configuration.GetBool("AllowMaxHPRepeat", false);

    public void RegisterBuff(int id, ICombatObject? attacker, ICombatObject? target, AbilityData abilityData,
        AbilityDataBehavior behaviorData, int abilityLevel)
    {
        if (attacker is null)
        {
            Log.Error($"ArmyStats.RegisterBuff: Attacker object is null, no buff registered. Ability {abilityData.Name}");
            return;
        }
        if (target is null)
        {
            Log.Error($"ArmyStats.RegisterBuff: Target object is null, no buff registered. Ability {abilityData.Name}");
            return;
        }
        var stat = behaviorData.BuffStat;
        // A stat without a list, or a refused repeat, ends here without a log entry.
        if (!m_statList.TryGetValue(stat, out var list) || !CheckBuffCaps(stat)) return;

        // A shield needs an amount of its own that blows can lower; other buffs are worked out
        // afresh at each change.
        var buff = stat == ABU_DamageShield
            ? new ArmyStatsBuffDataStatic(id, attacker, target, abilityData, behaviorData, abilityLevel)
            : new ArmyStatsBuffData(id, attacker, target, abilityData, behaviorData, abilityLevel);
        // Read before the buff goes in, since the rise in hit points is the difference.
        var before = list.Value;
        list.RegisterBuff(buff);
        CombatCalculator.LogBuff(attacker, target, abilityData, behaviorData, abilityLevel);
        PostProcessAddBuff(buff, before, list.Value);
    }

    /// <summary>
    /// Stops at the first list that holds the id; an unknown id changes nothing.
    /// </summary>
    public void RemoveBuff(int id)
    {
        foreach (var list in m_statList.Values)
        {
            if (list.RemoveBuff(id) is not { } removed) continue;
            PostProcessRemoveBuff(removed);
            return;
        }
    }

    public void RemoveDamageShield(float amount) => RemoveBuffValue(ABU_DamageShield, amount);

    public void RemoveBuffValue(AbilityBuffStat stat, float value)
    {
        var list = m_statList[stat];
        var before = list.Value;
        list.RemoveBuffValue(value);
        // Less than 1 counts as spent, and only the crossing is reported: 30 down to 0.4 is, 0.4
        // down to 0 is not.
        if (before < 1 || list.Value >= 1) return;
        // Works on a copy, because OnDepleted may remove the buff, and that refills the list being
        // walked.
        foreach (var spent in list.GetActiveBuffs().ToArray()) BuffManager.Instance.GetBuff(spent.Id)?.OnDepleted();
    }

    void PostProcessAddBuff(ArmyStatsBuffData buffData, float preValue, float postValue)
    {
        // The rise is given to the current hit points too: 400 of 1000 becomes 600 of 1200.
        if (buffData.BuffStat == ABU_MaxHp) SetCurrentHp(m_currentHp + (int)(postValue - preValue + 0.5f));
    }

    void PostProcessRemoveBuff(ArmyStatsBuffData buffData)
    {
        // The end of the buff only trims the excess: back at a maximum of 1000, 1100 becomes 1000
        // but 600 stays.
        if (buffData.BuffStat == ABU_MaxHp && m_currentHp > MaxHp) SetCurrentHp(MaxHp);
    }

    void Init()
    {
        foreach (var stat in Enum.GetValues<AbilityBuffStat>())
        {
            var reflects = stat is ABU_ReflectionShieldMelee or ABU_ReflectionShieldRanged or ABU_ReflectionShieldAll;
            m_statList[stat] = new(GetBaseValue(stat), reflects ? BLC_BuffOnly : BLC_Additive);
        }
    }
}
