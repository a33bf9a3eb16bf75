namespace Quarnel;

/// <summary>The team against a visitor.</summary>
public sealed class DailyChallengeEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_DailyChallenge;

    sealed class Shared { public DailyChallengeEditTeamSnapshot? Last; }

    readonly DailyChallenge? m_challenge;
    readonly string? m_playerId;
    readonly int m_foodCost;

    public DailyChallengeEditTeamSnapshot(DailyChallenge? dailyChallenge, string? playerId, int foodCost) : base(Heroes?.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_DAILY_CHALLENGE;
        m_isDefense = false;
        m_challenge = dailyChallenge;
        m_playerId = playerId;
        m_foodCost = foodCost;
        World.State<Shared>().Last = this;
    }

    public static DailyChallengeEditTeamSnapshot? s_dailyChallengeEditTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public static bool IsFightable() => Heroes?.GetTeam(TEAM, null)?.IsValidTeam() == true;

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, null);
        if (IsFightable()) return SideBattle.Ask(TEAM, null, () => CombatMessage.SendDailyChallengeInitReq(m_challenge?.challengeId ?? "", m_playerId));
        GameUI.MessageBox(UIUtility.GetLocal("ERROR/CAMPAIGN_NO_COMMANDER"));
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("BI", "screen_dailychallenge_edit_team_btn_back", "doTrans", false,
            "Snapshot", new DailyChallengeProvider(m_challenge, m_playerId, m_foodCost));
        return true;
    }
}
