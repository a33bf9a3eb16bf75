namespace Quarnel;

/// <summary>Gives an object back the materials that it had before its modifiers, in whatever order they go.</summary>
public sealed class MaterialModifierMgr : Component
{
    /// <summary>What there was before a modifier came, renderer by renderer.</summary>
    readonly record struct MaterialModifierInfo(MaterialModifier modifier, Material?[][] materials);

    readonly List<MaterialModifierInfo> m_modifiers = [];
    List<Renderer>? m_renderers;

    public void Push(MaterialModifier modifier)
    {
        m_modifiers.Add(new(modifier, SaveMaterials()));
        modifier.ApplyMaterial(GetRenders().FindAll(renderer => renderer != null));
    }

    /// <summary>The one above takes over what an earlier one found.</summary>
    public void Pop(MaterialModifier modifier)
    {
        var at = m_modifiers.FindLastIndex(info => ReferenceEquals(info.modifier, modifier));
        if (at < 0) return;
        if (at == m_modifiers.Count - 1) RestoreMaterials(m_modifiers[at].materials);
        else m_modifiers[at + 1] = m_modifiers[at + 1] with { materials = m_modifiers[at].materials };
        m_modifiers.RemoveAt(at);
    }

    List<Renderer> GetRenders() => m_renderers ??= Node.GetAllDown<Renderer>().FindAll(renderer => renderer.Node.Layer == Node.Layer);

    /// <summary>A renderer's own material is changed in place and has to be copied; shared ones stay shared, so that like things are drawn at once again.</summary>
    Material?[][] SaveMaterials() =>
        [.. GetRenders().Select(renderer => renderer.Shared.Select(material => renderer.Owns(material) ? new(material!) : material).ToArray())];

    void RestoreMaterials(Material?[][] materials)
    {
        foreach (var (renderer, before) in GetRenders().Zip(materials)) if (renderer != null) renderer.Shared = before;
    }
}
