/*
 * Builds the credit lines when enabled, then has RepositionActiveWindow called by name to stack
 * them and start the tween that rolls the grid. The tween's end leads to PlayEnd, which closes the
 * screen. PlayScroll is the other way to roll: it moves the scroll view itself and closes at the
 * same distance past the list. Both rely on m_tableSize, which is 0 until the lines have been
 * stacked.
 */
namespace Quarnel;

/// <summary>Rolls the credits once from below the view to past their end, and leaves the screen then.</summary>
public sealed class CreditMoveAuto : Component
{
    public ScrollView? ScrollView;
    public Template? creditItem;
    public Table? grid;
    public float spaceY = 20;
    public float delta = 0.0002f;       // the share of the list that one step goes on

    int m_tableSize;

    /// <summary>One step for a list that nothing else moves.</summary>
    public void PlayScroll()
    {
        if (ScrollView is not { Panel: { } view }) return;
        if (MathF.Abs(view.ClipOffset.Y) >= m_tableSize + view.Height * 0.5f) MgrCredit.Close();
        else ScrollView.MoveBy(new(0, delta * m_tableSize));
    }

    protected override void OnEnabled()
    {
        if (grid is null) return;
        grid.Enabled = true;
        QUtility.ClearChildren(grid.Node);
        CreateCreditItems(MgrCreditRes.CreditInfo);
        Call(nameof(RepositionActiveWindow));
    }

    protected override void OnDisabled()
    {
        if (grid is null) return;
        grid.Node.LocalPosition = Vector3.Zero;
        grid.Enabled = false;
        QUtility.ClearChildren(grid.Node);
    }

    void CreateCreditItems(List<ResCreditInfo> infos)
    {
        foreach (var info in infos) creditItem?.Make<UICreditItem>(grid!.Node).SetContent(info);
    }

    void RepositionActiveWindow()
    {
        // Places run downwards from 0: lines of height 60 and 40 with spaceY 20 lie at 0 and -80,
        // and y ends at -140, so m_tableSize is 140. In a view 600 high the tween then goes from
        // -600 to 440.
        var y = 0f;
        foreach (var item in grid!.Node.GetAllDown<UICreditItem>())
        {
            item.Node.LocalPosition = new(0, y, 0);
            y -= item.GetHeight + spaceY;
        }
        ScrollView?.ResetPosition();
        m_tableSize = (int)MathF.Abs(y);
        if (grid.Node.Get<TweenPosition>() is not { } tween || ScrollView is null) return;
        var height = ScrollView.Panel.Height;
        tween.From = new(0, -height, 0);
        tween.To = new(0, m_tableSize + height * 0.5f, 0);
        tween.Duration = GameCore.Configuration.GetFloat("CreditListPlayTime", 15);
        tween.Reset();
        UIUtility.PlayTweener(grid.Node, true);
        tween.OnFinished.Add(PlayEnd);
    }

    void PlayEnd()
    {
        grid!.Node.Get<TweenPosition>()?.Enabled = false;
        MgrCredit.Close();
    }
}
