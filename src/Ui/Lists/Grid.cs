namespace Quarnel.Ui;

public enum Sorting : byte { None, Name, Custom }

public enum GridDirection : byte { Right, Down }

/// <summary>Lays its children out in cells of one size.</summary>
public class Grid : Arrangement
{
    public float CellWidth { get; set; } = 200;
    public float CellHeight { get; set; } = 200;
    /// <summary>0 = a single line.</summary>
    public int MaxPerLine { get; set; }
    /// <summary>Where the next cell of a line lies.</summary>
    public GridDirection Direction { get; set; }
    /// <summary>The point of the whole that lies on the node.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    protected override void Arrange(List<Node> children)
    {
        var perLine = MaxPerLine > 0 ? MaxPerLine : Math.Max(1, children.Count);
        var (along, lines) = (Math.Min(perLine, children.Count), (children.Count + perLine - 1) / perLine);
        var (columns, rows) = Direction == GridDirection.Right ? (along, lines) : (lines, along);
        var share = Pivot.Share();
        var start = new Vector2(-share.X * (columns - 1) * CellWidth, (1 - share.Y) * (rows - 1) * CellHeight);
        for (var i = 0; i < children.Count; i++)
        {
            var (column, row) = Direction == GridDirection.Right ? (i % perLine, i / perLine) : (i / perLine, i % perLine);
            children[i].LocalPosition = new(start.X + column * CellWidth, start.Y - row * CellHeight, children[i].LocalPosition.Z);
        }
    }
}
