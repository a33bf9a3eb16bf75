/*
 * Carries one battle to the history's lists and dialogs, with both sides, the result and the
 * callbacks for its buttons. The constructor copies a server record as it stands; BattleHistoryMgr
 * then adds the callbacks and, for a defence, marks the side and turns the result round.
 * UIReplayPlayerInfo is a flat copy of one side in which missing texts become empty strings.
 */
namespace Quarnel;

/// <summary>One battle of the arena's history, and what can be done with it.</summary>
public sealed class UIReplayInfo
{
    public bool isDefender;
    public int chapter;
    public string userId = "", opponentUserId = "", revengeId = "";
    public long battleId;
    public BattleMode mode;
    /// <summary>As the player sees it, whichever side was his.</summary>
    public CombatResult result;
    public int score;
    public long battleEndTime;
    public UIReplayPlayerInfo attacker = new(), defender = new();
    public bool hasBeenRevenged, hasBeenReported;
    public Action<UIReplayInfo>? shareCallback, statsCallback, revengeCallback, replayCallback, cheatReportCallback, subMenuCallback;

    public UIReplayInfo() { }

    public UIReplayInfo(string userId, PvpBattleHistory record)
    {
        this.userId = userId;
        opponentUserId = record.opponentId;
        chapter = record.chapter;
        revengeId = record.revengeId;
        // The record needs its common part and both players; the exclamation marks check nothing,
        // and a null there throws.
        battleId = record.common!.battleId;
        mode = record.common.mode;
        // Still the result as sent; DefenceEntry inverts it afterwards.
        result = record.common.result;
        score = record.common.score;
        battleEndTime = record.common.endTime;
        attacker = new(record.attacker!);
        defender = new(record.defender!);
        hasBeenRevenged = record.hasBeenRevenged;
        hasBeenReported = record.hasReported;
    }

    public event Action? onCheatReported;

    public bool IsVictory => result == CombatResult.CombatResult_Victory;

    public void SetCheatReported()
    {
        // Set before the event, so that a listener reading the flag already finds it true.
        hasBeenReported = true;
        onCheatReported?.Invoke();
    }
}

/// <summary>One side of it.</summary>
public sealed class UIReplayPlayerInfo
{
    public string name = "", icon = "", iconFrame = "", alliance = "", userId = "";
    public int level, power, rating, ratingChange;

    public UIReplayPlayerInfo() { }

    public UIReplayPlayerInfo(BattleInfoPlayer side)
    {
        name = side.name ?? "";
        icon = side.icon ?? "";
        iconFrame = side.frameIcon ?? "";
        alliance = side.alliance ?? "";
        userId = side.userId ?? "";
        level = side.level;
        power = side.power;
        rating = side.rating;
        ratingChange = side.ratingChange;
    }

    /// <summary>
    /// Power, alliance, user id and rating change are not carried over.
    /// </summary>
    public UIPlayerInfo ConvertToPlayInfo() => new() { name = name, level = level, icon = icon, frameIcon = iconFrame, rating = rating };
}
