/*
 * Checks and starts the team for a single awakening trial. FindObstacle looks for the awakening
 * and its trial before it goes on to the base class's checks, and AskForBattle sends the request
 * under the same awakeningId.
 */
namespace Quarnel;

/// <summary>The team for the trial that awakens a hero.</summary>
public sealed class AwakeningTrialEditTeamSnapshot(string awakeningId)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_AWAKENING, BattleTeamType.BattleTeam_Awakening)
{
    public override bool TurnBack()
    {
        AwakeningMgr.RefreshAwakeningSetup();
        return true;
    }

    protected override void AskForBattle() => CombatMessage.SendAwakeningTrialInitReq(awakeningId);

    protected override string? FindObstacle()
    {
        // The awakening has to be found first, because its bossId is the key to the trial.
        if (MgrResAwakening.GetAwakeningRes(awakeningId) is not { } awakening)
        {
            Log.Error("can't find res awakening with the awakening id " + awakeningId);
            return "ERROR/CAMPAIGN_IS_NONE";
        }
        if (MgrResAwakeningTrial.GetAwakeningTrial(awakening.bossId) is null)
        {
            Log.Error("can't find res awakening trial with the campaign id " + awakening.bossId);
            return "ERROR/CAMPAIGN_IS_NONE";
        }
        return base.FindObstacle();
    }
}
