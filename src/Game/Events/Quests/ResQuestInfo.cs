/*
 * Describes one quest as a row of a design sheet, filled by LoadFrom. Absent cells fall back to
 * empty text, zero, false or an INVALID enum value, and the Is... properties test for those same
 * fallbacks. Changing a default therefore changes how quests are classified. ReadRewards is static
 * so that other sheets with the same reward columns can share it.
 */
namespace Quarnel;

/// <summary>The design of a daily quest or an achievement.</summary>
public sealed class ResQuestInfo
{
    public string questID = "";
    public int priority;
    public QuestType questType;
    public bool showRemainTime;
    /// <summary>The deed that counts.</summary>
    public GameEventType tempType;
    public string startTime = "", endTime = "", shareLink = "";
    public int requireCount, requireLevel;
    public string requireID = "";
    public List<GameThingInfo> rewards = [];
    public QuestConditionType conditionType;
    public string conditionID = "";
    public int conditionCount;
    public string locTagName = "", locTagDesc = "", locTagDetailDesc = "", Icon = "", locTagObjective = "";
    public int frameColorRank;
    public string campaignLock = "";

    /// <summary>Done when all others of the day are.</summary>
    public bool IsExDaily => questType == QuestType.QUEST_TYPE_DAILY && tempType == GameEventType.GAME_EVENT_TYPE_QUESTCOMPLETE && requireID == "AllDaily";

    /// <summary>
    /// Needs both ends: a row with a start but no end counts as having no time limit.
    /// </summary>
    public bool IsTimeLimit => startTime != "" && endTime != "";
    public bool IsCampaignLock => campaignLock != "";
    /// <summary>
    /// Depends on the condition type alone; conditionID and conditionCount are not looked at.
    /// </summary>
    public bool IsCondition => conditionType != QuestConditionType.QUEST_CONDITION_INVALID;

    /// <summary>
    /// Overwrites each design field from the given row, so loading into a used object leaves
    /// nothing of the earlier row.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");
        // An absent number reads as 0, the same as a written 0, so the two cannot be told apart
        // afterwards.
        int Number(string column) => sheet.GetInt(tab, column, row, 0);

        questID = Text("QuestID");
        priority = Number("Priority");
        // An absent quest type becomes INVALID, which also makes IsExDaily false.
        questType = sheet.GetContainEnum(tab, "QuestType", row, QuestType.QUEST_TYPE_INVALID);
        showRemainTime = sheet.GetBool(tab, "ShowRemainTime", row, false);
        tempType = sheet.GetContainEnum(tab, "QuestTemp", row, GameEventType.GAME_EVENT_TYPE_INVALID);
        startTime = Text("StartTime");
        endTime = Text("EndTime");
        shareLink = Text("ShareLink");
        requireCount = Number("RequireCount");
        requireLevel = Number("RequireLevel");
        requireID = Text("RequireID");
        rewards = ReadRewards(sheet, tab, row);
        conditionType = sheet.GetContainEnum(tab, "ConditionType", row, QuestConditionType.QUEST_CONDITION_INVALID);
        conditionID = Text("ConditionID");
        conditionCount = Number("ConditionCount");
        locTagName = Text("LocTagName");
        locTagDesc = Text("LocTagDesc");
        locTagDetailDesc = Text("LocTagDetailDesc");
        Icon = Text("Icon");
        locTagObjective = Text("LocTagObjective");
        frameColorRank = Number("FrameColorRank");
        campaignLock = Text("CampaignLock");
    }

    /// <summary>All sheets that ask for deeds have the same columns.</summary>
    public static List<GameThingInfo> ReadRewards(Spreadsheet sheet, string tab, int row) =>
        sheet.GetThings(tab, row, "RewardThing", "RewardID", "RewardCount");
}
