using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What the player's deeds count for. His program keeps the same count for its display.</summary>
static class Quests
{
    const string DAILY = "DAILY", ALL_DAILY = "AllDaily";
    const int BUILDING_RATING = 1;      // of every building, open or not

    public static SheetRow Row(string id) => Design.Find("QuestInfo", id) ?? throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);

    /// <summary>Puts up what is new; each day brings the daily ones again.</summary>
    public static void Refresh(Player player)
    {
        var data = player.Data;
        var isNewDay = player.OnceToday(nameof(Quests));
        bool IsOver(string id) => Design.Find("QuestInfo", id) is not { } row || isNewDay && IsDaily(row);
        data.quests.RemoveAll(quest => IsOver(quest.id));
        data.questHistory.RemoveAll(quest => IsOver(quest.baseId));
        var added = Design.Rows("QuestInfo").Select(row => row["QuestID"])
            .Where(id => !data.quests.Exists(quest => quest.id == id) && !data.questHistory.Exists(quest => quest.baseId == id)).ToList();
        if (added.Count == 0) return;
        foreach (var id in added)
            data.quests.Add(new() { id = id, state = QuestStateType.QUEST_STATE_TYPE_INPROGRESS, updateTime = player.Turn.Second, progress = 0 });
        // A quest that is new may ask for what the player has already.
        Count(player, new(GAME_EVENT_TYPE_PLAYERLEVEL, "", 0, 0));
        Count(player, new(GAME_EVENT_TYPE_ACQUIREHEROES, "", 0, 0));
        Count(player, new(GAME_EVENT_TYPE_UPGRADEBUILDING, "", 0, 0));
    }

    /// <summary>The realm's twin of the client's game event: whatever does a deed says so here. Quests and the season hear of it.</summary>
    /// <param name="id">Of the item, stop, mode or awakening that it was done with.</param>
    /// <param name="level">Its stars, rank or outcome.</param>
    public static void Note(Player player, GameEventType deed, string id = "", int level = 0, int count = 1)
    {
        // One who is away has not begun his day, and yesterday's quests would take the deed with them.
        if (player != player.Turn.Player && !player.IsRobot && player.TimesToday(nameof(Quests)) == 0)
        {
            Refresh(player);
            Season.CatchUp(player);
        }
        Count(player, new(deed, id, level, count));
        Season.Count(player, new(deed, id, level, count));
    }

    /// <summary>Pays a quest that is complete.</summary>
    public static void Claim(Turn turn, string id)
    {
        var player = turn.Player;
        if (player.Data.quests.Find(quest => quest.id == id) is not { } quest || !IsRipe(player, quest)) throw new Refusal(ErrorCode.QUEST_NOT_COMPLETE);
        player.Data.quests.Remove(quest);
        player.Data.questHistory.Add(new() { baseId = id, completeTime = turn.Second });
        player.Give(Deed.RewardsOf(Row(id)));
        if (IsDaily(Row(id))) CompleteAllDaily(player);
    }

    /// <summary>Takes the client's word for what only he can see: that a page was opened.</summary>
    public static void CompleteByReport(Player player, string id)
    {
        if (player.Data.quests.Find(quest => quest.id == id) is not { state: QuestStateType.QUEST_STATE_TYPE_INPROGRESS } quest
            || Row(id)["QuestTemp"] is not ("QUESTIONNAIRE" or "FACEBOOKLINK")) throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);
        quest.progress = 1;
        Complete(quest, player.Turn);
    }

    static void Count(Player player, Deed deed)
    {
        foreach (var quest in player.Data.quests.Where(quest => quest.state == QuestStateType.QUEST_STATE_TYPE_INPROGRESS))
            if (Design.Find("QuestInfo", quest.id) is { } row && row["QuestTemp"] == deed.Kind && Counts(row, deed))
                Advance(quest, row, Progress(player, row, quest.progress + deed.Count), player.Turn);
    }

    static bool Counts(SheetRow row, Deed deed)
    {
        var (wanted, level) = (row["RequireID"], row.Int("RequireLevel"));
        return deed.Kind switch
        {
            "GETITEM" => deed.IsWith(wanted),
            "USEITEM" => deed.Concerns(wanted),
            "CAMPAIGN" => deed.Concerns(wanted) && deed.Level >= Math.Max(1, level),
            "PVPMATCH" => deed.IsMatch(wanted, level),
            "EVOLVEHEROES" => level < 1 || deed.Level == level,
            "GETRUNE" => level < 1 || deed.Level <= level,
            "UPGRADERUNE" or "EQUIPRUNE" => deed.Level >= level,
            "AWAKENINGHEROS" => deed.Id == wanted,
            _ => true,
        };
    }

    /// <summary>Some quests ask for what the player has, not for what he does.</summary>
    static int Progress(Player player, SheetRow row, int counted) => row["QuestTemp"] switch
    {
        "PLAYERLEVEL" => player.Data.level,
        "UPGRADEBUILDING" => BUILDING_RATING,
        "ACQUIREHEROES" when row.Int("RequireLevel") > 0 => player.Heroes.Count(hero => hero.star >= row.Int("RequireLevel")),
        "AWAKENINGHEROS" => Deed.CountAwakened(player, row["RequireID"], row.Int("RequireLevel")),
        "CAMPAIGN" when !IsDaily(row) => Deed.CountWon(player, row["RequireID"], row.Int("RequireLevel")),
        _ => counted,
    };

    static void Advance(QuestNode quest, SheetRow row, int progress, Turn turn)
    {
        var goal = row.Int(row["QuestTemp"] is "PLAYERLEVEL" or "UPGRADEBUILDING" ? "RequireLevel" : "RequireCount");
        quest.progress = Math.Min(progress, goal);
        if (progress >= goal) Complete(quest, turn);
    }

    static void Complete(QuestNode quest, Turn turn)
    {
        quest.state = QuestStateType.QUEST_STATE_TYPE_COMPLETE;
        quest.updateTime = turn.Second;
    }

    /// <summary>What has hours is there to be claimed in them, and asks for nothing else.</summary>
    static bool IsRipe(Player player, QuestNode quest)
    {
        var row = Row(quest.id);
        return (HasHours(row) ? IsItsHour(player, row) : quest.state == QuestStateType.QUEST_STATE_TYPE_COMPLETE) && IsPossible(player, row);
    }

    static bool HasHours(SheetRow row) => row["StartTime"] != "" && row["EndTime"] != "";

    static bool IsItsHour(Player player, SheetRow row)
    {
        static TimeSpan Time(string text) => TimeSpan.ParseExact(text, "hh'/'mm", CultureInfo.InvariantCulture);
        var now = player.LocalTime.TimeOfDay;
        return Time(row["StartTime"]) <= now && now <= Time(row["EndTime"]);
    }

    /// <summary>One quest is complete when no other of the day is left to do.</summary>
    static void CompleteAllDaily(Player player)
    {
        var quests = player.Data.quests;
        if (quests.Find(quest => Row(quest.id)["RequireID"] == ALL_DAILY) is not { } all) return;
        bool IsLeft(QuestNode quest) => quest.state != QuestStateType.QUEST_STATE_TYPE_COMPLETE && Row(quest.id) is var row
            && IsDaily(row) && !HasHours(row) && row["QuestTemp"] != "FACEBOOKLINK" && IsPossible(player, row);
        if (!quests.Exists(quest => quest != all && IsLeft(quest))) Complete(all, player.Turn);
    }

    static bool IsPossible(Player player, SheetRow row) =>
        (row["CampaignLock"] is var stop && (stop == "" || Road.IsReached(player, stop))) && MeetsCondition(player, row);

    static bool MeetsCondition(Player player, SheetRow row)
    {
        var id = row["ConditionID"];
        return row["ConditionType"] switch
        {
            "" => true,
            "PLAYERLEVEL" => player.Data.level >= row.Int("ConditionCount"),
            "BUILDINGUNLOCK" => CityAnswers.IsOpen(player, Enum.Parse<BuildingType>("BUILDING_" + id)),
            "MAPUNLOCK" => Road.IsChapterReached(player, id),
            "TUTORIALUNLOCK" => Lessons.Knows(player, id),
            "FRONTQUEST" => player.Data.questHistory.Exists(quest => quest.baseId == id),
            "TIMELIMIT" => player.LocalTime < DateTime.ParseExact(id, "yyyy/MM/dd", CultureInfo.InvariantCulture),
            var other => throw new NotSupportedException($"Quests know no condition {other}."),
        };
    }

    static bool IsDaily(SheetRow row) => row["QuestType"] == DAILY;
}
