namespace Quarnel;

/// <summary>A reward in full, for its tip.</summary>
public sealed class UICombatRewardDetail : UICombatReward
{
    public string requirements = "";
    public int price, ownCount;
    public string description = "", dropRateDesc = "";
    public bool useTexture;
}
