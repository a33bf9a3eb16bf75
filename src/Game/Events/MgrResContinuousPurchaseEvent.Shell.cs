/*
 * Answers null for every event id, so callers must handle a missing event.
 */
namespace Quarnel;

public static partial class MgrResContinuousPurchaseEvent
{
    public static void Reset() { }

    public static ResContinuousPurchaseEvent? GetContinuousPurchaseEventInfo(string id) => null;
}

public sealed partial class ResContinuousPurchaseEvent
{
    public string title = "", desc = "", texture = "";
}
