/*
 * Requests the alliance's transaction records and returns them as a list.
 */
namespace Quarnel;

public interface IAllianceTransactionRecordsProvider
{
    void SendAllianceTransactionReq();
    List<UIAllianceTransactionRecordInfo> GetTransactionRecordList();
}
