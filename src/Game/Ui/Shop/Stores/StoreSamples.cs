/*
 * Fills store layouts with invented goods so that each can be pictured without a running game.
 * Each method marked Sample is given a root node, makes or opens one layout under it and sets its
 * data directly. Widgets are taken with the null-forgiving operator in many places, so a layout
 * that has lost one of these throws here instead of giving a bare picture.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The market, and parts of the stores that no screen of the game holds, filled for their pictures.</summary>
static class StoreSamples
{
    [Sample]
    static void Emporium(Node root)
    {
        const string TAB = "resources";
        var market = Layouts.Make<GameScreenEmporium>(root);
        market.tab1?.SwitchToTab(TAB, sendMessage: false);
        foreach (var shelf in market.shelves)
        {
            // Shows the shelf of the chosen tab and hides the others; the loop then skips any
            // shelf with another filter or no itemRoot.
            shelf.scrollView.Show(shelf.filter == TAB);
            if (shelf is not { filter: TAB, itemRoot: { } goods }) continue;
            foreach (var (name, icon, price) in new[] { ("A sack of coins", "icon_resgoldcurrency", 40), ("Bread for a week", "icon_resfoodcurrency", 60), ("Two gold keys", "icon_item_chestgoldkey", 120), ("Gems", "icon_resgemcurrency", 200) })
            {
                var card = UIUtility.AddChild(goods.Node, shelf.itemPrefab)!;
                card.Active = true;
                card.Get<UIStoreItemPremium>()!.SetInfo(new()
                {
                    id = name, name = name, icon = icon, price = price, formattedPrice = $"{price}", priceIcon = "icon_resgemcurrency", premiumType = GameThing.GameGemCurrency,
                    inStock = -1, canAfford = true, shopType = TAB,
                }, showBuyResIcon: false);
            }
            // Laid out once, after the four cards are in, so that the grid places them together.
            goods.Reposition();
        }
    }

    [Sample(Figures = true)]
    static void SingleStore(Node root)
    {
        // The player gets his gems before the screen opens, so that prices checked while it is
        // filled find 640 to compare with.
        SampleBoard.LogIn().gemCurrency = 640;
        // Sets the model after opening, at angle 0 instead of the screen's default of -30.
        SampleRows.Open("screen SingleStore", root).Get<GameScreenStore>()!.merchant!.SetModel("RIG_pedlar", null, 0);
    }

    [Sample]
    static void StoreConfirmation(Node root) => SampleRows.Open("dialog StoreConfirmation", root).Get<GameDialogStoreConfirmation>()!
        .itemGeneric!.generic.SetInfo(new() { itemType = UIItemType.Item, icon = "icon_item_minor_xp_hero", isHideCount = true }, hide: false);

    [Sample]
    static void PurchaseResult(Node root)
    {
        var panel = Layouts.Make<UIEmporiumPurchaseResultPanel>(root);
        panel.CreateItem(new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 50, oldCount = 120 });
        panel.CreateItem(new() { itemType = UIItemType.Item, icon = "icon_item_chestgoldkey", count = 1, oldCount = 3 });
        // Waits for both rows, a resource and an item, so that one layout covers them.
        panel.resourceRoot.Reposition();
    }

    [Sample]
    static void DailyGift(Node root)
    {
        var tile = Layouts.Make<UIDailyRewardItem>(root);
        // Made on its own, the tile has Init called by hand before it is given day 3.
        tile.Init();
        tile.SetInfo(new() { day = 3, rewardInfo = new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 200 } });
    }
}
