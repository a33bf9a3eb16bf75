/*
 * Works out a width from the container, the camera or the screen, derives the height from the
 * shape in initialSize, and writes both to a panel's clip, a widget or the node's scale. It runs
 * at the first frame and then each frame, unless runOnlyOnce switches the component off after a
 * pass. The Resized event still arrives then, as it is dropped only on destruction.
 */
namespace Quarnel;

/// <summary>Gives its widget a share of another one's width, or of the screen's, and keeps its shape.</summary>
public sealed class StretchBasedOnWidth : Component
{
    public Camera? uiCamera;
    public Node? container;
    public bool runOnlyOnce = true;                     // and once after each change of the screen
    public float relativeSize = 1;
    public Vector2 initialSize = Vector2.One;           // the shape
    public Vector2 borderPadding;

    bool mStarted;

    protected override void OnCreated() => UiInput.Resized += ScreenSizeChanged;

    protected override void OnDestroyed() => UiInput.Resized -= ScreenSizeChanged;

    protected override void OnFirstFrame()
    {
        mStarted = true;
        Stretch();
    }

    protected override void OnFrame() => Stretch();

    void ScreenSizeChanged()
    {
        // Before the first frame there is nothing to redo, and without runOnlyOnce OnFrame sees to
        // it.
        if (mStarted && runOnlyOnce) Stretch();
    }

    void Stretch()
    {
        var width = ReferenceWidth() * relativeSize;
        // A reference of 800, relativeSize 0.5 and a shape of 2 by 1 give 400 by 200, less the
        // padding. initialSize.X must not be 0.
        var size = new Vector2(width, width * initialSize.Y / initialSize.X) - borderPadding;
        if (Node.Get<Panel>() is { Clips: true } panel) panel.Clip = new(panel.Clip.Centre.X - size.X / 2, panel.Clip.Centre.Y - size.Y / 2, size.X, size.Y);
        else if (Node.Get<Widget>() is { } widget) (widget.Width, widget.Height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        // Without a widget the scale itself carries the size. With one it must be 1, or the size
        // would be multiplied again.
        Node.LocalScale = Node.Get<Widget>() is null ? new(size, Node.LocalScale.Z) : Vector3.One;
        if (runOnlyOnce) Enabled = false;
    }

    float ReferenceWidth()
    {
        if (container == null) return uiCamera.OrNone() is { } camera ? camera.PixelSize.X / Root.PixelsPerUnit : Root.ActiveWidth;
        if (container.Get<Panel>() is { } panel) return panel.Clips ? panel.FinalClip.Width : Root.ActiveWidth;
        return Widgets.Bounds(container, Node.Parent ?? container, childrenToo: container.Get<Widget>() is null).Size.X;
    }
}
