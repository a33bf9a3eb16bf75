/*
 * Sends the player from a season task to the screen where its condition can be met.
 * EventQuicklyStart looks the task up by id, switches on its condition and either acts at once or
 * hands over to OpenBuilding, OpenShop or ShowDailyChallenge. An unknown id, a condition without a
 * case and a locked building give false.
 */
using static net.quarnel.proto.BuildingType;
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>Leads the player to the place where a task is done.</summary>
public sealed partial class SeasonEventMgr
{
    /// <summary>True if he is on his way there.</summary>
    public bool EventQuicklyStart(string id)
    {
        if (ResSeasonEventMgr.GetSeasonEventDetial(id) is not { } task) return false;
        switch (task.condition)
        {
            // The target building comes from the task's own conditionId, parsed as a BuildingType.
            case GAME_EVENT_TYPE_UPGRADEBUILDING: return OpenBuilding(GlobalConfig.ParseContainEnum<BuildingType>(task.conditionId), 0);
            // The conditionId picks the building: if QuestMgr.IsPart accepts it for "key", the
            // treasure building opens, otherwise the hero temple.
            case GAME_EVENT_TYPE_USEITEM: return OpenBuilding(QuestMgr.IsPart("key", task.conditionId) ? BUILDING_TREASURE : BUILDING_HEROTEMPLE, 0);
            case GAME_EVENT_TYPE_FORTUNETELLER or GAME_EVENT_TYPE_GETITEM: return OpenBuilding(BUILDING_TREASURE, 0);
            // Same building as the hero cases below, but opened on tab 2 instead of tab 0.
            case GAME_EVENT_TYPE_UPGRADERUNE or GAME_EVENT_TYPE_EQUIPRUNE: return OpenBuilding(BUILDING_HEROTEMPLE, 2);
            case GAME_EVENT_TYPE_HEROSKILL or GAME_EVENT_TYPE_EVOLVEHEROES or GAME_EVENT_TYPE_ACQUIREHEROES or GAME_EVENT_TYPE_EQUIPHEROITEM
                or GAME_EVENT_TYPE_AWAKENINGHEROS or GAME_EVENT_TYPE_PROMOTETROOP or GAME_EVENT_TYPE_EVOLVETROOPS:
                return OpenBuilding(BUILDING_HEROTEMPLE, 0);
            case GAME_EVENT_TYPE_BUYRESOURCE: return OpenBuilding(BUILDING_SHOP, 0);
            case GAME_EVENT_TYPE_DUNGEON_END_BATTLE: return OpenBuilding(BUILDING_DUNGEON, 0);
            case GAME_EVENT_TYPE_GETRUNE: OpenShop("resources"); return true;
            case GAME_EVENT_TYPE_BUYPACKAGE: OpenShop("gems"); return true;
            case GAME_EVENT_TYPE_PVPMATCH or GAME_EVENT_TYPE_CAMPAIGN or GAME_EVENT_TYPE_CAMPAIGN_RAID:
                ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
                return true;
            case GAME_EVENT_TYPE_FACEBOOKLINK: WebUtility.LoadURL(task.shareLink); return true;
            case GAME_EVENT_TYPE_DAILYCHALLENGE: ShowDailyChallenge(); return true;
            // There is no screen to open, yet the condition counts as handled, unlike those that
            // fall to the default.
            case GAME_EVENT_TYPE_LIKEUSER: return true;
            default: return false;
        }
    }

    static bool OpenBuilding(BuildingType type, int tab)
    {
        // The refusal needs both a locked instance and its StaticInfo, since the message is built
        // from the latter. Without either, control goes on to OpenBuildingScreen.
        if (BuildingBehavior.Instance.GetInst(type) is { isLock: true, StaticInfo: { } design })
        {
            GameUI.Message(UIUtility.Format(UIUtility.GetLocal(design.unlockDescription), design.playerLevel), GameUI.MessageType.Warning);
            return false;
        }
        BuildingBehavior.Instance.OpenBuildingScreen(type, "screen_quest_btn_showme", buildingEnter: false, force: false, tab);
        return true;
    }

    static void OpenShop(string tab)
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        PremiumShopMgr.Instance.OpenShop(tab, "", false);
    }

    static void ShowDailyChallenge()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        // The check comes after SwitchOut, so it judges the screen as that call has left it.
        if (GameUI.CurrentScreen != "Manor")
        {
            Log.Warn("Forbide to enter DailyChallenge when not in Manor Screen!");
            return;
        }
        // Without a local player or its manager the view is not opened, but the update below is
        // still called.
        PlayerMgr.GetLocalPlayer()?.dailyChallengeMgr?.OpenMyDailyChallengeView();
        DailyChallengeMgr.UpdateMyDailyChallenge();
    }
}
