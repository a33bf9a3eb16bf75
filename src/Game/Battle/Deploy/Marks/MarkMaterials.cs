namespace Quarnel;

/// <summary>A mark's materials by relation, plain and highlighted. What is left out falls back to that for equals.</summary>
public sealed class MarkMaterials
{
    public Material?[] normal = new Material?[3], highlighted = new Material?[3];

    public Material? For(GamePath.Relation relation, bool isHighlighted)
    {
        var materials = isHighlighted ? highlighted : normal;
        return materials[(int)relation] ?? materials[(int)GamePath.Relation.Equal];
    }
}

/// <summary>One indicator's own copies of its materials, so that its fading touches no other.</summary>
sealed class OwnMaterials
{
    const string FADE_IN = "FadeIn";

    readonly List<(Material Material, Vector4 Tint)> m_all = [];

    public void Adopt(MarkMaterials materials)
    {
        Adopt(materials.normal);
        Adopt(materials.highlighted);
    }

    public void FadeIn(Node on, float seconds)
    {
        Fade(0);
        Tween.Stop(on, FADE_IN);
        Tween.Value(on, 0, 1, seconds, Fade).Named(FADE_IN);
    }

    public void Fade(float alpha)
    {
        foreach (var (material, tint) in m_all) material.Set(Property.TINT, tint with { W = tint.W * alpha });
    }

    public void Slide(float offset)
    {
        foreach (var (material, _) in m_all) material.Set(Property.SLIDE, offset);
    }

    public void Destroy()
    {
        foreach (var (material, _) in m_all) Node.Destroy(material);
        m_all.Clear();
    }

    void Adopt(Material?[] materials)
    {
        for (var i = 0; i < materials.Length; i++)
        {
            if (materials[i] is not { } shared) continue;
            var copy = materials[i] = new(shared);
            m_all.Add((copy, copy.Colour(Property.TINT)));
        }
    }
}
