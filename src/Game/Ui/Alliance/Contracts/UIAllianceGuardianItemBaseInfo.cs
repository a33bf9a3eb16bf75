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
    public int recallableMinTime, hireEarn;

    public bool isDisPatched => id != "" && !isLock;
    public bool isEmpty => id == "" && !isLock;
    public bool isRecallable => defenseTime >= recallableMinTime;

    /// <summary>Only whole hours earn.</summary>
    public int GetDefenseTimeEarn() => defenseTime / 3600 * GameCore.Configuration.GetInt("AllianceGuardianIncomePerHour", 0);
}
