/*
 * Fills one boss row: icon, names, state, progress and the food that an attack costs.
 * UIAllianceRaidViewDetail.SetItem calls SetContent, then wires the two buttons and writes the two
 * clock labels, which this class only holds.
 */
namespace Quarnel;

/// <summary>A boss of an open chapter.</summary>
public sealed class UIAllianceRaidBossItem : Component
{
    public Node? bossIcon;
    public Label? labelBoss, chapterInfo;
    public Node? lockTran, inProgressTran;
    public Slider? progressBar;
    public Label? progressValue;
    public Node? completeTran;
    public Button? btnAttack, btnNotice;
    public Label? triestRemainTimeValue, campaginRemainTimeValue, labelCost;

    public void SetContent(UIAllianceRaidBossInfo? bossInfo)
    {
        if (bossInfo is null) return;
        UIUtility.SetImage(bossIcon, bossInfo.bossIcon, "missing_texture");
        labelBoss.Write(AllianceCampaignMgr.GetAllianceCampaignInfo(bossInfo.campaignId) is { } boss ? UIUtility.GetLocal(boss.displayName) : "");
        chapterInfo.Write(UIUtility.GetLocal(bossInfo.campaignName));
        // At most one of the three nodes shows: -1 is locked, 0 in progress, 1 complete. With
        // another status all three stay hidden.
        lockTran.Show(bossInfo.status == -1);
        inProgressTran.Show(bossInfo.status == 0);
        completeTran.Show(bossInfo.status == 1);
        if (bossInfo.status == 0)
        {
            // Progress is a fraction, so 0.375 is written as 37.5%.
            progressBar?.Value = bossInfo.progress;
            progressValue.Write($"{bossInfo.progress * 100:f1}%");
        }
        var cost = AllianceCampaignMgr.Instance.GetFoodCost(bossInfo.campaignId);
        labelCost.Write(cost.ToString());
        // Food equal to the cost still shows white.
        labelCost?.Color = SideBattle.Food < cost ? UIUtility.LACKING : UIUtility.WHITE;
    }
}
