namespace Quarnel;

/// <summary>A hero that can be lent to the alliance's defence.</summary>
public class UIAllianceGuardianItemBaseInfo : UIBattlePlayerHeroInfo
{
    public string name = "", ownerName = "";
}

/// <summary>One of the player's guardian slots.</summary>
public sealed class UIAllianceGuardianOwnItemInfo : UIAllianceGuardianItemBaseInfo
{
    public int index, defenseTime;  // seconds guarded
    public string unLockRequirement = "";
    public bool enableUnLock;
    public int recallableMinTime;

    public bool isDisPatched => id != "" && !isLock;
    public bool isEmpty => id == "" && !isLock;
    public bool isRecallable => defenseTime >= recallableMinTime;
}
