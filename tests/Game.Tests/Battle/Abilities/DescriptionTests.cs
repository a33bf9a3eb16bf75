/*
 * Checks the texts that tell players what abilities do. The parser takes a text key, a level and
 * perhaps an army's stats, pulls the markers in braces out of the text and puts numbers in their
 * place. Some tests run over the whole ability sheet to find broken texts, others pin down the
 * wording, the single markers and the rounding. Colour codes are stripped with Plain wherever only
 * the words matter.
 */
using System.Text;
using System.Text.RegularExpressions;
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class DescriptionTests : GameTest
{
    public DescriptionTests() => Game.ToCity();

    [Fact]
    public void Every_ability_is_described_with_numbers_at_every_level()
    {
        var stats = new ArmyStats(new Hero(new() { id = "Hero_Tibb", level = 10, star = 2 }), 2);
        // Takes each ability that is no basic attack, with its growth lines, its detail and its
        // note if it has one, at levels 1 to its highest. The name and level in front tell which
        // text failed.
        var texts = from row in DesignSheets.Get("Abilities").Rows
                    let data = AbilityData.GetAbilityData(row["Name"])!
                    where !data.IsBasicAttack
                    from key in data.GrowthLvDesc.Append(data.Detail).Concat(data.Note == "" ? [] : [data.Note])
                    from level in Enumerable.Range(1, data.MaxLevel)
                    select $"{data.Name} {level}: {Plain(AbilityLocalizationParser.LocalizeAbilityData(key, level, stats))}";

        // Looks for a failed marker, a bracket or brace left over, a text that is empty after its
        // prefix, and a bare zero. "0.5" and "10" pass, while " 0" and "+0" do not.
        Assert.DoesNotContain(texts, text => Regex.IsMatch(text, @"Invalid|[<{\[]|: $|[ +]0(?![.\d])"));
    }

    /// <summary>
    /// Growth counts from level 1, so level 6 has five steps: the radius goes from 4.5 to 5 in
    /// steps of 0.1, and 210% becomes 273%.
    /// </summary>
    [Theory]
    [InlineData("Brann_Maul", 1, "210% of attack to all foes within 4.5 paces", "drops 30%", "glows for 5 seconds",
        "costs him 10%")]
    [InlineData("Brann_Maul", 6, "273% of attack to all foes within 5 paces", "drops 39%", "glows for 6 seconds")]
    [InlineData("Maren_StandingWater", 6, "Every 3.5 seconds", "11.7% of command")]
    [InlineData("Ivo_ColdIron", 5, "18% chance to stun for 1.4 seconds", "Penetration +74")]
    [InlineData("Boss_CloseRanks", 1, "the 3 troops")]
    public void A_description_follows_the_level(string ability, int level, params string[] parts)
    {
        // Without stats the text gives shares such as "210% of attack", not the damage of a
        // certain army.
        var text = Plain(AbilityLocalizationParser.LocalizeAbilityData(AbilityData.GetAbilityData(ability)!.Detail,
            level, null));

        Assert.All(parts, part => Assert.Contains(part, text));
    }

    [Fact]
    public void A_note_is_shown_at_level_1_so_what_it_tells_must_not_grow()
    {
        var notes = DesignSheets.Get("Abilities").Rows.Select(row => row["LocTagNote"]).Where(key => key != "").ToList();

        Assert.NotEmpty(notes);
        // If a note held a number that grows, its texts for level 10 and level 1 would differ.
        Assert.All(notes, key => Assert.Equal(
            AbilityLocalizationParser.LocalizeAbilityData(key, 10, null),
            AbilityLocalizationParser.LocalizeAbilityData(key, 1, null)));
    }

    /// <summary>
    /// A modifier stays in force for later markers of the text: after Next Level the plain radius
    /// reads 4.6 too, and after Multiply 3 the plain value is 30 again. A factor that is no number
    /// is ignored. A marker with too few parts, an unknown kind or an unknown property becomes
    /// InvalidArgument.
    /// </summary>
    [Theory]
    [InlineData("{Ability!Brann_Maul!Energy Cost} every {Ability!Brann_Maul!Cooldown}", "40 every 12")]
    [InlineData("{Payload!Brann_Maul!Target Radius} {Payload!Brann_Maul!Target Radius!Next Level} {Payload!Brann_Maul!Target Radius}", "4.5 4.6 4.6")]
    [InlineData("{Behavior!Troop_Glow_1!Add Value!Multiply!3} {Behavior!Troop_Glow_1!Add Value}",
        "[FFFF00]30[CCCCCC] [FFFF00]30[CCCCCC]")]
    [InlineData("{Behavior!Troop_Glow_1!Add Value!Multiply!x}", "[FFFF00]10[CCCCCC]")]
    [InlineData("{Behavior!Maren_Spring_1!Add Value} {Behavior!Tibb_Hive_1!Add Value}",
        "[00FF00]0[CCCCCC] [9B30FF]0[CCCCCC]")]
    [InlineData("{Payload!Maren_StandingWater!Tick Time}", "15")]
    [InlineData("{StatMod!Wenna_Lee_1_x!Multiplier}", "[FFFF80]15%[CCCCCC]")]
    [InlineData("{Ability!Brann_Maul} {Spell!a!b} {Ability!Brann_Maul!Weight}",
        "InvalidArgument InvalidArgument InvalidArgument")]
    public void Markers_are_filled(string text, string filled)
    {
        var format = new StringBuilder();
        var args = new List<string>();

        // Splits the text into a format string and its arguments; these are then converted
        // together, in order, and put back by string.Format.
        AbilityLocalizationParser.ExtractArgs(text, format, args);

        Assert.Equal(filled, string.Format(format.ToString(), AbilityLocalizationParser.ConvertArgs(args, 1, new())));
    }

    /// <summary>
    /// The larger the share, the fewer decimals: 4.05 keeps two, 12.34 one and 60.4 none. Tiny
    /// remainders vanish, so 4.04 reads 4% and the float error in 29.999998 does not show.
    /// </summary>
    [Theory]
    [InlineData(4.04f, "4%")]
    [InlineData(4.05f, "4.05%")]
    [InlineData(12.05f, "12%")]
    [InlineData(12.34f, "12.3%")]
    [InlineData(29.999998f, "30%")]
    [InlineData(60.4f, "60%")]
    public void Small_shares_keep_their_decimals(float percent, string text) =>
        Assert.Equal(text, AbilityLocalizationParser.FormatStatMod(percent));

    /// <summary>
    /// Removes colour codes such as [FFFF00]. Left in, they would split the phrases the tests look
    /// for and trip the search for stray brackets.
    /// </summary>
    static string Plain(string text) => Regex.Replace(text, @"\[[0-9A-F]{6}\]", "");
}
