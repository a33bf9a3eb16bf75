/*
 * Marks a rune as new when it arrives and unmarks it when the player looks at it, with the marks
 * kept in a NewMarks in World.State. The questions by set and slot search the marked runes.
 */
namespace Quarnel;

/// <summary>Where the dots of new runes show.</summary>
public static class RuneGetHelper
{
    static NewMarks<Rune> Marks => World.State<NewMarks<Rune>>();

    /// <summary>
    /// Stops later marks only; a mark that is already there stays until NotifyRuneFocus.
    /// </summary>
    public static void AddToOld(int id) => Marks.AddToOld(id);

    public static void NotifyGetRune(Rune? rune)
    {
        if (rune is not null) Marks.Mark(rune.id, rune);
    }

    public static void NotifyRuneFocus(int id) => Marks.Unmark(id);

    public static bool IsRuneNewOne(int id) => Marks.Has(id);

    public static bool IsRuneNewOneInSet(int setId) => Marks.Marked.Any(rune => rune.setSerial == setId);

    public static bool IsRuneNewOneInSlot(RuneSlot slot) => Marks.Marked.Any(rune => rune.slot == slot);

    public static bool IsNewRuneIn() => Marks.Marked.Count > 0;
}
