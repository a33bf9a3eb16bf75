/*
 * Plays a sound, lists the loot of a raid and runs the raid's callback once the dialog closes.
 * SetContent stores that callback and OnClose uses it up.
 */
namespace Quarnel;

/// <summary>The loot of a raid.</summary>
public sealed class UIPveRaidResultPanel : UIReportLootBaseView, IGameDialog<UICampaignRaidInfo>
{
    public Button btnClose = null!, btnOK = null!;
    public ScrollView lootScrowView = null!;
    public Node lootRoot = null!;
    public string soundStr = "notice_celebration";

    Action? m_callback;

    public void OnOpen(UICampaignRaidInfo raid) => SetContent(raid);

    public bool OnClose()
    {
        var callback = m_callback;
        // Emptied before the call, so that a callback which leads to another close does not run
        // twice.
        m_callback = null;
        callback?.Invoke();
        return false;
    }

    protected override void OnCreated()
    {
        btnClose.OnClick.Add(Close);
        btnOK.OnClick.Add(Close);
    }

    /// <summary>
    /// The tiles go with the dialog, so the next opening starts from an empty root.
    /// </summary>
    protected override void OnDisabled() => QUtility.ClearChildren(lootRoot);

    static void Close() => GameUI.CloseDialog("PveRaidResult");

    void SetContent(UICampaignRaidInfo raidInfo)
    {
        if (soundStr != "") SoundMgr.PlayUISound(soundStr);
        CreateRewards(raidInfo.loots, lootRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        lootScrowView.ResetPosition();
        m_callback = raidInfo.callBack;
    }
}
