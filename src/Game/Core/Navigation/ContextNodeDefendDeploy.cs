namespace Quarnel;

/// <summary>The battlefield on which a player sets up his defence.</summary>
public sealed class ContextNodeDefendDeploy : IClientContextNode
{
    public static ContextNodeDefendDeploy Builder => new();

    public void SwitchIn(ContextParams param)
    {
        if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_BATTLE)
        {
            DeployMgr.Instance.Clear();
            CombatObjMgr.Instance.Clear();
        }
        else ClientControl.Instance?.ChangeGameMode(GameMode.GAMEMODE_BATTLE, false, null);

        DeployMgr.Instance.isDefendDeploy = true;
        CombatMgr.Instance.DeployDefender(param.Override, param.FortressSlot, param.AllianceWarNodeSlot, param.AllianceWarPhase,
            param.TournamentSlot, param.PVPChapter);
        param.Override = null;          // the next time the stored line-up is deployed
    }

    public void Update() { }
}
