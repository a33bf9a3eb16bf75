/*
 * Carries what one replay entry shows, with a record for each side. Strings and both records are
 * filled from construction, but the callbacks may be null.
 */
namespace Quarnel;

public sealed partial class UIReplayInfo
{
    public bool isDefender, hasBeenRevenged, hasBeenReported;
    public string userId = "", opponentUserId = "", revengeId = "";
    public BattleMode mode;
    public CombatResult result;
    public int score;
    public UIReplayPlayerInfo attacker = new(), defender = new();
    public Action<UIReplayInfo>? revengeCallback, shareCallback, replayCallback, cheatReportCallback;

    /// <summary>
    /// Being an event, it can be raised only inside this class.
    /// </summary>
    public event Action? onCheatReported;
}

public sealed partial class UIReplayPlayerInfo
{
    public string name = "", icon = "", iconFrame = "";
    public int level, power, rating, ratingChange;
}
