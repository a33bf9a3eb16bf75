namespace Quarnel.Ui;

/// <summary>Lets the scroll view on its node come to rest with one child of the content in the middle.</summary>
public class CenterOnChild : Component
{
    public Node? Content { get; set; }
    public Node? Centered { get; private set; }
    /// <summary>Another child was chosen.</summary>
    public Action<Node>? OnCenter { get; set; }

    /// <summary>Chooses the child nearest to the middle.</summary>
    public void Recenter()
    {
        Node? nearest = null;
        var least = float.MaxValue;
        foreach (var child in (Content ?? FirstContent())?.Children ?? [])
        {
            if (!child.ActiveInScene) continue;
            var far = Distance(child).Length();
            if (far >= least) continue;
            nearest = child;
            least = far;
        }
        if (nearest is not null) CenterOn(nearest);
    }

    public void CenterOn(Node child)
    {
        if (!IsLive || Node.Get<ScrollView>() is not { } view) return;
        var away = Distance(child);
        view.GlideTo(view.Panel.ClipOffset + new Vector2(view.MovesHorizontally ? away.X : 0, view.MovesVertically ? away.Y : 0));
        if (Centered == child) return;
        Centered = child;
        OnCenter?.Invoke(child);
    }

    Node? FirstContent() =>
        Node.GetDown<Grid>()?.Node ?? Node.GetDown<RecycledContent>()?.Node ?? (Node.Children.Count > 0 ? Node.Children[0] : null);

    Vector2 Distance(Node child)
    {
        var at = Node.PointToLocal(child.Position);
        return new Vector2(at.X, at.Y) - Node.Get<Panel>()!.FinalClip.Centre;
    }
}
