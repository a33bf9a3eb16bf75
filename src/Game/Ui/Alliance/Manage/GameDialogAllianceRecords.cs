/*
 * Shows the alliance's transaction records, one row for each. OnOpen listens to the manager's
 * event, keeps the provider and sends the request; when the event comes, ShowRecords reads the
 * list from the provider. The event carries no data, so without a provider nothing is drawn.
 */
namespace Quarnel;

/// <summary>The house book: who has let in, promoted or sent away whom.</summary>
public sealed class GameDialogAllianceRecords : Component, IGameDialog<IAllianceTransactionRecordsProvider>
{
    public static string m_dialogName => "AllianceRecords";

    public Button? closeBtn;
    public Label? title;
    public ScrollView? recordsView;
    public Grid? recordsGrid;
    public Template? itemRecordPrefab;
    public Node? emptyMark;

    IAllianceTransactionRecordsProvider? m_provider;

    public void OnOpen(IAllianceTransactionRecordsProvider provider)
    {
        var manager = AllianceMgr.Instance;
        // Taking the handler off first keeps it subscribed once however often the dialog opens;
        // removing one that isn't there does nothing.
        manager.OnTransactionRecords -= ShowRecords;
        manager.OnTransactionRecords += ShowRecords;
        // Stored before the request, so that an answer coming at once finds it.
        m_provider = provider;
        provider.SendAllianceTransactionReq();
    }

    protected override void OnCreated()
    {
        title.Write(UIUtility.GetLocal("ALLIANCE/RECORD_TITLE"));
        closeBtn?.OnClick.Add(static () => GameUI.CloseDialog(m_dialogName));
    }

    void ShowRecords()
    {
        // No list leaves the dialog as it is, while an empty one goes on and shows emptyMark.
        if (m_provider?.GetTransactionRecordList() is not { } records) return;
        RowList.Fill(recordsGrid, itemRecordPrefab, records,
            static (UIAllianceTransactionRecordItem row, UIAllianceTransactionRecordInfo record) => row.SetContent(record), recordsView);
        emptyMark.Show(records.Count == 0);
    }
}

public sealed class UIAllianceTransactionRecordItem : Component
{
    public Label? timeLabel, message;

    public bool SetContent(UIAllianceTransactionRecordInfo? info)
    {
        // A record without a time, either name or an operation is turned down before a label is
        // written.
        if (info is null || info.time == 0 || info.executorName == "" || info.targetName == "" || info.operation == "") return false;
        // The operation is part of the text key, so each kind needs its own _DESC text, with the
        // executor first and the target second.
        message.Write(UIUtility.Format(UIUtility.GetLocal($"ALLIANCE/{info.operation}_DESC"), info.executorName, info.targetName));
        timeLabel.Write($"[00FF00FF]{QUtility.DateTimeToString(QUtility.MsToUserLocalTime(info.time))}");
        return true;
    }
}
