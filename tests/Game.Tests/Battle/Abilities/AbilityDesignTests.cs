/*
 * Checks how rows of the design sheets become abilities, payloads and behaviours, on small sheets
 * written here so that the expected numbers can be worked out by hand. The constructor fills a
 * design bundle, and the tests then look rows up by name through the static getters. Rows of the
 * growth and stat mod sheets find their owner by the name under "Connect To Object". The last
 * tests need no sheet: they cover colour texts, payload ids and the limits of cooldown reduction.
 */
using System.Numerics;
using static net.quarnel.proto.AbilityDeployTargetLoc;

namespace Quarnel.Tests;

public sealed class AbilityDesignTests : WorldTest
{
    readonly DesignBundle m_design;

    public AbilityDesignTests()
    {
        m_design = new();
        m_design.Add("AbilityGrowth", "Tab,Connect To Object,Output Stat,Growth Value 1,Growth Value 2,Growth Value 3",
            "t,Cut,AGS_PercentAddValue,0,10,10", "t,Cut,AGS_AddValue,0,5,", "t,CutX,AGS_StatMod,0,0,0.5",
            "t,,AGS_AddValue,9,9,9",
            "t,Ring,AGS_TargetRadius,1,1,1", "t,Ring,AGS_TargetRadius,0,2,0", "t,Ring,AGS_PayloadPersistTime,0,3,0");
        m_design.Add("AbilityStatMods", "Tab,Name,Connect To Object,Output Type,Input Stat,Multiplier",
            "t,CutX,Cut,ASM_BaseDamage,ABS_AttackDamage,2");
        m_design.Add("AbilityBehaviors", "Tab,Name,Behavior Type,Add Value,Buff Duration,Buff Stack Limit",
            "t,Cut,APBT_Damage,20,-1,", "t,Bark,APBT_Buff,5,-1,");
        m_design.Add("AbilityPayloads",
            "Tab,Name,Min Enable Level,Max Enable Level,Target Shape,Target Radius,Payload Persist Time,Deploy Target Loc 1,Deploy Target Loc 3,Behavior1",
            "t,Ring,2,4,ATS_Radius,4,-1,,,Cut", "t,Lee,,,ATS_Deploy,,,ADTL_Left,ADTL_Back,Bark");
        m_design.Add("Abilities", "Tab,Name,MaxLevel,LocTagGrowLvl2,LocTagGrowLvl3,Payload1,Payload2,Payload4",
            "t,Both,3,two,three,,Lee,Ring");
    }

    /// <summary>
    /// Level 1 gives 20 + 2 × 50 attack = 120. Growth columns add up to the level asked for: at
    /// level 2, 120 × 1.1 + 5 = 137. At level 3 the multiplier has grown to 2.5 and the percentage
    /// to 20, so (20 + 125) × 1.2 + 5 = 179. Level 9 finds no further columns and stays there.
    /// </summary>
    [Theory]
    [InlineData(0, 120)]
    [InlineData(1, 120)]
    [InlineData(2, 137)]
    [InlineData(3, 179)]
    [InlineData(9, 179)]
    public void Damage_adds_up_stats_and_growth_and_stops_growing_with_the_last_column(int level, float damage)
    {
        var stats = new Fighter(1, Team.TEAM_FRIEND, (HeroStatsEnum.BasicAttackDamage, 50)).ICO_Stats;

        Assert.Equal(damage, AbilityDataBehavior.GetAbilityDataBehavior("Cut").GetAddValue(level, stats), 0.001);
    }

    [Fact]
    public void A_payload_fires_between_its_levels_and_stays_endless_however_it_grows()
    {
        var ring = AbilityDataPayload.GetAbilityDataPayload("Ring");

        Assert.Equal([2, 3, 4], Enumerable.Range(0, 7).Where(ring.CheckLevel));
        // Both radius rows count, with their columns for levels 1 and 2: 4 + (1 + 1) + (0 + 2) =
        // 8.
        Assert.Equal(8, ring.GetTargetRadius(2));
        Assert.Equal(2, ring.GetPersistTime(2, new()));
        // Growth makes the time -1 + 3 = 2, yet the payload still counts as endless because its
        // own cell says -1.
        Assert.True(ring.IsInfinitePersist);
        // Cut has a duration of -1 just as Bark has, but it deals damage and is no buff.
        Assert.False(ring.Behaviors[0].IsBuffPersistent);
    }

    [Fact]
    public void Numbered_columns_end_at_the_first_gap_and_a_missing_column_gives_its_default()
    {
        var ability = AbilityData.GetAbilityData("Both")!;

        // The blank Payload1 is passed over, but the missing Payload3 column ends the search, so
        // Ring under Payload4 is not read.
        var lee = Assert.Single(ability.Payloads);
        // Deploy locations have no such end: the third is found although the sheet has no second
        // column.
        Assert.Equal([ADTL_Left, ADTL_Back], ability.GetDeployLocations());
        Assert.Equal(["TWO", "THREE"], ability.GrowthLvDesc);
        Assert.True(ability.RequiresTarget);
        Assert.True(lee.Behaviors[0] is { IsStackable: true, StackLimit: -1, IsBuffPersistent: true });
        Assert.False(lee.IncludeInPresentation());
    }

    [Fact]
    public void A_faulty_row_is_named_and_costs_no_other()
    {
        // This sheet has to be in place before the first lookup. Its payload Cut shares a name
        // with the behaviour, so it also draws the behaviour's stat mod and growth rows, whose
        // types do not fit a payload.
        m_design.Add("AbilityPayloads", "Tab,Name,Deploy Target Loc 1,Deploy Target Loc 2,Behavior1",
            "t,Twice,ADTL_Left,ADTL_Left,Cut", "t,Lost,,,Nothing", "t,Cut,,,Cut", "t,Twice,,,");

        // The first of the two rows named Twice wins; the second has no location at all.
        Assert.Equal([ADTL_Left], AbilityDataPayload.GetAbilityDataPayload("Twice").DeployTargetLocations);
        Assert.Equal("Invalid Behavior", AbilityDataPayload.GetAbilityDataPayload("Lost").Behaviors[0].Name);
        Expect("Duplicate deploy location specified in payload Twice");
        Expect("Unable to find ability behavior 'Nothing'");
        Expect("Ability Payload Cut: Attempt to load Stat Mods with invalid Output Type.");
        Expect("Ability Payload Cut: Attempt to load Growth Mods with invalid Stat Type.");
        Expect("duplicate entry: Twice");
        Assert.Null(AbilityData.GetAbilityData(""));
    }

    /// <summary>
    /// The # may be left out. Six digits give full alpha, and with eight the last pair is alpha:
    /// 0x33 is 51, and 51 / 255 = 0.2.
    /// </summary>
    [Theory]
    [InlineData("#FF0000", 1, 0, 1)]
    [InlineData("00FF0033", 0, 1, 0.2f)]
    public void A_buff_colour_is_read(string text, float red, float green, float alpha) =>
        Assert.Equal(new Vector4(red, green, 0, alpha), new AbilityFXPackPayload { m_buffColorString = text }.BuffColor);

    [Fact]
    public void A_colour_that_is_no_number_tints_nobody() =>
        Assert.False(new AbilityFXPackPayload { m_buffColorString = "mauve" }.HasBuffColor);

    [Fact]
    public void Ids_tell_kind_team_and_owner_and_wrap_around()
    {
        var ids = new AbilityPayloadIdMgr();
        var owner = new Fighter(0x2000005, Team.TEAM_ENEMY);

        Assert.Equal(0x60050000, ids.GetCommanderId(owner));
        Assert.Equal(unchecked((int)0xA0050001), ids.GetSoldierId(owner));
        Assert.False(AbilityPayloadIdMgr.IsExecutable(ids.GetDummyId(owner)));
        // The kinds share one counter in the low 16 bits. The ids above used 0 to 2 and the loop
        // uses 3 to 65533, so the next one carries 0xFFFE, the last number before the count
        // returns to 0.
        for (var index = 3; index < 65534; index++) ids.GetCommanderId(owner);
        Assert.Equal(0x6005FFFE, ids.GetCommanderId(owner));
        Expect("AbilityPayloadId has wrapped.");
        Assert.Equal(0x60050000, ids.GetCommanderId(owner));
    }

    /// <summary>
    /// A reduction of 50 divides by 1.5 and one of -30 multiplies by 1.3. Beyond 100 either way the
    /// factor stays at 0.5 or 2.
    /// </summary>
    [Theory]
    [InlineData(50, 1 / 1.5f)]
    [InlineData(250, 0.5f)]
    [InlineData(-30, 1.3f)]
    [InlineData(-150, 2)]
    public void A_cooldown_is_at_most_halved_or_doubled(float reduction, float factor) =>
        Assert.Equal(factor, Ability.CooldownFactor(reduction), 0.0001);
}
