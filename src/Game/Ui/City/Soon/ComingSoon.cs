/*
 * Ties the names of screens and dialogs to topics, each with a title, a text and a picture.
 * Screens and Dialogs turn those names into configurations that share a common prefab, and TopicOf
 * later finds the topic again from the name under which that prefab was opened. All three read the
 * same table, so a name added there gets both its configuration and its text.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>The screens and dialogs that are still to come. Until one has a layout of its own, a common one stands in, so that no tap leads nowhere.</summary>
static class ComingSoon
{
    /// <summary>What the player is told, and at which doors.</summary>
    public sealed record Topic(string Title, string Text, string Picture, ImmutableArray<string> Screens, ImmutableArray<string> Dialogs);

    /// <summary>
    /// The order matters only if a name stands in two topics: TopicOf then answers with the earlier
    /// one.
    /// </summary>
    public static readonly ImmutableArray<Topic> TOPICS =
    [
        new("BUILDING/HEROTEMPLE_NAME", "SOON/HEROES_TEXT", "icon_building_herotemple",
            Screens: [],
            Dialogs: ["HeroSummonedEx", "TowerSummoned", "TowerSummonedEx",
                "BattleTowerSelect"]),
        new("BUILDING/MAP_NAME", "SOON/ROAD_TEXT", "icon_building_map",
            Screens: ["AwakeningTrialEditTeam"],
            Dialogs: []),
        new("BUILDING/FORTRESS_NAME", "SOON/RING_TEXT", "icon_building_fortress",
            Screens: ["BattleFortressEditTeam", "SiegeSetup", "SiegeHistory"],
            Dialogs: []),
        new("BUILDING/SHOP_NAME", "SOON/MARKET_TEXT", "icon_building_shop",
            Screens: [],
            Dialogs: ["Store"]),
        new("BUILDING/TREASURE_NAME", "SOON/LUCK_TEXT", "icon_building_treasure",
            Screens: ["Chest", "ChestOpen"],
            Dialogs: ["MysteryChest"]),
        new("BUILDING/TOC_NAME", "SOON/TOWER_TEXT", "icon_building_toc",
            Screens: ["BattleToc", "BattleTocEditTeam"],
            Dialogs: []),
        new("BUILDING/FORGING_NAME", "SOON/WORKSHOP_TEXT", "icon_building_forging",
            Screens: ["Armory"],
            Dialogs: ["ArmoryInfo", "ArmoryUpgrade"]),
    ];

    public static IEnumerable<GameUIObjects.ScreenCfg> Screens(IEnumerable<string> known) =>
        TOPICS.SelectMany(static topic => topic.Screens).Except(known)
            .Select(static name => new GameUIObjects.ScreenCfg { name = name, prefab = "screen ComingSoon" });

    public static IEnumerable<GameUIObjects.DialogCfg> Dialogs(IEnumerable<string> known) =>
        TOPICS.SelectMany(static topic => topic.Dialogs).Except(known)
            .Select(static name => new GameUIObjects.DialogCfg { name = name, prefab = "dialog ComingSoon", priority = 5, doAlpha = true });

    /// <summary>
    /// Names must match exactly, case included. Null matches no entry, so it gives null like any
    /// unknown name.
    /// </summary>
    public static Topic? TopicOf(string? name) => TOPICS.FirstOrDefault(topic => topic.Screens.Contains(name!) || topic.Dialogs.Contains(name!));
}
