/*
 * Supplies the interface with the state of the city's buildings: their name plates, the selected
 * building and one UIBuildingInfo per type. GetBuildingInfo creates and refreshes those records,
 * and both the plates and the selection draw on it. InitBuildingsHUD takes the visibility of names
 * from the user's setting, while ToggleBuildingGuides overrides it until the next such call.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    readonly Dictionary<BuildingType, UIBuildingInfo> m_UIBuildingInfos = [];
    BuildingType m_buildingSelectionType;
    UIBuildingInfo? m_buildingSelection;
    bool m_showBuildingNames;

    public event Action<string>? onPlayerItemChanged;
    public event Action<BuildingType, bool, string>? onBuildingSelectionChanged;
    public event Action<BuildingType>? onBuildingStatusChanged;

    public int BattleNum => 0;

    public void ForceUpdateHUD() => InitBuildingsHUD();

    /// <summary>Hangs a name over every building.</summary>
    public void InitBuildingsHUD()
    {
        // Drops the call that EntryLoadedIdle may have scheduled, so the plates are not set up a
        // second time.
        Invoker.Instance.CancelInvoke(m_initBuildingsHUD);
        m_showBuildingNames = GameCore.Instance?.UserMgr.BuildingName ?? true;
        UpdateBuildingHUDs();
    }

    public void ToggleBuildingGuides(bool change, bool show)
    {
        // With change set, show is ignored and the flag flips. Outside the city only the flag is
        // kept, and the plates pick it up at their next update.
        m_showBuildingNames = change ? !m_showBuildingNames : show;
        if (ClientControl.Instance is { GameMode: GameMode.GAMEMODE_MANOR }) UpdateBuildingHUDs();
    }

    public void UpdateBuildingHUD(BuildingType type, bool guide)
    {
        if (BuildingBehavior.Instance.GetInst(type) is not { } inst || BuildingBehavior.Instance.GetCtrl(type) is not { } ctrl) return;
        if (GetBuildingInfo(type) is not { } info || ctrl.GetBuildingHUD() is not { } plate) return;
        plate.SetName(info.cityName, inst.isLock, m_showBuildingNames, type == BuildingType.BUILDING_MAP);
        if (GameUI.CurrentScreen == "Manor") plate.Show();
        else plate.Hide();
        plate.ResetFollowTarget(ctrl.GetHUD());
    }

    public void NotifyBuildingSelectionChanged(BuildingType type, bool select, string context)
    {
        var isSelected = type == m_buildingSelectionType;
        // With the castle selected, selecting it again or deselecting another building does
        // nothing. Selecting another building replaces the castle and raises one event, for the
        // new building only.
        if (select == isSelected) return;
        (m_buildingSelectionType, m_buildingSelection) = select ? (type, GetBuildingInfo(type)) : (BuildingType.BUILDING_NONE, null);
        onBuildingSelectionChanged?.Invoke(type, select, context);
    }

    public void ResetSelection()
    {
        (m_buildingSelectionType, m_buildingSelection) = (BuildingType.BUILDING_NONE, null);
        // This passes the check for no change because BUILDING_NONE now equals the selected type
        // while select is false. Listeners thus get an event with BUILDING_NONE, even if nothing
        // was selected.
        NotifyBuildingSelectionChanged(BuildingType.BUILDING_NONE, false, "");
    }

    /// <summary>The same record for a building each time, brought up to date.</summary>
    public UIBuildingInfo? GetBuildingInfo(BuildingType building)
    {
        if (building == BuildingType.BUILDING_NONE) return null;
        // Holders of a record see later updates, since the object stays the same. If the building
        // has no instance, only the type is set and the other values stay as they were.
        if (!m_UIBuildingInfos.TryGetValue(building, out var info)) m_UIBuildingInfos[building] = info = new();
        info.type = building;
        if (BuildingBehavior.Instance.GetInst(building) is { } inst) Fill(info, inst);
        return info;
    }

    void PlayerItemChanged(string itemID, ItemEvent ev) => onPlayerItemChanged?.Invoke(itemID);

    void UpdateBuildingHUDs()
    {
        // Relies on the order of the enum: it covers the values from BUILDING_CASTLE up to, but
        // not including, BUILDING_END.
        for (var type = BuildingType.BUILDING_CASTLE; type < BuildingType.BUILDING_END; type++) UpdateBuildingHUD(type, false);
    }

    static void Fill(UIBuildingInfo info, BuildingInst inst)
    {
        (info.level, info.status) = (inst.rating, UIBuildingStatus.Idle);
        // Falls back to the design of level 1. If that is missing too, the texts and icon already
        // in the record remain.
        if ((inst.StaticInfo ?? BuildingBehavior.GetStatic(inst.type, 1)) is { } design)
        {
            info.name = design.name;
            info.cityName = design.cityName;
            info.description = design.description;
            info.icon = design.icon;
        }
        info.upgradable = BuildingBehavior.GetTopBuildingRating(inst.type) > inst.rating;
        // Asks about the next level. Null means nothing stands in the way, an empty text means
        // resources are short, and any other text is a message key or the name of the error.
        info.requirement = BuildingBehavior.CheckBuildingCondition(inst.type, inst.rating + 1) switch
        {
            ErrorCode.NONE => null,
            ErrorCode.MANOR_BUILD_BUILD_RES_NOT_ENOUGH => "",
            ErrorCode.MANOR_BUILD_RATING_REACH_MAX => "ERROR/CASTLE_LEVEL_TOO_LOW",
            var error => error.ToString(),
        };
    }
}
