namespace Quarnel;

/// <summary>The rewards of the present world boss.</summary>
public sealed class UIWorldBossBonusReportInfo
{
    public float totalDamage;       // the player's
    public List<UIGameThingInfo> lootList = [];
    public List<UIWorldBossFinalRewardInfo> finalRewardList = [];
}

/// <summary>What a rank, or so much damage, is paid at the end.</summary>
public sealed class UIWorldBossFinalRewardInfo
{
    public string name = "";
    public int rank;
    public float totalDamage;
    public List<UIGameThingInfo> rewardList = [];
}
