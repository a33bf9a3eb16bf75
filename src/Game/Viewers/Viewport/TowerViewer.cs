/*
 * Puts one model on the stage, with the camera offset and rotation its character data gives.
 * SetHero stops if the load type isn't admitted; otherwise it loads the summoned model through a
 * loader of its own, then the shown one unless it stands there already. A loaded model comes to
 * OnHeroLoadComplete, which clears the stage before SwapModel attaches it.
 */
namespace Quarnel;

/// <summary>Shows one tower or structure.</summary>
public sealed class TowerViewer : SummoningViewer
{
    const string TEMPLATE = "TowerViewer";

    readonly ViewerConfiguration m_currentViewerConfig = new() { cameraOffset = new(-0.1f, 0, 0) };

    public static TowerViewer? Instance => InstanceOf<TowerViewer>(TEMPLATE);
    public static bool InstanceValid => SoleViewer<TowerViewer>.Current is not null;

    protected override ViewerConfiguration CurrentViewerConfig => m_currentViewerConfig;

    public void SetHero(string name, CharacterDef.LoadType loadType, bool canExplode, out bool alreadyLoaded)
    {
        alreadyLoaded = false;
        if (!Admit(loadType)) return;
        LoadSummonedHero(m_summonedModelLoader, name, canExplode);
        var info = CharacterDef.GetInfo(name);
        // Changes the one object that CurrentViewerConfig returns, before the load callback
        // reapplies it; X stays at -0.1.
        m_currentViewerConfig.cameraOffset.Y = info.viewerCameraOffset;
        m_currentViewerConfig.rotateAngle = info.viewerRotateAngle;
        alreadyLoaded = Shows(name, loadType);
        if (alreadyLoaded) return;
        ClearForNextHero();
        m_modelLoader.LoadModel(name, loadType, OnHeroLoadComplete);
    }

    protected override void SwapModel(Node living)
    {
        m_model = living;
        AttachToStage(living);
    }

    void OnHeroLoadComplete(Node model)
    {
        Clear();
        SwapModel(model);
        ReapplyViewerConfiguration();
    }

    [Template(TEMPLATE)]
    static void Build(Node set) => Furnish<TowerViewer>(set, new(100, -1100, 0));
}
