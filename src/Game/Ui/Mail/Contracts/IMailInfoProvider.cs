/*
 * Gives a mail view its balances, its mails and the operations on them; methods for a single mail
 * take its mailID, and GetMailDetail may return null.
 */
namespace Quarnel;

public interface IMailInfoProvider
{
    int food { get; }
    int foodMax { get; }
    int gold { get; }
    int gemCurrency { get; }
    bool TurnBack();
    List<UIMailItemInfo> GetMailList();
    UIMailDetailInfo? GetMailDetail(string mailID);
    void MarkRead(string mailID);
    bool ClaimMail(string mailID);
    bool DeleteMail(string mailID);
    bool Reply(string mailID);
    event Action<Dictionary<int, string>>? OnMailSenderUpdate;
    event Action? OnMailUpdate;
    event Action<MailOp, string>? OnMailOperate;
}
