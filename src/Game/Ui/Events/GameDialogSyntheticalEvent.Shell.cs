/*
 * Does nothing on Reset and reports that no notification is active.
 */
namespace Quarnel;

public static partial class GameDialogSyntheticalEvent
{
    public static void Reset() { }

    public static bool NotifActive() => false;
}
