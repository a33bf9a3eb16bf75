using System.Numerics;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Something that the player sees: its node, and its middle in pixels from the bottom left.</summary>
readonly record struct Sight(Node Node, Vector2 Place)
{
    /// <summary>What is called so, also by the name under which lessons know it, then the labels that say so, then the things of that name in the scene.</summary>
    public static IEnumerable<Sight> Of(string name)
    {
        var widgets = World.Current.Root.GetAllDown<Widget>().FindAll(static widget => widget.IsVisible);
        return widgets.Where(widget => widget.Node.Name == name || widget.Node.Get<GameButton>()?.button == name)
            .Concat(widgets.Where(widget => widget is Label label && Says(label, name)))
            .Select(static widget => new Sight(widget.Node, Root.PixelsOf((widget.Corners[0] + widget.Corners[2]) / 2)))
            .Concat(InScene(name))
            .Where(static sight => sight.IsOnScreen);
    }

    /// <summary>The control that would get a touch meant for this; null when there is none in the way.</summary>
    public Node? Cover => UiInput.Top(Place) is { } hit && hit != Node && !hit.IsBelow(Node) && !Node.IsBelow(hit) ? hit : null;

    bool IsOnScreen => Place.X >= 0 && Place.Y >= 0 && Place.X < Screen.Width && Place.Y < Screen.Height;

    /// <summary>Three dots at the end stand for any rest.</summary>
    static bool Says(Label label, string text) =>
        text.EndsWith("...", StringComparison.Ordinal) ? label.PlainText.StartsWith(text[..^3], StringComparison.Ordinal) : label.PlainText == text;

    static IEnumerable<Sight> InScene(string name)
    {
        foreach (var renderer in Renderer.All.ToArray())
            if (renderer.Node.Name == name && Camera.Main?.ToScreen(renderer.Bounds.Centre) is { Z: > 0 } at)
                yield return new(renderer.Node, new(at.X, at.Y));
    }
}
