/*
 * Lets the player choose how many raids of one stop to run, then starts them. OnOpen takes the
 * stop and its limit, the buttons change the number through SetCount, which redraws count, food
 * and slips together, and Raid reads that number.
 */
namespace Quarnel;

/// <summary>Several raids of a stop at once, from two on for a slip each.</summary>
public sealed class DialogRaidCampain : Component, IGameDialog<UICampaignInfo>
{
    public Label title = null!, foodCost = null!, labelCount = null!, slips = null!;
    public Picture icon = null!;
    public Button btnAdd = null!, btnReduce = null!, btnClose = null!, btnMax = null!, btnRaid = null!;

    UICampaignInfo m_info = null!;      // a dialog is opened before it is touched
    int m_maxCounts, m_raidCounts;

    public void OnOpen(UICampaignInfo info)
    {
        m_info = info;
        m_maxCounts = CampaignMgr.GetCampaignRaidMaxCount(m_info.link);
        title.Text = UIUtility.GetLocal(m_info.campaignName);
        UIUtility.SetImage(icon, UIUtility.GetChapterIconById(m_info.chapter), "missing_texture");
        SetCount(1);
    }

    protected override void OnCreated()
    {
        // Adding stops at m_maxCounts and reducing at 1.
        btnAdd.OnClick.Add(() => SetCount(Math.Min(m_raidCounts + 1, m_maxCounts)));
        btnReduce.OnClick.Add(() => SetCount(Math.Max(m_raidCounts - 1, 1)));
        btnMax.OnClick.Add(() => SetCount(m_maxCounts));
        btnClose.OnClick.Add(Close);
        btnRaid.OnClick.Add(Raid);
    }

    static void Close() => GameUI.CloseDialog("RaidCampaign");

    void SetCount(int count)
    {
        m_raidCounts = count;
        labelCount.Text = count.ToString();
        // A single raid has its own price and takes no slip. Three raids at a foodCost of 6 show
        // 18 food and 3 slips.
        foodCost.Text = (count > 1 ? count * m_info.foodCost : m_info.raidFoodCost).ToString();
        slips.Text = $"{(count > 1 ? count : 0)} / {CampaignMgr.Instance.raidTicket}";
    }

    void Raid()
    {
        // Closing leaves m_raidCounts and m_info as they are, so both can still be read below.
        Close();
        if (m_raidCounts > 1) CampaignMgr.Instance.RaidCampaignWithName(m_raidCounts, m_info.link);
        else CampaignMgr.Instance.RaidCampaign(canDialogManaFull: true);
    }
}
