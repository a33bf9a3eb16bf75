using static net.quarnel.proto.BuildingType;
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>Leads the player to the place where a quest is done.</summary>
public sealed partial class QuestMgr
{
    const float QUEST_TUTORIAL_KEEP_TIME = 5;
    const string MANOR_ENTER_CAMPAGN = "ManorEnterCampaign", SHOW_ME = "screen_quest_btn_showme";

    readonly List<UITutorialArrow> m_tutorialArrows = [];
    float m_tutorialKeepTime;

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
        if (quest.tempType == GAME_EVENT_TYPE_INALLIANCE) AllianceMgr.OpenAlliancejoin(SHOW_ME);
        BuildingBehavior.Instance.OpenBuildingScreen(building, SHOW_ME, buildingEnter: false, force: false, tab);
        return true;
    }

    /// <summary>Points at the way out of the town for a few seconds.</summary>
    public void ShowCampaignTutorial()
    {
        if (ClientControl.Instance?.GameMode != GameMode.GAMEMODE_MANOR || m_tutorialKeepTime > 0) return;
        if (ButtonMgr.Instance.GetButton(MANOR_ENTER_CAMPAGN).OrNone() is not { } button || button.Node.Get<Widget>() is not { Touchable: true }) return;
        var bounds = button.Bounds;
        if (bounds.Size == Vector3.Zero) return;
        var offset = (bounds.Size.X + bounds.Size.Y) * 0.25f;
        if (GameUI.CreateArrow(bounds.Centre, button.indicatorArrowDirection, offset) is { } arrow) m_tutorialArrows.Add(arrow);
        m_tutorialKeepTime = QUEST_TUTORIAL_KEEP_TIME;
        ButtonMgr.Instance.RemoveButtonListener(OnButtonActivation);
        ButtonMgr.Instance.AddButtonListener(OnButtonActivation);
    }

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
        if (GetQuestNode(quest.questID) is not { state: QuestStateType.QUEST_STATE_TYPE_INPROGRESS } node) return;
        SetQuestComplete(node, QUtility.NowSecond, ++node.progress);
        QuestMessage.SendQuestCompleteReq(node.id);
        OnCurrenQuestUpdate?.Invoke();
    }

    void OnButtonActivation(string button)
    {
        if (button != MANOR_ENTER_CAMPAGN) return;
        m_tutorialKeepTime = 0;
        ButtonMgr.Instance.RemoveButtonListener(OnButtonActivation);
        ClearArrows();
    }

    void CountHintDown()
    {
        if (m_tutorialKeepTime <= 0) return;
        m_tutorialKeepTime -= Clock.Delta;
        if (m_tutorialKeepTime > 0) return;
        m_tutorialKeepTime = 0;
        ClearArrows();
    }

    void ClearArrows()
    {
        foreach (var arrow in m_tutorialArrows)
            if (arrow != null) Node.Destroy(arrow.Node);
        m_tutorialArrows.Clear();
    }
}
