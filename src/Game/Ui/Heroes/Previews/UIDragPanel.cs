namespace Quarnel;

/// <summary>Lies over a model and turns a drag into an angle.</summary>
public abstract class UIDragPanel : Component
{
    const float WIDTH_WITHOUT_WIDGET = 1000;

    /// <summary>What a drag across the whole width gives.</summary>
    public int degrees = 360;

    /// <summary>In pixels, as the window is now.</summary>
    float ValidWidth => Node.Get<Widget>() is { Width: > 0 } widget ? widget.Width * Root.PixelsPerUnit : WIDTH_WITHOUT_WIDGET;

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().OnDrag.Add(OnDrag);

    protected abstract void DoDragLogic(float deltaDegree);

    void OnDrag(Vector2 delta) => DoDragLogic(delta.X * degrees / ValidWidth);
}
