namespace Quarnel;

/// <summary>The team against a stray. Whoever has beaten it in one difficulty rests in the others.</summary>
public sealed class MiniBossEditTeamSnapshot(int diff, string miniBossId)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_MINIBOSS, BattleTeamType.BattleTeam_MiniBoss)
{
    public string miniBossId { get; } = miniBossId;
    public int difficulty { get; } = diff;

    public override List<string> GetUsedIds() => MiniBossMgr.Instance.GetUsedUnits();

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    protected override void AskForBattle() => CombatMessage.SendMiniBossCampaignInitReq(difficulty, miniBossId);
}
