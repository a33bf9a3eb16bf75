/*
 * OnFrame hides the whole panel behind a screen blur, watches the camera and, until m_restsFrom,
 * runs PlaceAll. That notes the rectangles of the visible interface sprites in m_taken, then lets
 * the plates claim room beside them, open ones before locked ones. A plate that gets its place
 * gains alpha and one that does not loses it. Stir, called by plates, input and interface events,
 * starts the settling time again.
 */
namespace Quarnel;

/// <summary>
/// Holds the buildings' plates under all screens. One that would slide off the screen, under the interface, over another plate
/// or over another building fades away. They are looked at for a moment after something has changed; a town at rest costs nothing.
/// </summary>
public sealed class UIBuildingNames : Component
{
    const string NAME = "BuildingNames";
    const float FADE_TIME = 0.18f;
    /// <summary>
    /// Must stay longer than FADE_TIME: alpha moves only while plates are being placed, so a
    /// shorter time would leave them half faded.
    /// </summary>
    const float SETTLING_TIME = 1.5f;       // the interface needs so long to slide into its place

    /// <summary>
    /// In order of arrival, which also decides who claims first within the open and the locked
    /// plates.
    /// </summary>
    readonly List<UIBuildingHUD> m_plates = [];
    /// <summary>
    /// In pixels; filled anew at each placement, first by the interface and then by the plates that
    /// won.
    /// </summary>
    readonly List<Rect> m_taken = [];
    /// <summary>
    /// Reused for every ray, so no more than four hits are looked at for a plate.
    /// </summary>
    readonly Hit[] m_hits = new Hit[4];
    Matrix4x4 m_view;
    float m_restsFrom;

    public static UIBuildingNames In(Node ui)
    {
        // The container is found by its name, so each interface node gets one and later calls
        // return it.
        if (ui.Child(NAME) is { } known) return known.Get<UIBuildingNames>()!;
        var node = new Node(NAME, ui) { Layer = ui.Layer, SiblingIndex = 0 };
        node.Add<Panel>().Rank = GameUIObjects.SCENE_LABEL_RANK;
        return node.Add<UIBuildingNames>();
    }

    public void Add(UIBuildingHUD plate)
    {
        // Starts unseen and fades in only once it has claimed a place.
        plate.body.Alpha = 0;
        m_plates.Add(plate);
        Stir();
    }

    /// <summary>A plate, or what lies round it, has changed.</summary>
    public void Stir() => m_restsFrom = Clock.Now + SETTLING_TIME;

    /// <summary>In pixels.</summary>
    public static Rect PlaceOf(Widget widget)
    {
        var corners = widget.Corners;
        // Corners 0 and 2 lie opposite each other, which is enough to span the rectangle.
        var (low, high) = (Root.PixelsOf(corners[0]), Root.PixelsOf(corners[2]));
        return Rect.Between(low.X, low.Y, high.X, high.Y);
    }

    protected override void OnEnabled()
    {
        UiInput.Resized += Stir;
        UiInput.Released += Stir;
        GameUI.OnScreenSwitchEnd += OnInterfaceChanged;
        GameUI.OnDialogOpened += OnInterfaceChanged;
        GameUI.OnDialogClosed += OnInterfaceChanged;
    }

    protected override void OnDisabled()
    {
        UiInput.Resized -= Stir;
        UiInput.Released -= Stir;
        GameUI.OnScreenSwitchEnd -= OnInterfaceChanged;
        GameUI.OnDialogOpened -= OnInterfaceChanged;
        GameUI.OnDialogClosed -= OnInterfaceChanged;
    }

    protected override void OnFrame()
    {
        var isCovered = GameUI.Common?.screenBlur.OrNone() is { IsLive: true };
        Node.Get<Panel>()!.Alpha = isCovered ? 0 : 1;
        // Without a camera the view is the default matrix, so a camera that comes or goes counts
        // as a change too.
        var view = GameCore.CityCamera?.MyCamera.OrNone()?.Node.ToWorld ?? default;
        // Stirring on while covered leaves the full settling time for when the blur has gone.
        if (isCovered || view != m_view) Stir();
        m_view = view;
        if (!isCovered && Clock.Now < m_restsFrom) PlaceAll();
    }

    void OnInterfaceChanged(string? name, string other) => Stir();

    void PlaceAll()
    {
        // Nothing else takes plates out of the list, so those that are gone are dropped here
        // before they are used.
        m_plates.RemoveAll(static plate => plate == null);
        m_taken.Clear();
        // Plates without a live outline claim nothing, so the walk through all panels is spared
        // when there is no other kind.
        if (m_plates.Exists(static plate => plate.outline.IsLive)) NoteInterface();
        Place(locked: false);
        Place(locked: true);
    }

    void NoteInterface()
    {
        var (own, panels) = (Node.Get<Panel>(), Panel.All);
        for (var i = 0; i < panels.Count; i++)
        {
            // The plates' own panel is left out, or their sprites would block the very places they
            // claim.
            if (ReferenceEquals(panels[i], own)) continue;
            var widgets = panels[i].Widgets;
            for (var k = 0; k < widgets.Count; k++)
                if (widgets[k] is Sprite { IsVisible: true } sprite) m_taken.Add(PlaceOf(sprite));
        }
    }

    /// <summary>Who comes first keeps its place.</summary>
    void Place(bool locked)
    {
        foreach (var plate in m_plates)
        {
            if (plate.IsLocked != locked) continue;
            // A frame of 0.018 seconds gives a step of 0.1, so a full fade takes about ten frames.
            var step = Clock.Delta / FADE_TIME;
            // The order of the test matters: a plate behind another building does not get as far
            // as Claim, so it takes no room from later ones. One without a live outline vanishes
            // at once instead of fading.
            if (!plate.outline.IsLive) plate.body.Alpha = 0;
            else plate.body.Alpha += !IsBehindAnother(plate) && Claim(PlaceOf(plate.outline)) ? step : -step;
        }
    }

    bool IsBehindAnother(UIBuildingHUD plate)
    {
        // Without a target or a camera there is no line of sight to test, and the plate counts as
        // not hidden.
        if (plate.Node.Get<Follow>() is not { Target: { } anchor, GameCamera: { } camera } || anchor == null || camera == null) return false;
        var eye = camera.Node.Position;
        // The ray ends at the anchor, so buildings farther away do not count.
        var count = Physics.CastAll(new(eye, anchor.Position - eye), Vector3.Distance(eye, anchor.Position), -1, m_hits);
        // Hits that belong to no building are passed over, and the first that does decides. If the
        // anchor lies below that collider's parent, it is the plate's own building, which does not
        // hide it.
        foreach (var hit in m_hits.AsSpan(0, count))
            if (hit.Collider.Node.Get<BuildingSelectHelper>() is not null) return !anchor.IsBelow(hit.Collider.Node.Parent!);
        return false;
    }

    bool Claim(Rect place)
    {
        // A plate that is only partly off the screen is refused as well.
        if (place.Left < 0 || place.Bottom < 0 || place.Right > Screen.Width || place.Top > Screen.Height) return false;
        // Both width and height of the overlap must be above zero, so rectangles that merely share
        // an edge can both stay.
        foreach (var taken in m_taken) if (taken.Cut(place) is { Width: > 0, Height: > 0 }) return false;
        m_taken.Add(place);
        return true;
    }
}
