/*
 * Builds views under a given root and fills them with fixed data; Loot feeds both the gains dialog
 * and the single reward. The dialog is given SetContent instead of OnOpen, so no chest, callback
 * or tutorial trigger takes part.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Rewards, filled for their pictures.</summary>
static class RewardSamples
{
    /// <summary>
    /// Makes a new list with new records at each read, so samples share no state.
    /// </summary>
    public static List<UICombatReward> Loot =>
    [
        new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", name = "GAMETHING/GOLD", count = 2400 },
        new() { itemType = UIItemType.Resource, icon = "icon_resgemcurrency", count = 20 },
        new() { itemType = UIItemType.Item, icon = "icon_item_chestgoldkey", count = 1 },
        new() { itemType = UIItemType.Item, icon = "icon_item_minor_xp_hero", count = 3 },
    ];

    [Sample]
    static void GameThingGains(Node root) => Layouts.Make<DialogGameThingGainsNew>(root)
        .SetContent(new() { title = "STORE/BUY_RES_SUCCESS_TITLE", items = [.. Loot], isDoubleReward = true });

    [Sample]
    static void SingleReward(Node root) => Layouts.Make<UIRewardItem>(root).SetContent(Loot[0]);

    [Sample]
    static void ResourceAmounts(Node root) => Layouts.Make<UIResourcePanel>(root).SetInfo(gem: 120,
    [
        new() { resType = ResourceType.ResGoldCurrency, resValue = 2400 },
        new() { resType = ResourceType.ResFoodCurrency, resValue = 64, capacity = 80 },
    ]);
}
