/*
 * Plays a player's bag against the realm: feeding experience items, raising abilities and asking
 * where an item can be found. Each test describes the player with Game.Given, calls Home, and only
 * then uses Bag. The two tests that spend items also compare the client with what a login brings,
 * so a change made on one side alone is noticed.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ItemsSnapshotTests : TownTest
{
    const string BRANN = "Hero_Brann", MAREN = "Hero_Maren", SMALL = "Minor_XP_Hero", MIDDLE = "Middle_XP_Hero";

    static ItemsSnapshot Bag => ItemsSnapshot.Instance;

    [Fact]
    public void What_a_hold_has_fed_is_sent_before_another_item_or_hero_begins()
    {
        Game.Given(player => player.AtLevel(20).With(SMALL, 5).With(MIDDLE, 1));
        Home();
        // Brann's two small items gather into one request, which goes out when Maren's turn comes.
        // Maren's small one goes out when the middle one begins, and EndPreUseInventoryItems sends
        // the last, which makes the 3 requests counted below.
        foreach (var (item, hero) in ((string, string)[])[(SMALL, BRANN), (SMALL, BRANN), (SMALL, MAREN), (MIDDLE, MAREN)])
            Assert.True(Bag.PreUseInventoryItem(item, 1, hero));
        Assert.True(Bag.EndPreUseInventoryItems(MIDDLE, MAREN, false));
        // Nothing is pending after the first call, so the second has nothing to send.
        Assert.False(Bag.EndPreUseInventoryItems(MIDDLE, MAREN, false));
        Assert.False(Bag.PreUseInventoryItem(SMALL, 1, "Hero_Nobody"));

        Game.AssertSameAfterLogin();
        Assert.Equal(3, Game.Line.Count(MSG_HERO_EXP_REQ));
        Assert.Equal(800, HeroMgr.GetMemHero(BRANN)!.exp);
    }

    [Fact]
    public void An_ability_rises_by_an_item_of_its_class_or_by_a_spare_twin()
    {
        const string BOAR = "Troop_Boar";
        const int PASSIVE = 5;
        Game.Given(player => player.With(BOAR, 2).With("Ability_Item_Troop").With("Ability_Item_Hero").Unit(BOAR + "#2").like = true);
        Home();
        // The liked twin #2 is not offered as material, and neither is the item for heroes.
        Assert.Equal([BOAR + "#1", "Ability_Item_Troop"], Bag.GetSkillXpItems(BOAR).Select(material => material.id));

        Assert.False(Bag.UseUnitAbilityUpItem("Ability_Item_Hero", BOAR, PASSIVE));
        Assert.False(Bag.UseUnitAbilityUpItem(BOAR, BOAR, PASSIVE));
        Assert.True(Bag.UseUnitAbilityUpItem("Ability_Item_Troop", BOAR, PASSIVE));
        Assert.True(Bag.UseUnitAbilityUpItem(BOAR + "#1", BOAR, PASSIVE));
        Assert.Equal(3, HeroMgr.GetAbilityLevel(HeroMgr.GetMemHero(BOAR)!, PASSIVE));
        // The item and twin #1 are used up, and the liked #2 is still held back.
        Assert.Empty(Bag.GetSkillXpItems(BOAR));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_stop_is_one_source_and_only_those_that_are_open_can_be_gone_to()
    {
        Game.Given(player => player.AtStop("C1_E3"));
        Home();
        var sources = Bag.GetItemFroms(SMALL)!;
        // The text before the first comma stands for the stop, so a repeat would mean that one
        // stop is listed twice.
        Assert.Equal(sources.Count, sources.DistinctBy(source => source.description.Split(',')[0]).Count());
        Assert.Equal(["C1_E1_Tier1", "C1_E2_Tier1", "C1_E3_Tier1"], sources.Where(source => source.linkable).Select(source => source.link));
        Assert.DoesNotContain(sources, source => source.raidUnlock);       // raids open with C1_E6
        Assert.Null(Bag.GetItemFroms("Ticket_Shred"));
        Assert.True(ItemMgr.GetInfo("ChestGoldKey")!.rarity >= ItemMgr.GetInfo("ChestBronzeKey")!.rarity);
        Assert.Equal(("C1_E7_Tier1", "The first time"), (Bag.GetItemFroms("Acorn")![0].link, Bag.GetItemFroms("Acorn")![0].dropRateDesc));

        // The last source is not among the open ones, so following its link must end in the error
        // message.
        ItemsSnapshot.GoToItemLink(sources[^1].link);
        Game.Step(5);
        Assert.True(Shows(UIUtility.GetLocal("ERROR/CAMPAIGN_PRE_NODE_NOT_ALLOW")));

        Game.Given(player => player.AtStop("C1_E7"));
        Assert.Contains(Bag.GetItemFroms(SMALL)!, source => source.raidUnlock);
    }
}
