/*
 * Turns button presses into dialogs, prompts or provider calls. Each request first checks for the
 * id, selection or provider it needs and ends quietly without it. Rune and tactic sales must also
 * pass GearRules.MaySell, while themes and chests wait for a yes. Item requests act on
 * m_selectedItem, which a click in the grid sets.
 */
namespace Quarnel;

/// <summary>What the panels' buttons ask for.</summary>
public sealed partial class GameScreenInventory
{
    /// <summary>
    /// Single rune sales and the sale of several pieces open under the same context.
    /// </summary>
    const string SELL_CONTEXT = "screen_inventory_btn_sell";

    public void RequestSellRune(string id)
    {
        if (!GearRules.MaySell(FavouriteUnitType.FU_RUNE, id) || m_infoProvider?.runeInfoProvider is not { } runes) return;
        GameUI.OpenDialog("RuneSell", new UIRuneSellInfo { infoProvider = runes, item = runes.GetRuneItem(id) }, SELL_CONTEXT);
    }

    public void RequestSellTactic(int tid)
    {
        // The rule check takes text ids for both kinds of gear, so the number is converted.
        if (!GearRules.MaySell(FavouriteUnitType.FU_TACTIC, tid.ToString()) || m_infoProvider?.tacticsInfoProvider is not { } tactics) return;
        // No dialog opens for a tactic that the provider does not find.
        if (tactics.GetPlayerTacticItemInfo(tid) is { } tactic)
            GameUI.OpenDialog("TacticSell", new UITacticSellInfo { item = tactic, infoProvider = tactics });
    }

    public void OnButtonInfoClick()
    {
        // True asks for the item's sources along with its detail.
        if (m_selectedItem?.id is not { } id || m_infoProvider?.GetInventoryItemDetail(id, true) is not { } detail) return;
        m_lastInventoryInfoDetail = detail;
        GameUI.OpenDialog("InventoryInfo", detail, "dialog_inventory_btn_info");
    }

    public void OnButtonUseClick()
    {
        if (m_selectedItem?.id is { } id) m_infoProvider?.UseInventoryItem(id, "");
    }

    public void OnButtonThemeClick(string? itemId)
    {
        if (itemId is not null) Ask("THEME_USE_CONTENT", "THEME_USE_TITLE", () => ManorMessage.SendChangeThemeReq(itemId));
    }

    public void OnButtonOpenChestClick(string? itemId)
    {
        // Turned away before the prompt, so the player is never asked about a chest without an id.
        if (string.IsNullOrEmpty(itemId)) return;
        Ask("CHEST/OPEN_RANDOM_CHEST_CONTENT", "CHEST/OPEN_RANDOM_CHEST_TITLE", () => PlayerMessage.HandleBtnOpenRandomChest(itemId));
    }

    public void RequestSellItem()
    {
        if (m_selectedItem?.id is not { } id || m_infoProvider is not { } provider) return;
        var sale = new UIInventoryItemSellInfo
        {
            infoProvider = provider, itemDetail = provider.GetInventoryItemDetail(id, false), gameThingInfo = m_selectedItem,
        };
        GameUI.OpenDialog("InventoryItemSell", sale, "screen_inventory_item_sell");
    }

    /// <summary>
    /// Runs onYes only after a yes. The callers' lambdas hold the item id from the moment of the
    /// press, so a new selection behind the prompt does not change what is used.
    /// </summary>
    static void Ask(string textKey, string titleKey, Action onYes) =>
        GameUI.Prompt(UIUtility.GetLocal(textKey), UIUtility.GetLocal(titleKey), (bool isYes) =>
        {
            if (isYes) onYes();
        });
}
