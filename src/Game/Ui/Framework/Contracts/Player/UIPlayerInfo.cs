/*
 * A flat record of one player, used for the player himself and for opponents alike.
 */
namespace Quarnel;

/// <summary>A player in short.</summary>
public sealed class UIPlayerInfo
{
    public string name = "";
    public int level, userVip, expCurrent, expTotal;
    public string icon = "";
    public int rating;
    public string allianceName = "";
    public int gemCurrency;
    public string playerID = "", frameIcon = "";
    public int hearts;
}
