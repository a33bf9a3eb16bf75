/*
 * Listens to the player's armies and keeps the abilities they fired, in order, beside latched
 * flags for the battle modes. Register starts a battle's listening and UnRegister ends it, while
 * the fired list stays readable until the next Register.
 */
namespace Quarnel;

/// <summary>What the player did in one battle and its stream does not tell.</summary>
public sealed class CombatTracker
{
    readonly List<Army> m_registeredObjects = [];
    readonly List<string> m_abilityFired = [];

    /// <summary>Seconds in which the battle's clock ran.</summary>
    public float CombatTime { get; set; }
    public bool AutoBattleModeUsed { get; private set; }
    public bool Use2XBattleMode { get; private set; }

    public void Register()
    {
        // Dropping the old subscriptions first keeps a second Register from recording each ability
        // twice.
        UnRegister();
        m_registeredObjects.AddRange(CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == Team.TEAM_FRIEND));
        foreach (var army in m_registeredObjects) army.ICO_OnActiveAbilityFired += OnActiveAbilityFired;
        m_abilityFired.Clear();
    }

    public void UnRegister()
    {
        foreach (var army in m_registeredObjects) army.ICO_OnActiveAbilityFired -= OnActiveAbilityFired;
        m_registeredObjects.Clear();
    }

    public string GetAbilityUsed(int index) => m_abilityFired.ElementAtOrDefault(index) ?? "";

    /// <summary>
    /// Once true it stays true; Register does not clear it.
    /// </summary>
    public void LatchAutoBattleMode(bool isOn) => AutoBattleModeUsed |= isOn;

    public void Latch2XBattleMode(bool isOn) => Use2XBattleMode |= isOn;

    void OnActiveAbilityFired(string abilityId) => m_abilityFired.Add(abilityId);
}
