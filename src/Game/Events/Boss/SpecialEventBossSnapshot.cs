namespace Quarnel;

/// <summary>The team against a boss of the fair.</summary>
public sealed class SpecialEventBossSnapshot(string bossName)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_EVENT, BattleTeamType.BattleTeam_Event)
{
    /// <summary>Whoever has less does not set out, whatever the boss costs: that was asked for before.</summary>
    const int LEAST_FOOD = 5;

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Trigger = ContextNodeType.BattleSetupScreen, BI = "screen_eventboss_btn_back", Snapshot = SpecialEventBossProvider.Instance, DoTrans = false,
        });
        SpecialEventBossProvider.Instance.DataReady();
        return true;
    }

    protected override void AskForBattle() => CombatMessage.SendEventBossInitReq(MgrResEventBoss.GetInfo(bossName)!, 0);

    protected override string? FindObstacle()
    {
        if (MgrResEventBoss.GetInfo(bossName) is null) return "ERROR/CAMPAIGN_IS_NONE";
        return base.FindObstacle() ?? (SideBattle.Food < LEAST_FOOD ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null);
    }
}
