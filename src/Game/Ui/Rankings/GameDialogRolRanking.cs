/*
 * Ranks players per dungeon door, with one grid for each tab. Shown pairs the grid and the rows of
 * the chosen door, so the two cannot come from different doors. A server reply, late names and a
 * change of tab all lead to UpdateRankListView, which fills that grid and then has the grids
 * arranged.
 */
namespace Quarnel;

public enum RolRankingType { goblins, defendLord, teleport, armored, none }

/// <summary>Who has come furthest in the dungeons, a tab for each door.</summary>
public sealed class GameDialogRolRanking : RankingDialog
{
    /// <summary>The door that the player looked behind last.</summary>
    sealed class Shared { public RolRankingType rolRankType; }

    public Label? costTimeDesc;
    public Button? close;
    public Grid? goblinsRankListRoot, defendlordRankListRoot, teleportRankListRoot, armoredRankListRoot;
    public Template? rankListItemPrefab;

    /// <summary>
    /// The choice lives in the world's state and not in this object, so a dialog made later reads
    /// the same one.
    /// </summary>
    static Shared S => World.State<Shared>();

    protected override string DialogName => "PvpRankingRol";
    protected override PlayerRankType Type => PlayerRankType.PRT_ROL;

    protected override void OnCreated()
    {
        costTimeDesc.Write(UIUtility.GetLocal("ROL/RANKINGS_TIME"));
        close?.OnClick.Add(Close);
    }

    protected override void UpdateRankListView()
    {
        // With none chosen the grid is null and the list empty, so Fill shows the empty mark.
        var (grid, rows) = Shown();
        Fill(grid, rankListItemPrefab, rows);
        Call(nameof(FilterAndSortRankListItems));
    }

    protected override void OverrideData() => UpdateRankListView();

    (Grid? Grid, List<UIPowerListItemBaseInfo> Rows) Shown() => S.rolRankType switch
    {
        RolRankingType.goblins => (goblinsRankListRoot, PowerRankMgr.Instance.GetGoblinsRankList),
        RolRankingType.defendLord => (defendlordRankListRoot, PowerRankMgr.Instance.GetDefendlordRankList),
        RolRankingType.teleport => (teleportRankListRoot, PowerRankMgr.Instance.GetTeleportRankList),
        RolRankingType.armored => (armoredRankListRoot, PowerRankMgr.Instance.GetArmoredRankList),
        _ => (null, []),
    };

    void FilterAndSortRankListItems()
    {
        // Goes over the four grids and not just the filled one, each with the scroll view above
        // it.
        foreach (var grid in new[] { goblinsRankListRoot, defendlordRankListRoot, teleportRankListRoot, armoredRankListRoot })
            RowList.Arrange(grid, grid.OrNone()?.Node.GetUp<ScrollView>());
    }

    void OnTabFilterChanged(string filter)
    {
        S.rolRankType = filter switch
        {
            "goblins" => RolRankingType.goblins,
            "defendLord" => RolRankingType.defendLord,
            "teleport" => RolRankingType.teleport,
            "armored" => RolRankingType.armored,
            _ => RolRankingType.none,
        };
        // Redraws from what PowerRankMgr already holds; a change of tab sends no request.
        UpdateRankListView();
    }
}
