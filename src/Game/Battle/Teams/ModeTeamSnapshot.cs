namespace Quarnel;

/// <summary>
/// The team that the player keeps for one mode of battle. Confirming it stores it and asks for the battle, unless something stands in the way.
/// </summary>
public abstract class ModeTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    /// <summary>Teams that the player has left unconfirmed, to look at the foes once more. He finds them again as he left them.</summary>
    sealed class Drafts { public readonly Dictionary<string, TeamBaseInfo> Left = []; }
    static Drafts S => World.State<Drafts>();

    readonly BattleTeamType m_team;
    readonly string? m_opponent;

    /// <param name="opponent">Where there is a team for each.</param>
    protected ModeTeamSnapshot(BattleMode mode, BattleTeamType team, string? opponent = null) : base(LeftOrSaved(team, opponent))
    {
        battleModel = mode;
        m_team = team;
        m_opponent = opponent;
        // A saved team has sent its guest home; from one that has not fought he is still there.
        if (S.Left.GetValueOrDefault(BattleTeams.ToTeamKey(team, opponent))?.GetUnits(UnitClass.HERO) is { } heroes)
            EditTeam.AddRange(heroes.Where(static hero => HeroMgr.IsGuardianId(hero.HeroId)));
    }

    static BattleTeams? Teams => PlayerMgr.GetLocalPlayer()?.Teams;

    public override void KeepDraft() => S.Left[BattleTeams.ToTeamKey(m_team, m_opponent)] = GetTeamBase();

    public override bool TurnForward()
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return false;
        S.Left.Remove(BattleTeams.ToTeamKey(m_team, m_opponent));
        var team = GetTeamBase();
        Teams?.UpdateBattleTeams(m_team, team, false, m_opponent);
        var obstacle = FindObstacle();
        if (obstacle is null || team.IsValidTeam()) Teams?.SaveTeamDeploySettings(m_team, m_opponent);      // he may only be short of food
        if (obstacle is not null)
        {
            GameUI.MessageBox(UIUtility.GetLocal(obstacle));
            return false;
        }
        Log.Info("UI EnderBattle Handler Begin");
        AskForBattle();
        Log.Info("UI EnderBattle Handler End");
        return true;
    }

    static TeamBaseInfo? LeftOrSaved(BattleTeamType team, string? opponent) =>
        S.Left.GetValueOrDefault(BattleTeams.ToTeamKey(team, opponent)) ?? Teams?.GetTeam(team, opponent);

    protected abstract void AskForBattle();

    /// <summary>A text's key, or null. It judges the stored team, not the one being edited.</summary>
    protected virtual string? FindObstacle() =>
        Teams?.GetTeam(m_team, m_opponent)?.IsValidTeam() == true ? null : "ERROR/CAMPAIGN_NO_COMMANDER";
}
