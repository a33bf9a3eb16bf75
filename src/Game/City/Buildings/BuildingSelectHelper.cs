namespace Quarnel;

/// <summary>Makes a building's shape answer taps.</summary>
public sealed class BuildingSelectHelper : Component, ISelectable
{
    public BuildingType buildingType;

    public void OnSelectionChanged(bool selected) => ISelectable.Tell(Node.Parent, selected);
}
