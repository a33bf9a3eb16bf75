/*
 * Answers both queries with null, so callers must handle having no data.
 */
namespace Quarnel;

public static partial class ResSyntheticalEventMgr
{
    public static void Reset() { }

    public static List<string>? synthetiaclEventNames => null;

    public static ResSyntheticalEventInfo? GetSyntheticalInfo(string id) => null;
}
