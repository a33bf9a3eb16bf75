namespace Quarnel.Ui;

/// <summary>Questions about all widgets below a node.</summary>
public static class Widgets
{
    /// <summary>The box round all widgets at and below a node, seen from another or from itself.</summary>
    public static Bounds Bounds(Node node, Node? relativeTo = null, bool inactiveToo = false) => Engine.Bounds.None;

    /// <summary>One more than the deepest widget at and below a node has.</summary>
    public static int NextDepth(Node node) => 0;
}
