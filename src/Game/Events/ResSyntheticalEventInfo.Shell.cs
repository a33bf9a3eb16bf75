/*
 * Pairs an id with its kind, which starts as None.
 */
namespace Quarnel;

public enum SyntheticalType { None, Event, CPEvent, SalePromotionEvent, UpdateInfo, NoticeInfo, PowerRank }

public sealed partial class ResSyntheticalEventInfo
{
    public string id = "";
    public SyntheticalType type;
}
