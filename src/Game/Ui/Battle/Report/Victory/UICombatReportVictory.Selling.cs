/*
 * Lets the player sell runes and tactics among the rewards from the victory panel. SetContent
 * fills m_itemThing, HandleSell opens a sale dialog for the entries that GearRules permits, and
 * the dialog's sold event leads to HandleSold, which takes the entry out and hides its tile. The
 * sell button stays as long as m_itemThing has entries.
 */
namespace Quarnel;

/// <summary>Runes and tactics can be sold where they are won.</summary>
public sealed partial class UICombatReportVictory
{
    public Button? btnSellRune;
    public UIInventoryItemAll? sellItem;

    List<UIGameThingInfo> m_itemThing = [];

    static bool IsEquipment(UIGameThingInfo? reward) => reward is { runeInfo: not null } or { tacticInfo: not null };

    void SetSellRuneButton(bool value)
    {
        btnSellRune.Show(value && m_itemThing.Count > 0);
        // The button pictures the first entry; after a sale HandleSold calls this again, so the
        // next one moves up.
        if (m_itemThing is [var first, ..]) sellItem?.SetInfo(first);
    }

    void HandleSell()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        foreach (var thing in m_itemThing)
        {
            if (thing.runeInfo is { } rune) RequestSellRune(player, thing, rune.id);
            else if (thing.tacticInfo is { } tactic) RequestSellTactic(player, thing, tactic.id);
        }
    }

    void RequestSellRune(Player player, UIGameThingInfo reward, string runeId)
    {
        if (!GearRules.MaySell(FavouriteUnitType.FU_RUNE, runeId)) return;
        var runes = new RuneSnapshot(player, PlayerSnapshot.Instance);
        var sale = new UIRuneSellInfo { infoProvider = runes, item = runes.GetRuneItem(runeId) };
        sale.OnRuneSellOut += () => HandleSold(reward);
        GameUI.OpenDialog("RuneSell", sale, "screen_inventory_btn_sell");
    }

    void RequestSellTactic(Player player, UIGameThingInfo reward, int tacticId)
    {
        if (!GearRules.MaySell(FavouriteUnitType.FU_TACTIC, tacticId.ToString())) return;
        var tactics = new TacticsSnapshot(player, PlayerSnapshot.Instance);
        // No dialog opens for a tactic the snapshot does not find.
        if (tactics.GetPlayerTacticItemInfo(tacticId) is not { } item) return;
        var sale = new UITacticSellInfo { infoProvider = tactics, item = item };
        sale.OnTacticSellOut += () => HandleSold(reward);
        GameUI.OpenDialog("TacticSell", sale);
    }

    void HandleSold(UIGameThingInfo reward)
    {
        m_itemThing.Remove(reward);
        SetSellRuneButton(true);
        // The tile is found by comparing the reward it shows, and Arrange then lays out the row
        // without it.
        RewardTilesOf<UIRewardItemBase>().Find(tile => tile.gameThingInfo == reward).Show(false);
        Arrange(rewardItemRoot);
    }
}
