namespace Quarnel;

public static partial class HolidayController
{
    public static void Reset() { }

    public static void Init(string holiday) { }
}
