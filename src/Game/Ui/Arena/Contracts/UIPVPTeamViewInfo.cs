namespace Quarnel;

/// <summary>Whoever stands on a place of the arena, and what it costs to move him.</summary>
public sealed class UIPVPTeamViewInfo
{
    public string playerIcon = "", playerFrame = "", playerName = "", allianceName = "";
    public int pvpPower, pvpReputation;
    /// <summary>Someone else to attack; else the player's own defence.</summary>
    public bool isAttack;
    public int ownDefensePoint, maxDefensePoint;
    public List<UIBattleHeroInfo> units = [];
    public UIGameThingInfo? attackCostInfo, changeCostInfo, challengeCostInfo, challenge2CostInfo;
    public List<UIPVPRealmBuffInfo> realmBuffs = [];
}

public sealed class UIPVPRankingViewInfo
{
    public string ownDesc = "";
    public List<UIRankListItemInfo> rankList = [];
    /// <summary>The ranking that pays best today.</summary>
    public string notice = "";
}

public sealed class UIPVPRewardsViewInfo
{
    public string timeDesc = "";
    public List<UIRankListItemBaseInfo> rewardList = [];
}

public sealed class UIPVPHistoryViewInfo
{
    /// <summary>Shows the attacks first.</summary>
    public bool isAttack;
    public List<UIReplayInfo> attackList = [], defendList = [];
}

public sealed class UIPVPRefillViewInfo
{
    public string desc = "";
    public int count;

    public static UIPVPRefillViewInfo Of(int tickets, int price) =>
        new() { count = price, desc = UIUtility.Format(UIUtility.GetLocal("PVP/REFILL_COST_NOTICE"), tickets, price) };
}

/// <summary>What a ground gives to whoever defends it.</summary>
public sealed class UIPVPRealmBuffInfo
{
    public string icon = "";
    public AbilityData? abilityData;
    public Vector3 offset;
    public bool canTip;
    public int level;
}
