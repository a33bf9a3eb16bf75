namespace Quarnel;

public static partial class MgrResContinuousPurchaseEvent
{
    public static void Reset() { }
}
