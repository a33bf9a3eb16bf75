/*
 * Shows the player's total damage, the possible loot and the final rewards of the world boss.
 * OnOpen fills it, and OnFrame watches the remaining time and closes it by the same path as the
 * button.
 */
namespace Quarnel;

/// <summary>What the world boss may drop, and what is paid when his time is over. It closes with that time.</summary>
public sealed class GameDialogWorldBossBonusReport : UIReportLootWarpListBaseView, IGameDialog<UIWorldBossBonusReportInfo>
{
    public ScrollView finalRewardScrollView = null!;
    public Grid finalRewardGrid = null!;
    public Template finalRewardPrefab = null!;
    public Button btnClose = null!;
    public Label labelTotaldamage = null!;

    /// <summary>
    /// Limits the check in OnFrame to the time between OnOpen and OnClose, so that a closed dialog
    /// does not ask to be closed again each frame.
    /// </summary>
    bool m_isOpen;

    public void OnOpen(UIWorldBossBonusReportInfo info)
    {
        m_isOpen = true;
        SetContent(info);
    }

    public bool OnClose()
    {
        m_isOpen = false;
        return false;
    }

    public void SetContent(UIWorldBossBonusReportInfo info)
    {
        labelTotaldamage.Text = UIUtility.StatsFormat(info.totalDamage);
        // An empty loot list skips this step, so whatever the list showed before stays; the final
        // rewards below are filled in either case.
        if (info.lootList.Count > 0) CreateRewards(info.lootList, clickable: false, pressable: true, layer: -1, true, boxColider: true);
        RowList.Fill(finalRewardGrid, finalRewardPrefab, info.finalRewardList,
            static (UIWorldBossFinalRewardBaseItem row, UIWorldBossFinalRewardInfo reward) => row.SetContent(reward), finalRewardScrollView);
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
}
