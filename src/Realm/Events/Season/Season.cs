/*
 * Runs the fortnight's tasks and holds their state in player.Data.seasonEvent. CatchUp puts the
 * current season in place, Count then moves its open tasks on as deeds come in, and Advance marks
 * a task complete and announces it to the client. A claim goes through Open, which finds the node,
 * and Finish, which moves it into the history. Described fills in the times, which depend on the
 * clock, before the season is shown.
 */
using Quarnel.Content;
using static net.quarnel.proto.QuestStateType;

namespace Quarnel.Realm;

/// <summary>The Lamp Round: each fortnight the same tasks begin anew, and with them the points.</summary>
static class Season
{
    const string TASKS = "SeasonEventMissionDetail", TOTALS = "SeasonEventTotal";

    /// <summary>
    /// The empty season name matches no number, so CatchUp will still replace this placeholder with
    /// a real season.
    /// </summary>
    public static SeasonEventData Of(Player player) => player.Data.seasonEvent ??= new() { season = "" };

    /// <summary>Begins a season when its first day has come. What was not claimed in the last one lapses.</summary>
    public static void CatchUp(Player player)
    {
        var number = Calendar.FortnightOf(player.Today);
        var last = player.Data.seasonEvent;
        if (last?.season == $"{number}") return;
        // Begin is used when there was no season at all or when Exchange yields null. The new
        // season must be stored before the loop below, since RunningOf reads it through Of.
        player.Data.seasonEvent = (last is null ? null : player.Exchange(last, NumberOf, number)) ?? Begin(player, $"{number}");

        // Some tasks ask for what the player has already.
        foreach (var kind in (GameEventType[])[GAME_EVENT_TYPE_CAMPAIGN, GAME_EVENT_TYPE_ACQUIREHEROES, GAME_EVENT_TYPE_AWAKENINGHEROS])
            foreach (var (node, row) in RunningOf(player, new Deed(kind, "", 0, 0).Kind)) Advance(player, node, row, 0);
    }

    /// <summary>
    /// A name that is no number, such as the empty one from Of, counts as 0.
    /// </summary>
    static int NumberOf(SeasonEventData season) => int.TryParse(season.season, out var number) ? number : 0;

    static SeasonEventData Begin(Player player, string number)
    {
        var season = new SeasonEventData { season = number, state = SeasonEventState.SES_START, playerActiveness = 0, claimedReward = false };
        // Counts back to the fortnight's first day: on day index 3 that is three days ago, so a
        // player who comes late gets the same start as the others.
        var start = (int)player.StartOf(player.Today.AddDays(-Calendar.DayInFortnight(player.Today))).ToUnixTimeSeconds();
        foreach (var row in Design.Rows("SeasonEvent"))
            season.currentEventNode.Add(new() { baseId = row["PurchaseId"], seasonId = number, state = QUEST_STATE_TYPE_INPROGRESS, updateTime = start, progress = 0 });
        return season;
    }

    public static void Tell(Player player) => player.Push(MSG_UPDATE_SEASON_RSP, new MsgUpdateSeasonRsp { info = Described(player) });

    /// <summary>With what follows from the clock.</summary>
    public static SeasonEventData Described(Player player)
    {
        // This writes into the stored season and returns that same object, not a copy. The start
        // is in milliseconds, the remaining time in seconds.
        var season = Of(player);
        var day = Calendar.DayInFortnight(player.Today);
        var (start, end) = (player.StartOf(player.Today.AddDays(-day)), player.StartOf(player.Today.AddDays(Calendar.FORTNIGHT - day)));
        season.eventStartTime = start.ToUnixTimeMilliseconds();
        season.remainingTime = (long)(end - player.Turn.Now).TotalSeconds;
        // The day index starts at 0, the shown day at 1.
        season.currentDay = day + 1;
        return season;
    }

    public static void Count(Player player, Deed deed)
    {
        // Asks the data directly, because Of would create an empty season here.
        if (player.IsRobot || player.Data.seasonEvent is null) return;
        foreach (var (node, row) in RunningOf(player, deed.Kind))
            if (Counts(row, deed)) Advance(player, node, row, deed.Count);
    }

    /// <summary>For a client that has missed the word of a finished task.</summary>
    public static void Remind(Player player)
    {
        // Claimed nodes have left this list, so a complete one is still waiting for its claim.
        foreach (var node in Of(player).currentEventNode.Where(node => node.state == QUEST_STATE_TYPE_COMPLETE)) Announce(player, node.baseId);
    }

    /// <summary>Takes a node off the list of what is still to do.</summary>
    public static QuestHistoryNode Finish(Player player, SeasonNode node)
    {
        var record = new QuestHistoryNode { baseId = node.baseId, completeTime = player.Turn.Second };
        Of(player).currentEventNode.Remove(node);
        Of(player).historyEventNode.Add(record);
        return record;
    }

    /// <exception cref="Refusal">It is no open node of that kind.</exception>
    public static (SeasonNode Node, SheetRow Row) Open(Player player, string id, bool isTotal)
    {
        // The tab check keeps a total from being claimed as a task, which would pass by its demand
        // for points.
        if (Design.Find("SeasonEvent", id, "PurchaseId") is not { } row || row.Tab != (isTotal ? TOTALS : TASKS)) throw new Refusal(ErrorCode.SEASON_EVENT_HAS_NO_EVENT);
        // Every row got a node in Begin and Finish removes it, so a missing node is reported as
        // already claimed.
        if (Of(player).currentEventNode.Find(node => node.baseId == id) is not { } node) throw new Refusal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS);
        return (node, row);
    }

    /// <summary>
    /// Builds a finished list, so nodes can change state while the caller loops over it. Rows gone
    /// from the tables are left out.
    /// </summary>
    static List<(SeasonNode Node, SheetRow Row)> RunningOf(Player player, string kind) =>
    [
        .. from node in Of(player).currentEventNode
           where node.state == QUEST_STATE_TYPE_INPROGRESS
           let row = Design.Find("SeasonEvent", node.baseId, "PurchaseId")
           where row is not null && row["Condition"] == kind
           select (node, row),
    ];

    static bool Counts(SheetRow row, Deed deed)
    {
        var (wanted, level) = (row["ConditionId"], row.Int("ConditionLevel"));
        // Decides only whether the deed fits the row; how far it moves the task is up to Advance.
        // A campaign deed needs a level of at least 1 even where the row says 0, and a hero is
        // judged by his default stars, not his present ones.
        return deed.Kind switch
        {
            "GETITEM" or "BUYRESOURCE" or "DUNGEON_END_BATTLE" => deed.IsWith(wanted) && (deed.Kind != "DUNGEON_END_BATTLE" || deed.Level >= level),
            "USEITEM" => deed.Concerns(wanted),
            "CAMPAIGN" => deed.Concerns(wanted) && deed.Level >= Math.Max(1, level),
            "PVPMATCH" => deed.IsMatch(wanted, level),
            "AWAKENINGHEROS" => deed.Id == wanted,
            "ACQUIREHEROES" => DefaultStarOf(deed.Id) >= level,
            "GETRUNE" or "UPGRADERUNE" or "EQUIPRUNE" or "EVOLVEHEROES" or "EVOLVETROOPS" => deed.Level >= level,
            _ => true,
        };
    }

    static void Advance(Player player, SeasonNode node, SheetRow row, int count)
    {
        var (wanted, level, goal) = (row["ConditionId"], row.Int("ConditionLevel"), row.Int("ConditionCount"));
        // The three named kinds are recounted from what the player has and ignore count, which is
        // why CatchUp can pass 0. The others add up: 4 plus a count of 3 makes 7.
        var progress = row["Condition"] switch
        {
            "CAMPAIGN" => Deed.CountWon(player, wanted, level),
            "ACQUIREHEROES" => player.Heroes.Count(hero => DefaultStarOf(hero.id) >= level),
            "AWAKENINGHEROS" => Deed.CountAwakened(player, wanted, level),
            _ => node.progress + count,
        };
        // Progress is capped at the goal, so 7 of 5 is stored as 5, while the test below uses the
        // uncapped number.
        node.progress = Math.Min(progress, goal);
        if (progress < goal) return;
        node.state = QUEST_STATE_TYPE_COMPLETE;
        node.updateTime = player.Turn.Second;
        Announce(player, node.baseId);
    }

    static int DefaultStarOf(string hero) => Growth.Definition(hero).Int("DefaultStarRating");

    /// <summary>The client answers it by claiming the points.</summary>
    static void Announce(Player player, string task)
    {
        var word = new MsgPlayerPushEventNty();
        word.pushEvents.Add(new() { type = PushEventType.PET_SEASON_EVENT, seasonEventUpdatePush = new() { id = task } });
        player.Push(MSG_PLAYER_PUSH_EVENT_NTY, word);
    }
}
