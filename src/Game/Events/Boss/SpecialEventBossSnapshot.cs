namespace Quarnel;

/// <summary>The team against a boss of the fair.</summary>
public sealed class SpecialEventBossSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_Event;

    /// <summary>Whoever has less does not set out, whatever the boss costs: that was asked for before.</summary>
    const int LEAST_FOOD = 5;

    sealed class Shared { public SpecialEventBossSnapshot? Last; }

    readonly string m_bossName;
    string m_infoTitle = "EDIT_TEAM_NOT_ENOUGH_FOOD_TITLE";

    public SpecialEventBossSnapshot(string bossName) : base(Heroes?.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_EVENT;
        m_isDefense = false;
        m_bossName = bossName;
        World.State<Shared>().Last = this;
    }

    public static SpecialEventBossSnapshot? s_specialEventBossSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public bool IsFightable()
    {
        if (FindObstacle() is not { } obstacle) return true;
        m_infoTitle = obstacle;
        return false;
    }

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, null);
        if (IsFightable()) return SideBattle.Ask(TEAM, null, () => CombatMessage.SendEventBossInitReq(MgrResEventBoss.GetInfo(m_bossName)!, 0));
        GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("BI", "screen_eventboss_btn_back", "doTrans", false);
        return true;
    }

    string? FindObstacle()
    {
        if (MgrResEventBoss.GetInfo(m_bossName) is null) return "ERROR/CAMPAIGN_IS_NONE";
        if (Heroes?.GetTeam(TEAM, null)?.IsValidTeam() != true) return "ERROR/CAMPAIGN_NO_COMMANDER";
        return SideBattle.Food < LEAST_FOOD ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
