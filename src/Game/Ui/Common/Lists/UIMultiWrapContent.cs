namespace Quarnel;

/// <summary>
/// The content of a list or grid of any length. Its few objects stand in lines of <see cref="RowNum"/> cells; a line that leaves the view at one end
/// comes back at the other with the data of its new place.
/// </summary>
public sealed class UIMultiWrapContent : RecycledContent
{
    public int RowNum = 1;                  // cells of a line, across the way the view scrolls
    public bool UseCenterLine;              // one cell a line, in the middle
    public float itemSizeWidth = 100, itemSizeHeight = 100;
    public bool autoExpend;                 // objects take their cell's size
    public Template? itemPrefab;
    public float SpaceTop, SpaceBottom, SpaceLeft, SpaceRight;
    public int FillExtraItemCount = 1;      // lines beyond those that fill the view

    bool m_isJumpToValue, m_isDirty;
    float mTransWidthOffset, mTransHeightOffset;

    /// <summary>The next pass places all objects anew, where the view stands then.</summary>
    public void SetJumpPosition() => m_isJumpToValue = m_isDirty = true;

    /// <summary>For other data, or none.</summary>
    public void InitData()
    {
        SetJumpPosition();
        RefreshData();
    }

    /// <summary>Fills every object again, each in its place.</summary>
    public void RefreshData()
    {
        if (IsFirstTime)
        {
            Log.Info("RefreshData before Start()!");
            return;
        }
        if (!m_isJumpToValue) SortBasedOnScrollMovement();
        m_isDirty = true;
        WrapContent();
    }

    /// <summary>The index of the cell at a place of the content.</summary>
    public int GetRealIndex(Vector3 pos)
    {
        var row = (int)MathF.Round((pos.Y - mTransHeightOffset) / -itemSizeHeight);
        var column = (int)MathF.Round((pos.X - mTransWidthOffset) / itemSizeWidth);
        if (UseCenterLine) return IsHorizontal ? column : row;
        return IsHorizontal ? row + column * RowNum : column + row * RowNum;
    }

    /// <summary>Collects the objects and makes those that are missing.</summary>
    public override void SortBasedOnScrollMovement()
    {
        if (!CacheScrollView() || !HasCells) return;
        PlaceFirstCell();
        Items.Clear();
        foreach (var child in Node.Children)
        {
            if (autoExpend) Expand(child);
            if (child.Active || !HideInactive) Items.Add(child);
        }
        FillPool();
        View!.Measure ??= MeasureContent;
        if (IsFirstTime) ResetChildPositions();
    }

    /// <summary>One pass over all objects, at each movement of the view.</summary>
    public override void WrapContent()
    {
        if (!HasCells || Panel is not { } panel || View is not { } view) return;
        if (m_isJumpToValue) SortBasedOnScrollMovement();      // the content may have got another size
        var corners = panel.Corners;
        var (low, high) = (Along(Node.PointToLocal(corners[0])), Along(Node.PointToLocal(corners[2])));
        if (m_isJumpToValue) Jump(IsHorizontal ? low - CellSize : high + CellSize);
        var isAnyLeftOut = false;
        for (var i = 0; i < Items.Count; i++)
        {
            if (Items[i] == null) continue;
            var hasMoved = Wrap(Items[i], (low + high) / 2, ref isAnyLeftOut);
            hasMoved |= CullContent && Cull(Items[i], low - CellSize, high + CellSize);
            if (CullContent && !Items[i].Active) continue;      // filled when it comes into sight
            if (hasMoved || m_isDirty || IsFirstTime) UpdateItem(Items[i], i);
        }
        view.RestrictWithinPanel = isAnyLeftOut || MinIndex != MaxIndex;
        view.InvalidateBounds();
        m_isDirty = false;
    }

    protected override void ResetChildPositions()
    {
        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].LocalPosition = CellAt(i);
            UpdateItem(Items[i], i);
        }
    }

    protected override void UpdateItem(Node item, int index) => OnInitializeItem?.Invoke(item, index, GetRealIndex(item.LocalPosition));

    bool HasCells => itemSizeWidth != 0 && itemSizeHeight != 0;
    float CellSize => IsHorizontal ? itemSizeWidth : itemSizeHeight;

    float Along(Vector3 place) => IsHorizontal ? place.X : place.Y;

    bool IsInRange(int index) => MinIndex <= -index && -index <= MaxIndex;

    Vector3 CellAt(int index)
    {
        var (line, cell) = (index / RowNum, index % RowNum);
        var (column, row) = IsHorizontal ? (line, cell) : (cell, line);
        var place = new Vector3(mTransWidthOffset + itemSizeWidth * column, mTransHeightOffset - itemSizeHeight * row, 0);
        if (!UseCenterLine) return place;
        return IsHorizontal ? place with { Y = 0 } : place with { X = 0 };
    }

    /// <summary>Into the top left corner of the content's widget, if it has one.</summary>
    void PlaceFirstCell()
    {
        var size = Node.Get<Widget>() is { } widget ? new Vector2(widget.Width, widget.Height) : new(itemSizeWidth, itemSizeHeight);
        mTransWidthOffset = SpaceLeft - (size.X - itemSizeWidth) * 0.5f;
        mTransHeightOffset = (size.Y - itemSizeHeight) * 0.5f - SpaceTop;
    }

    void FillPool()
    {
        if (itemPrefab is null) return;
        var seen = Panel!.FinalClip.Size;
        var lines = Math.Max(1, (int)((IsHorizontal ? seen.X : seen.Y) / CellSize)) + FillExtraItemCount;
        while (Items.Count < lines * RowNum)
        {
            var made = itemPrefab.Make(Node);
            if (autoExpend) Expand(made);
            Items.Add(made);
        }
    }

    void Expand(Node item)
    {
        if (item.Get<Widget>() is { } widget) (widget.Width, widget.Height) = ((int)itemSizeWidth, (int)itemSizeHeight);
    }

    /// <summary>Places the objects one after the other from the first cell in sight.</summary>
    void Jump(float start)
    {
        m_isJumpToValue = false;
        var first = GetRealIndex(IsHorizontal ? new(start, mTransHeightOffset, 0) : new(mTransWidthOffset, start, 0));
        if (-first > MaxIndex) first = 0;
        if (first > -MinIndex) first = Math.Max(0, -MinIndex + 1 - RowNum);
        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].LocalPosition = CellAt(first + i);
            if (Items[i].Active != IsInRange(first + i)) Items[i].Active = !Items[i].Active;
        }
    }

    /// <summary>Brings an object that left at one end back at the other, if there is data for it.</summary>
    bool Wrap(Node item, float centre, ref bool isAnyLeftOut)
    {
        var span = CellSize * (Items.Count / RowNum);
        var away = Along(item.LocalPosition) - centre;
        if (MathF.Abs(away) <= span / 2) return false;
        var step = away < 0 ? span : -span;
        var target = item.LocalPosition + (IsHorizontal ? new Vector3(step, 0, 0) : new(0, step, 0));
        if (MinIndex != MaxIndex && !IsInRange(GetRealIndex(target)))
        {
            isAnyLeftOut = true;
            return false;
        }
        item.SiblingIndex = away < 0 ? Node.Children.Count - 1 : 0;
        item.LocalPosition = target;
        return true;
    }

    /// <summary>Answers whether the object came into sight. One under the finger stays.</summary>
    bool Cull(Node item, float low, float high)
    {
        if (UiInput.IsHeld(item)) return false;
        var isSeen = Along(item.LocalPosition) is var at && low < at && at < high && (MinIndex == MaxIndex || IsInRange(GetRealIndex(item.LocalPosition)));
        if (item.Active == isSeen) return false;
        item.Active = isSeen;
        return isSeen;
    }

    /// <summary>The widget is as large as all cells together.</summary>
    Bounds MeasureContent()
    {
        var box = Bounds.None;
        if (Node.Get<Widget>() is not { } whole) return Widgets.Bounds(Node, View!.Node);
        foreach (var corner in whole.Corners) box = box.With(View!.Node.PointToLocal(corner));
        return box;
    }
}
