using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What the player's deeds count for. His program keeps the same count for its display.</summary>
static class Quests
{
    const string DAILY = "DAILY", ALL_DAILY = "AllDaily", DEED = "GAME_EVENT_TYPE_";

    public static SheetRow Row(string id) => Design.Find("QuestInfo", id) ?? throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);

    /// <summary>Puts up what is new; each day brings the daily ones again.</summary>
    public static void Refresh(Player player)
    {
        var data = player.Data;
        var isNewDay = player.OnceToday(nameof(Quests));
        bool IsOver(string id) => Design.Find("QuestInfo", id) is not { } row || isNewDay && IsDaily(row);
        data.quests.RemoveAll(quest => IsOver(quest.id));
        data.questHistory.RemoveAll(quest => IsOver(quest.baseId));
        foreach (var row in Design.Rows("QuestInfo"))
            if (!data.quests.Exists(quest => quest.id == row["QuestID"]) && !data.questHistory.Exists(quest => quest.baseId == row["QuestID"]))
                data.quests.Add(new() { id = row["QuestID"], state = QuestStateType.QUEST_STATE_TYPE_INPROGRESS, updateTime = player.Turn.Second, progress = 0 });
        // A quest that is new may ask for what the player has already.
        Note(player, GAME_EVENT_TYPE_PLAYERLEVEL, count: 0);
        Note(player, GAME_EVENT_TYPE_ACQUIREHEROES, count: 0);
    }

    /// <summary>The realm's twin of the client's game event: whatever does a deed says so here.</summary>
    /// <param name="id">Of the item, stop or unit that it was done with.</param>
    /// <param name="level">Its stars or rank.</param>
    public static void Note(Player player, GameEventType deed, string id = "", int level = 0, int count = 1)
    {
        // One who is away has not begun his day, and yesterday's quests would take the deed with them.
        if (player != player.Turn.Player && !player.IsRobot && player.TimesToday(nameof(Quests)) == 0) Refresh(player);
        var kind = deed.ToString()[DEED.Length..];
        foreach (var quest in player.Data.quests.Where(quest => quest.state == QuestStateType.QUEST_STATE_TYPE_INPROGRESS))
            if (Design.Find("QuestInfo", quest.id) is { } row && row["QuestTemp"] == kind && Counts(row, id, level))
                Advance(quest, row, Progress(player, row, quest.progress + count), player.Turn);
    }

    /// <summary>Pays a quest that is complete.</summary>
    public static void Claim(Turn turn, string id)
    {
        var data = turn.Player.Data;
        if (data.quests.Find(quest => quest.id == id) is not { state: QuestStateType.QUEST_STATE_TYPE_COMPLETE } quest) throw new Refusal(ErrorCode.QUEST_NOT_COMPLETE);
        data.quests.Remove(quest);
        data.questHistory.Add(new() { baseId = id, completeTime = turn.Second });
        turn.Player.Give(Rewards(Row(id)));
        if (IsDaily(Row(id))) CompleteAllDaily(turn);
    }

    static bool Counts(SheetRow row, string id, int level) => id.Contains(row["RequireID"], StringComparison.OrdinalIgnoreCase) && row["QuestTemp"] switch
    {
        "CAMPAIGN" => level >= Math.Max(1, row.Int("RequireLevel")),
        "EVOLVEHEROES" => row.Int("RequireLevel") is var star && (star < 1 || level == star),
        "PVPMATCH" => row.Int("RequireLevel") is 2 || row.Int("RequireLevel") == level,
        "UPGRADERUNE" or "EQUIPRUNE" => level >= row.Int("RequireLevel"),
        _ => true,
    };

    /// <summary>Some quests ask for what the player has, not for what he does.</summary>
    static int Progress(Player player, SheetRow row, int counted) => row["QuestTemp"] switch
    {
        "PLAYERLEVEL" => player.Data.level,
        "ACQUIREHEROES" when row.Int("RequireLevel") > 0 => player.Heroes.Count(hero => hero.star >= row.Int("RequireLevel")),
        "CAMPAIGN" when !IsDaily(row) => player.Data.campaignHistory.Count(record =>
            record.name.Contains(row["RequireID"]) && Road.Stars(record.score) >= Math.Max(1, row.Int("RequireLevel"))),
        _ => counted,
    };

    static void Advance(QuestNode quest, SheetRow row, int progress, Turn turn)
    {
        var goal = row["QuestTemp"] == "PLAYERLEVEL" ? row.Int("RequireLevel") : row.Int("RequireCount");
        (quest.progress, quest.updateTime) = (Math.Min(progress, goal), turn.Second);
        if (progress >= goal) quest.state = QuestStateType.QUEST_STATE_TYPE_COMPLETE;
    }

    /// <summary>One quest is complete when no other of the day is left to do.</summary>
    static void CompleteAllDaily(Turn turn)
    {
        var quests = turn.Player.Data.quests;
        if (quests.Find(quest => Row(quest.id)["RequireID"] == ALL_DAILY) is not { } all) return;
        bool IsLeft(QuestNode quest) => quest.state != QuestStateType.QUEST_STATE_TYPE_COMPLETE && Row(quest.id) is var row && IsDaily(row) && IsPossible(turn.Player, row);
        if (quests.Exists(quest => quest != all && IsLeft(quest))) return;
        (all.state, all.updateTime) = (QuestStateType.QUEST_STATE_TYPE_COMPLETE, turn.Second);
    }

    static bool IsPossible(Player player, SheetRow row) => row["CampaignLock"] is var name && (name == "" || Road.IsReached(player, name));

    static bool IsDaily(SheetRow row) => row["QuestType"] == DAILY;

    static IEnumerable<GameThingInfo> Rewards(SheetRow row) =>
        from slot in Enumerable.Range(1, 5)
        where row[$"RewardThing{slot}"] != ""
        select new GameThingInfo { thing = Enum.Parse<GameThing>(row[$"RewardThing{slot}"]), key = row[$"RewardID{slot}"], count = row.Int($"RewardCount{slot}") };
}
