/*
 * Plain data that the quest screen's lists and panels draw from, with a shared base for quests and
 * missions. Names and descriptions are localisation keys, looked up when a row is drawn.
 */
namespace Quarnel;

/// <summary>A quest or a mission.</summary>
public class UIQuestBaseInfo
{
    public QuestType questType;
    public string questID = "", questIcon = "";
    public int priority, colorRank;
    public string questName = "", description = "", detailDesc = "";
    public bool claim;
    public int remainTime;  // seconds
    public List<UIGameThingInfo> rewards = [];
}

/// <summary>A daily quest or an achievement.</summary>
public sealed class UIQuestItemInfo : UIQuestBaseInfo
{
    public GameEventType tempType;
    /// <summary>
    /// keepTime picks which of two colours the row's time gets; showRemainTime decides whether the
    /// time is seen.
    /// </summary>
    public bool showRemainTime, keepTime = true;
    public string objectiveStr = "", progress = "";
    public bool isFinished;
}

public sealed class UIMissionItemInfo : UIQuestBaseInfo
{
    public List<UIBattleHeroInfo> heroInfoList = [];
    public MissionStateType state;
    public float needHourTime;
    public string heroTagType = "";
    public int heroXpReward, heroSlot;
    public string bonusStr = "";
    public bool specialbonus;
}

/// <summary>A hero that can be sent on a mission.</summary>
public sealed class UIMissionHeroInfo : UIBattlePveHeroInfo
{
    public string heroId = "";
    /// <summary>
    /// The hero panel writes `selected` as tiles are tapped. A hero with inMissionProgress gets a
    /// tile that can't be clicked.
    /// </summary>
    public bool selected, inMissionProgress, bonusMark;
}
