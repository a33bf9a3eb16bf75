using System.Buffers;

namespace Quarnel.Engine;

public sealed partial class Node
{
    bool m_active = true;
    bool m_isEnding;

    /// <summary>Its own switch. What counts is <see cref="ActiveInScene"/>.</summary>
    public bool Active
    {
        get => m_active;
        set { m_active = value; Refresh(); }
    }

    /// <summary>Its own switch and that of every ancestor are on.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>Scene loads spare it, with all that hangs below it.</summary>
    public bool IsKept { get; private set; }

    /// <summary>A node at the top that scene loads spare.</summary>
    public static Node Kept(string name)
    {
        var node = new Node(name);
        node.Keep();
        return node;
    }

    /// <summary>Saves a node at the top from scene loads.</summary>
    public void Keep() => IsKept = true;

    /// <summary>Destroys a node with all below it, a component or an asset at the end of the frame: until then it is whole and found.</summary>
    public static void Destroy(EngineObject? what)
    {
        if (what.OrNone() is not { } live) return;
        (live as Component)?.Leave();
        World.Current.Frame.Graveyard.Add(live);
    }

    /// <summary>Destroys inside the call.</summary>
    public static void DestroyNow(EngineObject? what)
    {
        switch (what.OrNone())
        {
            case Node node: node.Tear(); break;
            case Component component: component.Node.Remove(component); break;
            case Asset asset: asset.End(); break;
        }
    }

    void Refresh()
    {
        var active = m_isRoot || m_active && !m_isEnding && m_parent is { ActiveInScene: true };
        if (active == ActiveInScene) return;
        ActiveInScene = active;
        foreach (var component in m_components) component.Refresh();
        ForEachChild(static child => child.Refresh());
    }

    /// <summary>Everything below is switched off first, then told its end, then gone: so nobody meets a half-torn tree.</summary>
    void Tear()
    {
        if (m_isEnding) return;
        m_isEnding = true;
        Refresh();
        End();
        m_parent?.m_children.Remove(this);
        MarkGone();
    }

    void End()
    {
        foreach (var component in m_components) component.End();
        ForEachChild(static child => child.End());
    }

    void MarkGone()
    {
        IsGone = true;
        foreach (var component in m_components) component.IsGone = true;
        foreach (var child in m_children) child.MarkGone();
    }

    void Remove(Component component)
    {
        component.Leave();
        component.End();
        component.IsGone = true;
        m_components = [.. m_components.Where(c => !ReferenceEquals(c, component))];
    }

    /// <summary>Walks the children of this moment: what is called may add, move and destroy them.</summary>
    void ForEachChild(Action<Node> what)
    {
        var count = m_children.Count;
        if (count == 0) return;
        var now = ArrayPool<Node>.Shared.Rent(count);
        m_children.CopyTo(now);
        for (var i = 0; i < count; i++) if (!now[i].IsGone) what(now[i]);
        ArrayPool<Node>.Shared.Return(now, clearArray: true);
    }
}
