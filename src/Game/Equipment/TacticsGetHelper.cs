/*
 * Marks tactics as new when they are gained and unmarks them on focus; the queries for dots read
 * those same shared marks.
 */
namespace Quarnel;

/// <summary>Where the dots of new tactics show.</summary>
public static class TacticsGetHelper
{
    static NewMarks<Tactics> Marks => World.State<NewMarks<Tactics>>();

    public static void AddToOld(int id) => Marks.AddToOld(id);

    public static void NotifyGetTactics(Tactics? t)
    {
        if (t is not null) Marks.Mark(t.id, t);
    }

    public static void NotifyTacticsFocus(int id) => Marks.Unmark(id);

    public static bool IsTacticsNewOne(int id) => Marks.Has(id);

    /// <summary>
    /// Goes through the marked tactics only, so it is false once the last one of the set is
    /// unmarked.
    /// </summary>
    public static bool IsTacticsNewOneInSet(int setId) => Marks.Marked.Any(tactic => tactic.setSerial == setId);

    public static bool IsNewRuneIn() => Marks.Marked.Count > 0;
}
