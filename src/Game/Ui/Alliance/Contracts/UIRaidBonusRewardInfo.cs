/*
 * Adds a number text, a player and damage to the item data it inherits.
 */
namespace Quarnel;

public sealed class UIRaidBonusRewardInfo : UIGameThingInfo
{
    public string number = "", playerName = "";
    public int totalDamage;
    public float inprocess;
}
