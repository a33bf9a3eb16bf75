/*
 * Takes a row of the quest screen and brings the player to where the quest is done. Campaign and
 * relic quests leave the present screen for the road arrow, a link quest opens its page and is
 * completed on the spot, and the rest open the building that PlaceOf names. A row without a known
 * quest or place gives false.
 */
using static net.quarnel.proto.BuildingType;
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>Leads the player to the place where a quest is done.</summary>
public sealed partial class QuestMgr
{
    const string SHOW_ME = "screen_quest_btn_showme";

    /// <summary>False if there is no such place.</summary>
    public bool QuestQuicklyStart(UIQuestItemInfo? questItem)
    {
        if (questItem is null || GetResQuestInfo(questItem.questID) is not { } quest) return false;
        if (quest.tempType is GAME_EVENT_TYPE_CAMPAIGN or GAME_EVENT_TYPE_ACQUIRETROOPRELIC)
        {
            ClientContext.Instance.SwitchOut(ContextNodeType.None);
            ShowCampaignTutorial();
            return true;
        }
        if (quest.tempType == GAME_EVENT_TYPE_FACEBOOKLINK)
        {
            OpenLink(quest);
            return true;
        }
        if (PlaceOf(quest) is not var (building, tab)) return false;
        // Alliance quests open the join page first; their entry in PlaceOf names no building.
        if (quest.tempType == GAME_EVENT_TYPE_INALLIANCE) AllianceMgr.OpenAlliancejoin(SHOW_ME);
        BuildingBehavior.Instance.OpenBuildingScreen(building, SHOW_ME, buildingEnter: false, force: false, tab);
        return true;
    }

    public void ShowCampaignTutorial() => RoadArrow.Show();

    /// <summary>
    /// The number is the tab to open, and null means there is no place to lead to. Item and troop
    /// quests go to the treasure building if their requireID contains "key" in any case, otherwise
    /// to the hero temple.
    /// </summary>
    static (BuildingType Building, int Tab)? PlaceOf(ResQuestInfo quest) => quest.tempType switch
    {
        GAME_EVENT_TYPE_UPGRADEBUILDING => (GlobalConfig.ParseContainEnum<BuildingType>(quest.requireID), 0),
        GAME_EVENT_TYPE_USEITEM or GAME_EVENT_TYPE_PROMOTETROOP => (IsPart("key", quest.requireID) ? BUILDING_TREASURE : BUILDING_HEROTEMPLE, 0),
        GAME_EVENT_TYPE_FORTUNETELLER => (BUILDING_TREASURE, 0),
        GAME_EVENT_TYPE_UPGRADERUNE or GAME_EVENT_TYPE_EQUIPRUNE => (BUILDING_HEROTEMPLE, 2),
        GAME_EVENT_TYPE_PVPMATCH => (BUILDING_FORTRESS, 0),
        GAME_EVENT_TYPE_HEROSKILL or GAME_EVENT_TYPE_EVOLVEHEROES or GAME_EVENT_TYPE_ACQUIREHEROES or GAME_EVENT_TYPE_EQUIPHEROITEM => (BUILDING_HEROTEMPLE, 0),
        GAME_EVENT_TYPE_INALLIANCE or GAME_EVENT_TYPE_LIKEUSER => (BUILDING_NONE, 0),
        _ => null,
    };

    void OpenLink(ResQuestInfo quest)
    {
        WebUtility.LoadURL(quest.shareLink);
        // The page opens in any case, but only a quest in progress is completed, so a second visit
        // changes nothing.
        if (GetQuestNode(quest.questID) is not { state: QuestStateType.QUEST_STATE_TYPE_INPROGRESS } node) return;
        SetQuestComplete(node, QUtility.NowSecond, ++node.progress);
        // The realm cannot see that a page was opened, so it has to be told.
        QuestMessage.SendQuestCompleteReq(node.id);
        // This completion does not come from a game event or the clock, so listeners are told from
        // here.
        OnCurrenQuestUpdate?.Invoke();
    }
}
