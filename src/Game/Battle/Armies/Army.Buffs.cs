/*
 * Registers buffs with the army's stats and hands their icons to its HUD, which may be missing.
 * For the partner in a boss battle, added and removed indicators go to the enemy bosses' HUDs too,
 * by way of BossesOfPartner. GetRealmBuffs builds its list from the passive abilities in the realm
 * slots.
 */
namespace Quarnel;

/// <summary>Buffs live in the stats and with the buff manager; the army passes them on and shows their icons.</summary>
public sealed partial class Army
{
    static readonly Vector3 REALM_BUFF_TIP_OFFSET = new(0, 400, 0);

    public void ApplyBuff(int buffId, int attackerId, string abilityName, string behaviorName, int abilityLevel)
    {
        var ability = AbilityData.GetAbilityData(abilityName);
        var behavior = AbilityDataBehavior.GetAbilityDataBehavior(behaviorName);
        // An unknown ability name yields a blank entry from GetAbilityData, so for the ability
        // this check catches only an empty or null name.
        if (ability is null || behavior is null)
        {
            Log.Error($"Army - The sheets lack a row of this buff: {abilityName}, {behaviorName}.");
            return;
        }
        var attacker = CombatObjMgr.Instance.GetCalcAttacker(attackerId);
        m_stats.RegisterBuff(buffId, attacker, this, ability, behavior, abilityLevel);
        // The sign depends on attacker, behavior and level, and it decides both which icon is
        // looked up and how the HUD shows it. A buff without an icon is still registered above.
        var isNegative = CombatCalculator.IsBuffNegative(attacker, behavior, abilityLevel);
        var icon = AbilityDataBehaviorFXPack.GetBuffIndicatorIcon(behavior.BuffStat, isNegative);
        if (!string.IsNullOrEmpty(icon)) m_armyHud?.AddBuffIcon(icon, isNegative, 0);
    }

    public void RemoveBuff(int buffId) => m_stats.RemoveBuff(buffId);

    public void ICO_AddBuffIndicatorIcon(UICombatBuffInfo info)
    {
        m_armyHud?.AddBuff(info);
        foreach (var boss in BossesOfPartner()) boss.AddPartnerBuff(info);
    }

    /// <summary>
    /// Must reach the same HUDs as the adding did; a partner's buff would otherwise stay on the
    /// bosses' display.
    /// </summary>
    public void ICO_RemoveBuffIndicatorIcon(int buffId, AbilityBuffStat abilityBuffStat)
    {
        m_armyHud?.RemoveBuff(buffId, abilityBuffStat);
        foreach (var boss in BossesOfPartner()) boss.RemovePartnerBuff(buffId, abilityBuffStat);
    }

    public void AddPartnerBuff(UICombatBuffInfo info) => m_armyHud?.AddPartnerBuff(info);

    public void RemovePartnerBuff(int buffId, AbilityBuffStat abilityBuffStat) =>
        m_armyHud?.RemovePartnerBuff(buffId, abilityBuffStat);

    public void ICO_AddBuffText(string buffIcon)
    {
        // While a broadcast catches up, no icon is shown.
        if (!TVMgr.Instance.TvIsSyncing && !string.IsNullOrEmpty(buffIcon)) m_armyHud?.AddBuffIcon(buffIcon, false, 0);
    }

    /// <summary>One for each chapter of the campaign that gives it one.</summary>
    public List<UIPVPRealmBuffInfo> GetRealmBuffs()
    {
        const int FIRST = (int)AbilitySlot.AS_Realm1, LAST = (int)AbilitySlot.AS_Realm5;
        var buffs = new List<UIPVPRealmBuffInfo>();
        for (var slot = FIRST; slot <= LAST; slot++)
        {
            // Chapters count from 1, so the first realm slot asks for chapter 1 and the slot two
            // further on for chapter 3. A slot without an ability, or whose chapter is unknown, is
            // skipped.
            if (GetPassiveAbility(slot) is not { } ability || CampaignMgr.GetChapterInfo(slot - FIRST + 1) is null) continue;
            buffs.Add(new()
            {
                icon = ability.AbilityData.SimpleIcon,
                abilityData = ability.AbilityData,
                level = ability.Level,
                canTip = true,
                offset = REALM_BUFF_TIP_OFFSET,
            });
        }
        return buffs;
    }

    /// <summary>
    /// Empty unless this army is a boss's partner in a boss battle. The filter runs only when the
    /// caller loops over it, so it sees the armies as they are then.
    /// </summary>
    IEnumerable<Army> BossesOfPartner() => IsBossPartner && IsBossBattle
        ? CombatObjMgr.Instance.GetAllArmies().Where(static army => army != null && army.IsBoss && !army.IsPlayerArmy)
        : [];
}
