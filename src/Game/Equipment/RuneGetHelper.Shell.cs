namespace Quarnel;

public static partial class RuneGetHelper
{
    public static void NotifyRuneFocus(int id) => Unbuilt.Note("RuneGetHelper.NotifyRuneFocus");

    public static void Reset() { }
}
