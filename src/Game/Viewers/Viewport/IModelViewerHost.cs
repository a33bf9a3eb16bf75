namespace Quarnel;

/// <summary>A screen that has a rectangle for a viewer to draw into.</summary>
public interface IModelViewerHost
{
    void SetupViewport(Viewport viewport, out bool fullscreen);
}

/// <summary>The rectangle of a <c>view3d</c> element. A screen binds one and answers for it.</summary>
public sealed class ModelViewerHostHelper : IModelViewerHost
{
    public Node? topLeft, bottomRight;
    public float fullsize = 0.35f;

    public void SetupViewport(Viewport viewport, out bool fullscreen)
    {
        fullscreen = false;
        viewport.TopLeft = topLeft;
        viewport.BottomRight = bottomRight;
        viewport.FullSize = fullsize;
    }
}
