/*
 * Answers that no tactic is new, by id or by set, and passes the name of each notification to
 * Unbuilt.Note without keeping the tactic.
 */
namespace Quarnel;

public static partial class TacticsGetHelper
{
    public static void NotifyTacticsFocus(int id) => Unbuilt.Note("TacticsGetHelper.NotifyTacticsFocus");

    public static void NotifyGetTactics(Tactics t) => Unbuilt.Note("TacticsGetHelper.NotifyGetTactics");

    public static void AddToOld(int id) => Unbuilt.Note("TacticsGetHelper.AddToOld");

    public static bool IsTacticsNewOne(int id) => false;

    public static bool IsTacticsNewOneInSet(int setId) => false;
}
