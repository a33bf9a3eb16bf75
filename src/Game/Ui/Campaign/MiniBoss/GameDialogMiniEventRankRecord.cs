/*
 * Lists the members by points under three captions, filling one grid row from each through
 * RowList. An empty list ends the filling early and leaves captions and rows untouched.
 */
namespace Quarnel;

/// <summary>What each member of the house has brought, the busiest first.</summary>
public sealed class GameDialogMiniEventRankRecord : Component, IGameDialog<List<MiniEventAllianceMemberInfo>>
{
    const string NAME = "MiniEventRank";

    public Button? btnClose;
    public Label? title, playerName, point;
    public Template rowTemplate = null!;
    public Grid grid = null!;

    public void OnOpen(List<MiniEventAllianceMemberInfo> members) => SetContent(members);

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog(NAME));

    void SetContent(List<MiniEventAllianceMemberInfo> members)
    {
        if (members.Count == 0) return;
        title.Write(UIUtility.GetLocal("MINIBOSS/DIALOG_MINI_EVENT_POINT_TITLE"));
        playerName.Write(UIUtility.GetLocal("PVP/PLAYER_NAME"));
        point.Write(UIUtility.GetLocal("MINIBOSS/CONTRIBUTION"));
        // This reorders the caller's own list. Comparing the other with the one puts 30 before 10,
        // and members with equal points may come in any order.
        members.Sort(static (one, other) => other.point.CompareTo(one.point));
        RowList.Fill(grid, rowTemplate, members, static (UIAllianceMemberMiniEventInfoRecord row, MiniEventAllianceMemberInfo member) =>
        {
            // A single row that refuses its member closes the whole dialog.
            if (!row.SetInfo(member)) GameUI.CloseDialog(NAME);
        });
    }
}
