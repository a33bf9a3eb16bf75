namespace Quarnel;

/// <summary>Holds the buildings' plates under all screens. One that would slide off the screen, under the interface, over another plate or over another building fades away.</summary>
public sealed class UIBuildingNames : Component
{
    const string NAME = "BuildingNames";
    const float FADE_TIME = 0.18f;

    readonly List<UIBuildingHUD> m_plates = [];
    readonly List<Rect> m_taken = [];
    readonly Hit[] m_hits = new Hit[4];

    public static UIBuildingNames In(Node ui)
    {
        if (ui.Child(NAME) is { } known) return known.Get<UIBuildingNames>()!;
        var node = new Node(NAME, ui) { Layer = ui.Layer, SiblingIndex = 0 };
        node.Add<Panel>().Rank = GameUIObjects.SCENE_LABEL_RANK;
        return node.Add<UIBuildingNames>();
    }

    public void Add(UIBuildingHUD plate)
    {
        plate.body.Alpha = 0;
        m_plates.Add(plate);
    }

    /// <summary>In pixels.</summary>
    public static Rect PlaceOf(Widget widget)
    {
        var corners = widget.Corners;
        var (low, high) = (Root.PixelsOf(corners[0]), Root.PixelsOf(corners[2]));
        return Rect.Between(low.X, low.Y, high.X, high.Y);
    }

    protected override void OnFrame()
    {
        var isCovered = GameUI.Common?.screenBlur.OrNone() is { IsLive: true };
        Node.Get<Panel>()!.Alpha = isCovered ? 0 : 1;
        if (isCovered) return;
        m_plates.RemoveAll(static plate => plate == null);
        m_taken.Clear();
        if (m_plates.Exists(static plate => plate.outline.IsLive)) NoteInterface();
        Place(locked: false);
        Place(locked: true);
    }

    void NoteInterface()
    {
        var (own, panels) = (Node.Get<Panel>(), Panel.All);
        for (var i = 0; i < panels.Count; i++)
        {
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
            var step = Clock.Delta / FADE_TIME;
            if (!plate.outline.IsLive) plate.body.Alpha = 0;
            else plate.body.Alpha += !IsBehindAnother(plate) && Claim(PlaceOf(plate.outline)) ? step : -step;
        }
    }

    bool IsBehindAnother(UIBuildingHUD plate)
    {
        if (plate.Node.Get<Follow>() is not { Target: { } anchor, GameCamera: { } camera } || anchor == null || camera == null) return false;
        var eye = camera.Node.Position;
        var count = Physics.CastAll(new(eye, anchor.Position - eye), Vector3.Distance(eye, anchor.Position), -1, m_hits);
        foreach (var hit in m_hits.AsSpan(0, count))
            if (hit.Collider.Node.Get<BuildingSelectHelper>() is not null) return !anchor.IsBelow(hit.Collider.Node.Parent!);
        return false;
    }

    bool Claim(Rect place)
    {
        if (place.Left < 0 || place.Bottom < 0 || place.Right > Screen.Width || place.Top > Screen.Height) return false;
        foreach (var taken in m_taken) if (taken.Cut(place) is { Width: > 0, Height: > 0 }) return false;
        m_taken.Add(place);
        return true;
    }
}
