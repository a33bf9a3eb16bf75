/*
 * Answers questions about the battle with fixed values and meets its requests with a note to
 * Unbuilt or with nothing. The instance comes from World. What it really holds is the revenge
 * flag, the report object and the artifact collections, which other code fills and reads.
 */
namespace Quarnel;

public sealed partial class CombatMgr : IClientState
{
    public static CombatMgr Instance => World.State<CombatMgr>();

    public void Init() => Unbuilt.Note("CombatMgr.Init");

    public static void ResetWhenRestart() { }

    /// <summary>
    /// Reads as true whatever was set, since the setter drops its value.
    /// </summary>
    public bool UseEnemyAnimationCamera { get => true; set { } }

    public void AppPaused() { }

    /// <summary>
    /// Without a ClientControl the mode is GAMEMODE_NONE, so it can be asked before one exists.
    /// </summary>
    public static GameMode GetCombatMode() => ClientControl.Instance?.GameMode ?? GameMode.GAMEMODE_NONE;

    public static BattleMode BattleMode => BattleMode.BATTLE_MODE_UNKNOWN;

    public static string CampaignName => "";

    /// <summary>
    /// Null and not an empty list, so a caller has to check before looping.
    /// </summary>
    public static IReadOnlyList<BattleHero>? EnemyHeroes => null;

    public object? combatReportInfo;

    public void DeployDefender(DefenderInfo? overrideOne, int fortressSlot, string? allianceWarNodeSlot, AllianceWarPhase phase, int tournamentSlot, int pvpChapter) =>
        Unbuilt.Note("CombatMgr.DeployDefender");

    public static Node? Root => null;

    public static string GetArmySoundSize(int numSoldiers) => "";

    public static string GetArmySoundSizeForAttack(int numSoldiers) => "";

    public void OnEnterState() => Unbuilt.Note("CombatMgr.OnEnterState");

    public void OnExitState() { }

    public void HandleLoadBattle(MsgCombatInitRsp? rsp) => Unbuilt.Note("CombatMgr.HandleLoadBattle");

    public void HandleCombatStartRsp(MsgCombatStartRsp? rsp, ErrorCode code) => Unbuilt.Note("CombatMgr.HandleCombatStartRsp");

    public void HandleCombatResult(MsgCombatEndRsp? rsp, ErrorCode code) => Unbuilt.Note("CombatMgr.HandleCombatResult");

    public bool IsRevenge { get; set; }

    /// <summary>
    /// Null stands for no battle left to resume.
    /// </summary>
    public IncompleteCombat? GetIncompleteBattle() => null;

    /// <summary>
    /// The collections cannot be exchanged, but their contents are open to any caller and are not
    /// cleared here.
    /// </summary>
    public readonly Dictionary<string, Artifact> artifactBeforeBattle = [];
    public readonly List<Artifact> addedArtifacts = [], removedArtifacts = [];

    public void TimebaseEnable(bool state) { }
}
