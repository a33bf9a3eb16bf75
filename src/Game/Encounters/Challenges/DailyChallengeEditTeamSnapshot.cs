/*
 * Carries a challenge, its owner's id and the food cost through the editing of the team, so that
 * turning back can build the set-up anew from the same three values.
 */
namespace Quarnel;

/// <summary>The team against a visitor.</summary>
public sealed class DailyChallengeEditTeamSnapshot(DailyChallenge? dailyChallenge, string? playerId, int foodCost)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_DAILY_CHALLENGE, BattleTeamType.BattleTeam_DailyChallenge)
{
    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            BI = "screen_dailychallenge_edit_team_btn_back", DoTrans = false, Snapshot = new DailyChallengeProvider(dailyChallenge, playerId, foodCost),
        });
        return true;
    }

    /// <summary>
    /// Without a challenge the request goes out with an empty id.
    /// </summary>
    protected override void AskForBattle() => CombatMessage.SendDailyChallengeInitReq(dailyChallenge?.challengeId ?? "", playerId);
}
