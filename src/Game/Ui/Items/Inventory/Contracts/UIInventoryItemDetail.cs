/*
 * Adds prices, texts, sources and crafting data to a stack's list entry. Updates go out to
 * listeners through onItemUpdate, while a chosen link goes to the onLinkSelected delegate, whose
 * answer returns to the caller.
 */
namespace Quarnel;

/// <summary>One item in full; the kinds follow its tag.</summary>
public class UIInventoryItemDetail : UIInventoryItemInfo
{
    public int price, quantityMax;
    public string shortDescription = "", longDescription = "";
    public List<UIInventoryItemDetailFrom> froms = [];
    public List<UIInventoryItemDetailUsedBy> usedBys = [];
    /// <summary>
    /// The craft dialog follows shardItemId only while isCraftable holds. With canDirectCrafable
    /// its button crafts at once; without it, the button leads to the component.
    /// </summary>
    public bool isCraftable, canCrafable, canDirectCrafable;
    public string shardItemId = "";
    /// <summary>
    /// shardReqCount is how many of the component the craft panel asks for, the 10 in "3/10".
    /// </summary>
    public int shardReqCount, relicCoinPrice;
    public string tag = "";
    public event Action? onItemUpdate;
    /// <summary>
    /// A plain delegate, so assigning one replaces the last; the default counts each link as
    /// leading somewhere.
    /// </summary>
    public Func<string, bool> onLinkSelected = static _ => true;

    public bool IsStoneTag => tag is "Stone" or "Shard";
    public bool IsThemeTag => tag == "Theme";

    public void NotifyItemUpdate() => onItemUpdate?.Invoke();

    /// <returns>Whether the link leads anywhere.</returns>
    public bool NotifyLinkSelected(string linkStr) => onLinkSelected(linkStr);
}

public sealed class UIInventoryItemDetailStone : UIInventoryItemDetail
{
    public UIInventoryItemInfoStoneSpecific? unit;
    public int star;
}

public sealed class UIInventoryItemDetailShard : UIInventoryItemDetail;

public sealed class UIInventoryItemDetailScroll : UIInventoryItemDetail;

public sealed class UIInventoryItemDetailTheme : UIInventoryItemDetail;

public sealed class UIInventoryItemDetailChest : UIInventoryItemDetail;

public sealed class UIInventoryItemDetailEquip : UIInventoryItemDetail;
