/*
 * Shows how near the player is to a full scroll and lets him buy shards or join them. SetInfo
 * compares the count with the number the type needs and switches between the progress bar and the
 * unlock button. The button handlers read the stored info when clicked. UIHeroAwakening asks
 * IsEmpty to pass over pages without shards.
 */
namespace Quarnel;

/// <summary>
/// What one page is built from: the shard item's id, the awakening type, the hero and the number of
/// shards held.
/// </summary>
public sealed class UIAwakeningShardsInfo
{
    public string shard = "", type = "", heroId = "";
    public int count;
}

/// <summary>The shards of one scroll: how many there are, and the buttons that buy more or join them.</summary>
public sealed class UIAwakeningShards : Component
{
    const string MISSING = "missing_texture";

    public Label? labelShard, labelShardName;
    public Button btnUnlock = null!;
    public Button? btnShardBuy;
    public Slider? shardProgressBar;
    public Picture? iconShardHero, iconShardFrame, iconScrollHero, iconScrollFrame;
    public UILongPressShowAbilityDetail? abilityDeatil;
    public Node? shardAdd;

    /// <summary>
    /// Starts as a blank record and not as null, so IsEmpty and the handlers can read it before
    /// SetInfo; until then the page counts as empty.
    /// </summary>
    UIAwakeningShardsInfo m_info = new();

    public bool IsEmpty => m_info.count == 0;

    public void SetInfo(UIAwakeningShardsInfo info)
    {
        m_info = info;
        var needed = MgrResAwakeningInfo.GetUnlockCount(info.type);
        // If 50 are needed, 20 shards give the text 20/50 and a bar at 0.4, while 50 or more bring
        // up the unlock button.
        var isShort = info.count < needed;
        shardProgressBar.Show(isShort);
        shardAdd.Show(isShort);
        btnUnlock.Show(!isShort);
        btnUnlock.Enabled = !isShort;
        if (isShort)
        {
            labelShard.Write($"{info.count}/{needed}");
            // Without the cast this would be an integer division and give 0 for each short count.
            shardProgressBar?.Value = (float)info.count / needed;
        }
        ShowShard(info.shard);
        abilityDeatil?.SetInfo(info.type, info.heroId);
    }

    protected override void OnEnabled()
    {
        btnUnlock.OnClick.Add(HandleUnlockScroll);
        btnShardBuy?.OnClick.Add(HandleOnBtnShardBuy);
    }

    void ShowShard(string id)
    {
        if (ItemMgr.GetInfo(id) is { } shard)
        {
            UIUtility.SetImage(iconShardHero, shard.icon, MISSING);
            // The tint belongs to the sprite on the icon's parent node, and follows the shard's
            // colour rank.
            iconShardHero?.Node.Parent?.Get<Sprite>()?.Color = UIUtility.GetItemFragmentColor(shard.colorRank);
        }
        UIUtility.SetImage(iconShardFrame, MgrResAwakeningInfo.GetShardFrame(MgrResAwakening.GetAwakeningTypeFromShardId(id)), MISSING);
        if (MgrResAwakening.GetHeroIdFromShardId(id) is { } heroId) UIUtility.SetImage(iconScrollHero, HeroMgr.GetDef(heroId)?.portrait, MISSING);
        // The shard leads to its scroll, whose name and picture label the page.
        if (ItemMgr.GetInfo(MgrResAwakening.GetScrollFromShard(id)) is not { } scroll) return;
        labelShardName.Write(UIUtility.GetLocal(scroll.name));
        UIUtility.SetImage(iconScrollFrame, scroll.icon, MISSING);
    }

    void HandleUnlockScroll() => AwakeningMgr.AwakeningShardUnlockReq(m_info.heroId, m_info.type);

    void HandleOnBtnShardBuy()
    {
        // The currency and price stand in the awakening's row, which is found from the shard by
        // way of its scroll.
        if (MgrResAwakening.GetAwakeningResFromScrollId(MgrResAwakening.GetScrollFromShard(m_info.shard)) is not { } row) return;
        // Only the missing shards can be bought: with 20 of 50 the limit is 30, and a full count
        // leaves nothing to sell.
        var most = MgrResAwakeningInfo.GetUnlockCount(m_info.type) - m_info.count;
        if (most < 1) return;
        var item = ItemsSnapshot.Instance.ToUIInventoryItemInfo(m_info.shard);
        GameUI.OpenDialog("SpecialItemBuy", new UISpecialItemBuyInfo(item, row.buyShardCurrency, row.buyShardPrice, most));
    }
}
