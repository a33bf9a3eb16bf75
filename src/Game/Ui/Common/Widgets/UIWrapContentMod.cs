namespace Quarnel;

/// <summary>Lets its children go round without end: one that leaves the scroll view on one side comes back on the other.</summary>
public class UIWrapContentMod : Component
{
    public int itemSize = 100;
    /// <summary>Hides the items that are out of sight.</summary>
    public bool cullContent = true;

    readonly List<Node> mChildren = [], m_increment = [], m_decrement = [];
    ScrollView? mScroll;

    public int ItemCount => mChildren.Count;

    protected bool IsHorizontal => mScroll is { Movement: Movement.Horizontal };

    Vector3 Axis => IsHorizontal ? Vector3.UnitX : Vector3.UnitY;

    /// <summary>False without a scroll view that moves along one axis.</summary>
    public bool CacheScrollView()
    {
        mScroll = Node.GetUp<Panel>()?.Node.Get<ScrollView>();
        return mScroll is { Movement: not Movement.Free };
    }

    public void SortBasedOnScrollMovement() => Collect(item => IsHorizontal ? item.LocalPosition.X : -item.LocalPosition.Y, Comparer<float>.Default);

    public void SortAlphabetically() => Collect(item => item.Name, StringComparer.Ordinal);

    public void ResetChildPositions()
    {
        var step = Axis * (IsHorizontal ? itemSize : -itemSize);
        for (var i = 0; i < mChildren.Count; i++) mChildren[i].LocalPosition = step * i;
    }

    /// <summary>Moves each item at most once.</summary>
    public void WrapContent()
    {
        if (mScroll is null) return;
        var corners = mScroll.Panel.Corners;
        var low = Vector3.Dot(Node.PointToLocal(corners[0]), Axis);
        var high = Vector3.Dot(Node.PointToLocal(corners[2]), Axis);
        var span = mChildren.Count * itemSize;
        m_increment.Clear();
        m_decrement.Clear();
        foreach (var item in mChildren)
        {
            var away = Vector3.Dot(item.LocalPosition, Axis) - (low + high) / 2;
            if (MathF.Abs(away) > span / 2f)
            {
                item.LocalPosition -= Axis * MathF.CopySign(span, away);
                (away > 0 ? m_increment : m_decrement).Add(item);
            }
            var place = Vector3.Dot(item.LocalPosition, Axis);
            if (cullContent && !UiInput.IsHeld(item)) item.Active = place > low - itemSize && place < high + itemSize;
        }
        if (m_increment.Count > 0) ScrollIncrement(m_increment);
        if (m_decrement.Count > 0) ScrollDecrement(m_decrement);
    }

    /// <summary>Begins anew, for other data.</summary>
    public void RefreshContents(bool reselect)
    {
        if (mScroll is null) return;

        // The view goes back first: its move wraps items, which are then put straight again.
        mScroll.MoveBy(mScroll.Panel.ClipOffset);
        ResetChildPositions();
        InitialItemUpdate(mChildren);
        WrapContent();
        if (reselect) InitialSelection(mChildren);
    }

    protected override void OnFirstFrame()
    {
        SortBasedOnScrollMovement();
        InitialItemUpdate(mChildren);
        WrapContent();
        if (mScroll is not null)
        {
            mScroll.Panel.OnClipMove.Add(OnMove);
            mScroll.RestrictWithinPanel = false;
            if (mScroll.DragEffect == DragEffect.MomentumAndSpring) mScroll.DragEffect = DragEffect.Momentum;
        }
        InitialSelection(mChildren);
    }

    protected override void OnDestroyed() => mScroll.OrNone()?.Panel.OnClipMove.Remove(OnMove);

    protected virtual void OnMove(Panel panel) => WrapContent();

    protected virtual void InitialItemUpdate(List<Node> items) { }

    protected virtual void InitialSelection(List<Node> items) { }

    /// <summary>These have gone to the bottom, or to the left.</summary>
    protected virtual void ScrollIncrement(List<Node> items) { }

    /// <summary>These have gone to the top, or to the right.</summary>
    protected virtual void ScrollDecrement(List<Node> items) { }

    void Collect<TKey>(Func<Node, TKey> key, IComparer<TKey> order)
    {
        if (!CacheScrollView()) return;
        mChildren.Clear();
        mChildren.AddRange(Node.Children.OrderBy(key, order));
        ResetChildPositions();
    }
}
