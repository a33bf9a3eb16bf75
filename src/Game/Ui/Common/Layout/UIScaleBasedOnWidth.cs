/*
 * Sets the node's scale to the screen's width divided by screenWidth, at the first frame and after
 * that as runOnlyOnce allows. Disabling the component ends the work of each frame, while the
 * Resized event still leads to Scale.
 */
namespace Quarnel;

/// <summary>Scales its node with the screen's width.</summary>
public sealed class UIScaleBasedOnWidth : Component
{
    public Camera? uiCamera;
    public bool runOnlyOnce = true;             // and once after each change of the screen
    public int screenWidth = 1024;              // at which the scale is 1
    public Vector2 initialSize = Vector2.One;

    bool mStarted;

    protected override void OnCreated() => UiInput.Resized += ScreenSizeChanged;

    protected override void OnDestroyed() => UiInput.Resized -= ScreenSizeChanged;

    protected override void OnFirstFrame()
    {
        mStarted = true;
        Scale();
    }

    protected override void OnFrame() => Scale();

    void ScreenSizeChanged()
    {
        if (mStarted && runOnlyOnce) Scale();
    }

    void Scale()
    {
        // Under a Root the pixels are turned into its units first; elsewhere they count as they
        // are.
        var width = (uiCamera.OrNone()?.PixelSize.X ?? Screen.Width) / (Root.Of(Node) is null ? 1 : Root.PixelsPerUnit);
        // A width of 1536 with a screenWidth of 1024 gives 1.5.
        var scale = width / screenWidth;
        Node.LocalScale = new(scale, scale * initialSize.Y / initialSize.X, Node.LocalScale.Z);
        if (runOnlyOnce) Enabled = false;
    }
}
