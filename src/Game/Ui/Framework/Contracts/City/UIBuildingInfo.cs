/*
 * Describes a city building for the screens that show it. The base class holds level, status, and
 * the cost and time of an upgrade; subclasses add production, storage or troops, and castle and
 * temple differ by type alone.
 */
namespace Quarnel;

public enum UIBuildingStatus { Idle, Upgrading, Training, UpgradingAndTraining }

/// <summary>A building of the city; the kinds add what only some of them have.</summary>
public class UIBuildingInfo
{
    public BuildingType type;
    public string name = "", cityName = "", icon = "";
    public int level;
    public UIBuildingStatus status;
    public string description = "";
    public float constructionTimeRemaining;
    public int constructionTimeTotal, upgradeCost, instantCost;
    public bool upgradable;
    /// <summary>
    /// Null by default, unlike the other texts, which start empty.
    /// </summary>
    public string? requirement;
    public ICityInfoProvider? infoProvider;

    /// <summary>
    /// A building can upgrade and train at once, so both states count; comparing with Upgrading
    /// alone would miss the second.
    /// </summary>
    public bool IsUpgrading => status is UIBuildingStatus.Upgrading or UIBuildingStatus.UpgradingAndTraining;
}

public sealed class UIBuildingInfoResource : UIBuildingInfo
{
    public int resourceCurrent, productionCurrent, capacityCurrent, productionNext, capacityNext, resourceCollect;
}

public sealed class UIBuildingInfoStorage : UIBuildingInfo
{
    public int resourceCurrent, capacityCurrent, capacityNext;
}

public sealed class UIBuildingInfoBarrack : UIBuildingInfo
{
    public UITroopInfo? troop;

    /// <summary>
    /// Read from the troop at each call, so there is no copy to keep up to date. Without a troop it
    /// is 0.
    /// </summary>
    public float trainingTimeRemaining => troop?.trainTimeRemainingTotal ?? 0;
    public int trainingTimeTotal => troop?.trainTimeTotal ?? 0;
}

public sealed class UIBuildingInfoCastle : UIBuildingInfo;

public sealed class UIBuildingInfoTemple : UIBuildingInfo;
