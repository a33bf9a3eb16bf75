/*
 * Shows one package of a promotion, with the first thing on its list as the main item, the
 * following ones as bonuses, and the price, while Info keeps the package for whoever handles the
 * buy button.
 */
namespace Quarnel;

/// <summary>A package of a category's promotion: its main thing, and what comes with it.</summary>
public sealed class UIPromotionItem : Component
{
    public sealed class BonusItem
    {
        public Node? root, icon;
        public Label? name;
    }

    public Node? mainItemIcon;
    public Label? mainItemAmountValue, labelPrice;
    public BonusItem[] bonusItems = [];
    public Button? buttonBuy;

    public UIStoreItemPremiumDetail? Info { get; private set; }

    public void SetInfo(UIStoreItemPremiumDetail info)
    {
        Info = info;
        if (info.itemList.Count == 0) return;
        UIUtility.SetImage(mainItemIcon, info.icon);
        mainItemAmountValue.Write(info.itemList[0].count.ToString());
        foreach (var (index, bonus) in bonusItems.Index())
        {
            // Entry 0 is the main thing, so bonus slot 0 takes entry 1. With three things and
            // three slots, the last slot finds null and is hidden.
            var thing = info.itemList.ElementAtOrDefault(index + 1);
            bonus.root.Show(thing is not null);
            if (thing is null) continue;
            UIUtility.SetImage(bonus.icon, thing.icon);
            bonus.name.Write(UIUtility.Format("{0} x{1}", UIUtility.GetLocal(thing.name), thing.count));
        }
        labelPrice.Write(info.isRealMoney ? info.formattedPrice : "?" + info.price);
    }
}
