namespace Quarnel;

// What a firing costs: time, energy and health.
public partial class Ability
{
    const int NO_RESERVATION = -1;

    bool m_isCooldownActive, m_energyReservedButNotSpent;
    float m_cooldownReduction = 1;
    int m_energyTag = NO_RESERVATION;

    public bool CooldownReady()
    {
        if (m_isCooldownActive && GetCooldownElapsed() >= GetCooldown()) m_isCooldownActive = false;
        return !m_isCooldownActive;
    }

    public float GetCooldownElapsed() =>
        m_isCooldownActive ? CombatTimebase.Instance.TotalTime - m_startTime : GetCooldown();

    public float GetCooldown()
    {
        if (AbilityData.IsBasicAttack) return m_myArmy.ICO_Stats.BasicAttackCycleTime;
        return ChallengeCooldown() ?? AbilityData.Cooldown * m_cooldownReduction;
    }

    public void InitializeCooldown()
    {
        m_isCooldownActive = true;
        m_cooldownReduction = AbilityData.IsBasicAttack ? 1 : CooldownFactor(TeamCooldownReduction());
    }

    /// <summary>Between a half and the double.</summary>
    public static float CooldownFactor(float reductionPercent)
    {
        var reduction = reductionPercent / 100 * GameCore.Configuration.GetFloat("CooldownReductionModifier", 1);
        reduction = Math.Clamp(reduction, -1, 1);
        return reduction >= 0 ? 1 / (1 + reduction) : 1 - reduction;
    }

    /// <summary>It has been triggered and waits for its turn, or for the end of a stun.</summary>
    public bool IsPaidFor => m_energyReservedButNotSpent;

    /// <summary>Takes the energy at once, though the firing may have to wait for its turn.</summary>
    public void ReserveEnergyCost()
    {
        m_energyTag = CombatMgr.Instance.ReserveEnergy(m_myArmy.ICO_Team, AbilityData.EnergyCost);
        m_energyReservedButNotSpent = true;
    }

    public void RestoreEnergyCost()
    {
        if (!m_energyReservedButNotSpent) return;
        CombatMgr.Instance.RestoreEnergy(m_myArmy.ICO_Id, m_myArmy.ICO_Team, AbilityData.EnergyCost);
        ForgetReservation();
    }

    /// <summary>
    /// Never kills. An active ability starts some frames after its command, and a replay is exact only if hit points
    /// change inside commands: so its caster calls this when the command runs.
    /// </summary>
    public void RemoveHealthCost()
    {
        if (AbilityData.HealthCostPercent <= 0) return;
        var stats = m_myArmy.ICO_Stats;
        if (stats.CurrentHp <= 0) return;
        var cost = (int)(stats.CurrentHp * AbilityData.HealthCostPercent / 100);
        stats.CurrentHp = Math.Max(1, stats.CurrentHp - cost);
    }

    void RemoveEnergyCost()
    {
        var combat = CombatMgr.Instance;
        if (!combat.isReplay) combat.RemoveEnergy(m_myArmy.ICO_Id, m_myArmy.ICO_Team, AbilityData.EnergyCost, m_energyTag);
        ForgetReservation();
    }

    void ForgetReservation()
    {
        m_energyTag = NO_RESERVATION;
        m_energyReservedButNotSpent = false;
    }

    float TeamCooldownReduction()
    {
        var sum = 0f;
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army.ICO_IsAlive && army.ICO_Team == m_myArmy.ICO_Team) sum += army.ICO_Stats.CooldownReduction;
        }
        return sum;
    }

    /// <summary>A challenge sets one cooldown for all its enemies.</summary>
    float? ChallengeCooldown() => m_myArmy.ICO_Team == Team.TEAM_ENEMY ? CombatMgr.Instance.Kind.EnemyCooldown : null;
}
