namespace Quarnel;

/// <summary>
/// The team that the player keeps for one mode of battle. Confirming it stores it and asks for the battle, unless something stands in the way.
/// </summary>
public abstract class ModeTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    readonly BattleTeamType m_team;
    readonly string? m_opponent;

    /// <param name="opponent">Where there is a team for each.</param>
    protected ModeTeamSnapshot(BattleMode mode, BattleTeamType team, string? opponent = null) : base(Heroes?.GetTeam(team, opponent))
    {
        battleModel = mode;
        m_team = team;
        m_opponent = opponent;
    }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(m_team, GetTeamBase(), false, m_opponent);
        if (FindObstacle() is { } obstacle)
        {
            GameUI.MessageBox(UIUtility.GetLocal(obstacle));
            return false;
        }
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return false;
        Log.Info("UI EnderBattle Handler Begin");
        Heroes?.SaveTeamDeploySettings(m_team, m_opponent);
        AskForBattle();
        Log.Info("UI EnderBattle Handler End");
        return true;
    }

    protected abstract void AskForBattle();

    /// <summary>A text's key, or null. It judges the stored team, not the one being edited.</summary>
    protected virtual string? FindObstacle() =>
        Heroes?.GetTeam(m_team, m_opponent)?.IsValidTeam() == true ? null : "ERROR/CAMPAIGN_NO_COMMANDER";
}
