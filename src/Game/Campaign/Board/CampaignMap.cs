/*
 * Shows on the land how far the player has come and how hard the chosen tier is. BoardScene fills
 * fogRoots and fxRoot, with chapter n at index n - 1, and CampaignBoard then calls Init and, as
 * chapters open and close, the methods for fog, light and effects. The component enters itself in
 * the world's state when created, which is where Instance finds it.
 */
namespace Quarnel;

/// <summary>The board's lands, with their fog and their light.</summary>
public sealed class CampaignMap : Component
{
    const string LIGHTING_FX = "fx_ui_lighting";
    const int MAX_REGIONS = 9, FULL_MAP_REGIONS = 3, LAST_CALM_TIER = 6;

    sealed class Shared { public CampaignMap? s_instance; }

    public CampaignRegionArea[] areas = [];
    public Daylight? mapLight;
    public CampaignFogRoot?[] fogRoots = [];

    /// <summary>Drawn in place of the map's own while the world is small.</summary>
    public Renderer? region2Render;
    public bool enableRegion2Render;
    public Node?[] fxRoot = [];

    /// <summary>
    /// The effect playing for each region, null where none plays. Its fixed length is why
    /// SetMapLightingFX stops at MAX_REGIONS.
    /// </summary>
    readonly IFXInstance?[] m_fx = new IFXInstance?[MAX_REGIONS];
    Renderer? m_renderer;

    /// <summary>Lessons listen here, but the board itself takes no taps: its labels do.</summary>
    public event Action<int>? onChapterTap { add { } remove { } }

    public static CampaignMap? Instance => World.State<Shared>().s_instance.OrNone();

    public void Init(CampaignRegionArea[] areaList)
    {
        areas = areaList;
        // Needs the switch as well as fewer than three areas; one of the two renderers is then on
        // and the other off.
        var isSmall = enableRegion2Render && areas.Length < FULL_MAP_REGIONS;
        m_renderer?.Enabled = !isSmall;
        region2Render?.Enabled = isSmall;
    }

    /// <summary>Clears the chapters up to the one reached.</summary>
    public void FogCheck(int flag)
    {
        for (var i = 0; i < fogRoots.Length; i++) TriggerFogCheck(fogRoots[i], i + 1, flag);
    }

    /// <summary>Covers or uncovers the chapters beyond the one reached.</summary>
    public void UaFogCtrl(int flag, bool vis)
    {
        for (var i = 0; i < fogRoots.Length; i++) UnAccessFogCtrl(fogRoots[i], i + 1, flag, vis);
    }

    public static void TriggerFogCheck(CampaignFogRoot? fogRoot, int chapter, int flag)
    {
        if (chapter <= flag) fogRoot?.ClearThenInactive();
    }

    public static void UnAccessFogCtrl(CampaignFogRoot? fogRoot, int chapter, int flag, bool visual)
    {
        // The mirror of TriggerFogCheck: with flag 2, chapters 1 and 2 are left alone here and 3
        // onwards are covered or bared.
        if (chapter <= flag) return;
        if (visual) fogRoot?.Recovery();
        else fogRoot?.Hide();
    }

    public CampaignRegionArea? GetArea(int c) => Array.Find(areas, area => area.chapter == c);

    /// <summary>White is the daylight as it is.</summary>
    public void SetMapLightColor(Vector4 colour)
    {
        // Multiplies the light's own key, not the current one, so calling it again with another
        // tier does not tint the tint. Alpha is dropped.
        if (mapLight != null) Lighting.Current.Key = mapLight.key * colour.AsVector3();
    }

    public void SetMapLightingFX(int regionNo, int tier)
    {
        for (var i = 0; i < Math.Min(fxRoot.Length, MAX_REGIONS); i++)
        {
            // Plays from tier 7 up, in the one region given; the others are stopped in the same
            // pass, and region 0 stops them all.
            if (regionNo == i + 1 && tier > LAST_CALM_TIER) PlayLighting(i);
            else StopLighting(i);
        }
    }

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        m_renderer = Node.Get<Renderer>();
        if (m_renderer is null) Log.Error("need configure campaign map texture renderer.");
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) World.State<Shared>().s_instance = null;
    }

    void PlayLighting(int index)
    {
        var root = fxRoot[index];
        // Called again for the same chapter, it lets a running effect go on. A root that has no
        // children left has lost its effect, though the slot is still filled, so that one is
        // started anew.
        if (m_fx[index] is not null && root is not { Children.Count: 0 }) return;
        StopLighting(index);
        m_fx[index] = FXMgr.PlayFX(LIGHTING_FX, root, default, default);
    }

    void StopLighting(int index)
    {
        if (m_fx[index] is { } effect) FXMgr.StopFX(effect);
        // Emptied so that a second stop does nothing and the next play starts afresh.
        m_fx[index] = null;
    }

    void OnTap(Gesture gesture) => Log.Info($"map tap end time:{QUtility.realtimeSinceStartup}");
}
