/*
 * Holds what a setup screen draws about a battle: names, costs, enemies, loot and tiers. The base
 * class has what the modes share, and the subclasses add rules, raids or progress. Constructors
 * that set BattleMode let code choose by mode without testing the type.
 */
namespace Quarnel;

/// <summary>The battle that a setup screen shows.</summary>
public class UICampaignBaseInfo
{
    public string campaignName = "", regionBg = "";
    public bool isLock;
    public int foodCost;
    public string campaignDescription = "";
    public int enemiesPower;
    public List<UIBattlePveHeroInfo> armyHeros = [];
    public List<UIGameThingInfo> loots = [];
    public int chapter;
    public string link = "";
    /// <summary>
    /// Nothing here keeps selectTier between minTier and maxTier; whoever fills in the three has
    /// to.
    /// </summary>
    public int selectTier, maxTier, minTier;
    public BattleMode BattleMode;
}

public sealed class UICampaignInfo : UICampaignBaseInfo
{
    public int starLevel, raidFoodCost, raidCost, difficulty, challengeTicketCost;
    public bool isRaidWork;
    public int playCount;
    public bool isFinal;  // last one of its chapter

    public UICampaignInfo() => BattleMode = BattleMode.BATTLE_MODE_CAMPAIGN;
}

public class UIWorldBossCampaignInfo : UICampaignBaseInfo
{
    public string ruleTitle = "", ruleContent = "";
    public int resetTime;

    public UIWorldBossCampaignInfo() => BattleMode = BattleMode.BATTLE_MODE_WORLDBOSS;
}

public sealed class UIAllianceMiniBoss : UIWorldBossCampaignInfo
{
    /// <summary>
    /// The base constructor runs first and sets the world boss mode, so this assignment replaces
    /// it. Without it a mini boss would pass for a world boss.
    /// </summary>
    public UIAllianceMiniBoss() => BattleMode = BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS;
}

/// <summary>
/// Has the same rule fields as the world boss class but does not derive from it, so a type test for
/// that class does not match.
/// </summary>
public sealed class UIAllianceRaidCampaignInfo : UICampaignBaseInfo
{
    public string ruleTitle = "", ruleContent = "";
    public int resetTime;

    public UIAllianceRaidCampaignInfo() => BattleMode = BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
}

public sealed class UIRandomDungeonCampaignInfo : UICampaignBaseInfo
{
    public string ruleTitle = "", ruleContent = "";
    /// <summary>
    /// A long, unlike the int resetTime of other modes, so copying it into an int could lose part
    /// of the value.
    /// </summary>
    public long closeTime;

    public UIRandomDungeonCampaignInfo() => BattleMode = BattleMode.BATTLE_MODE_RANDOM_DUNGEON;
}

/// <summary>
/// Sets no BattleMode, which stays at the enum's zero value until the creator assigns one.
/// </summary>
public sealed class UIRolCampaignInfo : UICampaignBaseInfo
{
    public float rolProgress;
    public int maxStage, tier;
    public string availableIcon = "", ruleTitle = "", ruleContent = "";
    public int resetTime;
    public List<string> runeIcons = [];
}
