/*
 * Finds the building under a tap, sends the camera there and tells the building that it is
 * selected when the module raises FocusBegin. OnTap casts a ray and leads through Select and Enter
 * to GoTo, which masks the screen and subscribes; EndWait takes both back. m_selection is the
 * chosen building, and m_awaited is set only while the event is outstanding. A second tap on the
 * chosen building lets go of it.
 */
namespace Quarnel;

/// <summary>Leads a tap to a building: first the camera goes there, then the building hears of it.</summary>
public sealed class CameraModuleSelectBuilding : ICameraCtrlSelector
{
    readonly Hit[] m_hits = new Hit[1];
    bool m_dragging;
    CameraModuleCtrl? MyCtrl;
    int MyLayerMask;
    BuildingSelectHelper? m_selection;
    ICameraCtrlModule? m_awaited;       // is about to set out for the selection

    public BuildingSelectHelper? MySelection => m_selection.OrNone();

    public void SelectorActivate(CameraModuleCtrl ctrl, int mask) => (MyCtrl, MyLayerMask) = (ctrl, mask);
    public void SelectorDeactivate() => MyCtrl = null;
    public void Update(float deltaTime) { }

    public void Reset()
    {
        EndWait();
        m_selection = null;
        m_dragging = false;
    }

    public void OnPinch(Gesture gesture) { }
    public bool TouchFilter(int fingerIndex, Vector2 position) => !UiInput.IsOverUi(position);

    /// <summary>A drag also takes the camera away from a building that it was sent to for showing it.</summary>
    public void OnDrag(Gesture gesture)
    {
        m_dragging = gesture.State != GestureState.Ended;
        if (gesture.State == GestureState.Started && MySelection is null && GameUI.CurrentScreen == "Manor") MyCtrl?.ModuleCtrl?.ReleaseFocus();
    }

    public void OnTap(Gesture gesture)
    {
        // A drag in progress swallows taps until its end arrives.
        if (m_dragging || MyCtrl is not { } ctrl) return;
        if (Physics.CastAll(ctrl.MyCamera.RayAt(gesture.Place), float.PositiveInfinity, MyLayerMask, m_hits) > 0) Select(m_hits[0].Collider.Node);
    }

    public void UnSelect()
    {
        EndWait();
        MyCtrl?.ModuleCtrl?.ReleaseFocus();
        if (MySelection is not { } former) return;
        Log.Info($"UnSelected Object: {former.Node.Name}");
        // Cleared before the building hears of it, so a call back into this selector finds nothing
        // left to undo.
        m_selection = null;
        former.OnSelectionChanged(false);
    }

    void Select(Node target)
    {
        if (GameUI.IsReady && !GameUI.IsRootScreen) return;
        var helper = target.Get<BuildingSelectHelper>();
        // Worked out before UnSelect, which clears the selection; otherwise a second tap would
        // select the building again.
        var isSelected = helper is not null && helper == MySelection;
        UnSelect();
        if (isSelected) return;
        if (helper is not null) Select(helper);
        else ISelectable.Tell(target, true);
    }

    void Select(BuildingSelectHelper helper)
    {
        var type = helper.buildingType;
        Log.Info($"Selected Object: {type}");
        if (!BuildingBehavior.Instance.IsBuildingWorking(type))
        {
            // A building that is not working is told directly, with no camera movement. It is not
            // kept as the selection, so UnSelect has nothing to tell it later.
            helper.OnSelectionChanged(true);
            return;
        }
        m_selection = helper;
        Enter(type);
    }

    void Enter(BuildingType type)
    {
        var config = GameCore.Configuration;
        var isHouse = type == BuildingType.BUILDING_ALLIANCE;
        if (type == BuildingType.BUILDING_TREASURE && !CampaignMgr.IsCampaignFinished(config.Get("LuckTreeUnlock", "C1_E4_Tier1"), false)) GameUI.Warn("ARBOR/REMINDER");
        else if (isHouse && !config.GetBool("AllianceEnable", false)) GameUI.Message(UIUtility.GetLocal("MESSAGE/COMING_SOON"), GameUI.MessageType.Success);
        else
        {
            if (isHouse && QUtility.CompareVersion(GameCore.BundleVersion, config.Get("AllianceUnlockVersion", "10.0.0")) < 0) QNetworkClient.DefaultError(ErrorCode.REQUIRE_UPDATE);
            GoTo(type);
        }
    }

    /// <summary>The building opens when the camera sets out, which may still be on its way back from another. A second tap until then would only let go of it.</summary>
    void GoTo(BuildingType type)
    {
        if (MyCtrl?.ModuleCtrl is not { } module) return;
        if (GameUI.Objects is { } screens) screens.MaskUIStatus = true;
        m_awaited = module;
        // Subscribed before SetFocus, since a module may raise the event within that call, as
        // CameraModuleFreePanZoom does. m_awaited keeps the module, so that the handler comes off
        // the same one even if the controller has got another since.
        module.FocusBegin += OnFocusBegin;
        module.SetFocus(type, zoom: true, force: false);
    }

    void OnFocusBegin()
    {
        // The wait ends before the building reacts, so a reaction that selects or unselects finds
        // no mask or handler of this one.
        EndWait();
        MySelection?.OnSelectionChanged(true);
    }

    void EndWait()
    {
        if (m_awaited is null) return;
        m_awaited.FocusBegin -= OnFocusBegin;
        m_awaited = null;
        if (GameUI.Objects is { } screens) screens.MaskUIStatus = false;
    }
}
