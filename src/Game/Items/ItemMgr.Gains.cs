/*
 * Hands out rewards and opens the dialogs that show them. A chest's answer enters through
 * TriggerChestReceived, which first gives the player the units among the rewards and then raises
 * onChestOpenReceived. The ChestGet methods mostly just look up a definition, fill a dialog's data
 * and open it; the one for market packages also enlists the heroes it shows. Popups for heroes and
 * units meet in ShowSummoned, which shows either the unit alone or the stones given in its place.
 */
namespace Quarnel;

/// <summary>How far a tower's rank came with what it got.</summary>
public sealed record TowerRankExpTranCache(int oldExp, int oldExpMax, int addExp, int oldRank);

/// <summary>Shows what the player has got.</summary>
public static partial class ItemMgr
{
    /// <summary>Of the last rewards.</summary>
    public static Dictionary<string, TowerRankExpTranCache> TowerRankExpTransCache => S.s_towerRankExpTransCache;
    public static Dictionary<string, string> TowerUpdate => S.s_towerUpdates;

    /// <summary>What a chest gave; null or empty when it was nothing.</summary>
    public static event Action<List<GameThingInfo>?>? onChestOpenReceived { add => S.onChestOpenReceived += value; remove => S.onChestOpenReceived -= value; }

    public static void TriggerChestReceived(List<GameThingInfo>? opens)
    {
        Log.Info("[Open Chest Rsp] header");
        // Units are added before the event below is raised, so a subscriber that looks at the
        // player's heroes finds the new ones there.
        LogSummonItemReceived(opens);
        Log.Info("[Open Chest Rsp] tail");
        S.onChestOpenReceived?.Invoke(opens);
    }

    /// <summary>Gives the player the units among the rewards.</summary>
    public static void LogSummonItemReceived(List<GameThingInfo>? opens)
    {
        // Both caches are emptied even when the list is null or has no unit in it. They are the
        // shared dictionaries themselves, so whoever needs their contents after the next rewards
        // has to copy them first.
        TowerRankExpTransCache.Clear();
        TowerUpdate.Clear();
        foreach (var reward in opens ?? [])
        {
            // Other kinds of reward are left alone here and only reach the subscribers of the
            // chest event.
            if (reward.thing != GameThing.GameHero) continue;
            // A hero reward without unit data is logged and skipped, so the rewards after it are
            // still handed out.
            if (reward.unit is not { } unit)
            {
                Log.Error("Received summoned unit is empty!");
                continue;
            }
            PlayerMgr.GetLocalPlayer()?.HeroMgr.AddUnit(new(unit), false, UnitClass.UC_NONE);
            PlayerSnapshot.Instance.ResetCurrentHero();
            EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_ACQUIREHEROES, new(reward.key));
        }
    }

    /// <param name="relic">The player had the hero and gets stones instead.</param>
    public static void NotifyNewHeroGet(string id, bool relic, int count, bool relicFromHero)
    {
        // Of the four combinations only one stays silent: stones that did not come from a hero
        // (relic true, relicFromHero false). A new hero, or stones in place of one, opens the
        // dialog.
        if (!relic || relicFromHero) ShowSummoned(id, count, relicFromHero, "WildCardHeroStone");
    }

    public static void ChestGetNewHero(string heroId, bool relic, int count, bool fromHero) => NotifyNewHeroGet(heroId, relic, count, fromHero);

    public static bool ChestGetNewUnit(UIChestItemInfo chestItemInfo, bool relic, int count, bool relicFromHero)
    {
        // An entry can name its hero apart from its own id; heroId wins unless it is null or
        // empty.
        var id = chestItemInfo.heroId is { Length: > 0 } heroId ? heroId : chestItemInfo.id;
        // Picks the configuration entry that names the stone to show: traps, towers and barriers
        // share one, spells have their own. An id without a definition also ends with the empty
        // name, but ShowSummoned then returns before using it.
        var stone = HeroMgr.GetDef(id)?.type switch
        {
            UnitType.UNIT_TRAP or UnitType.UNIT_TOWER or UnitType.UNIT_BARRIER => "WildCardUnitStone",
            UnitType.UNIT_SPELL => "WildCardMagicStone",
            _ => "",
        };
        return ShowSummoned(id, count, relicFromHero, stone);
    }

    public static void ChestGetNewTower(UIGameThingInfo towerInfo, int index)
    {
        // An id without a definition opens no dialog, and the caller is not told.
        if (HeroMgr.GetDef(towerInfo.id) is not { } def) return;
        var info = new UIHeroSummonedInfo { id = def.id, spellType = UnitType.UNIT_TOWER };
        info.SetDefInfo(def);
        info.model = def.GetModel(1, 0, 0);
        info.star = towerInfo.heroStar;
        GameUI.OpenTowerSummonedDialog(info, "chest_open");
    }

    public static void ChestGetSpellBook(string spellBookId, UIItemType type)
    {
        if (HeroMgr.GetDef(spellBookId) is not { } def) return;
        GameUI.OpenGetSpellBookDialog(new()
        {
            id = spellBookId, spell = new() { id = def.id, icon = def.portrait }, name = UIUtility.GetLocal(spellBookId), itemType = type,
        });
    }

    public static void ChestGetAwakeningScroll(string scrollId)
    {
        // The dialog needs the awakening type, which only the resource found by the scroll knows;
        // without it there is a warning and no dialog.
        if (MgrResAwakening.GetAwakeningResFromScrollId(scrollId) is not { } awakening)
        {
            Log.Warn("Find awakening resource failed!");
            return;
        }
        GameUI.OpenDialog("UnlockScroll", new UIUnlockScroll { scroll = scrollId, awakeningType = awakening.awakeningType });
    }

    public static void ChestGetRewards(List<UIChestItemInfo> items) => GameUI.OpenChestRewardsDialog(items);

    public static void ChestGetRewards(List<UIChestItemInfo> heroes, List<GameThingInfo> items) =>
        GameUI.OpenChestRewardsDialog(heroes, items, "LUCKTREE/MYTHICAL_SPIRIT");

    /// <summary>What a package from the market has brought.</summary>
    public static void ChestGetRewards(List<GameThingInfo> heroes, List<GameThingInfo> items)
    {
        var shown = new List<UIChestItemInfo>();
        foreach (var reward in heroes)
        {
            // The display data is built before Enlist, from the state as it was before the hero
            // joined. Swapping the two steps could change what the dialog shows.
            var info = SnapshotUtility.Shown<UIChestItemInfo>(reward);
            HeroMgr.Enlist(reward);
            shown.Add(info);
        }
        GameUI.OpenChestRewardsDialog(shown, items, "STORE/BUY_RES_SUCCESS_TITLE");
    }

    /// <summary>
    /// Returns false, with no dialog opened, only when the id has no definition. The count is used
    /// just for stones; a hero shown as himself ignores it.
    /// </summary>
    static bool ShowSummoned(string? id, int count, bool asStones, string stoneKey)
    {
        if (HeroMgr.GetDef(id) is not { } def) return false;
        var info = new UIHeroSummonedInfo { id = id!, chestRelic = asStones };
        info.SetDefInfo(def);
        if (asStones)
        {
            // An empty stoneKey skips the configuration and leaves the item key empty, as does an
            // entry that is not configured.
            var key = stoneKey == "" ? "" : GameCore.Configuration.Get(stoneKey, "");
            info.itemStone = SnapshotUtility.Shown(new() { thing = GameThing.GameItem, key = key, count = count });
        }
        GameUI.OpenHeroSummonedDialog(info, "screen_chest_reward");
        return true;
    }
}
