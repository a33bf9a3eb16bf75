/*
 * Opens the dungeon's setup on a tap if DungeonMgr holds an entry for the key or the stop can be
 * done; otherwise it warns with the dungeon's lock text. Progress is looked up under the bare
 * keyName, as difficulty is ignored.
 */
namespace Quarnel;

/// <summary>The way down into a dungeon.</summary>
public sealed class CampaignDungeon : CampaignNode
{
    public override bool IgnoreDifficulty => true;

    /// <summary>A dungeon need not be among the road's stops.</summary>
    protected override void InitBaseObj()
    {
        // The base logs an error when Info is missing, which is a normal case here.
        if (Info is not null) base.InitBaseObj();
    }

    protected override void OnTapCallback()
    {
        if (DungeonMgr.Instance[keyName] is not null || CanDoCampaign)
        {
            ClientContext.Instance.SwitchIn(ContextNodeType.RolSetup,
                new() { Snapshot = DungeonSetupSnapshot.GetInstance(keyName), BI = "tap_dungeon_node" });
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
        }
        else if (DungeonMgr.GetDungeonDef(keyName) is { } def)
        {
            var tip = UIUtility.Format(UIUtility.GetLocal(def.locLockTip), UIUtility.GetLocal(def.locTagName));
            GameUI.Message(tip, GameUI.MessageType.Warning);
        }
    }
}
