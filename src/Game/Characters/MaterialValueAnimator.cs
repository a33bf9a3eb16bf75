namespace Quarnel;

/// <summary>Fades an effect's colour to another, or back, each time it is switched on.</summary>
public sealed class MaterialValueAnimator : Component
{
    readonly record struct MaterialAnimInfo(Material MyMaterial, Vector4 MyStartingColor, Vector4 MyEndingColor);

    public List<Renderer> myRenderers = [];
    public bool m_changeColor, m_changeAlpha, m_runReverse;
    public Vector4 m_TintColor = Vector4.One;
    public float m_time;

    readonly List<MaterialAnimInfo> myMaterials = [];
    float m_deltaTime;
    bool done;

    protected override void OnEnabled()
    {
        (done, m_deltaTime) = (false, 0);
        if (myRenderers.Count == 0) Node.GetAllDown(myRenderers);
        foreach (var renderer in myRenderers) if (renderer.OrNone()?.OwnMaterial is { } material) myMaterials.Add(Read(material));
        UpdateProgress(0);
    }

    protected override void OnFrame()
    {
        if (done) return;
        m_deltaTime += Clock.Delta;
        UpdateProgress(m_deltaTime);
        done = m_time < m_deltaTime;
    }

    protected override void OnDisabled()
    {
        foreach (var info in myMaterials) info.MyMaterial.Set(Property.COLOUR, info.MyStartingColor);
        myMaterials.Clear();
    }

    MaterialAnimInfo Read(Material material)
    {
        var start = material.Has(Property.COLOUR) ? material.Colour(Property.COLOUR) : Vector4.One;
        var end = m_changeColor ? m_TintColor with { W = start.W } : start;
        return new(material, start, m_changeAlpha ? end with { W = m_TintColor.W } : end);
    }

    void UpdateProgress(float elapsed)
    {
        var share = m_time > 0 ? Math.Clamp(elapsed / m_time, 0, 1) : 1;
        if (m_runReverse) share = 1 - share;
        foreach (var info in myMaterials) info.MyMaterial.Set(Property.COLOUR, Vector4.Lerp(info.MyStartingColor, info.MyEndingColor, share));
    }
}
