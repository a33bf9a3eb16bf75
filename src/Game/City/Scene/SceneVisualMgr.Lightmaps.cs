/*
 * Gives renderers back their baked light when the component is created. The listed entries go
 * first, then the terrain's own entry, which goes to the first renderer below this node that lies
 * on the terrain's layer. Both paths end in Apply, which copies the lightmap index and the scale
 * and offset.
 */
namespace Quarnel;

public sealed partial class SceneVisualMgr
{
    const string TERRAIN_LAYER = "Terrain";

    /// <summary>Where a renderer's light was baked to.</summary>
    public sealed class RendererInfo
    {
        public Renderer? renderer;
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
    }

    public RendererInfo[] m_rendererInfo = [];
    public RendererInfo m_terrainInfo = new();
    public bool m_hasTerrainInfo;

    public static void ApplyRendererInfo(RendererInfo[] infos)
    {
        foreach (var info in infos) Apply(info, info.renderer);
    }

    protected override void OnCreated()
    {
        ApplyRendererInfo(m_rendererInfo);
        if (!m_hasTerrainInfo) return;
        var layer = Layers.Find(TERRAIN_LAYER);
        Apply(m_terrainInfo, Node.GetAllDown<Renderer>().Find(renderer => renderer.Node.Layer == layer));
    }

    static void Apply(RendererInfo info, Renderer? renderer)
    {
        // An entry without a renderer, or a place without a terrain renderer, is passed over with
        // no word in the log.
        if (renderer == null) return;
        renderer.LightmapIndex = info.lightmapIndex;
        renderer.LightmapScaleOffset = info.lightmapOffsetScale;
    }
}
