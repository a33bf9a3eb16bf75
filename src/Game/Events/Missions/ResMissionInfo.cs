/*
 * Holds one row of the mission design, which LoadFrom fills column by column. The mission board
 * joins it with the realm's node of the same id to check a party, reckon times and show rewards.
 */
namespace Quarnel;

/// <summary>The design of a mission, for which heroes leave the town for hours.</summary>
public sealed class ResMissionInfo
{
    const int REWARD_SLOTS = 3;

    /// <summary>Between the two counts, as luck will have it.</summary>
    public sealed record Reward(GameThing Thing, string Id, int CountMin, int CountMax);

    public string questID = "";
    /// <summary>
    /// May be a fraction; the board multiplies it into seconds and rounds up.
    /// </summary>
    public float needHourTime;
    public QuestType questType;
    /// <summary>Whose heroes bring home more.</summary>
    public Element requireType;
    /// <summary>
    /// requireHeroSlot is the exact size of the party, not an upper limit.
    /// </summary>
    public int weight, requireLevel, requireHeroSlot;
    public List<Reward> rewards = [];
    /// <summary>
    /// If it is not empty, the board adds a chest to the rewards promised.
    /// </summary>
    public string rewardSpecial = "";
    public int priority;
    public string locTagName = "", locTagDesc = "", locTagRuleDesc = "", Icon = "";
    public int frameColorRank;

    /// <summary>
    /// Call it once per object: the rewards are appended, so a second call would double them.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");
        int Number(string column) => sheet.GetInt(tab, column, row, 0);

        questID = Text("QuestID");
        needHourTime = sheet.GetFloat(tab, "NeedHourTime", row, 0);
        questType = sheet.GetContainEnum(tab, "QuestType", row, QuestType.QUEST_TYPE_INVALID);
        requireType = sheet.GetContainEnum(tab, "RequireType", row, Element.NULL);
        weight = Number("Weight");
        requireLevel = Number("RequireLevel");
        requireHeroSlot = Number("RequireHeroSlot");
        // Columns count from 1, as in RewardThing1. An empty slot is skipped without ending the
        // loop, so slots 1 and 3 alone give a list of two, and an index in it does not tell the
        // slot.
        for (var slot = 1; slot <= REWARD_SLOTS; slot++)
        {
            var thing = sheet.GetEnum(tab, $"RewardThing{slot}", row, GameThing.GameNone);
            if (thing != GameThing.GameNone)
                rewards.Add(new(thing, Text($"RewardID{slot}"), Number($"RewardCountMin{slot}"), Number($"RewardCountMax{slot}")));
        }
        rewardSpecial = Text("RewardSpecial");
        priority = Number("Priority");
        locTagName = Text("LocTagName");
        locTagDesc = Text("LocTagDesc");
        locTagRuleDesc = Text("LocTagRuleDesc");
        Icon = Text("Icon");
        frameColorRank = Number("FrameColorRank");
    }
}
