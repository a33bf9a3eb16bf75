/*
 * Keeps the design tables of timed events and the server's list of those now running. Initialize
 * reads the tables into World state. The running list arrives with the player's data or in answer
 * to a request, and after Follow a new request goes out at a steady interval. IsEventActive looks
 * only at that list, not at the start and keep times in the tables.
 */
namespace Quarnel;

public sealed class ResEventAction
{
    public string eventID = "", requireID = "", rewardThing = "", rewardID = "";
    public GameEventType actionType;
    public int requireLevel, rewardCount, limitCount;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        eventID = sheet.GetString(tab, "EventID", row, "");
        // Part of a name is enough, in any letter case, and the smallest matching value wins, so a
        // short text may match an earlier value than intended. Empty text gives the zero value.
        actionType = GlobalConfig.ParseContainEnum<GameEventType>(sheet.GetString(tab, "ActionType", row, ""));
        requireID = sheet.GetString(tab, "RequireID", row, "");
        requireLevel = sheet.GetInt(tab, "RequireLevel", row, 0);
        rewardThing = sheet.GetString(tab, "RewardThing", row, "");
        rewardID = sheet.GetString(tab, "RewardID", row, "");
        rewardCount = sheet.GetInt(tab, "RewardCount", row, 0);
        limitCount = sheet.GetInt(tab, "LimitCount", row, 0);
    }
}

public sealed class ResEventInfo
{
    public string eventID = "", startTime = "";
    /// <summary>
    /// Random holds only until LoadFrom, where an empty cell gives the zero value of the
    /// enumeration.
    /// </summary>
    public EventStartType startType = EventStartType.Random;
    public int keepTime;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        eventID = sheet.GetString(tab, "EventID", row, "");
        startType = GlobalConfig.ParseContainEnum<EventStartType>(sheet.GetString(tab, "StartType", row, ""));
        startTime = sheet.GetString(tab, "StartTime", row, "");
        keepTime = sheet.GetInt(tab, "KeepTime", row, 0);
    }
}

/// <summary>The events that run for a time: their tables, and which of them the server reports as running.</summary>
public sealed class GameEventMgr : Component
{
    const float UPDATE_INTERVAL = 15;

    sealed class Shared
    {
        public GameEventMgr? s_instance;
        public readonly List<ResEventInfo> s_evenInfos = [];
        public readonly Dictionary<string, List<ResEventAction>> s_EventActions = [];
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Null until the first data arrives; no event counts as active till then.
    /// </summary>
    List<EventInfo>? m_eventList;
    float updateTime;
    bool m_isInit;

    public static GameEventMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("GameEventMgr").Add<GameEventMgr>());

    public static void HandleEventDataRsq(MsgEventDataRsp rsp)
    {
        // The list is replaced whole, so an event missing from the answer is over.
        Instance.m_eventList = rsp.eventList;
        Log.Info("Running events: " + string.Join(", ", rsp.eventList.Select(static info => info.eventId)));
    }

    public static void SendEventDataReq() => QNetworkClient.Ask(MessageId.MSG_EVENT_DATA_REQ);

    /// <summary>From now on it keeps asking what runs.</summary>
    public void Follow()
    {
        m_isInit = true;
        // Zero makes the request due at the next frame instead of after a full interval.
        updateTime = 0;
    }

    public void Initialize() => LoadFromDesignSheets();

    public void InitEventList(List<EventInfo> eventList) => m_eventList = eventList;

    /// <summary>
    /// Answers false before Follow, even if the list already names the event.
    /// </summary>
    public bool IsEventActive(string eventId) => m_isInit && m_eventList?.Exists(info => info.eventId == eventId) == true;

    protected override void OnFrame()
    {
        if (!m_isInit || Clock.RealNow < updateTime) return;
        SendEventDataReq();
        // Counted from the sending, not from the answer: after a request at 100 the next goes out
        // once the clock reaches 115, answered or not.
        updateTime = Clock.RealNow + UPDATE_INTERVAL;
    }

    /// <summary>
    /// Rows are added to what the World already holds, so this is to be called once for each World.
    /// </summary>
    static void LoadFromDesignSheets()
    {
        var s = S;
        var actions = new Spreadsheet("EventAction");
        foreach (var (tab, row) in actions.Rows)
        {
            var action = new ResEventAction();
            action.LoadFrom(actions, tab, row);
            // One event may have several actions; they share a list in the order of the rows.
            if (!s.s_EventActions.TryGetValue(action.eventID, out var same)) s.s_EventActions.Add(action.eventID, same = []);
            same.Add(action);
        }
        var infos = new Spreadsheet("EventInfo");
        foreach (var (tab, row) in infos.Rows)
        {
            var info = new ResEventInfo();
            info.LoadFrom(infos, tab, row);
            s.s_evenInfos.Add(info);
        }
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // Taken over even when empty, since that means nothing is running. The lists below replace
        // the player's values only when they hold something.
        Instance.InitEventList(data.eventList);
        if (data.doubleDrop.Count > 0) player.douleDrop = data.doubleDrop;
        if (data.legendaryHeroDropMod.Count > 0) player.legendaryHeroDropMod = data.legendaryHeroDropMod;
        if (data.syntheticEvents.Count > 0) PlayerMgr.Instance.InitSyntheticData(data.syntheticEvents);
    }
}
