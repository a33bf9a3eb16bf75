/*
 * Declares how screens read the city's buildings and hear of changes to them; ICancelable is a
 * separate contract with a single call.
 */
namespace Quarnel;

/// <summary>The city's buildings.</summary>
public interface ICityInfoProvider
{
    void ForceUpdateHUD();
    void ToggleBuildingGuides(bool change, bool show);
    void ResetSelection();
    int BattleNum { get; }
    /// <summary>
    /// May be null, so check it before use.
    /// </summary>
    UIBuildingInfo? GetBuildingInfo(BuildingType building);
    event Action<BuildingType, bool, string>? onBuildingSelectionChanged;
    event Action<BuildingType>? onBuildingStatusChanged;
    event Action<string>? onPlayerItemChanged;
}

public interface ICancelable
{
    void CancelIt();
}
