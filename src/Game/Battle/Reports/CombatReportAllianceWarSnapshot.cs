namespace Quarnel;

/// <summary>Tells whether a node of the war was taken, and what it is worth.</summary>
public sealed class CombatReportAllianceWarSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode), ICombatAllianceWarInfo
{
    public bool HasCapturedBySelf => rsp.firstTimeVictory;
    public int VictoryPoint => rsp.allianceWarResult?.victoryPoint ?? 0;
    public int VictoryPointGeneration => rsp.allianceWarResult?.victoryPointGeneration ?? 0;

    public override bool ShowHeroList => false;
    public override string? RewardCustomisedText => IsRefunded ? UIUtility.GetLocal("DAILYCHALLENGE/REFUND_HINT") : null;

    bool IsRefunded => battleMode == BattleMode.BATTLE_MODE_ALLIANCE_WAR
        && rsp.rewards is [{ thing: GameThing.GameFoodCurrency or GameThing.GameWarToken or GameThing.GameTournamentToken }, ..];

    public UIAllianceWarNodeDetailInfo? GetAllianceWarNode() => AllianceWarMgr.Instance.GetCurAllianceWarNode();
}
