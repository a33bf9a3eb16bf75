namespace Quarnel;

/// <summary>What the set-ups of visitors, floors and strays have in common: a line-up that the realm has made stronger, and its rewards.</summary>
static class ChallengeOffer
{
    /// <summary>The gold that a fight brings grows with the enemies' power.</summary>
    public readonly record struct GoldRule(float Multiply, float Param1, float Param2)
    {
        public int For(int power) => (int)(Multiply * (MathF.Sqrt(power) * (Param1 + power / Param2)));
    }

    /// <summary>Heroes beyond the realm's list stay as the encounter has them.</summary>
    /// <param name="powerOf">Of one whom the realm has changed.</param>
    public static List<UIBattlePveHeroInfo> Cards(string encounter, List<DailyChallengeHeroDifference>? heros,
        Func<EncounterInfo, DailyChallengeHeroDifference, int> powerOf)
    {
        var cards = new List<UIBattlePveHeroInfo>();
        foreach (var enemy in Encounters.Instance.GetEncounterData(encounter))
        {
            var card = EnemyCard.Of(enemy);
            if (heros?.ElementAtOrDefault(cards.Count) is { } difference)
            {
                card.starRating = difference.star;
                card.level = difference.level;
                card.power = powerOf(enemy, difference);
            }
            cards.Add(card);
        }
        return cards;
    }

    public static List<UIGameThingInfo> Loots(string lootTable) => SnapshotUtility.GetCombatRewardsFromLoots(lootTable, makeCount: true, sort: true);

    /// <summary>What a victory brings for certain.</summary>
    /// <param name="gold">Beside what the table has.</param>
    /// <param name="share">Of everything; what comes to nothing is left out.</param>
    public static List<UIGameThingInfo> Sure(string lootTable, int scale, int gold, float share = 1)
    {
        var loots = SnapshotUtility.GetCombatRewardsFromLoots(lootTable, makeCount: false, sort: true);
        foreach (var loot in loots) loot.count *= Math.Max(1, scale);
        loots.Add(Gold(gold));
        foreach (var loot in loots)
        {
            loot.count = (int)(loot.count * share);
            loot.isHideCount = false;
        }
        loots.RemoveAll(static loot => loot.count < 1);
        return loots;
    }

    public static UIGameThingInfo Gold(int count)
    {
        var gold = SnapshotUtility.Shown(new() { thing = GameThing.GameGoldCurrency, count = count });
        gold.context = "campaign";
        gold.isHideCount = false;
        return gold;
    }

    public static UICombatRewardDetail? Detail(string id, string? lootTable, string context)
    {
        if (SnapshotUtility.GetRewardDetail(id) is not { } detail) return null;
        if (lootTable is not null) detail.dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(LootMgr.Instance.GetLootDropRatio(lootTable, id));
        detail.context = context;
        return detail;
    }
}
