/*
 * Ranks players per dungeon door, with one grid for each tab. The chosen door is kept in shared
 * state, and both List and Rows are worked out from it at each call, so the filling in
 * RankingDialog follows the tab. A new door must be added to the enum and to both switches.
 */
namespace Quarnel;

public enum RolRankingType { goblins, defendLord, teleport, armored, none }

/// <summary>Who has come furthest in the dungeons, a tab for each door.</summary>
public sealed class GameDialogRolRanking : RankingDialog, ITabListener
{
    /// <summary>The door that the player looked behind last.</summary>
    sealed class Shared { public RolRankingType rolRankType; }

    public Label? costTimeDesc;
    public Button? close;
    public Grid? goblinsRankListRoot, defendlordRankListRoot, teleportRankListRoot, armoredRankListRoot;

    static Shared S => World.State<Shared>();

    protected override PlayerRankType Type => PlayerRankType.PRT_ROL;
    protected override string DialogName => "PvpRankingRol";

    protected override Grid? List => S.rolRankType switch
    {
        RolRankingType.goblins => goblinsRankListRoot,
        RolRankingType.defendLord => defendlordRankListRoot,
        RolRankingType.teleport => teleportRankListRoot,
        RolRankingType.armored => armoredRankListRoot,
        _ => null,
    };

    protected override List<UIPowerListItemBaseInfo> Rows => S.rolRankType switch
    {
        RolRankingType.goblins => PowerRankMgr.Instance.GetGoblinsRankList,
        RolRankingType.defendLord => PowerRankMgr.Instance.GetDefendlordRankList,
        RolRankingType.teleport => PowerRankMgr.Instance.GetTeleportRankList,
        RolRankingType.armored => PowerRankMgr.Instance.GetArmoredRankList,
        _ => [],
    };

    public void OnTabFilterChanged(string filter)
    {
        // The filter must spell an enum name exactly, case included. An unknown one gives none,
        // hence a null List and no Rows, and the empty mark shows.
        S.rolRankType = Enum.TryParse<RolRankingType>(filter, out var door) ? door : RolRankingType.none;
        UpdateRankListView();
    }

    protected override void OnCreated()
    {
        costTimeDesc.Write(UIUtility.GetLocal("ROL/RANKINGS_TIME"));
        close?.OnClick.Add(Close);
    }
}
