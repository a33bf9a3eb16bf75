/*
 * Takes its trigger and closing time from RandomDungeonMgr, whose updates run CheckForRefresh from
 * creation to destruction. A tap opens the battle setup with the dungeon's snapshot.
 */
namespace Quarnel;

/// <summary>Where a dungeon opens for a while.</summary>
public sealed class CampaignRandomDungeon : CampaignStandaloneNode
{
    public override bool IsTriggered => RandomDungeonMgr.Instance.IsTriggered(m_chapter);

    /// <summary>
    /// Both times are in milliseconds: 5000 left gives 5 seconds, and a time already past gives a
    /// negative number.
    /// </summary>
    public override float RemainingTime => (RandomDungeonMgr.Instance.CloseTime - QUtility.NowMilliSec) / 1000f;

    protected override void OpenEvent() => ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen,
        new() { Snapshot = RandomDungeonSetupSnapshot.GetInstance(), BI = "tap_random_dungeon_node", DoTrans = false });

    protected override void OnCreated() => RandomDungeonMgr.Instance.onRandomDungeonUpdated += CheckForRefresh;

    protected override void OnDestroyed() => RandomDungeonMgr.Instance.onRandomDungeonUpdated -= CheckForRefresh;
}
