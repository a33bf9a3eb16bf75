/*
 * Ties the team editor to the world boss campaign named at construction. The overrides add the
 * boss's own checks to those of the base class and send the battle request. Boss is looked up by
 * id on each use, while used units, food and activity are asked of WorldBossMgr, so the answers
 * can change while the editor is open.
 */
namespace Quarnel;

/// <summary>The team against the world boss. Nobody fights him twice.</summary>
public sealed class WorldBossCampaignEditTeamSnapshot(string campaignId)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_WORLDBOSS, BattleTeamType.BattleTeam_WorldBoss, campaignId)
{
    public string campaignId { get; } = campaignId;

    ResWorldBossCampaign? Boss => MgrResWorldBossCampaign.GetWorldBossCampaign(campaignId);

    public override List<string> GetUsedIds() => WorldBossMgr.Instance.GetUsedUnits();

    public override bool TurnForward()
    {
        // With no active boss the player gets the warning; an active one whose id has no row is
        // refused without it.
        if (WorldBossMgr.Instance.GetCampaignActive()) return Boss is not null && base.TurnForward();
        WorldBossMgr.ShowWarnningMessageBox();
        return false;
    }

    public override bool TurnBack()
    {
        var boss = WorldBossMgr.Instance;
        ClientContext.Instance.SwitchOutParam(new()
        {
            BI = "screen_worldboss_campaign_editteam_btn_back", DoTrans = false, Snapshot = boss,
        });
        // The manager is itself the snapshot of the screen gone back to, so it is updated after
        // the switch.
        boss.DataUpdate();
        return true;
    }

    /// <summary>
    /// The ! relies on Boss having been found before, as TurnForward and FindObstacle both check.
    /// </summary>
    protected override void AskForBattle() => CombatMessage.SendWorldBossCampaignCombatInitReq(Boss!, 0);

    protected override string? FindObstacle()
    {
        if (Boss is null) return "ERROR/CAMPAIGN_IS_NONE";
        // Food is looked at only if the base finds no obstacle, and food equal to the price is
        // enough.
        return base.FindObstacle() ?? (WorldBossMgr.Instance.food < WorldBossMgr.Instance.GetFoodCost() ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null);
    }
}
