/*
 * Carries one state of a pairing to UITournamentFieldView. The squad phase decides which panel is
 * shown, which of the panel infos it is filled from and which of the three times is counted down.
 */
namespace Quarnel;

public sealed class UITournamentFieldInfo
{
    public int banTime, depolyTime, battleTime;     // seconds that are left
    public TournamentSquadPhase squadPhase;
    public TournamentFieldPhase fieldPhase;
    public UITournamentGlobalItemInfo? globalItemInfo;
    public UITournamentBanInfo? banInfo;
    public UITournamentDepolyInfo? depolyInfo;
    public UITournamentBattleViewInfo? battleViewInfo;
    /// <summary>
    /// Empty as long as nobody has won; any name stops the field view from polling.
    /// </summary>
    public string winnerName = "";
    public bool isFailure;          // the player has been knocked out
    public string farewell = "";    // and why
}

/// <summary>The bracket's first round.</summary>
public sealed class UITournamentGlobalItemInfo
{
    public List<UITournamentGlobalInfo> players = [];
}

public sealed class UITournamentGlobalInfo
{
    public UITournamentPlayerInfo? person;
    public TournamentFieldPhase curPhase;       // of this place in the bracket
    public TournamentFieldPhase LastPhase;      // how far the player has come
}

public sealed class UITournamentPlayerInfo
{
    public string userId = "", playerName = "", allianceName = "";
    public int power;
    public string icon = "", iconFrame = "";
}

public sealed class UITournamentBanInfo
{
    public bool banReady;
    public UITournamentPlayerInfo? ownInfo, oppInfo;
    /// <summary>
    /// The ban panel compares its own list with the one last drawn to decide whether to redraw.
    /// </summary>
    public List<UIBattlePlayerHeroInfo> ownHeroList = [], oppHeroList = [];
}

public sealed class UITournamentDepolyInfo
{
    public int power1, power2;
    /// <summary>
    /// Both need four heroes before the deploy panel offers its ready button; null counts as not
    /// complete.
    /// </summary>
    public List<UIBattlePlayerHeroInfo>? defense1, defense2;
    public bool deployReady;
}

public sealed class UITournamentBattleInfo
{
    public bool isOwn;
    /// <summary>
    /// The position is handed to the manager when the player attacks this team.
    /// </summary>
    public int power, defenderPos;
    public TournamentTeamStatus status;
    public List<UIBattlePlayerHeroInfo>? heroList;
}

public sealed class UITournamentBattleViewInfo
{
    /// <summary>
    /// Drawn only if there are as many teams as the view has items, matched by index.
    /// </summary>
    public List<UITournamentBattleInfo> teams = [];         // the player's own first
    public UITournamentPlayerInfo? ownInfo, oppInfo;
    public int killsCount1, killsCount2;
}
