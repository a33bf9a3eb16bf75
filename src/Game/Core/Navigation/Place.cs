/*
 * Keeps a table of places and answers from it how a screen is entered, what it shows and which
 * rules hold there. The rows of ALL are built once, and two dictionaries index them by screen and
 * by type. MakeNodes turns the rows into nodes, while ContextUI looks a row up by screen name when
 * a switch brings no snapshot. The functions in a row run only when called, so the managers they
 * read are asked at that moment, not when the table is built.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>A place that the player can be sent to: all that the game knows about it stands in its row.</summary>
/// <param name="Type">None for a screen that only has something to show.</param>
/// <param name="Enter">Makes the node that leads to its screen.</param>
/// <param name="Shows">What the screen shows when nobody says otherwise; null lets it go on with what it had. The number is the heroes' tab that is asked for.</param>
sealed record Place(ContextNodeType Type, string Screen, Func<string, IClientContextNode> Enter, Func<int, object?>? Shows = null)
{
    /// <summary>
    /// Must stand above the two dictionaries, because static fields are set in the order of the
    /// text and both read it. Of two rows with the same screen the first answers for it: "Campaign"
    /// finds the row that opens the whole map, not CampaignChapter. A type other than None may
    /// stand in one row only. A with expression copies the rest of the row, ShownAs included, so
    /// one that changed Screen would leave the old name in ShownAs.
    /// </summary>
    public static readonly ImmutableArray<Place> ALL =
    [
        InTown(ContextNodeType.Manor, "Manor", static _ => ManorMgr.Instance),
        InTown(ContextNodeType.HeroTempleSelect, "Hero", PreparePlayer) with { IsIndoors = true },
        InTown(ContextNodeType.HeroCouncil, "HeroCouncil", static _ => PlayerMgr.GetLocalPlayer() is { } player ? new PlayerCouncilSnapshot(player) : null) with { IsIndoors = true },
        Anywhere(ContextNodeType.TroopCouncil, "TroopCouncil"),
        Anywhere(ContextNodeType.TroopOverride, "TroopOverride"),
        Anywhere(ContextNodeType.AbilityTree, "AbilityTree", static _ => new PlayerHeroArchetypeTreeInfoProvider()) with { ShownAs = "PlayerElement" },
        Anywhere(ContextNodeType.Trial, "Trial") with { IsBeforeBattle = true },
        Anywhere(ContextNodeType.AwakeningTrialEditTeam, "AwakeningTrialEditTeam") with { IsBeforeBattle = true },
        InTown(ContextNodeType.ItemManage, "Inventory") with { IsIndoors = true },
        Anywhere(ContextNodeType.ChestOpen, "ChestOpen") with { IsIndoors = true },
        Anywhere(ContextNodeType.LuckTree, "LuckTree", static _ => LuckTreeMgr.Instance),
        Anywhere(ContextNodeType.Quest, "Quest") with { IsIndoors = true },
        Anywhere(ContextNodeType.Mail, "Mail") with { IsIndoors = true },
        Anywhere(ContextNodeType.PlayerCenter, "PlayerCenter", static _ => PlayerMgr.Instance),
        Anywhere(ContextNodeType.Credit, "Credit"),
        Anywhere(ContextNodeType.DailyLogin, "DailyReward", static _ => DailyLoginMgr.Instance) with { IsInstant = true },
        Anywhere(ContextNodeType.EventArea, "ScreenEvent"),
        Anywhere(ContextNodeType.SyntheticalEvent, "SyntheticalEvent"),

        Anywhere(ContextNodeType.Emporium, "Emporium") with { IsStore = true },
        Anywhere(ContextNodeType.SingleStore, "SingleStore") with { IsStore = true },

        InTown(ContextNodeType.RegionSelect, "RegionSelect", static _ => CampaignMgr.Instance),
        new(ContextNodeType.Campaign, "Campaign", static screen => ContextNodeCampaign.Builder.SetWorld(true).SetScreen(screen), static _ => CampaignMapSnapshot.Instance),
        new(ContextNodeType.CampaignChapter, "Campaign", static screen => ContextNodeCampaign.Builder.SetScreen(screen), static _ => CampaignMapSnapshot.Instance),
        Anywhere(ContextNodeType.MapTreasure, "ScreenMapTreasure", static _ => new MapTreasureProvider()),
        Anywhere(ContextNodeType.DailyChallengeSetup, "ScreenDailyChallenge") with { IsBeforeBattle = true },
        Anywhere(ContextNodeType.WorldBossRanking, "WorldBossRanking"),
        InTown(ContextNodeType.RolList, "RolCityEntrances", static _ => DungeonListSnapshot.GetInstance()),
        Anywhere(ContextNodeType.RolSetup, "RolSetup") with { IsBeforeBattle = true },

        InTown(ContextNodeType.PvpSetup, "BattlePvpSetup", static _ => new RingSnapshot()) with { IsIndoors = true },
        InTown(ContextNodeType.PvpHistory, "PvpHistory", static _ => BattleHistoryMgr.Instance),
        InTown(ContextNodeType.PvpRanking, "PvpRanking") with { IsIndoors = true },
        InTown(ContextNodeType.RevengeEditTeam, "BattlePvpEditTeam") with { IsIndoors = true, IsBeforeBattle = true },
        InTown(ContextNodeType.PvpDefTeam, "BattleFortressEditTeam") with { IsIndoors = true },
        InTown(ContextNodeType.SiegeSetup, "SiegeSetup"),
        InTown(ContextNodeType.SiegeHistory, "SiegeHistory"),
        Anywhere(ContextNodeType.Tournament, "Tournament", static _ => TournamentMgr.Instance.Present()),

        InTown(ContextNodeType.AllianceMain, "Alliance"),
        InTown(ContextNodeType.AllianceJoin, "AllianceJoin"),
        InTown(ContextNodeType.BattlePvpTestAllEditTeam, "BattlePvpTestAllEditTeam") with { IsBeforeBattle = true },
        InTown(ContextNodeType.AllianceWarMap, "AllianceWarMap", static _ => AllianceWarMgr.Instance),
        Anywhere(ContextNodeType.AllianceWarNodeOverView, "AllianceWarNodeOverView"),
        InTown(ContextNodeType.None, "BattleAllianceWarEditTeam", static _ => new AllianceWarEditTeamSnapshot()),

        InTown(ContextNodeType.BattleSetupScreen, "BattlePveSetup", static _ => CampaignMgr.Instance) with { IsInstant = true, IsBeforeBattle = true },
        InTown(ContextNodeType.CampaignEditTeam, "BattlePveEditTeam", static _ => new CampaignEditTeamSnapshot(CampaignMgr.TeamType)) with { IsInstant = true, IsBeforeBattle = true },
        new(ContextNodeType.Battle, "", static _ => ContextNodeCommon.Builder.SetMode(GameMode.GAMEMODE_BATTLE)) { IsBeforeBattle = true },
        new(ContextNodeType.DefendDeploy, "DefenderDeploy", static _ => ContextNodeDefendDeploy.Builder, static _ => PrepareDefence()),
        Anywhere(ContextNodeType.DefendTestEditTeam, "BattleTestPvpEditTeam", static _ => new DeployMgr.TestDefenderPvpBattleEditTeamSnapshot(0)) with { ShownAs = "BattlePvpEditTeam", IsBeforeBattle = true },

        Anywhere(ContextNodeType.CombatReport, "CombatReport", static _ => CombatMgr.Instance.Report.combatReportInfo) with { IsReport = true, IsInstant = true },
        Anywhere(ContextNodeType.RolReport, "RolReport") with { IsReport = true },
        Anywhere(ContextNodeType.PvpReport, "CombatReportPvp") with { IsReport = true },
    ];

    /// <summary>
    /// Two rows share "Campaign", and a repeated key would throw while the class is set up;
    /// DistinctBy keeps the first in table order.
    /// </summary>
    static readonly FrozenDictionary<string, Place> BY_SCREEN = ALL.DistinctBy(static place => place.Screen).ToFrozenDictionary(static place => place.Screen);

    /// <summary>
    /// Rows of type None are found by screen alone. A second row with a type already taken would
    /// throw here, at the first use of the class.
    /// </summary>
    static readonly FrozenDictionary<ContextNodeType, Place> BY_TYPE =
        ALL.Where(static place => place.Type != ContextNodeType.None).ToFrozenDictionary(static place => place.Type);

    /// <summary>The screen that is switched to, where it has another name.</summary>
    public string ShownAs { get; init; } = Screen;

    /// <summary>Comes without a transition.</summary>
    public bool IsInstant { get; init; }

    /// <summary>Nobody hears the street there.</summary>
    public bool IsIndoors { get; init; }

    /// <summary>Leads into a battle, which may be the only one that was to be had there.</summary>
    public bool IsBeforeBattle { get; init; }

    /// <summary>Of a battle that is over. Only a store leads back there.</summary>
    public bool IsReport { get; init; }

    /// <summary>
    /// Marks Emporium and SingleStore, the exception that IsReport speaks of.
    /// </summary>
    public bool IsStore { get; init; }

    /// <summary>
    /// Goes by the row's own Screen, not by ShownAs: "PlayerElement" finds nothing, and
    /// "BattlePvpEditTeam" finds RevengeEditTeam, though DefendTestEditTeam is shown under that
    /// name too. Null for a screen without a row.
    /// </summary>
    public static Place? Of(string screen) => BY_SCREEN.GetValueOrDefault(screen);

    public static Place? Of(ContextNodeType type) => BY_TYPE.GetValueOrDefault(type);

    /// <summary>
    /// Each call makes a fresh set, one node for each type that has a row. Nodes can hold the
    /// params of their last visit, and two sets share none of that. Enter gets Screen; ShownAs is
    /// applied later, in ContextUI.
    /// </summary>
    public static Dictionary<ContextNodeType, IClientContextNode> MakeNodes() =>
        BY_TYPE.ToDictionary(static row => row.Key, static row => row.Value.Enter(row.Value.Screen));

    /// <summary>
    /// The node changes to manor mode first, if the client is in another, and then switches the
    /// screen. SetMode comes before SetScreen because SetScreen returns the base type.
    /// </summary>
    static Place InTown(ContextNodeType type, string screen, Func<int, object?>? shows = null) =>
        new(type, screen, static screen => ContextNodeCommon.Builder.SetMode(GameMode.GAMEMODE_MANOR).SetScreen(screen), shows);

    /// <summary>In whatever mode the client is.</summary>
    static Place Anywhere(ContextNodeType type, string screen, Func<int, object?>? shows = null) =>
        new(type, screen, static screen => ContextNodeScreen.Builder.SetScreen(screen), shows);

    /// <summary>
    /// Runs when the screen is switched to by name without a snapshot. The row's own node ignores
    /// the name and sets the same flag itself, so both ways leave isDefendDeploy true.
    /// </summary>
    static DeployMgr PrepareDefence()
    {
        DeployMgr.Instance.isDefendDeploy = true;
        return DeployMgr.Instance;
    }

    /// <summary>
    /// Fits the shown snapshot to the tab asked for: 0, the default of ForceToTab, leaves states
    /// and unit type as they are, while 2 clears the states, turns to heroes and asks for tab 2.
    /// </summary>
    static PlayerSnapshot PreparePlayer(int tab)
    {
        var snapshot = PlayerSnapshot.Shown();
        if (tab > 0)
        {
            snapshot.States.Clear();
            snapshot.SetScreenUnitType(ScreenUnitType.HERO);        // other kinds have no such tabs
        }
        // Written for 0 as well, so an earlier forced tab does not stay in the snapshot.
        snapshot.ForceToTab = tab;
        return snapshot;
    }
}
