/*
 * Holds the name of the boss chosen last and feeds the setup screen from it. Attack stores the
 * name and opens that screen with this object as its snapshot; the screen's data is then looked up
 * by name. EnterEdit goes on to the team once there is food enough, and Back leaves again.
 */
namespace Quarnel;

/// <summary>Leads from the name of a boss of the fair to the battle against him.</summary>
public sealed class SpecialEventBossProvider : IEventBossSetupInfoProvider
{
    public event Action? OnBossDataUpdate;

    public static SpecialEventBossProvider Instance => World.State<SpecialEventBossProvider>();

    public string BossName { get; private set; } = "";
    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    /// <summary>
    /// Looked up at each use, so it follows BossName; null before an Attack or for an unknown name.
    /// </summary>
    ResEventBossInfo? Boss => MgrResEventBoss.GetInfo(BossName);

    public void Attack(string bossName)
    {
        // Set before the switch, because the screen reads its data from this object.
        BossName = bossName;
        ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen, new()
        {
            Snapshot = this, BI = "event_boss_attack", DoTrans = false,
        });
        DataReady();
    }

    public void DataReady() => OnBossDataUpdate?.Invoke();

    /// <summary>
    /// Null when the boss is unknown; missing loot becomes an empty list.
    /// </summary>
    public UICampaignBaseInfo? GetCampaignInfo()
    {
        if (Boss is not { } boss) return null;
        var info = new UICampaignBaseInfo
        {
            BattleMode = BattleMode.BATTLE_MODE_EVENT, loots = GetLoots() ?? [], foodCost = boss.foodCost,
            campaignName = boss.displayName, campaignDescription = boss.description, regionBg = "banner_fair",
        };
        // Fills the army and, through the out argument, the enemies' power in the same call.
        info.armyHeros = EnemyCard.AllOf(boss.encounterId, out info.enemiesPower);
        return info;
    }

    public List<UIGameThingInfo>? GetLoots() =>
        Boss is { } boss ? SnapshotUtility.GetCombatRewardsFromLoots(boss.lootTable, makeCount: true, sort: true) : null;

    /// <summary>
    /// With an unknown boss the loot table passed on is null.
    /// </summary>
    public UICombatRewardDetail? GetRewardDetail(string id) => ChallengeOffer.Detail(id, Boss?.lootTable, "eventboss");

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_eventboss_setup_btn_back" });
        return true;
    }

    public bool EnterEdit()
    {
        if (!CheckFoodEnoughToBattle()) return false;
        // The new snapshot takes the name as it is now, so a later Attack does not change its
        // boss.
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = new SpecialEventBossSnapshot(BossName), BI = "screen_alliance_campaign_setup_btn_enter",
        });
        return true;
    }

    public bool CheckFoodEnoughToBattle()
    {
        // DemandFood decides for a known boss; an unknown one is logged and refused, which also
        // stops EnterEdit.
        if (Boss is { } boss) return SideBattle.DemandFood(boss.foodCost, "screen_alliance_campaign_setup_enter_check");
        Log.Error("not found event boss res to check food before edtiteam");
        return false;
    }
}
