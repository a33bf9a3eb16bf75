namespace Quarnel;

/// <summary>Changes an object's materials while it is there.</summary>
public abstract class MaterialModifier : Component
{
    public abstract void ApplyMaterial(IReadOnlyList<Renderer> renderers);

    protected override void OnFirstFrame() => (Node.Get<MaterialModifierMgr>() ?? Node.Add<MaterialModifierMgr>()).Push(this);

    protected override void OnDestroyed() => Node.Get<MaterialModifierMgr>()?.Pop(this);
}

/// <summary>Gives an object back the materials that it had before its modifiers, in whatever order they go.</summary>
public sealed class MaterialModifierMgr : Component
{
    /// <summary>What there was before a modifier came, renderer by renderer.</summary>
    sealed class MaterialModifierInfo(MaterialModifier modifier, Material?[][] materials)
    {
        public readonly MaterialModifier modifier = modifier;
        public Material?[][] materials = materials;
    }

    readonly List<MaterialModifierInfo> m_modifiers = [];
    List<Renderer>? m_renderers;

    public void Push(MaterialModifier modifier)
    {
        m_renderers ??= Node.GetAllDown<Renderer>().FindAll(renderer => renderer.Node == Node || renderer.Node.Layer == Node.Layer);
        m_modifiers.Add(new(modifier, [.. m_renderers.Select(renderer => renderer.Shared.ToArray())]));
        modifier.ApplyMaterial(m_renderers.FindAll(renderer => renderer != null));
    }

    /// <summary>The one above takes over what an earlier one found.</summary>
    public void Pop(MaterialModifier modifier)
    {
        var at = m_modifiers.FindLastIndex(info => ReferenceEquals(info.modifier, modifier));
        if (at < 0) return;
        if (at < m_modifiers.Count - 1) m_modifiers[at + 1].materials = m_modifiers[at].materials;
        else
            for (var i = 0; i < m_renderers!.Count; i++)
                if (m_renderers[i] != null) m_renderers[i].Shared = m_modifiers[at].materials[i];
        m_modifiers.RemoveAt(at);
    }
}
