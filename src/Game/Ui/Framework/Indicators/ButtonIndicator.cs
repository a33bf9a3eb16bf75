/*
 * Hangs arrows on a button: CreateIndicator makes them hidden, StartIndicator moves them below the
 * button and scales them to it, RemoveIndicator destroys them.
 */
namespace Quarnel;

/// <summary>Arrows that point at a button from its sides.</summary>
public sealed class ButtonIndicator : Component
{
    const float INDICATED_SCALE = 0.006f, INDICATED_OFFSET = -0.75f;

    public Node? m_arrowRight, m_arrowLeft, m_arrowUp, m_arrowDown;

    public static ButtonIndicator? CreateIndicator() => Layouts.Make<ButtonIndicator>(active: false);

    public void StartIndicator(object? inButton, bool inVertical, bool inHorizontal)
    {
        // Takes a component or a node. Anything else, or a node without a Widget, leaves the
        // indicator as it was.
        var node = (inButton as Component)?.Node ?? inButton as Node;
        if (node.OrNone()?.Get<Widget>() is not { } area) return;
        // A button of 200 by 100 gives 150, hence a scale of 0.9 and an x of -112.5.
        var size = (area.Width + area.Height) / 2f;
        Node.SetParent(node, keepWorld: false);
        (Node.LocalScale, Node.LocalPosition) = (Vector3.One * INDICATED_SCALE * size, new(INDICATED_OFFSET * size, 0, 0));
        Node.Active = true;
        foreach (var arrow in (ReadOnlySpan<Node?>)[m_arrowRight, m_arrowLeft]) arrow.Show(inHorizontal);
        foreach (var arrow in (ReadOnlySpan<Node?>)[m_arrowUp, m_arrowDown]) arrow.Show(inVertical);
    }

    public void RemoveIndicator() => Node.Destroy(Node);
}
