/*
 * Keeps a new-mail flag that callers set and GetMailNotice returns; reloading and deleting only
 * leave notes with Unbuilt.
 */
namespace Quarnel;

public sealed partial class MailMgr
{
    public static MailMgr Instance => World.State<MailMgr>();

    public bool NewMailReceive { get; set; }

    public void ReloadMails(List<Mail> maillist) => Unbuilt.Note("MailMgr.ReloadMails");

    public void HandleDeleteMailRsp(string mailID) => Unbuilt.Note("MailMgr.HandleDeleteMailRsp");

    public bool GetMailNotice() => NewMailReceive;
}
