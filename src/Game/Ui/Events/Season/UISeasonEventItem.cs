/*
 * Draws a season's mission as a row that grows to list its tasks. SetInfo stores the mission and
 * the closed height and ends in Open, which swaps the two buttons, fills the grid and sets the
 * height. The button handlers call Open too, then have the enclosing dialog place its rows again.
 * SetInfo must come before the first opening, since Open reads the stored mission.
 */
namespace Quarnel;

/// <summary>A season's mission. It opens to show its tasks.</summary>
public sealed class UISeasonEventItem : Component
{
    public Label top = null!, count = null!;
    public Node notification = null!, moreTrans = null!;
    public Picture icon = null!;
    public Button btn_more = null!, btn_less = null!;
    public Template eventItem_more = null!;
    public Grid moreGrid = null!;

    SeasonEventItemInfo? m_info;
    int m_closedHeight;

    public void SetInfo(SeasonEventItemInfo info)
    {
        m_info = info;
        // Read before Open is called below, because Open adds the tasks' height to this base.
        m_closedHeight = Node.Get<Widget>()!.Height;
        notification.Active = info.detalis.Exists(static task => task is { canClaim: true, claimed: false });
        top.Text = UIUtility.GetLocal(info.conditionLoc);
        UIUtility.SetTexture(icon, info.icon, "missing_texture");
        count.Text = $"{info.count}/{info.totalCount}{UIUtility.GetLocal("PURCHASE/SEASON_POINT")}";
        // The full count is tested first, so 10/10 is green, 3/10 yellow and 0/10 white.
        count.Color = info.count == info.totalCount ? UIUtility.GREEN : info.count > 0 ? UIUtility.YELLOW : Vector4.One;
        Open(info.showMore);
    }

    protected override void OnCreated()
    {
        btn_more.OnClick.Add(HandleOnBtnMoreClick);
        btn_less.OnClick.Add(HandleOnBtnLessClick);
    }

    void HandleOnBtnMoreClick()
    {
        Open(true);
        Node.GetUp<GameDialogSeasonEvent>()?.RepositionActiveWindow();
        if (m_info is { } info) Node.GetUp<GameDialogSeasonEvent>()?.RememberMoreIndex(info.id);
    }

    void HandleOnBtnLessClick()
    {
        Open(false);
        Node.GetUp<GameDialogSeasonEvent>()?.RepositionActiveWindow();
    }

    void Open(bool isOpen)
    {
        moreTrans.Active = isOpen;
        btn_less.Show(isOpen);
        btn_more.Show(!isOpen);
        // Closing fills the grid with an empty list, which also brings the height back to the
        // closed one. With 3 tasks and cells 80 high, an open row is 240 higher.
        var tasks = isOpen ? m_info!.detalis : [];
        RowList.Fill(moreGrid, eventItem_more, tasks, static (UISeasonMoreItem row, SeasonEventMoreInfo task) => row.SetInfo(task));
        Node.Get<Widget>()!.Height = m_closedHeight + tasks.Count * (int)moreGrid.CellHeight;
    }
}
