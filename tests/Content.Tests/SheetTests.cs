/*
 * Holds the design sheets to rules that no single cell can show: columns that must run without
 * gaps, names that must exist in another sheet, and texts that must agree with the numbers they
 * tell. Most tests read their rows through Rows, pass each rule to Demand, which notes a broken
 * one in m_faults, and close with NoFaults, which fails once with the whole list. A test that
 * gathers faults must therefore end with NoFaults, or they go unseen. The tests of the
 * arrangements and of the two forms of a sheet assert directly and stop at their first fault.
 */
using System.Text.RegularExpressions;
using net.quarnel.proto;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The design sheets as they are: a mistake is named with its file and line.</summary>
public sealed class SheetTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the list starts empty and holds the faults
    /// of one case.
    /// </summary>
    readonly List<string> m_faults = [];

    [Fact]
    public void Every_cell_fits_its_column()
    {
        // SequenceEqual compares the order too: the right headings in another order are a fault.
        foreach (var sheet in SheetColumns.All.GroupBy(column => column.Sheet))
            Demand(sheet.Select(column => column.Heading).SequenceEqual(DesignSheets.Get(sheet.Key).Headings), $"{sheet.Key}.csv: other headings than columns.txt");
        m_faults.AddRange(SheetColumns.All.SelectMany(SheetColumns.FaultsOf));
        NoFaults();
    }

    [Fact]
    public void Levels_have_no_gaps()
    {
        // The comparison with 1 to last demands ascending rows without a gap or a double, and
        // exactly that many of them.
        foreach (var (sheet, heading, last) in new[] { ("LevelInfo", "Level", 50), ("HeroXpInfo", "Level", 50), ("HeroStarInfo", "Rarity Rank", 5) })
            Demand(Rows(sheet).Select(row => row.Int(heading)).SequenceEqual(Enumerable.Range(1, last)), $"{sheet}: {heading} must run from 1 to {last}");
        // Each row is paired with the next, so 50 levels give 49 steps. A step of 0 or 1 means
        // that a cap neither falls nor jumps; the value at the first level is left open.
        foreach (var slots in new[] { "HeroSlotCap", "TroopSlotCap", "SpellSlotCap", "StructureSlotCap" })
            Demand(Rows("LevelInfo").Zip(Rows("LevelInfo").Skip(1), (a, b) => b.Int(slots) - a.Int(slots)).All(step => step is 0 or 1), $"LevelInfo: {slots} must grow one by one");
        // Exactly one band must hold each level, which finds gaps and overlaps alike. Both ends
        // belong to a band: with 1 to 10 and 10 to 20, level 10 would count twice.
        foreach (var size in new[] { "Normal", "Wide" })
            for (var level = 1; level <= 50; level++)
                Demand(Rows("TroopCapacity").Count(row => row["Soldier Size"] == size && row.Int("Required Minlevel") <= level && level <= row.Int("Required Maxlevel")) == 1,
                    $"TroopCapacity: {size} soldiers at level {level}");
        NoFaults();
    }

    [Theory]
    [InlineData("InfantryFormation", 9), InlineData("ArcherFormation", 9), InlineData("InfantryFormationWide", 5), InlineData("ArcherFormationWide", 5)]
    public void Every_arrangement_has_places_for_the_commander_and_all_soldiers(string tab, int armies)
    {
        var cells = Rows("AttackFormation").Where(row => row.Tab == tab).SelectMany(row => row.Cells).ToList();
        // A cell is "~" or a list such as "3:1;4:2", which is place 1 of arrangement 3 and place 2
        // of arrangement 4. One cell can so serve several arrangements, and the lookup gathers the
        // places of each.
        var arrangements = cells.Where(cell => cell != "~").SelectMany(cell => cell.Split(';')).Select(place => place.Split(':')).ToLookup(place => place[0], place => int.Parse(place[1]));

        Assert.Equal(361, cells.Count);
        Assert.Equal(17, arrangements.Count);
        Assert.All(arrangements, places =>
        {
            Assert.True(places.Count() >= armies);
            // Sorted, the places must be 1 to their count, so none is missing and none is given
            // twice.
            Assert.Equal(Enumerable.Range(1, places.Count()), places.Order());
        });
    }

    [Fact]
    public void Units_and_their_abilities_can_fight()
    {
        // ToDictionary throws if two abilities share a name, so a double ends the test here.
        var abilities = Rows("Abilities").ToDictionary(row => row["Name"]);
        foreach (var unit in Rows("HeroDef"))
        {
            Demand(unit["Class"] is not ("HERO" or "TROOP") || unit["DefaultAbility"] != "", $"{unit}: no basic attack");
            Demand(unit["Class"] != "TROOP" || unit["Soldier Prefab"] != "", $"{unit}: no soldiers");
            Demand(SheetColumns.KeysOf("Character").Contains(unit["Commander Prefab 1"]), $"{unit}: {unit["Commander Prefab 1"]} is not in Character");
            // The portrait's name is derived from the prefab's: RIG_Knight_Leader needs
            // portrait_Knight.
            Demand(unit["Portrait"] == unit["Commander Prefab 1"].Replace("RIG_", "portrait_").Replace("_Leader", ""), $"{unit}: the portrait shows somebody else");
            Demand(unit["In Citadel"] != "Yes" || SheetColumns.KeysOf("ItemDef").Contains("Stone_" + unit["Identifier"]), $"{unit}: its splinter, Stone_{unit["Identifier"]}, is not in ItemDef");
            // An ability that Abilities doesn't have is passed over here; the rule is only about
            // those that are found.
            if (unit["Class"] is "HERO" or "TROOP" && abilities.TryGetValue(unit["ActiveAbility"], out var active))
                Demand(active.Bool("Has Presentation?"), $"{active}: without presentation it blocks the queue of abilities");
        }
        var heroes = Rows("HeroDef").Where(unit => unit["Class"] == "HERO").ToList();
        // Each pair comes in both orders, since Contains looks one way only. Two heroes with the
        // same id are found as well.
        foreach (var (one, other) in heroes.SelectMany(one => heroes.Where(other => other != one).Select(other => (one, other))))
            Demand(!one["Identifier"].Contains(other["Identifier"]), $"{one}: its id contains another hero's, {other["Identifier"]}");
        foreach (var payload in Rows("AbilityPayloads"))
            foreach (var heading in NeededBy(payload))
                Demand(payload[heading] != "", $"{payload} {heading}: empty");
        // A growth or a stat mod may connect to a row of any of these three sheets, so their keys
        // form one set.
        var objects = new[] { "AbilityBehaviors", "AbilityStatMods", "AbilityPayloads" }.SelectMany(SheetColumns.KeysOf).ToHashSet();
        foreach (var row in Rows("AbilityGrowth").Concat(Rows("AbilityStatMods")))
            Demand(objects.Contains(row["Connect To Object"]), $"{row}: nothing is called {row["Connect To Object"]}");
        NoFaults();

        // Adds up the columns that shape, delivery and type each make necessary. A payload of
        // shape ATS_Splash whose delivery contains "Projectile" needs Target Radius and Projectile
        // Speed; a shape not listed adds nothing.
        static string[] NeededBy(SheetRow payload) =>
        [
            .. payload["Target Shape"] switch
            {
                "ATS_Radius" or "ATS_RadiusGround" => ["Target Radius", "Radius Target Point"],
                "ATS_Splash" => ["Target Radius"],
                "ATS_Wave" => ["Target Length", "Target Width", "Wave Speed"],
                "ATS_Deploy" => ["Deploy Target Loc 1"],
                _ => Array.Empty<string>(),
            },
            .. payload["Payload Delivery"].Contains("Projectile") ? ["Projectile Speed"] : Array.Empty<string>(),
            .. payload["Payload Type"] == "APT_Persistent" ? ["Payload Persist Time"] : Array.Empty<string>(),
        ];
    }

    [Fact]
    public void Every_tier_of_a_dungeon_has_its_enemies()
    {
        // The key joins tab and id, as the realms write it. Several rows can share one key, hence
        // a set.
        var lineUps = Rows("Encounters").Select(row => $"{row.Tab}_{row["Encounter ID"]}").ToHashSet();
        string[] kinds = ["RealmGather", "RealmTeleport", "RealmHealing", "RealmEscort", "RealmRandomGather"];
        var realms = kinds.SelectMany(kind => Rows(kind)).ToList();
        // The headings come from the realm's own sheet, as the five kinds may differ. && binds
        // before ||, so Escort ID counts beside the Encounter columns, of which those ending in
        // Num or Slots are left out. An empty cell is allowed.
        foreach (var realm in realms)
            foreach (var column in realm.Sheet.Headings.Where(heading => heading.StartsWith("Encounter") && !heading.EndsWith("Num") && !heading.EndsWith("Slots") || heading == "Escort ID"))
                Demand(realm[column] == "" || lineUps.Contains(realm[column]), $"{realm} {column}: no enemies \"{realm[column]}\"");
        foreach (var tier in Rows("DungeonTierDef"))
            Demand(realms.Exists(realm => realm["ID"] == tier["Realm ID"]), $"{tier}: no realm");
        NoFaults();
    }

    [Fact]
    public void The_road_leads_from_the_first_stop_to_the_last()
    {
        // The checks of order below count on the dictionary giving its stops as they were added,
        // which is the order of the sheet.
        var nodes = Rows("CampaignInfo").Where(row => row["Chapter"] != "0").ToDictionary(row => row["Name"]);
        var lineUps = Rows("Encounters").Where(row => row.Tab.StartsWith('C')).ToLookup(row => $"{row.Tab}_{row["Encounter ID"]}");
        // The highest level for a number of stars stands at caps[stars - 1], as long as the
        // sheet's rows run from one star upwards.
        var caps = Rows("HeroStarInfo").Select(row => row.Int("Max Level")).ToArray();
        foreach (var (sheet, stops) in new[] { ("lineups.txt", lineUps.Select(lineUp => lineUp.Key)), ("Road.cs", Rows("map_stops").Select(row => row["Id"])) })
        {
            foreach (var stop in nodes.Keys.Except(stops)) Demand(false, $"{sheet}: no {stop}, which is in CampaignInfo");
            foreach (var stop in stops.Except(nodes.Keys)) Demand(false, $"CampaignInfo: no {stop}, which is in {sheet}");
            // Both sides are cut down to the stops they share, so a missing one, told above,
            // doesn't shift the rest. Against A, B, C in CampaignInfo, the order A, C, B gives C
            // where B belongs. Without a difference the pair is the default one.
            var stray = stops.Intersect(nodes.Keys).Zip(nodes.Keys.Intersect(stops)).FirstOrDefault(pair => pair.First != pair.Second);
            Demand(stray == default, $"{sheet}: {stray.First} stands where CampaignInfo has {stray.Second}");
        }
        // The first stop has none before it and is checked on its own further down.
        foreach (var (before, stop) in nodes.Values.Zip(nodes.Values.Skip(1)))
            Demand(stop["Pre Campaigns"] == before["Name"], $"{stop} Pre Campaigns: the stop before it is {before["Name"]}");
        // Index starts again from 0 in each chapter, so the first stop of each must have NumStr 1.
        foreach (var (index, stop) in nodes.Values.GroupBy(node => node["Chapter"]).SelectMany(chapter => chapter.Index()))
            Demand(stop.Int("NumStr") == index + 1, $"{stop} NumStr: it is number {index + 1} of its chapter");
        // Signs without a stop in CampaignInfo are told above and left out here, as nodes would
        // throw on them. The comparison goes from left to right: whether Boss is "Yes" must equal
        // the stop's flag.
        foreach (var sign in Rows("map_stops").Where(sign => nodes.ContainsKey(sign["Id"])))
            Demand(sign["Boss"] == "Yes" == nodes[sign["Id"]].Bool("Is Boss Node"), $"Road.cs: Stop.Boss and CampaignInfo disagree on {sign["Id"]}");
        foreach (var (stop, tier) in nodes.Keys.SelectMany(stop => new[] { (stop, 1), (stop, 2) }))
        {
            Demand(Rows("CampaignTierInfo").Any(row => row["Name"] == stop && row.Int("Tier") == tier), $"CampaignTierInfo: no {stop} with tier {tier}");
            Demand(GameTexts.All.ContainsKey($"CAMPAIGN/{stop}_TIER{tier}_NAME"), $"CAMPAIGN.csv: no CAMPAIGN/{stop}_TIER{tier}_NAME");
        }
        // Single throws unless exactly one stop has no stop before it, so a road with two
        // beginnings fails too.
        Demand(nodes.Values.Single(node => node["Pre Campaigns"] == "")["Name"] == "C1_E1", "The road begins at C1_E1");
        foreach (var lineUp in lineUps)
        {
            // Each chapter needs exactly one row of additions for the hard way; Single throws
            // otherwise.
            var hard = Rows("EncounterTierAddition").Single(row => row["Chapter"] == nodes[lineUp.Key]["Chapter"]);
            Demand(lineUp.Select(unit => (unit.Int("Row"), unit.Int("Column"))).Distinct().Count() == lineUp.Count(), $"{lineUp.Key}: two units on one place");
            // Goes both ways: a boss stop needs a boss among its units, and another stop must have
            // none.
            Demand(lineUp.Any(unit => unit.Bool("Boss")) == nodes[lineUp.Key].Bool("Is Boss Node"), $"{lineUp.Key}: its boss");
            foreach (var unit in lineUp)
            {
                var (level, stars) = (unit.Int("Level"), unit.Int("Star Rating"));
                Demand(unit.Int("Row") is >= 0 and <= 6 && unit.Int("Column") is >= 0 and <= 3, $"{unit}: off the field");
                Demand(level <= caps[stars - 1], $"{unit}: level {level} with {stars} stars");
                // The added stars end at 5: a unit of 4 stars with 2 more is held to caps[4], the
                // last of five. The raised level must still fit under that cap.
                Demand(level + hard.Int("Level") <= caps[Math.Min(5, stars + hard.Int("Star Rating")) - 1], $"{unit}: beyond its stars on the hard way");
            }
        }
        // The word boundaries let only whole names with single digits through: C1_E2 is looked up,
        // C1_E12 isn't matched.
        foreach (var key in Rows("GameConfig").SelectMany(row => Regex.Matches(row["Value"], @"\bC\d_E\d\b")))
            Demand(nodes.ContainsKey(key.Value), $"GameConfig: no stop {key}");
        NoFaults();
    }

    [Fact]
    public void Loot_and_rewards_exist()
    {
        var things = SheetColumns.Things.ToHashSet();
        foreach (var table in Rows("LootInfo").GroupBy(row => row["Table"]))
        {
            foreach (var drop in table)
                Demand(things.Contains(drop["Drop"]) && drop.Int("Min") <= drop.Int("Max") && drop.Int("Weight") > 0, $"{drop}: {drop["Drop"]} is no thing and no earlier table, or its counts are wrong");
            // A table becomes a thing only after its own rows are checked. So it can name tables
            // that stand above it, and the order of the sheet keeps tables from leading back to
            // themselves.
            things.Add(table.Key);
        }
        // Brings three sources into one form of row, kind and id. QuestInfo holds up to five
        // rewards side by side in numbered columns, and those without a thing are skipped.
        var rewards = Rows("StartKit").Select(row => (row, Kind: row["Kind"], Id: row["Id"]))
            .Concat(Rows("StoreGoods").Select(row => (row, Kind: row["Thing"], Id: row["Id"])))
            .Concat(from row in Rows("QuestInfo") from i in Enumerable.Range(1, 5) where row[$"RewardThing{i}"] != "" select (row, Kind: row[$"RewardThing{i}"], Id: row[$"RewardID{i}"]));
        foreach (var (row, kind, id) in rewards)
        {
            // Names the sheet that must hold the id: a GameHero is looked up in HeroDef. A kind
            // not listed has no such sheet, and its id must then be empty.
            var home = kind switch { "GameItem" => "ItemDef", "GameHero" => "HeroDef", "GameRuneGen" => "RuneGen", "GameTacticsGen" => "TacticsGen", "GamePortraitFrame" => "PlayerFrameIcon", _ => "" };
            Demand(home == "" ? id == "" : SheetColumns.KeysOf(home).Contains(id), $"{row}: no {kind} {id}");
        }
        // A unit of the citadel counts as obtainable if it or its splinter is dropped or given
        // anywhere, whatever the chance.
        var given = Rows("LootInfo").Select(row => row["Drop"]).Concat(rewards.Select(reward => reward.Id)).ToHashSet();
        foreach (var unit in Rows("HeroDef").Where(unit => unit["In Citadel"] == "Yes"))
            Demand(given.Contains(unit["Identifier"]) || given.Contains("Stone_" + unit["Identifier"]), $"{unit}: nothing in LootInfo, StoreGoods or QuestInfo brings it or its splinter");
        NoFaults();
    }

    [Fact]
    public void A_text_with_commas_stands_in_quotes()
    {
        // A text with a bare comma falls apart into more cells: KEY,Yes, my lord has three instead
        // of two.
        foreach (var path in ContentFiles.In("Texts"))
            foreach (var row in Csv.Rows(ContentFiles.Text(path))) Demand(row.Count == 2, $"{path}: {row[0]}");
        NoFaults();
    }

    [Fact]
    public void Values_shown_in_texts_exist()
    {
        // Leads from the first word of a value in a text to the sheet that holds it. Another word
        // throws at the lookup.
        var sheets = new Dictionary<string, string> { ["Payload"] = "AbilityPayloads", ["Behavior"] = "AbilityBehaviors", ["StatMod"] = "AbilityStatMods", ["Ability"] = "Abilities" };
        foreach (var (key, text) in GameTexts.All)
        {
            // In {Payload!Fireball!Target Radius Raw} the groups are the kind, the row's name and
            // the column; " Raw" is no part of the heading. Each match is cut out, so rest keeps
            // only what isn't such a value.
            var rest = Regex.Replace(text, @"\{(\w+)!([^!}]+)!([^}]+)\}", value =>
            {
                var row = Rows(sheets[value.Groups[1].Value]).FirstOrDefault(row => row["Name"] == value.Groups[2].Value);
                // A missing row gives null, which fails the pattern just as an empty cell does.
                Demand(row?[value.Groups[3].Value.Replace(" Raw", "")] is { Length: > 0 }, $"{key}: {value} shows nothing");
                return "";
            });
            // What is left may hold only places such as {0} or {0:0.#}, with one digit. The count
            // of braces finds one that was never closed or opened.
            Demand(!Regex.IsMatch(rest, @"\{(?!\d(:[0.#]+)?\})") && rest.Count(c => c == '{') == rest.Count(c => c == '}'), $"{key}: {text}");
        }
        NoFaults();
    }

    [Theory]
    [InlineData("ItemDef", "LocTagLongDesc", "Exp"), InlineData("ItemDef", "LocTagShortDesc", "Exp"), InlineData("RuneSetDef", "LocTagLongDesc", "Set Qty")]
    [InlineData("QuestInfo", "LocTagDesc", "RequireCount"), InlineData("ChestInfo", "LocRuleDesc", "Loot Rolls")]
    public void A_number_in_a_text_is_that_of_its_row(string sheet, string text, string number)
    {
        // Rows that share a text are judged together, and it is enough if the text tells the
        // number of one of them. Rows with a number of 0 or without a known text are left out.
        foreach (var rows in Rows(sheet).Where(row => row.Int(number) > 0 && GameTexts.All.ContainsKey(row[text])).GroupBy(row => row[text]))
        {
            // Numbers are compared as written: "1,200" is read as 1 and 200 and doesn't match a
            // cell with 1200. A text without digits passes.
            var told = Regex.Matches(GameTexts.All[rows.Key], @"\d+").Select(digits => digits.Value).ToList();
            Demand(told.Count == 0 || rows.Any(row => told.Contains(row[number])), $"{rows.First()}: {rows.Key} says {string.Join(" and ", told)}, {number} is {rows.First()[number]}");
        }
        NoFaults();
    }

    [Fact]
    public void An_ability_grows_by_what_its_notes_say()
    {
        var growth = Rows("AbilityGrowth").First(row => row["Output Stat"] == "AGS_StatMod");
        var first = Rows("AbilityStatMods").Single(row => row["Name"] == growth["Connect To Object"]).Float("Multiplier");
        foreach (var level in Enumerable.Range(2, 9))
        {
            // The growth up to a level is summed and set against the stat mod's own Multiplier.
            // With a Multiplier of 0.2 and two steps of 0.01, level 2 must say "10% ".
            var percent = Enumerable.Range(1, level).Sum(step => growth.Float($"Growth Value {step}")) / first * 100;
            Demand(GameTexts.All[$"ABILITY/GROW_{level}"].StartsWith($"{percent:0}% "), $"ABILITY/GROW_{level}: it grows by {percent:0}%");
        }
        NoFaults();
    }

    [Fact]
    public void Both_forms_of_a_sheet_hold_the_same()
    {
        var sheet = Sheet.Read("Small", ["Tab,Name,Food Cost", "C1,Gate,5", "C1,Mill,"]);
        var record = QuarnelSerializer.Read<DataSpreadsheet>(sheet.ToBytes());

        Assert.Equal("Tab,Name,Food Cost\r\nC1,Gate,5\r\nC1,Mill,\r\n", sheet.ToText());
        // In the record, Tab is no heading: its cell becomes the row's category, and an empty last
        // cell stays as an empty entry.
        Assert.Equal(["Name", "Food Cost"], record.header!.headings);
        Assert.Equal(["C1:Gate|5", "C1:Mill|"], record.rows.Select(row => $"{row.category}:{string.Join('|', row.rowEntries)}"));
        // The third line has three cells under two headings. The message must count lines from 1,
        // with the headings as the first.
        Assert.Contains("Small.csv:3", Assert.Throws<FormatException>(() => Sheet.Read("Small", ["Tab,Name", "a,b", "a,b,c"])).Message);
    }

    static IReadOnlyList<SheetRow> Rows(string sheet) => DesignSheets.Get(sheet).Rows;

    /// <summary>
    /// Notes a fault and goes on, so one run tells them all. The fault's text is built even when
    /// the rule holds, so it must be possible to build it for good rows too.
    /// </summary>
    void Demand(bool holds, string fault) { if (!holds) m_faults.Add(fault); }
    void NoFaults() => Assert.True(m_faults.Count == 0, string.Join('\n', m_faults));
}
