/*
 * Puts a copy of a named template on the stage and acts as its own host: Show passes the viewer to
 * the base, which calls back SetupViewport for the two markers.
 */
namespace Quarnel;

/// <summary>Shows any built-in template, between corner markers of its own.</summary>
public sealed class GameModelViewer : ModelViewer, IModelViewerHost
{
    public bool autoPlayAnimations = true;
    public Node? viewportTopLeft, viewportBottomRight;

    public void Show() => Show(this, 0);

    public void SetupViewport(Viewport viewport, out bool fullscreen)
    {
        fullscreen = false;
        viewport.TopLeft = viewportTopLeft;
        viewport.BottomRight = viewportBottomRight;
    }

    public void SetModel(string? name)
    {
        // Emptied before the name is checked, so a null, empty or unknown name leaves the stage
        // bare.
        Clear();
        if (string.IsNullOrEmpty(name)) return;
        if (BuiltIn.Load<Node>(name) is not { } template)
        {
            Log.Warn($"Model not found: \"{name}\"");
            return;
        }
        var model = template.Copy(stageTrans);
        model.SetLayer(Layers.Find("GameModelView"));
        if (autoPlayAnimations) model.Add<AutoPlayAnimations>();
    }

    [Template(nameof(GameModelViewer))]
    static void Build(Node set) => Furnish<GameModelViewer>(set, new(0, -1200, 0), "GameModelView");
}
