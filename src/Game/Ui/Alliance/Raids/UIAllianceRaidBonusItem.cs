namespace Quarnel;

/// <summary>A gift of a raid with whoever has earned it, and by how much.</summary>
public sealed class UIRaidBonusRewardInfo : UIGameThingInfo
{
    public string number = "", playerName = "";
    public int totalDamage;
    public float inprocess;         // the share of all damage
}

/// <summary>A line of such a list; a place that nobody has earned yet is dark.</summary>
public sealed class UIAllianceRaidBonusItem : Component
{
    public Node? rootHide, rootShow;
    public Label? valueContribution, numberLabel, nameLabel;
    public Slider? contributionBar;
    public UIItemGeneric? generic;

    public void SetContent(UIRaidBonusRewardInfo? bonusRewardInfo)
    {
        if (bonusRewardInfo is null) return;
        generic?.SetInfo(bonusRewardInfo, hide: false);
        numberLabel.Write(bonusRewardInfo.number);
        nameLabel.Write(bonusRewardInfo.playerName);
        valueContribution.Write(bonusRewardInfo.totalDamage.ToString());
        contributionBar?.Value = bonusRewardInfo.inprocess;
    }

    public void SetItemActive(bool isShow)
    {
        rootShow.Show(isShow);
        rootHide.Show(!isShow);
    }
}
