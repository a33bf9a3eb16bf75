namespace Quarnel.Ui;

/// <summary>Lays its children out in lines; each column is as wide and each line as high as what stands in it.</summary>
public class Table : Arrangement
{
    readonly List<Bounds> m_boxes = [];

    public int Columns { get; set; } = 1;
    public Vector2 Padding { get; set; }
    /// <summary>The point of the whole that lies on the node.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    protected override void Arrange(List<Node> children)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, children.Count);
        m_boxes.Clear();
        foreach (var child in children) m_boxes.Add(BoxOf(child));
        var widths = new float[columns];
        var heights = new float[(children.Count + columns - 1) / columns];
        for (var i = 0; i < children.Count; i++)
        {
            widths[i % columns] = Math.Max(widths[i % columns], m_boxes[i].Size.X + 2 * Padding.X);
            heights[i / columns] = Math.Max(heights[i / columns], m_boxes[i].Size.Y + 2 * Padding.Y);
        }
        var share = Pivot.Share();
        var (left, top) = (-share.X * widths.Sum(), (1 - share.Y) * heights.Sum());
        for (var i = 0; i < children.Count; i++)
        {
            var (column, line) = (i % columns, i / columns);
            var corner = new Vector2(left + widths[..column].Sum() + Padding.X, top - heights[..line].Sum() - Padding.Y);
            children[i].LocalPosition = new(corner.X - m_boxes[i].Low.X, corner.Y - m_boxes[i].High.Y, children[i].LocalPosition.Z);
        }
    }

    /// <summary>Round the child's own origin; scaled as the child is.</summary>
    static Bounds BoxOf(Node child)
    {
        var box = Widgets.Bounds(child, child);
        return box.IsNone ? new(default, default) : new(box.Low * child.LocalScale, box.High * child.LocalScale);
    }
}
