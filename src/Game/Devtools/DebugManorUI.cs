/*
 * Asks the provider for the PvP history and logs its battles once the update is complete. Ask
 * subscribes and sends the request, and the event then calls HandleHistoryUpdate, which prints the
 * attack list and after it the defend list. The provider is fetched in OnCreated, so Ask works
 * only after that.
 */
namespace Quarnel;

/// <summary>Tells the log which battles the arena remembers.</summary>
public sealed class DebugManorUI : Component
{
    IPvpHistoryInfoProvider m_infoProvider = null!;

    public void Ask()
    {
        // Removing a handler that is not there does nothing, and removing one that is there keeps
        // a second Ask from printing the lists twice.
        m_infoProvider.onHistoryUpdateComplete -= HandleHistoryUpdate;
        m_infoProvider.onHistoryUpdateComplete += HandleHistoryUpdate;
        m_infoProvider.RequestUpdateHistory();
    }

    protected override void OnCreated() => m_infoProvider = BattleHistoryMgr.Instance;

    protected override void OnDestroyed() => m_infoProvider.onHistoryUpdateComplete -= HandleHistoryUpdate;

    static void DebugPrintBattle(UIReplayInfo battle, bool isAttack) => Log.Info(UIUtility.Format(
        "Added {0} Battle {1}: Mode {2}, Result {3}, Attacker name: {4}, Defender name: {5}",
        isAttack ? "Attack" : "Defend", battle.battleId, battle.mode, battle.result, battle.attacker.name, battle.defender.name));

    void HandleHistoryUpdate()
    {
        Log.Info("********* Received PvP Battle List Update ***********");
        // Each Ask gets one printout; later updates requested by others stay silent.
        m_infoProvider.onHistoryUpdateComplete -= HandleHistoryUpdate;
        foreach (var battle in m_infoProvider.GetAttackHistoryList()) DebugPrintBattle(battle, isAttack: true);
        foreach (var battle in m_infoProvider.GetDefendHistoryList()) DebugPrintBattle(battle, isAttack: false);
    }
}
