using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Flat ground in square cells, round its node; each cell knows whom it lets walk.</summary>
public sealed class NavGrid : Component
{
    public const int ALL = -1, NOBODY = 0;

    public float CellSize = 1;
    public int Columns = 1, Rows = 1;

    int[]? m_walkers;

    /// <summary>Whom a cell lets through: a bit for each kind of walker.</summary>
    public int this[int column, int row]
    {
        get => Cells[row * Columns + column];
        set => Cells[row * Columns + column] = value;
    }

    int[] Cells
    {
        get
        {
            if (m_walkers?.Length == Columns * Rows) return m_walkers;
            m_walkers = new int[Columns * Rows];
            Array.Fill(m_walkers, ALL);
            return m_walkers;
        }
    }

    Vector3 Corner => Node.Position - new Vector3(Columns, 0, Rows) * CellSize / 2;

    public Vector3 CentreOf(int column, int row) => Corner + new Vector3(column + 0.5f, 0, row + 0.5f) * CellSize;

    /// <summary>Finds the cell below or above a position; false beside the grid.</summary>
    public bool Find(Vector3 position, out int column, out int row)
    {
        var corner = Corner;
        column = (int)MathF.Floor((position.X - corner.X) / CellSize);
        row = (int)MathF.Floor((position.Z - corner.Z) / CellSize);
        return (uint)column < (uint)Columns && (uint)row < (uint)Rows;
    }

    protected internal override void OnEnabled() => World.State<Paths.Ground>().Grids.Add(this);
    protected internal override void OnDisabled() => World.State<Paths.Ground>().Grids.Remove(this);
}
