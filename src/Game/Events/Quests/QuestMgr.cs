/*
 * Keeps the quest tables, the player's nodes and the conditions that the rest of the class works
 * with. Initialize reads the tables and signs up for game events; LoadPlayer and later update
 * replies bring the realm's lists to InitQuest, and until then m_curQuest is null and nothing is
 * counted. Between two lists, events and the clock change the nodes in place. OnQuestUpdate tells
 * of new lists, claims and failed updates, OnCurrenQuestUpdate of changes to present missions and
 * quests.
 */
using static net.quarnel.proto.QuestConditionType;

namespace Quarnel;

/// <summary>
/// The player's quests and missions. The realm keeps them; this copy counts along between two of its lists, so that the player sees
/// at once what his deeds are worth.
/// </summary>
public sealed partial class QuestMgr : Component, IGameEventHandler, IQuestInfoProvider
{
    /// <summary>
    /// Belongs to the world, not to the process, so each world has its own manager and tables.
    /// </summary>
    sealed class Shared
    {
        public QuestMgr? s_instance;
        /// <summary>
        /// The index is the quest type; a slot stays null until a quest of that type is read.
        /// </summary>
        public List<ResQuestInfo>?[] s_QuestMap = new List<ResQuestInfo>?[(int)QuestType.QUEST_TYPE_MAX];
        public Dictionary<string, ResMissionInfo> s_MissionMap = [];
    }

    static Shared S => World.State<Shared>();

    readonly MissionBoard m_missions;
    /// <summary>
    /// Null means that no list has come from the realm yet, which is not the same as an empty list.
    /// </summary>
    Dictionary<string, QuestNode>? m_curQuest;
    Dictionary<string, QuestHistoryNode>? m_historyQuest;

    public event Action? OnQuestUpdate, OnCurrenQuestUpdate;

    public QuestMgr() => m_missions = new(() => OnCurrenQuestUpdate?.Invoke());

    public static QuestMgr Instance
    {
        get
        {
            if (S.s_instance.OrNone() is { } known) return known;
            var made = Node.Kept("QuestMgr").Add<QuestMgr>();
            // Must be paired with the removal in OnDestroyed, or the event would go on holding and
            // calling a destroyed manager.
            QUtility.OnRealTimeUpdate += made.HandleRealTimeUpdate;
            S.s_instance = made;
            return made;
        }
    }

    /// <summary>
    /// Drops the tables only; the manager and the player's nodes stay. Needed before the tables are
    /// read again, because Initialize adds to what is there.
    /// </summary>
    public static void Reset()
    {
        S.s_QuestMap = new List<ResQuestInfo>?[(int)QuestType.QUEST_TYPE_MAX];
        S.s_MissionMap = [];
    }

    public void Initialize()
    {
        Spreadsheet.ReadRows("QuestInfo", static (sheet, tab, row) =>
        {
            var quest = new ResQuestInfo();
            quest.LoadFrom(sheet, tab, row);
            // Rows of a type at or beyond the maximum are dropped, as the array has no slot for
            // them.
            if (quest.questType < QuestType.QUEST_TYPE_MAX) (S.s_QuestMap[(int)quest.questType] ??= []).Add(quest);
        });
        Spreadsheet.ReadRows("QuestMissionInfo", static (sheet, tab, row) =>
        {
            var mission = new ResMissionInfo();
            mission.LoadFrom(sheet, tab, row);
            // Add throws on an id that is already there, so mission ids must be unique.
            S.s_MissionMap.Add(mission.questID, mission);
        });
        EventTriggerMgr.Instance.AddTriggerHandler(GameEventType.GAME_EVENT_TYPE_ALL, this);
    }

    /// <param name="type">Looked through first; invalid is no preference.</param>
    public static ResQuestInfo? GetResQuestInfo(string? id, QuestType type = QuestType.QUEST_TYPE_INVALID)
    {
        var lists = S.s_QuestMap;
        // The type only sets where the search begins: if its list lacks the id, all lists are
        // searched, so the quest found may be of another type. Callers that need the type must
        // check it, as Ripen does.
        if (type is > QuestType.QUEST_TYPE_INVALID and < QuestType.QUEST_TYPE_MAX && FindIn(lists[(int)type]) is { } preferred) return preferred;
        foreach (var list in lists)
            if (FindIn(list) is { } found) return found;
        return null;

        ResQuestInfo? FindIn(List<ResQuestInfo>? list)
        {
            if (list is null) return null;
            foreach (var quest in list)
                if (quest.questID == id) return quest;
            return null;
        }
    }

    public static ResMissionInfo? GetResMissionInfo(string? id) => S.s_MissionMap.GetValueOrDefault(id ?? "");

    public static string GetLoaclByQuestLevel(int index) => UIUtility.GetLocal(index switch
    {
        1 => "ROMAN_NUMERALS_Ⅰ",
        2 => "ROMAN_NUMERALS_Ⅱ",
        3 => "ROMAN_NUMERALS_Ⅲ",
        _ => "",
    });

    /// <summary>The realm's lists take the place of all that was counted here.</summary>
    public void InitQuest(List<QuestNode> quests, List<QuestHistoryNode> history, List<MissionNode> missions, long lastMissionsRefreshTime)
    {
        // Ids must be unique in each list, since ToDictionary throws on a repeated one.
        m_curQuest = quests.ToDictionary(static quest => quest.id);
        m_historyQuest = history.ToDictionary(static quest => quest.baseId);
        m_missions.Take(missions);
        // Comes before the event, so that listeners see bells in the state that fits the present
        // hour. Its answer is not needed, as the event is raised anyway.
        Ripen();
        OnQuestUpdate?.Invoke();
    }

    public QuestNode? GetQuestNode(string id) => m_curQuest?.GetValueOrDefault(id);

    public bool IsInHistoryQuest(string id) => m_historyQuest?.ContainsKey(id) ?? false;

    /// <summary>False for a moment of the player's present day, which holds the quest back until tomorrow.</summary>
    public static bool Due(long time) => time == 0 || !QUtility.IsToday(time);

    /// <summary>
    /// The lock is tested first, so a quest locked today fails whatever its condition; a lock time
    /// of 0 is no lock. Without a player the level test fails. A map condition whose chapter is not
    /// a number passes.
    /// </summary>
    public bool CheckQuestCondition(ResQuestInfo quest, Player? player, long lockTime) => Due(lockTime) && quest.conditionType switch
    {
        QUEST_CONDITION_INVALID => true,
        QUEST_CONDITION_PLAYERLEVEL => player?.level >= quest.conditionCount,
        QUEST_CONDITION_BUILDINGUNLOCK => IsBuildingOpen(quest.conditionID),
        QUEST_CONDITION_MAPUNLOCK => Numbers.Int(quest.conditionID) is not { } chapter || CampaignMgr.CanDoChapter(chapter),
        QUEST_CONDITION_FRONTQUEST => IsInHistoryQuest(quest.conditionID),
        QUEST_CONDITION_TUTORIALUNLOCK => TutorialMgr.Instance.IsLessonCompleted(quest.conditionID),
        QUEST_CONDITION_TIMELIMIT => IsAhead(quest.conditionID),
        var unknown => Allow(unknown),
    };

    /// <summary>
    /// The quest must be in progress and its campaign lock open; its other condition is not asked
    /// here.
    /// </summary>
    public bool IsQuestionnaireMissionActive(string id) => m_curQuest is { } quests && quests.Values.Any(node =>
        node.state == QuestStateType.QUEST_STATE_TYPE_INPROGRESS && GetResQuestInfo(node.id) is { } quest && IsOnRoad(quest)
        && quest.tempType == GameEventType.GAME_EVENT_TYPE_QUESTIONNAIRE && quest.requireID == id);

    protected override void OnFrame() => HearTheClock();

    protected override void OnDestroyed() => QUtility.OnRealTimeUpdate -= HandleRealTimeUpdate;

    static bool IsOnRoad(ResQuestInfo quest) => !quest.IsCampaignLock || CampaignMgr.CanDoCampaign(quest.campaignLock);

    /// <summary>
    /// A quest without a condition passes at once, so its lock time is not looked at either.
    /// </summary>
    bool MeetsCondition(ResQuestInfo quest, QuestNode node) =>
        !quest.IsCondition || CheckQuestCondition(quest, PlayerMgr.GetLocalPlayer(), node.lockUpdateTime);

    /// <summary>
    /// A name that gives no building, a building the player lacks and a locked one all count as not
    /// open.
    /// </summary>
    static bool IsBuildingOpen(string name) => GlobalConfig.ParseContainEnum<BuildingType>(name) is not BuildingType.BUILDING_NONE and var building
        && BuildingBehavior.Instance.GetInst(building) is { isLock: false };

    /// <param name="date">Written "yyyy/MM/dd".</param>
    static bool IsAhead(string date) =>
        QUtility.MsToUserLocalTime(QUtility.ToTimestamp(QUtility.GetDateTimeFromStr(date + "/00/00")) * QUtility.MISC_PER_SECOND) > QUtility.UserNow;

    /// <summary>
    /// A condition this code does not know lets the quest through and leaves an error in the log.
    /// </summary>
    static bool Allow(QuestConditionType condition)
    {
        Log.Error($"MgrQuest.CheckCondition - no support for: {condition}");
        return true;
    }

    /// <summary>
    /// Hands the quest part of the player's data to InitQuest, as HandleQuestUpdateRsp does for
    /// later updates.
    /// </summary>
    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data) =>
        Instance.InitQuest(data.quests, data.questHistory, data.missions, data.lastMissionsRefreshTime);
}
