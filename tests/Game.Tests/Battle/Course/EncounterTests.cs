/*
 * Checks how encounter rows become enemies. The constructor fills the sheets, Encounters joins
 * their rows under tab and id, and each row can be turned into a hero record, with or without a
 * tier's addition, or into a fighter with named abilities.
 */
namespace Quarnel.Tests;

public sealed class EncounterTests : UnitTest
{
    const string HEAD = "Tab,Encounter ID,Unit ID,Level,Star Rating,Boss,BossPartner,Default Ability Level,Active Ability Level,Command Ability,Artifact,Artifact Ability Level";

    public EncounterTests()
    {
        Design.Add("Encounters", HEAD, "A1,E1,Knight,10,3,true,true,2,4,Shout,Axe,3", "A1,E2,Nobody,1,1,,,,,,,", "A1,E1,Spears,5,1,,true,,,,,", "B1,E1,Squire,1,1,,,,,,,");
        Design.Add("CDEncounterTest", HEAD, "A1,E1,Pit,1,1,true,,,,,,");
        Design.Add("EncounterTierAddition", "Tab,Chapter,Tier,Level,Star Rating,Active Ability Level", "Main,3,2,5,1,2");
    }

    [Fact]
    public void Rows_join_by_tab_and_id_whatever_the_case()
    {
        var rows = Encounters.Instance.GetEncounterData("a1_e1");
        // Knight has both flags set and counts as a boss, not as a partner. The row from the
        // second sheet comes last.
        Assert.Equal([("Knight", false), ("Spears", true), ("Pit", false)], rows.Select(row => (row.UnitId, row.IsBossPartner)));
        Assert.Empty(Encounters.Instance.GetEncounterData(" A1_E1"));
        // No unit is called Nobody, so the row is found but gives no fighter.
        Assert.Null(Encounters.Instance.GetEncounterData("A1_E2")[0].ToBattleHero());
        // Only rows with Boss set are drawn; forty draws let both turn up.
        Assert.Equal(["Knight", "Pit"], Enumerable.Range(0, 40).Select(_ => Encounters.Instance.GetRandomEncounterData()!.UnitId).Distinct().Order());
    }

    [Fact]
    public void A_tier_strengthens_the_record_and_the_fighter_knows_every_ability_by_name()
    {
        var knight = Encounters.Instance.GetEncounterData("A1_E1")[0];
        var harder = knight.ToMemHero(Encounters.Instance.GetEncounterTierAddtionInfo(3, 2))!;
        // Tier 2 of chapter 3 adds 5 levels, 1 star and 2 active ability levels: 10, 3 and 4
        // become 15, 4 and 6.
        Assert.Equal((15, 4, 6), (harder.level, harder.star, HeroMgr.GetAbilityLevel(harder, 2)));

        var fighter = knight.ToBattleHero()!;
        // The command ability has no level column and gets 1; Chop comes from the Axe with the
        // artifact's level 3. Level 10 below shows that the tier left the row itself unchanged.
        Assert.Equal([(1, "Stab", 2), (2, "Cleave", 4), (4, "Shout", 1), (6, "Chop", 3)], fighter.abilities.Select(one => (one.slot, one.ability, one.level)));
        Assert.Equal((10, true, UnitPower.EvaluateHeroPower(knight, null)), (fighter.memHero!.level, fighter.isBoss, fighter.memHero.power));
    }
}
