namespace Quarnel;

public enum AllianceWarNodeStatus { Neutral, Captured, Owned }

/// <summary>A node of the war map.</summary>
public class UIAllianceWarNodeBaseInfo
{
    public string nodeSlot = "";
    public int nodeLevel;
    public AllianceWarNodeStatus status;
    public bool isFriend;  // held by the player's alliance
    public int hubbleLeftTime, retreatLeftTime;  // seconds
    public int pointSlot;
    public string playerIcon = "", playerFrameIcon = "";
    public int teamPower;
}
