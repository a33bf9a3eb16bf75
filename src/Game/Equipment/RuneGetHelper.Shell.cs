/*
 * Answers no to each question about new runes and remembers nothing; the two notifications and
 * AddToOld only leave a note through Unbuilt, and Reset does nothing.
 */
namespace Quarnel;

public static partial class RuneGetHelper
{
    public static void NotifyRuneFocus(int id) => Unbuilt.Note("RuneGetHelper.NotifyRuneFocus");

    public static void NotifyGetRune(Rune rune) => Unbuilt.Note("RuneGetHelper.NotifyGetRune");

    public static void AddToOld(int id) => Unbuilt.Note("RuneGetHelper.AddToOld");

    public static void Reset() { }

    public static bool IsNewRuneIn() => false;

    public static bool IsRuneNewOne(int id) => false;

    public static bool IsRuneNewOneInSet(int setId) => false;
}
