/*
 * Describes the season's design rows: single tasks or point rewards, and the missions that group
 * tasks. Load fills each object from one sheet row. ToKey builds the lookup key for tasks and
 * deeds alike, so both sides must go through it to meet.
 */
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>A season's task, or a reward for a total of points.</summary>
public sealed class ResSeasonEventInfo
{
    public string id = "";
    public int missionId;
    public SeasonEventType type;
    public string claimDesc = "", icon = "";
    public Requirement requirement;
    public int requirementCount;
    /// <summary>The deed that counts.</summary>
    public GameEventType condition;
    public string conditionId = "";
    public int conditionCount, conditionLevel;
    /// <summary>Points that the task gives.</summary>
    public int activeness;
    public string predecessorNode = "";
    public int starCount;
    public string shareLink = "";
    public List<GameThingInfo> rewards = [];

    /// <summary>
    /// Computed from the current fields on each read, so a task filed before its condition is
    /// loaded would sit under the wrong key.
    /// </summary>
    public string Key => ToKey(condition, conditionId);

    /// <summary>Under which tasks are found by a deed. Only few deeds are for one thing alone.</summary>
    public static string ToKey(GameEventType eventType, string? id)
    {
        // The ranges follow the numeric order of the enum's members, so inserting or reordering
        // members there can change which deeds ignore their id.
        var isForAnything = eventType is >= GAME_EVENT_TYPE_USEITEM and <= GAME_EVENT_TYPE_FORTUNETELLER
            or >= GAME_EVENT_TYPE_PVPMATCH and <= GAME_EVENT_TYPE_CAMPAIGN
            or GAME_EVENT_TYPE_PROMOTEHEROES or GAME_EVENT_TYPE_EQUIPHEROITEM or GAME_EVENT_TYPE_EQUIPRUNE or GAME_EVENT_TYPE_CAMPAIGN_RAID
            or GAME_EVENT_TYPE_DUNGEON_END_BATTLE or GAME_EVENT_TYPE_AWAKENINGHEROS
            or >= GAME_EVENT_TYPE_BUYRESOURCE and <= GAME_EVENT_TYPE_EVOLVETROOPS;
        // PROMOTEHEROES with any id gives just the type's name. For a type outside the pattern,
        // the id "Gold" adds "_gold", in lower case so that spelling differences in case still
        // match; a null or empty id adds nothing.
        return isForAnything || string.IsNullOrEmpty(id) ? eventType.ToString() : $"{eventType}_{id.ToLowerInvariant()}";
    }

    /// <summary>
    /// Absent cells become empty text, 0 or the named enum fallback. A missionId of 0 therefore
    /// means that the task belongs to no mission.
    /// </summary>
    public void Load(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");
        int Number(string column) => sheet.GetInt(tab, column, row, 0);

        id = Text("PurchaseId");
        missionId = Number("MissionId");
        type = sheet.GetEnum(tab, "Type", row, SeasonEventType.SET_UNKNOW);
        claimDesc = Text("Desc");
        icon = Text("Icon");
        requirement = sheet.GetEnum(tab, "Requirement", row, Requirement.NoRequirement);
        requirementCount = Number("RequireCount");
        condition = sheet.GetContainEnum(tab, "Condition", row, GAME_EVENT_TYPE_INVALID);
        conditionId = Text("ConditionId");
        conditionCount = Number("ConditionCount");
        conditionLevel = Number("ConditionLevel");
        activeness = Number("Activeness");
        predecessorNode = Text("PredecessorNode");
        starCount = Number("StarCount");
        shareLink = Text("ShareLink");
        // Reuses the quest reader, so a change to its reward columns affects this sheet too.
        rewards = ResQuestInfo.ReadRewards(sheet, tab, row);
    }
}

/// <summary>A season's mission: some tasks under one heading.</summary>
public sealed class resEventMission
{
    public int missionId;
    public string missionDesc = "", icon = "";
    public int missionCount;
    /// <summary>
    /// Load leaves this list empty; the season's loader fills it by matching missionId.
    /// </summary>
    public readonly List<ResSeasonEventInfo> list = [];

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        missionId = sheet.GetInt(tab, "MissionId", row, 0);
        missionDesc = sheet.GetString(tab, "Desc", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        missionCount = sheet.GetInt(tab, "MissionCount", row, 0);
    }
}
