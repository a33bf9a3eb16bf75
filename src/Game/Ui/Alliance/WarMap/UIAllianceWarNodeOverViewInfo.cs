namespace Quarnel;

/// <summary>A place of the war in the list of all.</summary>
public sealed class UIAllianceWarNodeOverViewInfo
{
    public string node = "";
    public int number;  // within its tier
    public string iconFrame = "", icon = "", playerName = "";
    public int teamPower;
    public float shieldTime;  // seconds
    public int defendedCount, defendedPoint;
    public bool bounty, isOwn, isSelf;
    public List<AbilityInfo> buffList = [];
    public List<GameThingInfo> costList = [];
}
