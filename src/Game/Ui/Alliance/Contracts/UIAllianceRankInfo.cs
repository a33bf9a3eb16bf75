namespace Quarnel;

/// <summary>A row of the alliance or the alliance-war ranking.</summary>
public sealed class UIAllianceRankInfo
{
    public string allianceName = "", allianceIcon = "", allianceFrame = "";
    public int conqueringPower, rank;
}
