namespace Quarnel;

/// <summary>An endless wheel. Its few items carry running numbers, which rise downwards or to the right.</summary>
public sealed class UISelectorWheel : UIWrapContentMod
{
    public delegate void OnItemUpdate(Node item, int index);
    public delegate void OnItemSelected(Node item);

    public int indexLow, indexHigh;

    public OnItemUpdate? ItemUpdateDelagate { get; set; }
    public OnItemSelected? ItemSelectedDelagate { get; set; }

    /// <summary>The entry of a list that a running number means.</summary>
    public static int IndexWrap(int index, int count) => (index % count + count) % count;

    public void ItemUpdate(Node item, int index) => ItemUpdateDelagate?.Invoke(ContentOf(item), index);

    public void ItemSelected(Node item) => ItemSelectedDelagate?.Invoke(ContentOf(item));

    protected override void InitialItemUpdate(List<Node> items)
    {
        indexLow = 0;
        indexHigh = items.Count - 1;
        for (var i = 0; i < items.Count; i++) ItemUpdate(items[i], i);
    }

    /// <summary>Not by a message to the item: that would not reach one that is out of sight.</summary>
    protected override void InitialSelection(List<Node> items)
    {
        if (items.Count > 0) ItemSelected(items[0]);
    }

    protected override void ScrollIncrement(List<Node> items) => Renumber(items, isAtEnd: !IsHorizontal);

    protected override void ScrollDecrement(List<Node> items) => Renumber(items, isAtEnd: IsHorizontal);

    static Node ContentOf(Node item) => item.Children.Count > 0 ? item.Children[0] : item;

    void Renumber(List<Node> items, bool isAtEnd)
    {
        var step = isAtEnd ? 1 : -1;
        for (var i = 0; i < items.Count; i++)
        {
            indexLow += step;
            indexHigh += step;
            if (isAtEnd) ItemUpdate(items[i], indexHigh);
            else ItemUpdate(items[^(i + 1)], indexLow);
        }
    }
}

/// <summary>Lies on each item of a wheel.</summary>
public sealed class UISelectorWheelClick : Component
{
    void OnClick() => Node.GetUp<UISelectorWheel>()?.ItemSelected(Node);
}
