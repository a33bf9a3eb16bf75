namespace Quarnel;

/// <summary>A hero whose artifact or awakening changes during the deploy must enter the field anew: the battle is asked for again.</summary>
public static class DeployReload
{
    /// <summary>Changes nothing where nobody could ask for the battle again.</summary>
    public static void Run()
    {
        if (CombatMgr.Instance.Editor is { } team) Run(team);
    }

    public static void Run(IBattleEditTeamBasicInfoProvider team)
    {
        var combat = CombatMgr.Instance;
        if (!combat.IsInDeploy) return;
        combat.setNewAbility = true;
        DeployMgr.Instance.FinishDeploy();
        CombatObjMgr.Instance.Clear();
        DeployMgr.Instance.Clear();
        team.DropWhoHasGone();      // a battle that was repeated has sent its guest home, and the editor does not know
        if (!team.TurnForward()) combat.AbortDeploy();
    }

    /// <summary>A set-up was refused. If it was a reload's, the field has been cleared already, and there is only the way back.</summary>
    public static void HandleRefusal()
    {
        if (CombatMgr.Instance.State == CombatMgr.k_startBattleState) CombatMgr.Instance.AbortDeploy();
    }
}
