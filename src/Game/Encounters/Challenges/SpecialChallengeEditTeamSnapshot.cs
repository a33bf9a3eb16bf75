namespace Quarnel;

/// <summary>The team for the stair.</summary>
public sealed class SpecialChallengeEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_SpecialChallenge;

    sealed class Shared { public SpecialChallengeEditTeamSnapshot? Last; }

    readonly SpecialChallengeDifficult m_mode;

    public SpecialChallengeEditTeamSnapshot(SpecialChallengeDifficult mode) : base(Heroes?.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE;
        m_isDefense = false;
        m_mode = mode;
        World.State<Shared>().Last = this;
    }

    public static SpecialChallengeEditTeamSnapshot? s_specialChallengeEditTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public static bool IsFightable() => Heroes?.GetTeam(TEAM, null)?.IsValidTeam() == true;

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, null);
        if (!IsFightable())
        {
            GameUI.MessageBox(UIUtility.GetLocal("ERROR/CAMPAIGN_NO_COMMANDER"));
            return false;
        }
        return SpecialChallengeMgr.challenge is { } challenge
            && SideBattle.Ask(TEAM, null, () => CombatMessage.SendSpecialChallengeInitReq(challenge.id, m_mode));
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("BI", "screen_specialchallenge_edit_team_btn_back", "doTrans", false,
            "Snapshot", new SpecialChallengeProvider(m_mode));
        return true;
    }
}
