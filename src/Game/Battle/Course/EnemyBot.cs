/*
 * Each frame, unless a safety pause is running, fetches one side's energy and lets at most one
 * army fire through ICombatInfoProvider. Nothing is fired until both EnableCombat and StartCombat
 * have been called, and StartCombat is ignored without a team. The ids in m_firedArmies mark who
 * is done in this round, and the army list is fetched once and kept until Reset.
 */
namespace Quarnel;

/// <summary>Spends one side's energy: each army fires once, then the round begins again. It plays the player's side too, if he lets it.</summary>
public sealed class EnemyBot : Component
{
    const float k_safetyTime = 1.5f;

    readonly HashSet<int> m_firedArmies = [];
    ICombatInfoProvider m_infoProvider = null!;
    List<UICombatArmyInfo>? m_armies;
    bool m_combatActive, m_combatEnabled;
    Team m_team;
    float m_safetyTimer;

    public void SetTeam(Team team) => m_team = team;

    public void StartCombat()
    {
        if (!Enabled || m_team == Team.TEAM_UNKNOWN) return;
        Reset();
        m_safetyTimer = 0;
        m_combatActive = true;
    }

    public void StopCombat()
    {
        Reset();
        m_combatActive = false;
    }

    public void EnableCombat()
    {
        Reset();
        m_combatEnabled = true;
    }

    public void DisableCombat()
    {
        Reset();
        m_combatEnabled = false;
    }

    public void Reset()
    {
        m_firedArmies.Clear();
        m_armies = null;
    }

    public bool AllFired() => m_firedArmies.Count >= (m_armies?.Count ?? 0);

    public bool FireAbilityIfAble(List<UICombatArmyInfo> armies, float energy)
    {
        foreach (var army in armies)
        {
            if (m_firedArmies.Contains(army.id)) continue;
            // Traps and barriers go off by their own triggers. Fired by hand, a hidden one would wait for its blow for ever.
            var firesItself = army.type is UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER;
            // Those who cannot fire are marked as done, since the round ends by count and one of
            // them would hold it up for ever.
            if (!army.hasAbility || firesItself || army.activeAbilityOff || army.status is not { hpCurrent: >= 1 } status)
            {
                m_firedArmies.Add(army.id);
                continue;
            }
            // One that only lacks readiness or energy stays unmarked and holds the round open,
            // while the search goes on to the next. Of three armies with two marked, 2 >= 3 is
            // false, so no one fires twice before the third is marked.
            if (!status.abilityReady || energy < army.abilityCost) continue;
            m_infoProvider.TriggerCommanderAbility(army.id, false);
            m_firedArmies.Add(army.id);
            return true;
        }
        return false;
    }

    protected override void OnFirstFrame()
    {
        if (Node.GetUp<ICombatInfoProvider>() is { } provider)
        {
            m_infoProvider = provider;
            return;
        }
        Log.Error("EnemyBot: unable to find ICombatInfoProvider interface.  shutting down...");
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (m_safetyTimer > 0)
        {
            m_safetyTimer -= Clock.Delta;
            return;
        }
        if (!m_combatActive || !m_combatEnabled) return;
        var isPlayer = m_team == Team.TEAM_FRIEND;
        // The enemy waits while the battle is paused or the ability queue is busy; the player's
        // side does not.
        if (!isPlayer && (CombatTimebase.Instance.CombatPaused || !CombatMgr.Instance.IsAbilityQueueEmpty())) return;

        m_infoProvider.GetEnergy(isPlayer, out var energy, out _);
        var armies = m_armies ??= m_infoProvider.GetArmies(isPlayer);
        if (!AllFired() && FireAbilityIfAble(armies, energy)) m_safetyTimer = k_safetyTime;
        if (AllFired()) m_firedArmies.Clear();
    }
}
