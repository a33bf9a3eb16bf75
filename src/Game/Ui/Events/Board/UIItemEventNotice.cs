/*
 * Shows one notice as a banner and follows its link when the tutorial button is clicked.
 * EventNoticeInfo.Of copies the notice into plain fields, SetInfo puts them on the banner, and
 * Follow picks one target in a fixed order. The events screen reads GetHeight after SetInfo to
 * stack the banners.
 */
namespace Quarnel;

public sealed class EventNoticeInfo
{
    public string id = "", eventDesc = "", icon = "", dialog = "", screen = "", building = "";
    public float aspectRatio;
    public bool hasLink;

    /// <summary>
    /// One of the three target names is enough for hasLink; a notice with just text and an icon
    /// gets false.
    /// </summary>
    public static EventNoticeInfo Of(ResEventNoticeInfo notice) => new()
    {
        id = notice.id, icon = notice.icon, eventDesc = notice.eventDesc, aspectRatio = notice.aspectRatio,
        dialog = notice.dialogName, screen = notice.screenName, building = notice.buildingName,
        hasLink = notice.dialogName != "" || notice.screenName != "" || notice.buildingName != "",
    };
}

/// <summary>A banner on the events screen, with a way to what it tells of.</summary>
public sealed class UIItemEventNotice : Component
{
    const string CONTEXT = "event_button_show_me";

    public Picture? bg_texture;
    public Button? tutorial;
    public Label? eventDesc;
    public Node? notifiaction;

    EventNoticeInfo? m_info;
    /// <summary>
    /// Kept in this component and not in the info, so a newly made banner shows its mark again.
    /// </summary>
    bool clicked;

    /// <summary>
    /// Without a picture the height is 0, and the next notice follows after the spacing alone.
    /// </summary>
    public int GetHeight => (int)(bg_texture?.Height ?? 0);

    public void SetInfo(EventNoticeInfo? info)
    {
        if (info is null) return;
        m_info = info;
        if (!info.hasLink) tutorial.Show(false);
        if (bg_texture is { } banner && info.icon != "")
        {
            // The product is cut to a whole number: a ratio of 0.25 on a width of 510 gives 127.
            banner.Height = (int)(info.aspectRatio * banner.Width);
            UIUtility.SetImage(banner, info.icon, "missing_texture");
        }
        eventDesc.Write(UIUtility.GetLocal(info.eventDesc));
        notifiaction.Show(!clicked);
    }

    protected override void OnCreated() => tutorial?.OnClick.Add(Follow);

    void Follow()
    {
        if (m_info is not { } info) return;
        clicked = true;
        notifiaction.Show(false);
        var building = info.building == "" ? BuildingType.BUILDING_NONE : GlobalConfig.ParseContainEnum<BuildingType>(info.building);
        // A locked building goes before the other targets: the player is told what it needs, even
        // if the notice names a dialog too. Otherwise the first name that is not empty wins, in
        // the order dialog, screen, building.
        if (BuildingBehavior.Instance.GetInst(building) is { isLock: true, StaticInfo: { } design }) BuildingBehavior.TellWhatItNeeds(design);
        else if (info.dialog != "") GameUI.OpenDialog(info.dialog);
        else if (info.screen != "") OpenScreen(info.screen);
        else if (info.building != "") BuildingBehavior.Instance.OpenBuildingScreen(building, CONTEXT, buildingEnter: false, force: false, forceToTab: 0);
    }

    /// <summary>A screen is known by its place on the way through the game.</summary>
    static void OpenScreen(string name)
    {
        if (Enum.TryParse<ContextNodeType>(name, out var place)) ClientContext.Instance.SwitchIn(place, new() { BI = CONTEXT });
        else Log.Error($"An event notice leads to the place \"{name}\", which does not exist.");
    }
}
