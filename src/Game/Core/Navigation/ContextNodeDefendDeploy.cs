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

        Enum.TryParse(param.GetValueOrDefault("AllianceWarPhase")?.ToString(), out AllianceWarPhase phase);
        DeployMgr.Instance.isDefendDeploy = true;
        CombatMgr.Instance.DeployDefender(param.Get<DefenderInfo?>("Override", null), param.Get("FortressSlot", -1),
            param.Get<string?>("AllianceWarNodeSlot", null), phase, param.Get("TournamentSlot", -1), param.Get("PVPChapter", 0));
        param.Remove("Override");       // the next time the stored line-up is deployed
    }

    public void Update() { }
}
