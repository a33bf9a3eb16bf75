namespace Quarnel;

/// <summary>A grid that puts each content into a frame, and tells whose frame was clicked.</summary>
public sealed class UISelectorGrid : Grid
{
    public delegate void OnItemSelected(Node item);

    public Template? selectorItem;
    public bool centerOnClick = true;
    /// <summary>Takes as many columns as fit the panel that is its parent.</summary>
    public bool adjustMaxLine;

    readonly Dictionary<Node, Node> myGridItems = [];       // frames by their contents
    bool performAdjustment = true, hasStarted;

    public OnItemSelected? ItemSelectedDelagate { get; set; }
    public bool HorizontalIndicator { get; set; } = true;
    public bool VerticalIndicator { get; set; } = true;

    /// <param name="addComplete">It is the last one for now.</param>
    public void AddItem(Node? inObject, bool addComplete, string inOption)
    {
        if (inObject != null && selectorItem is not null)
        {
            var frame = selectorItem.Make(Node);
            if (frame.Get<UISelectorClick>() is { } click)
            {
                click.centerOnClick = centerOnClick;
                click.Option = inOption;
            }
            inObject.SetParent(frame, keepWorld: false);
            inObject.LocalPosition = Vector3.Zero;
            inObject.LocalScale = Vector3.One;
            myGridItems.Add(inObject, frame);
        }
        if (addComplete) Reposition();
    }

    /// <param name="inObject">A frame.</param>
    public void OnSelectorItemClick(Node? inObject)
    {
        var content = myGridItems.FirstOrDefault(entry => entry.Value == inObject).Key;
        if (content is null) Log.Info("OnSelectionItemClick(), item is null!");
        else if (ItemSelectedDelagate is null) Log.Info("OnSelectorItemClick(), itemSelectedDelagate is null!");
        else ItemSelectedDelagate(content);
    }

    /// <param name="inObject">A content.</param>
    public void SetFocus(Node inObject) => myGridItems.GetValueOrDefault(inObject)?.Get<UISelectorClick>()?.SetFocus();

    public void Clear()
    {
        QUtility.ClearChildren(Node);
        myGridItems.Clear();
    }

    public void ResetPosition() => Node.Parent?.Get<ScrollView>()?.ResetPosition();

    /// <summary>Before the first frame the panel's size is not known; that frame lays out in any case.</summary>
    public override void Reposition()
    {
        if (!hasStarted) return;
        if (adjustMaxLine && performAdjustment && Node.Parent?.Get<Panel>() is { } panel)
        {
            performAdjustment = false;
            MaxPerLine = Math.Max(1, (int)(panel.Area.Width / CellWidth));
            Node.LocalPosition = new(CellWidth * (1 - MaxPerLine) / 2, (panel.Area.Height - CellHeight) / 2, Node.LocalPosition.Z);
        }
        base.Reposition();
    }

    public void ScreenSizeChanged()
    {
        if (!adjustMaxLine) return;
        performAdjustment = true;
        Reposition();
    }

    protected override void OnCreated() => UiInput.Resized += ScreenSizeChanged;

    protected override void OnFirstFrame()
    {
        hasStarted = true;
        base.OnFirstFrame();
    }

    protected override void OnDestroyed() => UiInput.Resized -= ScreenSizeChanged;
}
