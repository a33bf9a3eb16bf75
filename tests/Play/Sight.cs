/*
 * Finds what a click would really reach by testing one point of each candidate, its centre: a
 * widget must be topmost there, and a collider must be the first thing a camera ray hits where no
 * control lies above it.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>What lies open to a finger: controls, and whatever in the scene is not hidden behind them.</summary>
static class Sight
{
    public static IEnumerable<(Node Node, Vector2 Place)> Things()
    {
        foreach (var widget in GameUI.Objects!.Node.GetAllDown<Widget>())
        {
            if (!widget.Touchable || !widget.IsVisible) continue;
            var place = UiHost.CentreOf(widget.Node);
            if (IsOnScreen(place) && UiInput.Top(place) == widget.Node) yield return (widget.Node, place);
        }
        if (Camera.Main is not { } camera) yield break;
        foreach (var shape in World.Current.Root.GetAllDown<Collider>())
        {
            var seen = camera.ToScreen(shape.Bounds.Centre);
            var place = new Vector2(seen.X, seen.Y);
            // Depth is tested too, because a point behind the camera can still project to a place
            // on the screen.
            if (seen.Z <= 0 || !IsOnScreen(place) || UiInput.IsOverUi(place)) continue;
            if (Physics.Cast(camera.RayAt(place), float.PositiveInfinity, -1, out var hit) && hit.Collider == shape) yield return (shape.Node, place);
        }
    }

    static bool IsOnScreen(Vector2 place) => place.X >= 0 && place.Y >= 0 && place.X < Screen.Width && place.Y < Screen.Height;
}
