/*
 * Answers a design sheet by name, building it on the first request and keeping it for the life of
 * the process. Get looks among the code-made sheets first and reads a csv file only for other
 * names. A maker may itself call Get for the sheets it builds on, as LineUps.Make does with
 * HeroDef, so two makers must not ask for each other, or the calls never end. Jobs turns the named
 * sheets into assets.
 */
using System.Collections.Concurrent;
using System.Collections.Frozen;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>All design sheets: one file each beside this one, or a few lines of code where a sheet follows from others.</summary>
public static class DesignSheets
{
    /// <summary>
    /// A new computed sheet needs its maker entered here, under the name that Get is asked for.
    /// </summary>
    [ProcessWide("the same rules for every World")]
    static readonly FrozenDictionary<string, Func<Sheet>> s_computed = new Dictionary<string, Func<Sheet>>
    {
        ["AbilityGrowth"] = AbilityGrowth.Make,
        ["AttackFormation"] = Formations.Make,
        ["DungeonStageDef"] = Dungeons.Stages,
        ["DungeonTierDef"] = Dungeons.Tiers,
        ["Encounters"] = LineUps.Make,
        ["HeroXpInfo"] = Levels.MakeUnits,
        ["LevelInfo"] = Levels.MakePlayers,
        ["PvpTires"] = LeagueRewards.Make,
        ["RealmEscort"] = Dungeons.Escort,
        ["RealmGather"] = Dungeons.Gather,
        ["RealmHealing"] = Dungeons.Healing,
        ["RealmRandomGather"] = Dungeons.RandomGather,
        ["RealmTeleport"] = Dungeons.Teleport,
        ["city_buildings"] = PlaceTables.Buildings,
        ["city_figures"] = PlaceTables.Figures,
        ["city_stands"] = PlaceTables.Stands,
        ["city_waypoints"] = PlaceTables.Waypoints,
        ["field_flight"] = PlaceTables.FieldFlight,
        ["field_layout"] = PlaceTables.FieldLayout,
        ["field_scenes"] = PlaceTables.FieldScenes,
        ["map_entrances"] = PlaceTables.MapEntrances,
        ["map_pages"] = PlaceTables.MapPages,
        ["map_stops"] = PlaceTables.MapStops,
    }.ToFrozenDictionary();

    /// <summary>
    /// Callers share the stored instance, so no row may be added once a maker has returned its
    /// sheet.
    /// </summary>
    [ProcessWide("read from the program itself")]
    static readonly ConcurrentDictionary<string, Sheet> s_sheets = new();

    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<string, string> s_files = ContentFiles.In("Sheets")
        .Where(path => path.EndsWith(".csv")).ToFrozenDictionary(path => Path.GetFileNameWithoutExtension(path));

    public static IEnumerable<string> Names => s_files.Keys.Concat(s_computed.Keys).Order(StringComparer.Ordinal);

    /// <summary>
    /// Two threads asking at once may both build the sheet, but GetOrAdd hands both the one that
    /// was stored. A name in neither table throws KeyNotFoundException.
    /// </summary>
    public static Sheet Get(string name) => s_sheets.GetOrAdd(name, static name =>
        s_computed.TryGetValue(name, out var make) ? make() : Sheet.Read(name, ContentFiles.Lines(s_files[name])));

    /// <summary>The sheets as assets: "HeroDef" is found as "HeroDefb" in its binary form.</summary>
    public static IEnumerable<ContentJob> Jobs() => Names.Select(name =>
        new ContentJob("design", name + "b", _ => new TextAsset(Get(name).ToBytes())) { Code = "Sheets", Inputs = Get(name).ToText() });
}
