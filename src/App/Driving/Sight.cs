using System.Numerics;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Finds things on the screen by name.</summary>
static class Sight
{
    /// <summary>The middle of it in pixels from the bottom left; null when it can't be seen.</summary>
    public static Vector2? Find(string name)
    {
        foreach (var widget in World.Current.Root.GetAllDown<Widget>())
            if (widget.Node.Name == name && widget.IsVisible) return Root.PixelsOf((widget.Corners[0] + widget.Corners[2]) / 2);
        foreach (var renderer in Renderer.All)
            if (renderer.Node.Name == name && Camera.Main is { } camera && PlaceIn(camera, renderer.Bounds.Centre) is { } place) return place;
        return null;
    }

    static Vector2? PlaceIn(Camera camera, Vector3 world)
    {
        var at = camera.ToScreen(world);
        return at.Z > 0 && at.X >= 0 && at.Y >= 0 && at.X < Screen.Width && at.Y < Screen.Height ? new(at.X, at.Y) : null;
    }
}
