/*
 * Describes one alliance to a player who may join it, with a status for joining.
 */
namespace Quarnel;

public enum UIAllianceJoinStatus { Enable, Full, LevelLimit }

public sealed class UIAllianceJoinInfo
{
    public string allianceId = "", country = "";
    public int iconIndex;
    public string nameValue = "", declaration = "";
    public UIAllianceJoinStatus joinStatus;
}
