namespace Quarnel;

/// <summary>Somebody has reached a level: the player, or his alliance.</summary>
public sealed class UIPlayerLevelUpInfo
{
    public string name = "", icon = "";
    public int levelFrom, levelTo, maxHeroLevel;

    /// <summary>Empty for the player's own.</summary>
    public string title = "", tip = "";

    public List<UIGameThingInfo>? rewards;
}
