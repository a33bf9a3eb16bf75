/*
 * Runs a ranking that has its own dialog. OnOpen empties the grid and asks for data, the reply
 * fills List from Rows, and names that come later are written into the rows already standing
 * there. Subclasses supply the grid, the rows and the name used for closing.
 */
using Row = Quarnel.UIPowerListItemBaseInfo;

namespace Quarnel;

/// <summary>A ranking in a window of its own. Some of the results can be watched.</summary>
public abstract class RankingDialog : RankingView, IGameDialog
{
    public Template? rankListItemPrefab;

    protected abstract string DialogName { get; }
    protected abstract Grid? List { get; }
    protected abstract List<Row> Rows { get; }

    public virtual bool OnOpen(object? passby)
    {
        QUtility.ClearChildren(List.OrNone()?.Node);        // those of another ranking
        Ask();
        return true;
    }

    protected void Close() => GameUI.CloseDialog(DialogName);

    public override void UpdateRankListView()
    {
        var rows = Rows;
        RowList.Fill(List, rankListItemPrefab, rows,
            static (UIPowerRankingListItem row, Row player) => row.SetContent(player), List.OrNone()?.Node.GetUp<ScrollView>());
        emptyMark.Show(rows.Count == 0);
    }

    protected override void OverrideData()
    {
        var rows = Rows;
        // Rows are matched by place, rankId against index, and not by position in the grid. A row
        // without a match keeps its content.
        foreach (var row in List.OrNone()?.Node.GetAllDown<UIPowerRankingListItem>() ?? [])
            if (rows.Find(player => player.index == row.rankId) is { } player) row.SetContent(player);
    }

    public void HandlePowerRankReplay(long battleId)
    {
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
        Close();
    }
}
