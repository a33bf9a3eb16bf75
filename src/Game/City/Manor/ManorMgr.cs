/*
 * Runs the city as a client state. OnEnterState subscribes to screen, dialog and building
 * selection events; OnExitState and OnDestroyed both drop them through StopHearing. Instance makes
 * the component on a kept node at first use and keeps it in the World's shared state. As a task it
 * reports the slower of two loads, the walking people and the scenery.
 */
namespace Quarnel;

/// <summary>Brings the player home: enters the city, and keeps it alive while he is there.</summary>
public sealed partial class ManorMgr : Component, IClientState, ICityInfoProvider, ICancelable, ITask
{
    const float BUILDINGS_HUD_DELAY = 1;

    sealed class Shared { public ManorMgr? s_instance; public bool s_isLoad; }

    static Shared S => World.State<Shared>();

    readonly InvokerEntry m_initBuildingsHUD;
    BuildingBehavior? m_buildings;

    public ManorMgr() => m_initBuildingsHUD = new(InitBuildingsHUD, BUILDINGS_HUD_DELAY);

    /// <summary>
    /// An instance that OrNone turns down is replaced by a new one, so don't hold on to an old
    /// reference.
    /// </summary>
    public static ManorMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("ManorMgr").Add<ManorMgr>());

    /// <summary>The player looks at his town, and nothing else wants him.</summary>
    public static bool IsAtLeisure =>
        GameUI.CurrentScreen == GameUI.MANOR && GameUI.IsIdle && !GameUI.IsAnyDialogOpened && !TutorialMgr.InLessoning;

    public bool TaskHasProgress => true;

    /// <summary>The town is there when its scenery stands and its people walk.</summary>
    public float TaskProgress => MathF.Min(CityTroopVisual.Instance?.TaskProgress ?? 1, CityModel.Progress);

    public string TaskDescription => "";

    /// <summary>
    /// Fills the theme table; until then its lookups find no theme.
    /// </summary>
    public static void Init() => MgrResCityTheme.loadRes();

    public void OnEnterState()
    {
        GameUI.OnScreenSwitchBegin += HandleOnScreenSwitchBegin;
        GameUI.OnDialogOpened += HandleOnDialogOpened;
        GameUI.OnDialogClosed += HandleOnDialogClosed;
        // The object is remembered because StopHearing must unsubscribe from the very one that was
        // subscribed to, even if BuildingBehavior.Instance has changed by then.
        m_buildings = BuildingBehavior.Instance;
        m_buildings.onBuildingSelectionChanged += NotifyBuildingSelectionChanged;
    }

    public void OnExitState()
    {
        m_indoorCount = 0;
        StopHearing();
        CityAmbienceMgr.Fadeout();
    }

    public void CancelIt() { }

    protected override void OnFirstFrame()
    {
        if (PlayerMgr.GetLocalPlayer() is { } player) player.OnPlayerItemChanged += PlayerItemChanged;
    }

    protected override void OnDestroyed() => StopHearing();

    /// <summary>
    /// May run twice, on leaving and again on destruction: removing a handler that is not
    /// subscribed does nothing. m_buildings is null if the state was never entered.
    /// </summary>
    void StopHearing()
    {
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
        GameUI.OnDialogOpened -= HandleOnDialogOpened;
        GameUI.OnDialogClosed -= HandleOnDialogClosed;
        if (m_buildings is { } buildings) buildings.onBuildingSelectionChanged -= NotifyBuildingSelectionChanged;
    }
}
