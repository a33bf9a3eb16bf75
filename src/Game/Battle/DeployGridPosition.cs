namespace Quarnel;

/// <summary>A cell of the field on which armies are placed.</summary>
public readonly record struct DeployGridPosition(int x, int y);
