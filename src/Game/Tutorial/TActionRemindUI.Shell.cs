/*
 * Offers a Reset for UI reminders that does nothing.
 */
namespace Quarnel;

public static partial class TActionRemindUI
{
    public static void Reset() { }
}
