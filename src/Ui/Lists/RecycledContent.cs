namespace Quarnel.Ui;

/// <summary>
/// Shows any number of rows with the few that fit: one that leaves the view at one end comes back at the other, with the data of its new place.
/// Row 0 lies at the origin; index k counts when MinIndex &lt;= -k &lt;= MaxIndex, so n rows are 1 - n to 0. Two equal limits are none.
/// </summary>
public class RecycledContent : Component
{
    /// <summary>From one row to the next, along the way the view scrolls.</summary>
    public int ItemSize { get; set; } = 100;
    public int MinIndex { get; set; }
    public int MaxIndex { get; set; }
    /// <summary>Rows out of sight are inactive.</summary>
    public bool CullContent { get; set; } = true;
    /// <summary>Inactive children are no rows.</summary>
    public bool HideInactive { get; set; }
    /// <summary>Fills a row: the row, its place in the pool, its index.</summary>
    public Action<Node, int, int>? OnInitializeItem { get; set; }

    protected Panel? Panel { get; private set; }
    protected ScrollView? View { get; private set; }
    protected bool IsHorizontal { get; private set; }
    protected bool IsFirstTime { get; private set; } = true;
    protected List<Node> Items { get; } = [];

    protected override void OnFirstFrame()
    {
        SortBasedOnScrollMovement();
        WrapContent();
        Panel?.OnClipMove.Add(OnMove);
        IsFirstTime = false;
    }

    protected override void OnDestroyed() => Panel?.OnClipMove.Remove(OnMove);

    protected virtual void OnMove(Panel panel) => WrapContent();

    /// <summary>Collects the rows as they lie, from the start of the view on, and lays them out.</summary>
    public virtual void SortBasedOnScrollMovement()
    {
        if (!Collect()) return;
        Items.Sort((a, b) => IsHorizontal ? a.LocalPosition.X.CompareTo(b.LocalPosition.X) : b.LocalPosition.Y.CompareTo(a.LocalPosition.Y));
        ResetChildPositions();
    }

    public virtual void SortAlphabetically()
    {
        if (!Collect()) return;
        Items.Sort(Arrangement.BY_NAME);
        ResetChildPositions();
    }

    /// <summary>Brings every row that left the view back at the other end.</summary>
    public virtual void WrapContent()
    {
        if (Panel is not { } panel || View is not { } view || ItemSize <= 0 || Items.Count == 0) return;
        var (low, high) = SeenSpan(panel);
        var (span, middle) = (ItemSize * Items.Count, (low + high) / 2);
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var at = Along(item.LocalPosition);
            var wanted = at - span * MathF.Round((at - middle) / span);
            if (!IsInRange(IndexAt(wanted))) wanted = at;
            var hasMoved = wanted != at;
            if (hasMoved) item.LocalPosition = PlaceAt(wanted);
            if (CullContent && !UiInput.IsHeld(item))
            {
                var isSeen = wanted > low - ItemSize && wanted < high + ItemSize && IsInRange(IndexAt(wanted));
                hasMoved |= isSeen && !item.Active;
                if (item.Active != isSeen) item.Active = isSeen;
            }
            if (hasMoved || IsFirstTime) UpdateItem(item, i);
        }
        view.RestrictWithinPanel = MinIndex != MaxIndex;
        view.Measure ??= MeasureAll;
        view.InvalidateBounds();
    }

    protected virtual void ResetChildPositions()
    {
        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].LocalPosition = PlaceAt(IndexToPlace(i));
            UpdateItem(Items[i], i);
        }
    }

    protected virtual void UpdateItem(Node item, int index) => OnInitializeItem?.Invoke(item, index, IndexAt(Along(item.LocalPosition)));

    /// <summary>Finds panel and scroll view; only one that moves along a single axis can recycle.</summary>
    protected bool CacheScrollView()
    {
        Panel = Node.GetUp<Panel>(inactiveToo: true);
        View = Panel?.Node.Get<ScrollView>();
        IsHorizontal = View?.Movement == Movement.Horizontal;
        return View is { Movement: Movement.Horizontal or Movement.Vertical };
    }

    /// <summary>The box of all rows, as the scroll view counts, though few of them exist.</summary>
    Bounds MeasureAll()
    {
        var (first, last) = (PlaceAt(IndexToPlace(-MaxIndex)), PlaceAt(IndexToPlace(-MinIndex)));
        var half = new Vector3(IsHorizontal ? ItemSize / 2f : 0, IsHorizontal ? 0 : ItemSize / 2f, 0);
        return Bounds.None.With(ToView(first - half)).With(ToView(first + half)).With(ToView(last - half)).With(ToView(last + half));
    }

    Vector3 ToView(Vector3 place) => View!.Node.PointToLocal(Node.PointToWorld(place));

    bool Collect()
    {
        Items.Clear();
        if (!CacheScrollView()) return false;
        foreach (var child in Node.Children) if (child.Active || !HideInactive) Items.Add(child);
        return true;
    }

    (float Low, float High) SeenSpan(Panel panel)
    {
        var corners = panel.Corners;
        return (Along(Node.PointToLocal(corners[0])), Along(Node.PointToLocal(corners[2])));
    }

    bool IsInRange(int index) => MinIndex == MaxIndex || MinIndex <= -index && -index <= MaxIndex;
    int IndexAt(float along) => (int)MathF.Round((IsHorizontal ? along : -along) / ItemSize);
    float IndexToPlace(int index) => IsHorizontal ? index * ItemSize : -index * ItemSize;
    float Along(Vector3 place) => IsHorizontal ? place.X : place.Y;
    Vector3 PlaceAt(float along) => IsHorizontal ? new(along, 0, 0) : new(0, along, 0);
}
