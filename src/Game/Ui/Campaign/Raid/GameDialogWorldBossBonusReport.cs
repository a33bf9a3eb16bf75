namespace Quarnel;

/// <summary>What the world boss may drop, and what is paid when his time is over. It closes with that time.</summary>
public sealed class GameDialogWorldBossBonusReport : UIReportLootWarpListBaseView, IGameDialog
{
    public ScrollView finalRewardScrollView = null!;
    public Grid finalRewardGrid = null!;
    public Template finalRewardPrefab = null!;
    public Button btnClose = null!;
    public Label labelTotaldamage = null!;

    bool m_isOpen;

    public bool OnOpen(object? passby)
    {
        m_isOpen = true;
        if (passby is UIWorldBossBonusReportInfo info) SetContent(info);
        else Log.Info("Passby of dialog \"GameDialogWorldBossBonusReport\" should be type UIWorldBossBonusReportInfo.");
        return false;
    }

    public bool OnClose()
    {
        m_isOpen = false;
        return false;
    }

    public void SetContent(UIWorldBossBonusReportInfo info)
    {
        labelTotaldamage.Text = UIUtility.StatsFormat(info.totalDamage);
        if (info.lootList.Count > 0) CreateRewards(info.lootList, clickable: false, pressable: true, layer: -1, true, boxColider: true);
        QUtility.ClearChildren(finalRewardGrid.Node);
        foreach (var reward in info.finalRewardList)
            finalRewardPrefab.Make(finalRewardGrid.Node).Get<UIWorldBossFinalRewardBaseItem>()?.SetContent(reward);
        Call(nameof(SortAndFilter));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose.OnClick.Add(OnCloseBtnHandle);
    }

    protected override void OnFrame()
    {
        if (m_isOpen && WorldBossMgr.Instance.GetRemainingTime() <= 0) OnCloseBtnHandle();
    }

    static void OnCloseBtnHandle() => GameUI.CloseDialog("WorldBossBonusReport");

    void SortAndFilter()
    {
        finalRewardGrid.Reposition();
        finalRewardScrollView.ResetPosition();
    }
}
