/*
 * Guards the design sheets against kinds that no row uses and behaviours that never act. The first
 * test compares the names of each enum with the cells of the sheets. The second fights the
 * line-ups of Matches, replays each battle and strikes every behaviour seen in the recorded
 * commands off a list. Both NameOf methods have to give the same text for a row and for its
 * command, or the row would stay on the list. A new behaviour needs a unit in Matches that uses
 * it.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The sheets use all that abilities can do, and nothing in them is dead on the field.</summary>
public sealed class EveryKindTests : BattleTest
{
    [Fact]
    public void Each_kind_is_used_by_a_row()
    {
        string[] unused =
        [
            .. Unused<AbilityBehaviorType>("Abilities", "Behavior Type"),
            .. Unused<AbilityPayloadType>("AbilityPayloads", "Payload Type"),
            .. Unused<AbilityTargetShape>("AbilityPayloads", "Target Shape"),
            .. Unused<AbilityTargetType>("AbilityPayloads", "Target Type"),
            .. Unused<AbilityTargetFilter>("AbilityPayloads", "Target Filter"),
            .. Unused<AbilityElementFilter>("AbilityPayloads", "Target Element Filter"),
            .. Unused<AbilityDeployTargetLoc>("AbilityPayloads", "Deploy Target Loc 1", "Deploy Target Loc 2",
                "Deploy Target Loc 3"),
            .. Unused<AbilityPayloadDeliveryType>("AbilityPayloads", "Payload Delivery"),
            .. Unused<AbilityDeathType>("AbilityPayloads", "Death Behavior"),
            .. Unused<AbilityHitFXType>("AbilityPayloads", "Hit Behavior"),
            .. Unused<AbilityPayloadBehaviorType>("AbilityBehaviors", "Behavior Type"),
            .. Unused<AbilityDamageType>("AbilityBehaviors", "Damage Type"),
            .. Unused<AbilityBuffStat>("AbilityBehaviors", "Buff Stat"),
            .. Unused<AbilityBuffTriggerType>("AbilityBehaviors", "Buff Trigger", "Proc Trigger"),
            .. Unused<AbilityBuffTriggerAction>("AbilityBehaviors", "Buff Trigger Action"),
            .. Unused<AbilityPayloadAction>("AbilityBehaviors", "Payload Action"),
            .. Unused<AbilityGrowthStat>("AbilityGrowth", "Output Stat"),
            .. Unused<AbilityStatModType>("AbilityStatMods", "Output Type"),
            .. Unused<AbilityBaseStat>("AbilityStatMods", "Input Stat"),
        ];

        // Joins the names that are left, so a failure lists all unused kinds at once.
        Assert.Equal("", string.Join(' ', unused));
    }

    [Fact]
    public void Each_behaviour_acts_in_a_battle_whose_replay_is_the_same()
    {
        // Cleanse and purge rows go by the name of their command and so fall together in the set;
        // one recorded cleanse strikes out all cleanse rows.
        var idle = DesignSheets.Get("AbilityBehaviors").Rows.Select(row => NameOf(AbilityDataBehavior.GetAbilityDataBehavior(row["Name"]))).ToHashSet();
        // Gives the player's side extra energy at each step, so its commander abilities come round
        // more often.
        Ground.Stepped += () => Battle.RestoreEnergy(0, Team.TEAM_FRIEND, 1);

        // Some need luck, so the matches are fought again with other dice while any is missing.
        var matches = Enumerable.Range(1, 4).SelectMany(seed => Matches().Select(match => match with { Seed = seed }));
        // Matches are built one by one and the count is checked before each, so the fighting stops
        // as soon as nothing is missing. At worst every line-up is fought with all four seeds.
        foreach (var match in matches.TakeWhile(_ => idle.Count > 0))
        {
            var battle = Ground.Fight(match);
            // Plays the recorded stream again; null means that no difference was found. The match
            // is named in the message so that a failure can be repeated with the same seed.
            var difference = battle.DifferenceTo(Ground.Replay(battle.Stream));
            Assert.True(difference is null, $"{match}: {difference}");
            // Names of commands that belong to no row, such as plain command ids, are not in the
            // set and change nothing.
            idle.ExceptWith(battle.Stream.commands.Select(NameOf));
        }

        Assert.True(idle.Count == 0, "No match sets off these rows of AbilityBehaviors; put their units into one of Matches(): " + string.Join(' ', idle));
    }

    /// <summary>
    /// Yields the line-ups that between them should set off every behaviour. They are created
    /// afresh on each call, so a change to one match's fighters does not reach the next seed.
    /// </summary>
    static IEnumerable<Match> Matches()
    {
        yield return new(Side("Brann Vesper Sorrel Maren Ivo"),
            Side("Orrin Wenna Kesh Pell Tibb Liss Ansel+Ansel_SetTheLamp"));
        yield return new(Side("Vesper Ivo Tibb Ansel Troop_Lampling1 Spell_0003"),
            Side("Troop_Blank Orrin Wenna Brann Troop_BlankSlinger"));
        yield return new(Side("Tibb"), Side("Troop_Boar"));
        // This side is joined from separate calls, and each call places just its own units, so the
        // columns are given by hand.
        yield return new(
            [Fighters.One("Troop_Spearman", level: 5), .. Side("Orrin", column: 1), .. Side("Sorrel", skill: 1, column: 2)],
            Side("Boss_0002+Boss_BothGates Troop_WeirGuard Troop_Boar Troop_KilnHand Troop_CandleNovice"));
        yield return new(
            Side("Brann Wenna Vesper Sorrel Liss Troop_Blank Spell_0001 Spell_0002 Spell_0003 Spell_0004"),
            Side("Boss_0006+Boss_FiveSplinters Boss_0005+Boss_CloseRanks Troop_Blank Troop_BlankSlinger Troop_HedgeArcher"));
        yield return new(
            Side("Boss_0001 Boss_0003 Tower_Beacon Trap_MoleHole Barrier_Brambles Troop_Lampling1"),
            Side("Boss_0004 Troop_Spearman Troop_Boar Troop_Blank Troop_Lampling1"));

        // Giants, and those who have dug themselves in on the Heath.
        yield return new(Fighters.Of("Hero_Brann Hero_Maren", level: 10), Side("Boss_0001+Boss_Wrath Troop_Boar+Fortified"));

        // The enemies of dungeons do what they do only there.
        yield return Match.InDungeon(Side("Brann Orrin Sorrel Maren"), "goblins1");
        // The second argument picks the dungeon, and with it the enemies; only the player's side
        // is given here.
        yield return Match.InDungeon(Side("Brann Orrin Sorrel Maren"), "teleport1");
        yield return Match.InDungeon(Fighters.Of("Hero_Brann Hero_Orrin Hero_Sorrel Hero_Maren", level: 20, stars: 2), "armored1");

        // What a player's kinships, keepsakes, runes, tactics, element trees, awakenings and grounds add.
        var extras = DesignSheets.Get("Abilities").Rows.Select(row => row["Name"]).Where(name => name.Split('_')[0] is "Kin" or "Tool" or "Rune" or "Tactic" or "Tree" or "Awake" or "Ground" or "GroundGuard");
        // One hero carries all the extras at level 1, each in a slot of its own from 100 upwards,
        // so a single fight can try every one of them.
        var bearer = Fighters.One("Hero_Kesh");
        bearer.abilities.AddRange(extras.Select((name, index) =>
            new AbilityInfo { ability = name, level = 1, slot = 100 + index }));
        yield return new([bearer], Fighters.Of("Hero_Vesper", level: 10));
    }

    /// <summary>"Brann" is that hero; "+" gives a unit its command ability.</summary>
    static List<BattleHero> Side(string units, int skill = 5, int? column = null)
    {
        // A word with an underscore is a full unit id and any other gets "Hero_" in front: "Brann"
        // becomes Hero_Brann, while "Boss_0002+Boss_BothGates" is Boss_0002 with that command.
        // Without a plus the command is empty.
        var side = Fighters.Drawn(units.Split(' ').Select(unit => unit.Split('+')).Select(words =>
            Fighters.One(words[0].Contains('_') ? words[0] : "Hero_" + words[0], level: 10, skill: skill,
                command: words.ElementAtOrDefault(1) ?? "")));
        // Replaces the column that Drawn gave when the caller names one; otherwise that column
        // stays.
        foreach (var fighter in side) fighter.column = column ?? fighter.column;
        return side;
    }

    // Cleanses and purges are recorded without their row's name.
    static string NameOf(MsgCombatCommand command) =>
        command.body?.cmdArmyTakeDamage?.behaviorName ?? command.body?.cmdArmyTakeBuff?.behaviorName ?? $"{command.header!.commandId}";

    /// <summary>
    /// Gives the text under which the behaviour will turn up in a recorded stream. For cleanses and
    /// purges this is the command's enum name, the same text that formatting a command id yields.
    /// </summary>
    static string NameOf(AbilityDataBehavior behavior) => behavior switch
    {
        { IsCleanseType: true } => nameof(CombatCommandId.COMBAT_COMMAND_TAKE_CLEANSE),
        { IsPurgeType: true } => nameof(CombatCommandId.COMBAT_COMMAND_TAKE_PURGE),
        _ => behavior.Name,
    };

    /// <summary>
    /// Lists the enum names that occur in none of the given columns, leaving out the Invalid and
    /// None members. A cell has to spell the name out: a kind that rows get through a blank cell
    /// still counts as unused.
    /// </summary>
    static IEnumerable<string> Unused<T>(string sheet, params string[] headings) where T : struct, Enum =>
        Enum.GetNames<T>()
        .Where(name => !name.EndsWith("_Invalid") && !name.EndsWith("_None"))
        .Except(DesignSheets.Get(sheet).Rows.SelectMany(row => headings.Select(heading => row[heading])));
}
