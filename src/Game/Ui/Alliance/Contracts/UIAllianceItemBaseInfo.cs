namespace Quarnel;

/// <summary>An alliance in a list, or the player's own.</summary>
public sealed class UIAllianceItemBaseInfo
{
    public string allianceId = "", nameValue = "";
    public int memberNum, requireLevel;
    public AllianceType allianceType;
    public string country = "";
    public int iconIndex;
    public string? allianceNotice;      // null leaves it as it is
    public int maxMemberNum;
    public string declaration = "";
    public bool applied, mask;
}
