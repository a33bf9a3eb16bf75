using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Parts of chests that no screen of the game holds, filled for their pictures.</summary>
static class ChestSamples
{
    [Sample]
    static void ChestPanel(Node root) => Layouts.Make<UIChestPanel>(root).SetInfo(refresh: true, info: new()
    {
        name = "CHEST/GOLD_NAME", tip = "CHEST/GOLD_TIP", keyIcon = "icon_item_chestgoldkey", chestUid = "Gold", keyCount = 4, keyCostCount = 10,
    });

    [Sample]
    static void ChestOpenItem(Node root) => Layouts.Make<UIChestOpenItem>(root)
        .SetInfo(new UIChestItemInfo { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 2400 });
}
