/*
 * Turns the wheel's loot table into shuffled cards and finds the card that matches a reward.
 * LoadPlayer passes the player's data to InitFortuneTeller, which builds m_lootList. A card then
 * has two places: originIndex, its row in the loot table, and index, its position on the wheel.
 * UpdateSpinData uses the first to mark won cards, while GetRewardIndex returns the second.
 */
namespace Quarnel;

public sealed partial class FortuneTellerMgr
{
    public void InitFortuneTeller(int count, string lootStr)
    {
        fortuneTellerCount = count;
        // The count of free plays is taken over even without a loot table; the cards then stay as
        // they were.
        if (string.IsNullOrEmpty(lootStr)) return;
        fortuneTellerLootStr = lootStr;
        if (LootMgr.Instance.GetResLootInfo(lootStr) is not { } table) return;

        var cards = new List<UIFortuneTellerLootItemInfo>();
        foreach (var (place, drop) in table.drops.Index())
        {
            // A drop that can't be shown gets no card but still uses up its row: if row 1 of three
            // fails, the cards keep rows 0 and 2, in step with FortuneTellerSign.
            if (CreateLootItemInfo(drop) is not { } card) continue;
            card.originIndex = place;
            cards.Add(card);
        }
        // Half as many swaps as cards, each through the first place: seven cards get three swaps.
        for (var i = 0; i < cards.Count / 2; i++)
        {
            var other = Whim.Int(0, cards.Count);
            (cards[0], cards[other]) = (cards[other], cards[0]);
        }
        // Numbered after the shuffle, so that index equals the place in m_lootList.
        for (var i = 0; i < cards.Count; i++) cards[i].index = i;
        m_lootList = cards;
        OnFreeReady?.Invoke();
    }

    public void UpdateSpinData()
    {
        // A row beyond the end of FortuneTellerSign counts as not won.
        foreach (var card in m_lootList) card.isChecked = FortuneTellerSign.ElementAtOrDefault(card.originIndex);
        OnFreeReady?.Invoke();
    }

    /// <summary>
    /// A name is tried as a loot table, then as an item, then as the name of a GameThing such as a
    /// currency. If none fits, the error is logged and the drop gets no card.
    /// </summary>
    public UIFortuneTellerLootItemInfo? CreateLootItemInfo(ResEndNode endNode)
    {
        if (LootMgr.Instance.GetResLootInfo(endNode.name) is { } table) return CardOfTable(table);
        var isItem = ItemMgr.GetInfo(endNode.name) is not null;
        var thing = GameThing.GameItem;
        if (!isItem && (!Enum.TryParse(endNode.name, out thing) || thing == GameThing.GameNone))
        {
            Log.Error($"FortuneTellerMgr.CreateLootItemInfo() endNodeName is:{endNode.name}");
            return null;
        }
        var face = SnapshotUtility.Shown(new() { thing = thing, key = isItem ? endNode.name : null });
        return new() { itemType = thing, itemName = endNode.name, countMin = endNode.countMin, countMax = endNode.countMax, uiGameThingInfo = face };
    }

    public int GetRewardIndex(GameThingInfo reward)
    {
        var index = m_lootList.FindIndex(card => Shows(card, reward));
        if (index < 0) Log.Error($"FortuneTeller Error{reward.key} {reward.thing}");
        // A reward without a matching card is logged and shown as the first card, so that the
        // wheel still has a place to stop.
        return Math.Max(0, index);
    }

    static bool Shows(UIFortuneTellerLootItemInfo card, GameThingInfo reward)
    {
        if (card.itemType != reward.thing) return false;
        // Cards of tables have no item name and match by kind. A reward whose key is a known item
        // fits one only if both are runes.
        if (card.itemName == "")
            return ItemMgr.GetInfo(reward.key) is not { } item || card.itemType == GameThing.GameRune && item.categoryUI == UIInventoryItemCategory.Rune;
        var isSameThing = string.IsNullOrEmpty(reward.key) || reward.key == card.itemName;
        // Both limits count: a card for 5 to 10 pieces fits a reward of 5 and of 10.
        return isSameThing && reward.count >= card.countMin && reward.count <= card.countMax;
    }

    /// <summary>A table is one card, which only says what kind of thing it holds.</summary>
    static UIFortuneTellerLootItemInfo? CardOfTable(ResLootInfo table)
    {
        var possible = new List<ResEndNode>();
        LootMgr.Instance.GetPossibleLootItems(table.name, possible);
        // The first possible drop decides the kind for the whole table. A table that is empty or
        // starts with an item gets no card.
        if (possible is not [{ name: var first }, ..] || ItemMgr.GetInfo(first) is not null) return null;
        var isRune = RuneMgr.GetRuneGenTemplate(first) is not null;
        if (!isRune && !HeroMgr.DefExists(first)) return null;
        return new()
        {
            itemType = isRune ? GameThing.GameRune : GameThing.GameHero, countMin = 1, countMax = 1,
            uiGameThingInfo = new() { icon = isRune ? UIUtility.GetRuneCommonIcon() : UIUtility.GetHeroCommonIcon() },
        };
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data) => player.fortuneTellerMgr.InitFortuneTeller(data.fortuneTellerCount, data.fortuneTellerLootStr);
}
