namespace Quarnel;

/// <summary>The strip follows the finger, and then glides until the current portrait is in its place.</summary>
public sealed partial class UIUnitSelectViewer
{
    const int OVERLAP_MARGIN = 5;

    public float speedFactor = 1, minMoveSpeed = 7, maxMoveSpeed = 10;
    /// <summary>Nearer than this, a glide has arrived.</summary>
    public float positionOffset = 5;
    /// <summary>The share of a cell by which a drag chooses ahead of the finger.</summary>
    public float moveAdjustFactor = 0.4f;
    public float itemRealWidth, panelOffsetY;

    int m_starOffset, m_indexBeforDrag;
    bool m_isDrag, m_isMoving;
    bool m_isPicked;            // a drag or the wheel has chosen another unit, and the host does not know yet

    int Cell => itemWrapHelper.itemSizeWidth;
    float Scrolled => itemWrapHelper.panel!.ClipOffset.X;
    float Goal => m_curIndex * Cell - m_starOffset;

    public void PositionToCurIndex() => m_isMoving = true;

    /// <summary>How far the strip's middle lies from where the first portrait is current.</summary>
    public int CalStarOffSet(int itemCount)
    {
        if (itemRealWidth <= 0)
        {
            Log.Error("itemRealWidth is not inputed");
            return 0;
        }

        var offset = itemCount * (Cell / 2) - itemWrapHelper.panel!.FinalClip.Size.X / 2 + itemWrapHelper.spaceLeft;
        if (itemRealWidth > Cell) offset += (itemRealWidth - Cell) / 2 - OVERLAP_MARGIN;
        return (int)MathF.Round(offset);
    }

    public void HeroSelectItemMove(bool press)
    {
        m_isDrag = press;
        m_indexBeforDrag = m_curIndex;
    }

    protected override void OnDisabled() => m_isDrag = false;

    protected override void OnFrame()
    {
        if (Current is null) return;
        if (m_isDrag) m_isMoving = false;
        if (m_isDirty) SetItemSelected();
        m_isDirty = false;

        if (m_isMoving) Glide();
        else if (FollowCurrentUnit()) PositionToCurIndex();
        else if (m_isDrag) PickUnderFinger();
        else if (m_isPicked) ShowPicked();
        else if (MathF.Abs(Goal - Scrolled) >= positionOffset) PositionToCurIndex();
        else ScrollTo(Goal);
    }

    void Glide()
    {
        var speed = Math.Clamp(MathF.Abs(Goal - Scrolled), minMoveSpeed, maxMoveSpeed);
        ScrollTo(float.Lerp(Scrolled, Goal, Math.Clamp(speed * Clock.Delta * speedFactor, 0, 1)));
        if (MathF.Abs(Goal - Scrolled) >= positionOffset) return;

        ScrollTo(Goal);
        m_isMoving = false;
        if (!itemWrapHelper.IsWrapListInited) return;
        itemWrapHelper.wrapContent!.SetJumpPosition();
        itemWrapHelper.wrapContent.WrapContent();
    }

    void PickUnderFinger()
    {
        var way = MathF.Max(1, m_starOffset + Scrolled);
        var direction = Math.Sign(way - m_indexBeforDrag * Cell);
        Pick((int)MathF.Round(direction * moveAdjustFactor + way / Cell));
    }

    void HandleWheel(int turns)
    {
        Pick(m_curIndex - turns);
        PositionToCurIndex();
    }

    void Pick(int index)
    {
        index = Math.Clamp(index, 0, m_itemInfoList.Count - 1);
        if (index == m_curIndex) return;

        MakeCurrent(index);
        m_isPicked = true;
        SetItemSelected();
    }

    void ShowPicked()
    {
        m_isPicked = false;
        HeroItemSelected(m_curIndex, move: false, setViewer: true);
        PositionToCurIndex();
    }

    void ScrollTo(float x) => itemWrapHelper.scrollView!.MoveBy(itemWrapHelper.panel!.ClipOffset - new Vector2(x, panelOffsetY));
}
