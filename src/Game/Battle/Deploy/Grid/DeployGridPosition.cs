namespace Quarnel;

/// <summary>A cell of the field on which armies are placed: x is the column, y the row.</summary>
public readonly record struct DeployGridPosition(int x, int y)
{
    public static DeployGridPosition operator +(DeployGridPosition a, DeployGridPosition b) => new(a.x + b.x, a.y + b.y);

    public override int GetHashCode() => x.GetHashCode() ^ y.GetHashCode();

    public override string ToString() => $"[DeployGridPosition(x={x}, y={y})]";
}
