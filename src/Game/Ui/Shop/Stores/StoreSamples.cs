using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Parts of the stores that no screen of the game holds, filled for their pictures.</summary>
static class StoreSamples
{
    [Sample]
    static void PurchaseResult(Node root)
    {
        var panel = Layouts.Make<UIEmporiumPurchaseResultPanel>(root);
        panel.CreateItem(new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 50, oldCount = 120 });
        panel.CreateItem(new() { itemType = UIItemType.Item, icon = "icon_item_chestgoldkey", count = 1, oldCount = 3 });
        panel.resourceRoot.Reposition();
    }

    [Sample]
    static void DailyGift(Node root)
    {
        var tile = Layouts.Make<UIDailyRewardItem>(root);
        tile.Init();
        tile.SetInfo(new() { day = 3, rewardInfo = new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 200 } });
    }
}
