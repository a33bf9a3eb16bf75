namespace Quarnel;

public enum UICampaignHUDType
{
    World_Name, World_Lock, Region_Base, Region_Banner, Region_Boss, Region_Stars, Region_Name, Region_Raid, Region_Reward, Empty,
}

/// <summary>The one thing that floats over a stop.</summary>
public sealed class UICampaignHUDInfo
{
    public UICampaignHUDType hudType = UICampaignHUDType.Empty;
    public int intValue;                // stars
    public string strValue = "";        // the key of a name, or a boss's portrait
    public float progress;              // of a raid, from 0 to 1
    public List<UIGameThingInfo>? rewards;
}
