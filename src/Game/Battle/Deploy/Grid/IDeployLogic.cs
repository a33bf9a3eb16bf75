namespace Quarnel;

/// <summary>Finds the cell on which a unit starts.</summary>
public interface IDeployLogic
{
    void Reset();

    /// <summary>The cell's place in the world; zero when none is free.</summary>
    Vector3 GetPosition(string id, DeployAreaArmy? area, UnitType inType);
}
