namespace Quarnel;

/// <summary>One day's gift in the calendar.</summary>
public sealed class UIDailyRewardItem : Component
{
    public Picture? heroIcon;
    public Sprite? heroFrame;
    public string effectName = "";
    Label? qtyLabel, dayLabel;
    Node? claimMask;
    Sprite? rewardSprite;
    Picture? rewardTexture;
    UIDailyRewardItemInfo? m_info;

    public void Init()
    {
        var icons = Node.Child("reward_icons");
        qtyLabel = Node.Child("value_reward")?.Get<Label>();
        dayLabel = Node.Child("value_days")?.Get<Label>();
        claimMask = Node.Child("claimed");
        rewardSprite = icons?.Child("rewards_currency1")?.Get<Sprite>();
        rewardTexture = icons?.Child("rewards_currency2")?.Get<Picture>();
        if (qtyLabel is null || dayLabel is null || claimMask is null || rewardSprite is null || rewardTexture is null)
            Log.Error("fail to init reward UI item: safe skip");
    }

    public void SetInfo(UIDailyRewardItemInfo info)
    {
        m_info = info;
        var reward = info.rewardInfo ??= new() { icon = "" };
        dayLabel.Write(info.day.ToString());
        qtyLabel.Show(reward.count > 0);
        qtyLabel.Write(reward.count.ToString());
        claimMask.Show(info.claim == UIDailyClaimState.Claimed);

        var isUnit = reward.itemType is UIItemType.Stone or UIItemType.Hero;
        heroIcon.Show(isUnit);
        rewardSprite.Show(!isUnit);
        rewardTexture.Show(!isUnit);
        if (isUnit) ShowUnit(reward);
        else if (rewardSprite is not null && rewardTexture is not null) UIUtility.AutoSetImage(reward.icon, rewardSprite, rewardTexture, true);
    }

    public bool IsReadyClaimed() => m_info?.claim == UIDailyClaimState.Ready;

    public void Claim()
    {
        if (m_info is null) return;
        m_info.claim = UIDailyClaimState.Claimed;
        claimMask.Show(true);
        PlayCheckFX();
    }

    public void PlayCheckFX()
    {
        UIUtility.PlayUIFX(effectName, null, rewardSprite?.Node);
        SoundMgr.PlayUISound("daily_reward_check");
    }

    void ShowUnit(UIGameThingInfo reward)
    {
        UIUtility.SetImage(heroIcon, reward.icon);
        if (HeroMgr.GetDef(ItemMgr.GetUnitIdByStone(reward.itemId ?? "")) is not { } hero) return;
        var shape = reward.itemType == UIItemType.Hero ? HeroRarityDef.FrameType.Diamond : HeroRarityDef.FrameType.Shard;
        UIUtility.SetRarityFrame(heroFrame?.Node, hero.rarity, shape);
    }
}
