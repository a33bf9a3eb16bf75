namespace Quarnel;

/// <summary>Makes a building's shape answer taps.</summary>
public sealed class BuildingSelectHelper : Component
{
    public BuildingType buildingType;

    public void OnSelectionChanged(bool selected) => Node.Parent?.Send("OnSelectionChanged", selected);
}
