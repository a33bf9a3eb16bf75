namespace Quarnel;

public static partial class MgrResTroopCapacity
{
    public static int TroopCapLevel { get; set; }

    public static void Reset() { }
}
