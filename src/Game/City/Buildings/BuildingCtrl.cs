/*
 * Switches between the shapes of one building and links it to BuildingBehavior. The lock is not
 * stored here but read from the BuildingInst of the same type, so LoadBuilding must be called
 * again after the lock changes. Taps reach OnSelectionChanged, partly through the helpers that
 * OnFirstFrame puts on the shapes, and go on to HandleBuildingSelectionChanged. The HUD is made
 * when first asked for and destroyed when the component is disabled.
 */
namespace Quarnel;

/// <summary>A building in the city: shows it open or locked, and passes taps on.</summary>
public sealed class BuildingCtrl : Component, ISelectable
{
    /// <summary>
    /// Positions in buildingLeveled, so the open shape has to come first and the locked one second.
    /// </summary>
    const int OPEN = 0, LOCKED = 1;

    sealed class Shared { public BuildingType globalSelectRspFilter; }

    public BuildingType type;
    public Node?[] buildingLeveled = [];
    public BuildingAnimatorHelper? buildingAnimatorHelper;

    UIBuildingHUD? m_HUD;
    /// <summary>
    /// Below 0 until a baked lightmap has been captured.
    /// </summary>
    int m_lightmapIndex = -1;
    Vector4 m_lightmapScaleOffset;

    /// <summary>While the tutorial waits for one building, the others are deaf.</summary>
    public static BuildingType globalSelectRspFilter { get => World.State<Shared>().globalSelectRspFilter; set => World.State<Shared>().globalSelectRspFilter = value; }

    public ResBuildingInfo? StaticInfo => Inst?.StaticInfo;

    BuildingInst? Inst => BuildingBehavior.Instance.GetInst(type);
    /// <summary>
    /// A building without an instance counts as locked.
    /// </summary>
    bool IsLocked => Inst is not { isLock: false };

    public void DisableAllLevels()
    {
        foreach (var level in buildingLeveled) if (level.OrNone() is { } shown) shown.Active = false;
    }

    /// <param name="index">Which shape; below 0 the one that fits its lock.</param>
    public void LoadBuilding(int index)
    {
        // With the special challenge switched off in the configuration, the whole event area node
        // disappears, whatever its lock.
        if (type == BuildingType.BUILDING_EVENTAREA && !GameCore.Configuration.GetBool("EnableSpecialChallenge", false))
        {
            Node.Active = false;
            return;
        }
        CaptureLightmap();
        DisableAllLevels();
        if (index < 0) index = IsLocked ? LOCKED : OPEN;
        // For an unlocked event area the manager's index replaces the one passed in. Other types
        // keep theirs: -1 becomes 1 when locked and 0 when open.
        if (type == BuildingType.BUILDING_EVENTAREA && !IsLocked) index = SpecialEventMgr.Instance.CurrentBuildingIndex;
        // The shapes are already off at this point, so an index outside the array, or an empty
        // slot, leaves the building without a visible shape.
        if (buildingLeveled.ElementAtOrDefault(index).OrNone() is not { } level) return;
        level.Active = true;
        if (m_lightmapIndex < 0 || level.Get<Renderer>() is not { } renderer) return;
        renderer.LightmapIndex = m_lightmapIndex;
        renderer.LightmapScaleOffset = m_lightmapScaleOffset;
    }

    public void FocusCamera() => GameCore.CityCamera?.FocusTo(type);

    /// <summary>Where its name hangs.</summary>
    public Node GetHUD()
    {
        if (buildingLeveled.ElementAtOrDefault(IsLocked ? LOCKED : OPEN).OrNone() is not { } level) return Node;
        if (level.Child("HUD") is { } anchor) return anchor;
        Log.Info($"can not find the HUD on the building Type:{type}");
        return Node;
    }

    /// <summary>
    /// The HUD hangs on the anchor that fits the lock at the time of creation, and later calls
    /// return the same one until OnDisabled drops it.
    /// </summary>
    public UIBuildingHUD? GetBuildingHUD()
    {
        if (m_HUD.OrNone() is { } known) return known;
        m_HUD = UIBuildingHUD.Create(GetHUD());
        if (m_HUD is { } made) made.body.Node.Name = $"Plate_{type}";
        return m_HUD;
    }

    public void SetVisualActive(Action? activeCallback) => buildingAnimatorHelper.OrNone()?.SetActive(activeCallback);
    public void SetVisualIdle() => buildingAnimatorHelper.OrNone()?.SetIdle();
    public void SetVisualOption(int option) => buildingAnimatorHelper.OrNone()?.SetOption(option);
    /// <summary>
    /// Without an animator helper a building counts as both active and idle, so callers waiting for
    /// either state are not held up.
    /// </summary>
    public bool IsVisualActive() => buildingAnimatorHelper.OrNone()?.IsActive ?? true;
    public bool IsVisualIdle() => buildingAnimatorHelper.OrNone()?.IsIdle ?? true;

    protected override void OnFirstFrame()
    {
        // A shape that already has a helper keeps it, and empty slots are skipped.
        foreach (var level in buildingLeveled)
            if (level.OrNone() is { } shape && shape.Get<BuildingSelectHelper>() is null) shape.Add<BuildingSelectHelper>().buildingType = type;
    }

    protected override void OnDisabled()
    {
        Node.Destroy(m_HUD.OrNone()?.Node);
        m_HUD = null;
    }

    /// <summary>
    /// Lifts the tutorial's filter with the building, so that it does not keep the buildings of the
    /// next city deaf.
    /// </summary>
    protected override void OnDestroyed() => globalSelectRspFilter = BuildingType.BUILDING_NONE;

    /// <summary>Every shape of the building stands in the light that was baked for the first.</summary>
    void CaptureLightmap()
    {
        // Captured once from the first child. If that has no renderer or no lightmap index yet,
        // the next LoadBuilding tries again.
        if (m_lightmapIndex >= 0 || Node.Children is not [var first, ..] || first.Get<Renderer>() is not { } renderer) return;
        m_lightmapIndex = renderer.LightmapIndex;
        m_lightmapScaleOffset = renderer.LightmapScaleOffset;
    }

    public void OnSelectionChanged(bool selected)
    {
        // The filter holds back deselections of other buildings as well as taps.
        if (globalSelectRspFilter != BuildingType.BUILDING_NONE && globalSelectRspFilter != type) return;
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(type, selected, "tap_building");
    }
}
