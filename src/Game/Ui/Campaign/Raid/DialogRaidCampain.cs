namespace Quarnel;

/// <summary>Several raids of a stop at once. Nobody has the right to that yet, so nothing opens it.</summary>
public sealed class DialogRaidCampain : Component, IGameDialog<UICampaignInfo>
{
    public Label title = null!, foodCost = null!, labelCount = null!;
    public Picture icon = null!;
    public Button btnAdd = null!, btnReduce = null!, btnClose = null!, btnMax = null!, btnRaid = null!;

    UICampaignInfo? m_info;
    int m_maxCounts, m_raidCounts;

    public void OnOpen(UICampaignInfo info)
    {
        m_info = info;
        m_raidCounts = 1;
        m_maxCounts = CampaignMgr.GetCampaignRaidMaxCount(m_info.campaignName);
        title.Text = UIUtility.GetLocal(m_info.campaignName);
        UIUtility.SetImage(icon, UIUtility.GetChapterIconById(m_info.chapter), "missing_texture");
        labelCount.Text = m_raidCounts.ToString();
        foodCost.Text = m_info.foodCost.ToString();
    }

    protected override void OnCreated()
    {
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
        if (count > 0 && m_info is not null && CampaignMgr.GetResCampaignTierInfo(m_info.link) is { } tier)
            foodCost.Text = (count * tier.GetFoodCost(0)).ToString();
    }

    void Raid()
    {
        if (m_info is not null) CampaignMgr.Instance.RaidCampaignWithName(true, m_raidCounts, challengeTickets: 0, m_info.link);
        Close();
    }
}
