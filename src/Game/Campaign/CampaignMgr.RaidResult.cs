/*
 * Turns the reply to a raid into what the player sees and hears of. HandleCampaignRaidRsp raises
 * the game event, asks for the merchant's store if he has arrived, and passes the rewards to
 * ShowRaidResult. That method notes in two flags whether a dungeon or a treasure is triggered
 * before it opens the dialog. HandleRaidCallback, which travels with the dialog's data, checks
 * again against those flags, and a new find leads through InviteTo to a prompt and on to the
 * chapter held in m_raidChapter.
 */
namespace Quarnel;

/// <summary>What a raid has brought, and what it may have stirred up.</summary>
public sealed partial class CampaignMgr
{
    const string ITEM_DIALOG = "InventoryInfo";

    bool m_randomDungeonTriggered, m_mapTreasureTriggered;
    int m_raidChapter;

    /// <summary>The next raid has another price.</summary>
    public event Action? OnRainComplete;

    public static void HandleCampaignRaidRsp(MsgCampaignRaidRsp? rsp)
    {
        if (rsp is null) return;
        // The id comes from the stop and tier now chosen, not from the reply, so the choice must
        // still be the raided one when the reply is handled.
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_CAMPAIGN_RAID, new(CampaignUID, Count: rsp.raidCount));
        if (rsp.isCampaignMerchantArrived)
        {
            Log.Info("HandleCampaignRaidRsp->PlayerMessage.SendStoreUpdateReq(StoreMgr.S_PVE_MERCHANT_NAME);");
            PlayerMessage.SendStoreUpdateReq("CampaignTriggerMerchant", "");
        }
        ItemMgr.LogSummonItemReceived(rsp.rewards);
        Instance.ShowRaidResult(rsp.rewards);
        Instance.ReloadCampaignRaidRecord(rsp.campaignRaidRcord);
    }

    void ShowRaidResult(ICollection<GameThingInfo> things)
    {
        var result = new UICampaignRaidInfo { callBack = HandleRaidCallback };
        UIHeroCouncilInfoLocked? awaited = null;
        foreach (var thing in things)
        {
            if (thing.thing == GameThing.GameExp)
            {
                // Experience is summed into one figure and gets no entry among the loots: rewards
                // of 30 and 20 show as 50.
                result.exp += thing.count;
                continue;
            }
            var loot = SnapshotUtility.Shown(thing);
            result.loots.Add(loot);
            // Only a stone that the item tables know can lead to a hero; other loot is finished
            // once it is listed.
            if (loot.itemType != UIItemType.Stone || ItemMgr.GetInfo(thing.key) is null) continue;
            awaited = PlayerCouncilSnapshot.GetLockHeroInfo(ItemMgr.GetUnitIdByStone(thing.key));
            if (awaited is not null) awaited.stoneCurrent += thing.count;       // the bag hears of them after this reply
        }
        // Both checks are run for the flags they set, which must be fresh before the dialog can
        // call back.
        CheckRandomDungeon();
        CheckMapTreasure();
        GameUI.OpenDialog("PveRaidResult", result, "pve_raid_complete");
        if (awaited is not null) GameUI.OpenDialog("HeroRelicGains", awaited, "pve_raid_reward");
        Run(DelyCampaignComplete());
    }

    IEnumerator<Wait> DelyCampaignComplete()
    {
        // Listeners are called at the end of the frame, after the dialogs above have been opened.
        yield return Wait.FrameEnd;
        OnRainComplete?.Invoke();
    }

    bool CheckRandomDungeon()
    {
        var dungeon = RandomDungeonMgr.Instance;
        m_randomDungeonTriggered = dungeon.IsTriggered(dungeon.TriggerChapter);
        return m_randomDungeonTriggered;
    }

    bool CheckMapTreasure()
    {
        var treasure = MapTreasureMgr.Instance;
        m_mapTreasureTriggered = treasure.IsTriggered(treasure.TriggeredChapter);
        return m_mapTreasureTriggered;
    }

    /// <summary>Who raids from his bag does not see the map, so he is told what has appeared on it.</summary>
    void HandleRaidCallback()
    {
        if (!GameUI.IsDialogOpened(ITEM_DIALOG)) return;
        // The flag is tested first because the check overwrites it. False before and true now
        // means newly appeared, and the flag then stops a second prompt for the same find. One
        // callback invites to one place at most, the dungeon before the treasure.
        if (!m_randomDungeonTriggered && CheckRandomDungeon())
            InviteTo(RandomDungeonMgr.Instance.TriggerChapter, "RANDOM_DUNGEON_TRIGGER_PROMPT_CONTEXT", "RANDOM_DUNGEON_TRIGGER_PROMPT_TITLE");
        else if (!m_mapTreasureTriggered && CheckMapTreasure())
            InviteTo(MapTreasureMgr.Instance.TriggeredChapter, "MAPTREASURE/TRIGGER_PROMPT_CONTEXT", "MAPTREASURE/TRIGGER_PROMPT_TITLE");
    }

    void InviteTo(int chapter, string content, string title)
    {
        // The prompt answers with a bool alone, so the chapter waits in the field until then.
        m_raidChapter = chapter;
        GameUI.Prompt(UIUtility.GetLocal(content), UIUtility.GetLocal(title), HandlePromptGoToRaidChapter);
    }

    void HandlePromptGoToRaidChapter(bool val)
    {
        // A refusal or a chapter of 0 or below leaves the view where it is.
        if (!val || m_raidChapter <= 0) return;
        inRegion = m_raidChapter;
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect, new() { BI = "HandlePromptGoToRaidChapter" });
    }
}
