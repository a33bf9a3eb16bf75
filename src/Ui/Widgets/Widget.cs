namespace Quarnel.Ui;

/// <summary>A rectangle of the interface, in canvas units round its node. By itself it shows nothing, but fades and anchors what is below it.</summary>
public class Widget : Component
{
    public int Width { get; set; } = 100;
    public int Height { get; set; } = 100;
    public int Depth { get; set; }
    public float Alpha { get; set; } = 1;
    public Vector4 Color { get; set; } = Colours.White;
    public Pivot Pivot { get; set; } = Pivot.Center;
    public Anchors Anchors { get; } = new();
    public bool Touchable { get; set; }
    public float Grey { get; set; }             // 1 = without colour
    public virtual Material? Material { get; set; }

    /// <summary>Its rectangle round the node.</summary>
    public Rect Area => default;

    /// <summary>In the world: bottom left, top left, top right, bottom right. The array is filled anew at each question.</summary>
    public virtual Vector3[] Corners => [];

    /// <summary>The panel that draws it.</summary>
    public Panel? Panel => null;

    /// <summary>Live, and neither faded out nor outside its panel's clip.</summary>
    public bool IsVisible => IsLive;

    /// <summary>Takes the present distances to the anchors' targets as their offsets.</summary>
    public void ResetAnchors() { }
    public void UpdateAnchors() { }

    /// <summary>Its picture is filled again before the next drawing.</summary>
    public void MarkChanged() { }

    /// <summary>What the picture covers of the rectangle: left, bottom, right, top.</summary>
    protected virtual Vector4 DrawingDimensions => default;
    protected virtual void OnFill(Quads quads) { }
}
