/*
 * Works out two things for the screens: the reward list for a rise in level, and the tip for a
 * resource that refills with time. GetLevelUpRewards sums the currency columns of the levels
 * gained, then lets AddUnlocks append buildings and the spell gift; both go through RewardOf,
 * which fills a fresh UICombatReward by GtToCombatReward. GetResRateTips rules out a full store
 * first and only then asks NextOf for the seconds left and the amount. Nothing is kept between
 * calls.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>What a player gets for rising from one level to another; null when there is neither gold nor food nor gems.</summary>
    public static List<UIGameThingInfo>? GetLevelUpRewards(int oldLevel, int level)
    {
        int gold = 0, food = 0, gems = 0, talents = 0;
        // The old level's row is left out and the new one's is counted: from 3 to 5, rows 4 and 5
        // are summed. When level is not above oldLevel the loop does not run, and the zero sums
        // lead to null.
        for (var reached = oldLevel + 1; reached <= level; reached++)
        {
            var row = PlayerMgr.GetLevelStaticInfo(reached);
            gold += row.goldReward;
            food += row.foodReward;
            gems += row.gemReward;
            talents += row.talentPointReward;
        }
        // Talent points and unlocks do not count here, so a rise that brings only those gives null
        // as well.
        if (gold < 1 && food < 1 && gems < 1) return null;
        var rewards = new List<UIGameThingInfo>();
        AddSum(rewards, GameThing.GameGoldCurrency, gold);
        AddSum(rewards, GameThing.GameFoodCurrency, food);
        AddSum(rewards, GameThing.GameGemCurrency, gems);
        AddSum(rewards, GameThing.GameTalentPoint, talents);
        // Unlocks follow the summed currencies in the list, in rising order of level.
        for (var reached = oldLevel + 1; reached <= level; reached++) AddUnlocks(rewards, reached);
        return rewards;
    }

    static void AddSum(List<UIGameThingInfo> rewards, GameThing thing, int sum)
    {
        if (sum > 0) rewards.Add(RewardOf(new() { thing = thing, count = sum }));
    }

    static void AddUnlocks(List<UIGameThingInfo> rewards, int level)
    {
        var config = GameCore.Configuration;
        if (BuildingBehavior.GetBuildingInfo(level) is { item: not ("" or null) and var item })
        {
            var building = RewardOf(new() { thing = GameThing.GameItem, key = item });
            // Set after RewardOf, because GtToCombatReward puts isHideCount back to false.
            building.isHideCount = true;
            rewards.Add(building);
        }
        if (level == config.GetInt("SpellUnlockLv", 0) && config["SpellUnlockReward"] is { Length: > 0 } gift)
            rewards.Add(RewardOf(new() { thing = GameThing.GameItem, key = gift, count = 1 }));
    }

    static UICombatReward RewardOf(GameThingInfo thing)
    {
        var reward = new UICombatReward();
        GtToCombatReward(thing, reward);
        return reward;
    }

    /// <summary>When the next of a resource comes, or that there is no more room.</summary>
    public static UIResTipsInfo? GetResRateTips(ResourceType resType)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return null;
        // The text key is built from the enum member's name, as in TIPS/FULL_RESFOODCURRENCY, so
        // renaming a member also changes the key that is looked up.
        var key = resType.ToString().ToUpperInvariant();
        if (player.GetResource(resType) >= PlayerMgr.GetResourceLimit(resType)) return new() { desc = UIUtility.GetLocal("TIPS/FULL_" + key) };
        // NextOf gives null for a resource without a timer, and then there is no tip.
        if (NextOf(resType, player) is not var (due, amount)) return null;
        return new() { desc = UIUtility.Format(UIUtility.GetLocal("TIPS/RATE_" + key), QUtility.GetFriendlyTimeString(due), amount) };
    }

    static (int Seconds, int Amount)? NextOf(ResourceType resource, Player player)
    {
        var (config, now) = (GameCore.Configuration, QUtility.NowSecond);
        switch (resource)
        {
            case ResourceType.ResFoodCurrency:
                var level = PlayerMgr.GetLevelStaticInfo(player.level);
                // Time left is the last production time plus the interval minus now, so it goes
                // below zero once the moment has passed.
                var (bonus, wait) = (FoodBonus(player), player.foodProductTime + level.foodRate - now);
                // The bonus is a gain in speed, so it divides the wait: 100 seconds with a bonus
                // of 0.25 become 80. The cast drops the fraction.
                return (bonus > 0 ? (int)(wait / (1 + bonus)) : wait, level.foodAmount);
            case ResourceType.ResPvpTicket: return (config.GetInt("PvpTicketProductRate", 0) + player.pvpTicketProductTime - now, 1);
            case ResourceType.ResWarToken:
                return (config.GetInt("AllianceWarTokenProductRate", 0) + player.warTokenProductTime - now, config.GetInt("AllianceWarTokenProductCount", 0));
            case ResourceType.ResTournamentToken:
                return (config.GetInt("TournamentTokenProductRate", 0) + player.tournamentTokenProductTime - now, config.GetInt("TournamentTokenProductCount", 0));
            default: return null;
        }
    }

    static float FoodBonus(Player player)
    {
        var sum = 0f;
        // Amounts are in ten-thousandths and add up: FOOD buffs of 2500 and 1000 give 0.35. A
        // player without buffs gets 0.
        foreach (var buff in player.buffs?.bonus ?? [])
            if (PlayerBuffMgr.GetInfo(buff.id) is { type: "FOOD" } info) sum += info.amount / 10000f;
        return sum;
    }
}
