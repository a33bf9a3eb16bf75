/*
 * Fills the tile from one of two sources. SetInfo for a reward draws from the reward's own record,
 * while SetInfo for an owned item also asks ItemMgr what kind of item it is and hides the tile if
 * there is none. Both go through ShowPicture, ShowGlow and ShowCount, and both set m_info, which
 * Id and the clicks read. Subclasses override them to add parts of their own.
 */
namespace Quarnel;

/// <summary>The square picture of an item, filled from the player's inventory or from a reward. What a click or a held finger opens is up to the panel round it.</summary>
public partial class UIInventoryItem : Component, IUIRewardItem, IUISelectItem
{
    public Node? icon, fragmentIcon, highlight;
    public Label? labelQuantity;
    public Node? noticeTran;
    public Button? m_btns;
    public Widget? bgFx;
    public UIFrameFx? frameFxTran;
    public Node? awakeningFrame, relicFrame, soulStone;
    public StarRating? stars;
    public Node? specialTran;

    UIInventoryItemInfo? m_info;
    bool m_clickable = true, m_pressable = true, m_initPress;

    public UIInventoryItemInfo? Info => m_info;
    public virtual string? Id => m_info?.id;
    public virtual bool Selected { set => highlight.Show(value); }

    public virtual void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    /// <summary>A reward: its record says all.</summary>
    public virtual void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        ShowPicture(reward.icon, reward.isFragment, reward.isHideFrame);
        frameFxTran.OrNone()?.SetColorRank(reward.colorRank);
        Remember(reward);
        UIUtility.SetFrameSprite(Node.Get<Sprite>(), false);
        ShowGlow(reward.bgFx && !reward.isHideFrame, reward.colorRank);
        ShowCount(reward.count);
        // Only a UICombatReward can carry the notice; any other reward hides the mark, which may
        // be left from an earlier one.
        noticeTran.Show(reward is UICombatReward { notice: true });
        soulStone.Show(reward.itemType != UIItemType.Hero);
    }

    /// <summary>An item that the player owns. None hides the tile.</summary>
    public virtual void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        // A change from one item to another, or to none, ends the hold and renews the input. A new
        // quantity of the same item does not, so a finger may stay on it. This runs before m_info
        // changes, so that the host hears of the release while the tile still has its old item.
        if (info is null || m_info is not null && m_info.id != info.id)
        {
            HandleRelease();
            UiInput.Renew(Node);
        }
        m_info = info;
        Node.Active = info is not null;
        if (info is null) return;
        Selected = false;
        m_btns.OrNone()?.OnClick.Add(HandleOnButtonClick);
        noticeTran.Show(false);
        ShowPicture(info.icon, info.isFragment, info.isHideFrame);
        ShowGlow(info.bgFx && !info.isHideFrame, info.colorRank);
        // Switches the whole label. Even when it shows, ShowCount leaves it empty for a quantity
        // of 1.
        labelQuantity.Show(showQuantity);
        ShowCount(info.quantity);
        ShowKind(info.id);
    }

    public void SetSpecial(bool value) => specialTran.Show(value);

    public void ResetCountLabelInfo(string str)
    {
        labelQuantity.Write(str);
    }

    /// <summary>
    /// Keeps just the id, which is what a click passes on. A missing id becomes an empty one, so
    /// the tile still counts as filled.
    /// </summary>
    private protected void Remember(UIGameThingInfo reward) => m_info = new() { id = reward.id ?? "" };

    /// <summary>
    /// Numbers show from 2 upwards: 5 gives "5", while 1 or 0 gives an empty label.
    /// </summary>
    private protected void ShowCount(int count) => ResetCountLabelInfo(count > 1 ? count.ToString() : "");

    /// <summary>The picture of that name, or the usual one.</summary>
    private protected static void Picture(Node? on, string? name)
    {
        if (on != null) UIUtility.SetImage(on, name);
    }

    /// <summary>A picture that comes with its bundle.</summary>
    private protected static void PictureLater(Node? on, string? name)
    {
        if (on != null) UIUtility.SetImage(on, name, placeholderAutoReplacement: true);
    }

    /// <summary>
    /// Goes from the shard's id to its awakening type and from there to the frame; null if the id
    /// has no such type.
    /// </summary>
    private protected static string? ShardFrame(string id) =>
        MgrResAwakening.GetAwakeningTypeFromShardId(id) is { } type ? MgrResAwakeningInfo.GetShardFrame(type) : null;

    /// <summary>Fragments have a mask of their own; without a frame everything shows plainly.</summary>
    void ShowPicture(string? name, bool isFragment, bool isHideFrame)
    {
        // A fragment with its frame goes to fragmentIcon; a whole item, or a fragment without a
        // frame, goes to icon. One node is shown and the other hidden, so a reused tile does not
        // show two pictures.
        var isMasked = isFragment && !isHideFrame;
        PictureLater(isMasked ? fragmentIcon : icon, name);
        icon.Show(!isMasked);
        fragmentIcon.Show(isMasked);
    }

    void ShowGlow(bool isShown, int colorRank)
    {
        bgFx.Show(isShown);
        if (isShown && bgFx != null) bgFx.Color = UIUtility.GetItemFragmentColor(colorRank);
    }

    void ShowKind(string id)
    {
        var def = ItemMgr.GetInfo(id);
        // An item without a definition hides both frames. A shard for which no frame is found
        // still shows awakeningFrame, with the picture it already has.
        awakeningFrame.Show(def is { IsShard: true });
        if (def is { IsShard: true } && ShardFrame(id) is { } frame) Picture(awakeningFrame, frame);
        relicFrame.Show(def is { IsStone: true });
    }
}
