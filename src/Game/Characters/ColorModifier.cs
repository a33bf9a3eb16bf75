/*
 * Keeps a list of tints with their owners on the target's node and paints the last one through
 * CharacterDef.SetColor. Modify adds the component when it is missing and Revert takes out one
 * tint of an owner; both repaint through UpdateColor. The renderers are gathered at the first
 * painting and kept, so those added later are not tinted.
 */
namespace Quarnel;

/// <summary>Tints a unit for as long as somebody wants it; of several tints the newest shows.</summary>
public sealed class ColorModifier : Component
{
    sealed record ColorInstance(Vector4 color, object owner);

    public string rendererTag = "";
    public bool skinnedMeshRendererOnly;

    readonly List<ColorInstance> m_colors = [];
    List<Renderer>? m_renderers;

    public static void Modify(Node target, Vector4 color, object owner, bool skinnedMeshRendererOnly, string rendererTag)
    {
        var modifier = target.Get<ColorModifier>();
        if (modifier is null)
        {
            // The filter is set before DoModify gathers the renderers; later calls cannot change
            // it.
            modifier = target.Add<ColorModifier>();
            (modifier.skinnedMeshRendererOnly, modifier.rendererTag) = (skinnedMeshRendererOnly, rendererTag);
        }
        modifier.DoModify(color, owner);
    }

    public static void Revert(Node target, object owner) => target.Get<ColorModifier>()?.DoRevert(owner);

    public void DoModify(Vector4 color, object owner)
    {
        m_colors.Add(new(color, owner));
        UpdateColor();
    }

    public void DoRevert(object owner)
    {
        // Takes the owner's oldest tint, compared by reference. If A adds red, B blue and A green,
        // A's first revert removes red and green still shows; the second brings out blue.
        var at = m_colors.FindIndex(tint => ReferenceEquals(tint.owner, owner));
        if (at < 0) return;
        m_colors.RemoveAt(at);
        UpdateColor();
    }

    void UpdateColor() => SetColor(m_colors.Count > 0 ? m_colors[^1].color : Vector4.One);

    void SetColor(Vector4 color)
    {
        foreach (var renderer in m_renderers ??= GatherRenderers()) CharacterDef.SetColor(renderer, color);
    }

    /// <summary>A soldier's body has no bones, yet a buff has to show on it.</summary>
    List<Renderer> GatherRenderers()
    {
        var renderers = skinnedMeshRendererOnly ? CharacterDef.ModelRenderers(Node) : [.. Node.GetAllDown<MeshRenderer>()];
        if (!string.IsNullOrEmpty(rendererTag)) renderers.RemoveAll(renderer => renderer.Node.Tag != rendererTag);
        return renderers;
    }
}
