namespace Quarnel;

/// <summary>The one colour of a piece of decor that changes, and what it was before.</summary>
readonly record struct RealmDecorColour(Material? Material, int Property, Vector4 Restore)
{
    /// <summary>Of several renderers that are drawn in this way, the last.</summary>
    public static RealmDecorColour Find(Node piece, string shader, int property)
    {
        var renderer = piece.GetAllDown<Renderer>(inactiveToo: true).FindLast(found => found.Shared.FirstOrDefault()?.Shader.Label == shader);
        return renderer?.OwnMaterial is { } material
            ? new(material, property, material.Has(property) ? material.Colour(property) : Vector4.One)
            : default;
    }

    public void Set(Vector4 colour) => Material.OrNone()?.Set(Property, colour);
}
