namespace Quarnel;

/// <summary>Folds a row of debug buttons in and out.</summary>
public sealed class DebugMenuBar : Component
{
    public Node? btnDebug;

    public void OnClickDebug()
    {
        foreach (var child in Node.Children)
            if (child != btnDebug) child.Active = !child.Active;
        Node.Get<Grid>()?.Reposition();
    }
}
