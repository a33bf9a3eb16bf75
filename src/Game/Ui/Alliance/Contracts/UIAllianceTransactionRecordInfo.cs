/*
 * Describes one alliance transaction: when, by whom, on whom and what.
 */
namespace Quarnel;

public sealed class UIAllianceTransactionRecordInfo
{
    public long time;
    public string executorName = "", targetName = "", operation = "";
}
