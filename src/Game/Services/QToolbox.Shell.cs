/*
 * Opens nothing: the Show methods only leave a note, and Reset is empty.
 */
namespace Quarnel;

public static partial class QToolbox
{
    public static void ShowFAQs() => Unbuilt.Note("QToolbox.ShowFAQs");

    public static void ShowForum() => Unbuilt.Note("QToolbox.ShowForum");

    public static void Reset() { }
}
