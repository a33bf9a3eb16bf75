/*
 * Keeps one energy pool for each side and fills it over time. In a live battle UpdateEnergyBattle
 * adds what the running armies make; in a replay UpdateEnergyReplay tops both pools up, and
 * production is merely recorded. Abilities draw on the pools through ReserveEnergy,
 * RemoveEnergyInternal and RestoreEnergy. Changes to the friendly pool are passed on through
 * onEnergyChanged.
 */
namespace Quarnel;

/// <summary>Both sides' energy, and how their armies make it.</summary>
public sealed class BattleEnergy
{
    readonly EnergyMgr m_friendEnergyMgr = new(), m_enemyEnergyMgr = new();
    float m_boostOfThree, m_boostOfFour;

    /// <summary>Hears the player's energy and its cap.</summary>
    public event Action<float, float>? onEnergyChanged;

    /// <summary>
    /// Any team other than the friendly one gets the enemy's pool.
    /// </summary>
    public EnergyMgr GetEnergyMgr(Team team) => team == Team.TEAM_FRIEND ? m_friendEnergyMgr : m_enemyEnergyMgr;

    public void Reset()
    {
        m_friendEnergyMgr.Reset();
        m_enemyEnergyMgr.Reset();
        // Percentages read from the configuration, 0 if absent. Until the first Reset small teams
        // get no bonus.
        m_boostOfThree = GameCore.Configuration.GetFloat("3ArmyEnergyTickBoost%", 0);
        m_boostOfFour = GameCore.Configuration.GetFloat("4ArmyEnergyTickBoost%", 0);
    }

    public void UpdateEnergyBattle(float deltaTime)
    {
        // In a replay this makes no energy but still notifies the listeners.
        if (!CombatMgr.IsPlayback)
        {
            m_friendEnergyMgr.AddEnergy(Generate(Team.TEAM_FRIEND, deltaTime, runningOnly: true));
            m_enemyEnergyMgr.AddEnergy(Generate(Team.TEAM_ENEMY, deltaTime, runningOnly: true));
        }
        NotifyEnergyChanged();
    }

    /// <summary>A replay never runs short. What the armies make goes only into their statistics.</summary>
    public void UpdateEnergyReplay(float deltaTime)
    {
        if (CombatMgr.IsPlayback)
        {
            m_friendEnergyMgr.AddEnergy(m_friendEnergyMgr.MaxEnergy);
            m_enemyEnergyMgr.AddEnergy(m_enemyEnergyMgr.MaxEnergy);
            // Nothing is recorded until the replay's clock has started.
            if (CommandRunner.Instance.GetTime() > 0)
            {
                // The sum is dropped on purpose: the call is made for the statistics that Generate
                // writes. Armies count here even if their AI is not running.
                Generate(Team.TEAM_FRIEND, deltaTime, runningOnly: false);
                Generate(Team.TEAM_ENEMY, deltaTime, runningOnly: false);
            }
        }
        NotifyEnergyChanged();
    }

    /// <summary>The bonus of a small team, in percent.</summary>
    public float GetEnergyRateAdjustment(Team team) => CombatObjMgr.Instance.GetTeamCount(team) switch
    {
        <= 3 => m_boostOfThree,
        4 => m_boostOfFour,
        _ => 0,
    };

    /// <summary>
    /// A replay reserves nothing and answers -1 in place of a reservation's number.
    /// </summary>
    public int ReserveEnergy(Team team, float amount) => CombatMgr.IsPlayback ? -1 : GetEnergyMgr(team).Reserve(amount);

    public void RemoveEnergyInternal(Team team, float amount, int tag)
    {
        // Several recorded payments can fall into one frame of a replay, and the pool is filled only once a frame.
        if (CombatMgr.IsPlayback) GetEnergyMgr(team).AddEnergy(GetEnergyMgr(team).MaxEnergy);
        GetEnergyMgr(team).Remove(amount, tag);
        // The event carries the friendly pool, so a change on the enemy's side has nothing to
        // tell.
        if (team == Team.TEAM_FRIEND) NotifyEnergyChanged();
    }

    public void RestoreEnergy(Team team, int amount)
    {
        GetEnergyMgr(team).AddEnergy(amount);
        if (team == Team.TEAM_FRIEND) NotifyEnergyChanged();
    }

    void NotifyEnergyChanged() => onEnergyChanged?.Invoke(m_friendEnergyMgr.CurrentEnergy, m_friendEnergyMgr.MaxEnergy);

    float Generate(Team team, float deltaTime, bool runningOnly)
    {
        var bonus = GetEnergyRateAdjustment(team);
        var sum = 0f;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            var army = ai.MyArmy;
            // The AI's running state matters when runningOnly is set; team and life are checked in
            // either case.
            if (army.Team != team || !army.IsAlive || runningOnly && !ai.IsRunning()) continue;
            var gain = army.Stats.EnergyGenerationRate * deltaTime;
            // The bonus is in percent: a rate of 2 over 0.5 seconds makes 1, and a bonus of 20
            // raises it to 1.2.
            gain += bonus / 100 * gain;
            army.CombatStats.RegisterEnergyGenerated(gain);
            sum += gain;
        }
        return sum;
    }
}
