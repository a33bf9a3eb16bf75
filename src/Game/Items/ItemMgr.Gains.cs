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
        LogSummonItemReceived(opens);
        Log.Info("[Open Chest Rsp] tail");
        S.onChestOpenReceived?.Invoke(opens);
    }

    /// <summary>Gives the player the units among the rewards.</summary>
    public static void LogSummonItemReceived(List<GameThingInfo>? opens)
    {
        TowerRankExpTransCache.Clear();
        TowerUpdate.Clear();
        foreach (var reward in opens ?? [])
        {
            if (reward.thing != GameThing.GameHero) continue;
            if (reward.unit is not { } unit)
            {
                Log.Error("Received summoned unit is empty!");
                continue;
            }
            PlayerMgr.GetLocalPlayer()?.HeroMgr.AddUnit(new(unit), false, UnitClass.UC_NONE);
            PlayerSnapshot.Instance.ResetCurrentHero();
            EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_ACQUIREHEROES, reward.key);
        }
    }

    public static void ChestGetNewTower(UIGameThingInfo towerInfo, int index)
    {
        if (HeroMgr.GetDef(towerInfo.id) is not { } def) return;
        var info = new UIHeroSummonedInfo { id = def.id, spellType = UnitType.UNIT_TOWER };
        info.SetDefInfo(def);
        info.model = def.GetModel(1, 0, 0);
        info.star = towerInfo.heroStar;
        GameUI.OpenTowerSummonedDialog(info, "chest_open");
    }

    public static void ChestGetAwakeningScroll(string scrollId)
    {
        if (MgrResAwakening.GetAwakeningResFromScrollId(scrollId) is not { } awakening)
        {
            Log.Warn("Find awakening resource failed!");
            return;
        }
        GameUI.OpenDialog("UnlockScroll", new UIUnlockScroll { scroll = scrollId, awakeningType = awakening.awakeningType });
    }

    public static void ChestGetRewards(List<UIChestItemInfo> items) => GameUI.OpenChestRewardsDialog(items);

    public static void ChestGetRewards(List<UIChestItemInfo> heroes, List<GameThingInfo> items) => GameUI.OpenChestRewardsDialog(heroes, items);

    public static void ChestGetRewards(List<GameThingInfo> heroes, List<GameThingInfo> items)
    {
        var shown = new List<UIChestItemInfo>();
        foreach (var reward in heroes)
        {
            var info = SnapshotUtility.Shown<UIChestItemInfo>(reward);
            MysteryChestSnapshot.Enlist(reward);
            shown.Add(info);
        }
        GameUI.OpenChestRewardsDialog(shown, items);
    }
}
