namespace Quarnel;

/// <summary>Flattens what is still being built.</summary>
public sealed class ConstructionEffect : MaterialModifier
{
    public override void ApplyMaterial(IReadOnlyList<Renderer> renderers)
    {
        foreach (var renderer in renderers) renderer.OwnMaterial?.Set(Material.IdOf("_Height"), 0);
    }
}
