namespace Quarnel;

public static partial class HolidayController
{
    public static void Reset() { }
}
