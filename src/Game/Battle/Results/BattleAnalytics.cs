/*
 * Sends three events about a battle: its start, its result and a long summary when play ends. The
 * first two build on Named, which puts the encounter's name in; the third is a flat table of
 * strings from Summary. Values are gathered inside the function given to Guard.Call, so a fault
 * while reading the battle is caught along with one while sending. ResourceOf and Loadout turn
 * rewards and units into small tables that go out as JSON text.
 */
namespace Quarnel;

/// <summary>What the statistics hear of a battle. A fault in here never touches the battle.</summary>
static class BattleAnalytics
{
    /// <summary>
    /// PLAY_ENDS serves both as the event's name and as the source of each resource entry.
    /// UNMEASURED fills keys for which nothing is measured here.
    /// </summary>
    const string PLAY_ENDS = "play_ends", UNMEASURED = "-1";

    public static void Initiated(CombatMgr battle) => Guard.Call(() => QBi.TraceEvent("battle_initiated", Named(battle)));

    public static void Result(CombatMgr battle, CombatResult result) => Guard.Call(() =>
    {
        var values = Named(battle);
        // The enum's name is sent in lower case, so CombatResult_Victory becomes
        // combatresult_victory.
        values.AddValue("d_c2", "encounter_result", result.ToString().ToLowerInvariant());
        values.AddValue("m1", "time_length", $"{Clock.Now - battle.CombatStartTime}");
        QBi.TraceEvent("battle_result", values);
    });

    /// <summary>
    /// Keep the call to Summary inside the lambda: as an argument worked out beforehand, its faults
    /// would escape the guard.
    /// </summary>
    public static void PlayEnds(CombatMgr battle, Player player, MsgCombatEndRsp result) =>
        Guard.Call(() => QBi.TraceEvent(PLAY_ENDS, Summary(battle, player, result)!));

    static BIEventHelper Named(CombatMgr battle)
    {
        var values = QBi.CreatBIEvent();
        values.AddValue("d_c1", "encounter_name", battle.Kind.TraceName);
        return values;
    }

    static Dictionary<string, string?> Summary(CombatMgr battle, Player player, MsgCombatEndRsp result)
    {
        // Takes the last entry of that kind, not the sum: gems of 5 and then 10 give 10. Without
        // an entry it gives 0.
        string LastCount(GameThing thing) => $"{result.rewards.FindLast(reward => reward.thing == thing)?.count ?? 0}";

        // Values are text, or null where there is nothing to tell. The defender's rating and units
        // are filled in for PvP only; otherwise the units are an empty list.
        var values = new Dictionary<string, string?>
        {
            ["play_id"] = player.m_userId,
            ["mode"] = $"{battle.BattleMode}",
            ["defender_id"] = battle.OpponentId,
            ["enemy_power"] = result.pvpOpponent?.power.ToString(),
            ["defeat_enemy_hp_left"] = "0",
            ["battle_autocombat"] = $"{battle.Tracker?.AutoBattleModeUsed}",
            ["energy_used"] = "0",
            ["map_name"] = battle.CampaignUId,
            ["mission_number"] = battle.Kind.MissionNumber?.ToString(),
            ["mastery_number"] = $"{battle.CampaignTier}",
            ["mission_attempt_count"] = UNMEASURED,
            ["is_revenge"] = $"{battle.IsRevenge}",
            ["is_pvp"] = $"{battle.IsPvP}",
            ["length_ms"] = UNMEASURED,
            ["pause_time_ms"] = UNMEASURED,
            ["end_type"] = $"{result.result}",
            ["min_frame_rate"] = UNMEASURED,
            ["avg_frame_rate"] = UNMEASURED,
            ["leaderboard_change"] = $"{result.pvpSelf?.ratingNty?.ratingOffset ?? 0}",
            ["hard_currency_change"] = LastCount(GameThing.GameGemCurrency),
            ["soft_currency_change"] = LastCount(GameThing.GameGoldCurrency),
            ["resources_change"] = Json.Write(result.rewards.Select(ResourceOf).Where(entry => entry is not null).ToList()),
            ["player_loadout"] = Loadout(result.resultHeroes.Select(entry => HeroMgr.GetMemHero(entry.hero?.id ?? ""))),
            ["defender_leaderboard_change"] = battle.IsPvP ? result.pvpOpponent?.ratingNty?.ratingOffset.ToString() : null,
            ["defender_hard_currency_change"] = null,
            ["defender_soft_currency_change"] = null,
            ["defender_resources_change"] = null,
            ["defender_soft_currency_2_change"] = null,
            ["defender_loadout"] = Loadout(battle.IsPvP ? result.enemyHeroes : []),
        };
        // Here the key itself is dropped when there is no number, where other keys may go out with
        // null.
        if (values["mission_number"] is null) values.Remove("mission_number");
        // In PvP a missing rating drops the key, while outside PvP the key stays with null.
        if (battle.IsPvP && values["defender_leaderboard_change"] is null) values.Remove("defender_leaderboard_change");
        return values;
    }

    /// <summary>
    /// Gives null for a reward without a subtype, and Summary filters those out. Gold and gems
    /// therefore never appear among the resources; they have their own keys.
    /// </summary>
    static Dictionary<string, string>? ResourceOf(GameThingInfo reward)
    {
        var subtype = reward.thing switch
        {
            GameThing.GameExp => nameof(GameThing.GameExp),
            GameThing.GameHero => HeroMgr.GetDef(reward.key)?.DisplayName,
            GameThing.GameRune when reward.rune is { } rune => RuneMgr.GetSetDef(rune.setSerial).name,
            GameThing.GameItem => ItemMgr.GetInfo(reward.key)?.id,
            _ => null,
        };
        // Also reached when a hero, an item or a rune's data cannot be found.
        if (subtype is null) return null;
        return new()
        {
            ["resource_type"] = $"{reward.thing}",
            ["resource_subtype"] = subtype,
            ["resource_quantity"] = $"{reward.count}",
            ["source_type"] = PLAY_ENDS,
        };
    }

    /// <summary>
    /// Writes type, name and power of each unit as a JSON list; no units give an empty list, not
    /// null.
    /// </summary>
    static string Loadout(IEnumerable<MemHero?> units)
    {
        var entries = new List<Dictionary<string, string>>();
        foreach (var unit in units)
        {
            // Summary looks heroes up by id and may hand over nulls, so these are skipped, as are
            // units without a definition.
            if (unit is null || HeroMgr.GetDef(unit.id) is not { } def) continue;
            entries.Add(new()
            {
                ["loadout_type"] = def.unitClass == UnitClass.STRUCTURE ? "Tower" : "Hero",
                ["loadout_subtype"] = def.gameName,
                ["loadout_value"] = $"{unit.power}",
            });
        }
        return Json.Write(entries);
    }
}
