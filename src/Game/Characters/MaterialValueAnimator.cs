/*
 * Blends a colour setting on its renderers' own materials over m_time seconds. Enabling it
 * collects the materials with their present colours and shows the first step; OnFrame then moves
 * all of them by the same share until the time is over. Disabling it puts the starting colours
 * back and forgets the materials, so the next run begins from the unfaded colour.
 */
namespace Quarnel;

/// <summary>Fades an effect's colour to another, or back, each time it is switched on.</summary>
public sealed class MaterialValueAnimator : Component
{
    sealed class MaterialAnimInfo(Material MyMaterial, int ColorSetting)
    {
        /// <summary>
        /// Read once, when the fade is set up; white if the material lacks the setting.
        /// </summary>
        readonly Vector4 MyStartingColor = MyMaterial.Has(ColorSetting) ? MyMaterial.Colour(ColorSetting) : Vector4.One;
        Vector4 MyEndingColor;

        /// <summary>
        /// Parts that are not chosen keep their starting value: with only setAlpha, (1, 0, 0, 1)
        /// towards (0, 0, 1, 0) ends at (1, 0, 0, 0).
        /// </summary>
        public void SetEndingColor(Vector4 color, bool setColor, bool setAlpha) =>
            MyEndingColor = (setColor ? color : MyStartingColor) with { W = (setAlpha ? color : MyStartingColor).W };

        public void UpdateValue(float percent) => MyMaterial.Set(ColorSetting, Vector4.Lerp(MyStartingColor, MyEndingColor, percent));

        public void Reset() => UpdateValue(0);
    }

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
        Initialize();
    }

    protected override void OnFrame()
    {
        if (done) return;
        m_deltaTime += Clock.Delta;
        UpdateProgress(m_deltaTime);
        // Checked after the update, so the frame that passes m_time still writes the final colour.
        done = m_time < m_deltaTime;
    }

    protected override void OnDisabled()
    {
        // Has to come before the clearing, as the starting colours are held only in these records.
        foreach (var info in myMaterials) info.Reset();
        myMaterials.Clear();
    }

    /// <summary>Painted surfaces can't be seen through, so they are not faded.</summary>
    static int? GetColorSetting(Shader shader)
    {
        if (shader.Label is Shader.SPARK or Shader.FLASH) return Property.TINT;
        if (shader.Label is Shader.UNLIT) return Property.COLOUR;
        Log.Error($"MaterialValueAnimator - unsupported shader: {shader.Label}");
        return null;
    }

    void Initialize()
    {
        // An empty list is filled with the renderers below the node and kept for later runs; a
        // list that was set by hand is left alone.
        if (myRenderers.Count == 0) Node.GetAllDown(myRenderers);
        foreach (var renderer in myRenderers)
        {
            // Renderers that are gone, have no own material or use an unsupported shader are
            // passed over.
            if (renderer.OrNone()?.OwnMaterial is not { } material || GetColorSetting(material.Shader) is not { } setting) continue;
            var info = new MaterialAnimInfo(material, setting);
            info.SetEndingColor(m_TintColor, m_changeColor, m_changeAlpha);
            myMaterials.Add(info);
        }
        // Shows the first step before any frame runs; in reverse that is the ending colour.
        UpdateProgress(0);
    }

    void UpdateProgress(float elapsed)
    {
        // Without a duration the fade is complete at once, which also avoids dividing by zero.
        // With m_time 2 and 0.5 elapsed the share is 0.25, or 0.75 in reverse.
        var share = m_time > 0 ? Math.Clamp(elapsed / m_time, 0, 1) : 1;
        foreach (var info in myMaterials) info.UpdateValue(m_runReverse ? 1 - share : share);
    }
}
