/*
 * Shows one source in a row and redraws it whenever the source raises triesUpdate. SetInfo swaps
 * the subscription from the old source to the new, and OnDisabled ends it. Clicks on the target go
 * up to the UIHeroRelicFromPanel above, while a raid is started through the source's own
 * raidCampaign.
 */
namespace Quarnel;

/// <summary>One place where an item can be had, with the way there and, for a battle that is won, a raid.</summary>
public sealed class UIInventoryInfoFrom : Component
{
    public Node? icon, mask;
    public Label? label, labelCampaignNo, labelDrop;
    public Button? buttonTarget, buttonRaid;
    public UIRewardItemBase? raidCost1;
    public string linkStr = "";

    UIInventoryItemDetailFrom? m_fromInfo;

    public void SetInfo(UIInventoryItemDetailFrom? info)
    {
        // Runs before the null check, so a null info unsubscribes the row but leaves its former
        // picture and link.
        Release();
        if (info is null) return;
        m_fromInfo = info;
        info.triesUpdate += HandleUpdateFromInfo;
        if (icon is not null) UIUtility.SetImage(icon, info.icon);
        label.Write(info.description);
        labelCampaignNo.Write(info.campaignNo);
        labelDrop.Write(info.dropRateDesc);
        raidCost1?.SetInfo(info.cost1);
        mask.Show(!info.linkable);
        buttonTarget?.Enabled = info.linkable;
        buttonRaid.Show(info.raidable);
        linkStr = info.link;
    }

    protected override void OnCreated()
    {
        buttonTarget?.OnClick.Add(HandleBtnClick);
        buttonRaid?.OnClick.Add(HandleBtnRaidClick);
    }

    protected override void OnDisabled() => Release();

    void Release()
    {
        m_fromInfo?.triesUpdate -= HandleUpdateFromInfo;
        m_fromInfo = null;
    }

    /// <summary>
    /// The argument is read before SetInfo clears m_fromInfo, so the same source is drawn and
    /// subscribed again.
    /// </summary>
    void HandleUpdateFromInfo() => SetInfo(m_fromInfo);

    void HandleBtnClick()
    {
        if (linkStr != "") Node.GetUp<UIHeroRelicFromPanel>()?.OnFromItemLinkClicked(linkStr);
    }

    void HandleBtnRaidClick()
    {
        // Empty until SetInfo and again after Release, when a raid click does nothing.
        if (m_fromInfo is not { } source) return;
        if (source.raidUnlock) source.raidCampaign(source);
        else GameUI.Message(UIUtility.GetLocal("RAID/RAID_LOCK_MESSAGE"), GameUI.MessageType.Warning);
    }
}
