namespace Quarnel;

/// <summary>The team for the trial that awakens a hero.</summary>
public sealed class AwakeningTrialEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_Awakening;

    sealed class Shared { public AwakeningTrialEditTeamSnapshot? Last; }

    readonly string m_awakeningId;
    string m_infoTitle = "";

    public AwakeningTrialEditTeamSnapshot(string awakeningId) : base(Teams.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_AWAKENING;
        m_awakeningId = awakeningId;
        World.State<Shared>().Last = this;
    }

    public static AwakeningTrialEditTeamSnapshot? s_awakeningTrialEditTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr Teams => PlayerMgr.GetLocalPlayer()!.HeroMgr;

    /// <summary>Judges the stored team, not the one being edited.</summary>
    public bool IsFightable()
    {
        m_infoTitle = FindObstacle() ?? "";
        return m_infoTitle == "";
    }

    public override bool TurnForward()
    {
        Teams.UpdateBattleTeams(TEAM, GetTeamBase(), save: false, null);
        if (!IsFightable())
        {
            GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
            return false;
        }
        if (BattleProgressContextLock.IsLocked) return false;       // a second tap
        BattleProgressContextLock.SetLock(true);
        Teams.SaveTeamDeploySettings(TEAM, null);
        CombatMessage.SendAwakeningTrialInitReq(m_awakeningId);
        return true;
    }

    public override bool TurnBack()
    {
        AwakeningMgr.RefreshAwakeningSetup();
        return true;
    }

    string? FindObstacle()
    {
        if (MgrResAwakening.GetAwakeningRes(m_awakeningId) is not { } awakening)
        {
            Log.Error("can't find res awakening with the awakening id " + m_awakeningId);
            return "ERROR/CAMPAIGN_IS_NONE";
        }
        if (MgrResAwakeningTrial.GetAwakeningTrial(awakening.bossId) is null)
        {
            Log.Error("can't find res awakening trial with the campaign id " + awakening.bossId);
            return "ERROR/CAMPAIGN_IS_NONE";
        }
        return Teams.GetTeam(TEAM, null)?.IsValidTeam() == true ? null : "ERROR/CAMPAIGN_NO_COMMANDER";
    }
}
