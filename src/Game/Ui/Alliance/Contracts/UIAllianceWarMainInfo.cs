/*
 * Holds the state of an alliance war, with matching sets of fields for the player's alliance and
 * its opponent.
 */
namespace Quarnel;

public enum AllianceWarStatus { InProgress, Victory, FAIL, NONE }

/// <summary>The alliance war as a whole.</summary>
public sealed class UIAllianceWarMainInfo
{
    public AllianceWarStatus WarInProgress;
    public AllianceWarPhase WarPhase;
    public string ownAllianceName = "";
    public int ownScore, ownIconIndex, ownFrameIndex, ownWinRound;
    public List<UIAllianceWarRealmInfo> ownRealms = [];
    public string oppAllianceName = "";
    public int oppScore, oppIconIndex, oppFrameIndex, oppWinRound;
    public List<UIAllianceWarRealmInfo> oppRealms = [];
    public int maxScore;
}

/// <summary>
/// One element's realm within an alliance's list; both sides use the same type.
/// </summary>
public sealed class UIAllianceWarRealmInfo
{
    public Element element;
    public int realmPoint, genRate;
    public long genTime;
}
