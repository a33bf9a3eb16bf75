namespace Quarnel;

/// <summary>The team for the stair.</summary>
public sealed class SpecialChallengeEditTeamSnapshot(SpecialChallengeDifficult mode)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE, BattleTeamType.BattleTeam_SpecialChallenge)
{
    public override bool TurnForward() => SpecialChallengeMgr.challenge is not null && base.TurnForward();

    /// <summary>Of a stair that has closed meanwhile, the page shows what it showed before, and leaves by itself.</summary>
    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            BI = "screen_specialchallenge_edit_team_btn_back", DoTrans = false,
            Snapshot = SpecialChallengeMgr.IsEnd ? SpecialChallengeProvider.m_lastSpecialChallengeProvider : new SpecialChallengeProvider(mode),
        });
        return true;
    }

    protected override void AskForBattle() => CombatMessage.SendSpecialChallengeInitReq(SpecialChallengeMgr.challenge!.id, mode);
}
