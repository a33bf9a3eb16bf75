namespace Quarnel.Engine;

public sealed partial class Node
{
    /// <summary>Finds a node below by its path, "a/b", inactive ones too; it searches no deeper than the path says.</summary>
    public Node? Child(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            at = at.DirectChild(path.AsSpan()[part]);
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>The first node of that name here or below, depth first.</summary>
    public Node? Find(string name, bool inactiveToo = false)
    {
        if (Name == name) return this;
        foreach (var child in m_children)
            if ((inactiveToo || child.m_active) && child.Find(name, inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>The first component of a class or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in m_components)
            if (component is T found && !component.IsLeaving) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in m_components)
            if (type.IsInstanceOfType(component) && !component.IsLeaving) return component;
        return null;
    }

    /// <summary>All of a class or interface on this node.</summary>
    public List<T> GetAll<T>() where T : class
    {
        var all = new List<T>();
        Collect(all);
        return all;
    }

    /// <summary>The first on this node or its nearest ancestor.</summary>
    public T? GetUp<T>(bool inactiveToo = false) where T : class
    {
        for (var at = this; at is not null; at = at.m_parent)
            if ((inactiveToo || at.ActiveInScene) && at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first on this node or below, depth first; without <paramref name="inactiveToo"/> what is switched off is passed over.</summary>
    public T? GetDown<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !m_active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in m_children)
            if (child.GetDown<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>All on this node and below, depth first.</summary>
    public List<T> GetAllDown<T>(bool inactiveToo = false) where T : class
    {
        var all = new List<T>();
        GetAllDown(all, inactiveToo);
        return all;
    }

    /// <summary>As the other, into a list that the caller keeps.</summary>
    public void GetAllDown<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !m_active) return;
        Collect(into);
        foreach (var child in m_children) child.GetAllDown(into, inactiveToo);
    }

    Node? DirectChild(ReadOnlySpan<char> name)
    {
        foreach (var child in m_children) if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    void Collect<T>(List<T> into) where T : class
    {
        foreach (var component in m_components) if (component is T found && !component.IsLeaving) into.Add(found);
    }
}
