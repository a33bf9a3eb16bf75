/*
 * Tests what players hold in their bags: opening chests, upgrading, wearing and selling runes, and
 * selling items. The tests put keys, gold or runes into the stored player with Change, send a
 * request, and compare the data loaded before and after it. This shows that the reply and the
 * stored state agree, not just that the request was accepted.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class BagTests : RealmTest
{
    [Fact]
    public void A_chest_takes_its_key_and_gives_everything_it_shows()
    {
        var client = Player();
        Change(client, player => player.AddItem("ChestBronzeKey", 50));
        var before = client.Load();
        var reply = client.Ask<MsgOpenChestRsp>(MSG_OPEN_CHEST_REQ, new MsgOpenChestReq { chest = "ChestBronze", number = 50 });
        Assert.Equal(("ChestBronzeKey", 50), (reply.keyName, reply.keyCount));
        // The fifty keys are spent, so one more chest is refused.
        Assert.Equal(ErrorCode.CHEST_KEY_NOT_ENOUGH, client.AskInVain(MSG_OPEN_CHEST_REQ, new MsgOpenChestReq { chest = "ChestBronze", number = 1 }));

        var after = client.Load();
        // Each item is compared on its own with the difference in the bag, so the reply has to sum
        // up equal items into one reward.
        foreach (var reward in reply.rewards)
            if (reward.thing == GameThing.GameItem) Assert.Equal(Held(before, reward.key) + reward.count, Held(after, reward.key));
            else if (reward.thing == GameThing.GameHero) Assert.Contains(after.unitLists.SelectMany(list => list.units), unit => unit.id == reward.unit!.id);
        Assert.Contains(reply.rewards, reward => reward.thing == GameThing.GameHero);
        // Gold is the entry with index 1 in resources.
        Assert.Equal(reply.rewards.Find(reward => reward.thing == GameThing.GameGoldCurrency)!.count, after.resources[1] - before.resources[1]);

        // An item that is missing from the list counts as 0, so newly won ones compare correctly.
        static int Held(MsgPlayerDataRsp data, string item) => data.items.Find(held => held.name == item)?.number ?? 0;
    }

    [Fact]
    public void Of_the_scrolls_in_chests_only_those_of_use_come_whole()
    {
        var client = Player();
        Change(client, player =>
        {
            player.AddItem("ChestGoldKey", 200);
            // This scroll is held from the start, so a second one is of no use and has to come as
            // shards.
            player.AddItem("Scroll_Kindled_Hero_Brann", 1);
        });
        client.Ask<MsgOpenChestRsp>(MSG_OPEN_CHEST_REQ, new MsgOpenChestReq { chest = "ChestGold10", number = 20 });

        var items = client.Load().items;
        Assert.All(items.Where(item => item.name.StartsWith("Scroll_")), scroll => Assert.Equal(1, scroll.number));
        // The three are the one put in and two new ones, a single piece of each. Duplicates turn
        // into shards by tens, hence the multiple of 10 below.
        Assert.Equal(3, items.Count(item => item.name.StartsWith("Scroll_")));
        Assert.Contains(items, item => item.name == "Shard_Kindled_Hero_Brann" && item.number % 10 == 0);
    }

    [Fact]
    public void A_rune_grows_with_each_rank_is_worn_and_sold()
    {
        var client = Player();
        Change(client, player =>
        {
            player.AddRune(Quarnel.Realm.Charms.NewRune("Rune_Edge1", new(1)));
            player.Earn(GameThing.GameGoldCurrency, 10000);
        });
        var rune = client.Load().runes.Single();
        // The rune starts at rank 1 and rises by one with each request up to 4, where the next is
        // refused.
        for (var rank = 2; rank <= 4; rank++)
            Assert.Equal(rank, client.Ask<MsgRunePowerUpRsp>(MSG_RUNE_POWER_UP_REQ, new MsgRunePowerUpReq { id = rune.id }).rune!.colorRank);
        Assert.Equal(ErrorCode.RUNE_MAX_COLOR_LEVEL, client.AskInVain(MSG_RUNE_POWER_UP_REQ, new MsgRunePowerUpReq { id = rune.id }));

        client.Confirm(MSG_HERO_CHANGE_RUNE_REQ, new MsgHeroChangeRuneReq { hero = "Hero_Brann", id = rune.id, location = rune.slot });
        var data = client.Load();
        var worn = data.unitLists[0].units.Find(unit => unit.id == "Hero_Brann")!.runes.Single();
        // A worn rune leaves the bag and appears on the hero instead.
        Assert.Empty(data.runes);
        Assert.Equal((4, 1, 2), (worn.colorRank, worn.attach, worn.attrs.Count));
        // The three upgrades add 4, 4 and 16 to the first attribute, 24 in all. The second
        // attribute must differ from it in kind or in being a percentage.
        Assert.Equal(rune.attrs[0].qty + 4 + 4 + 16, worn.attrs[0].qty);
        Assert.NotEqual((worn.attrs[0].attrSerial, worn.attrs[0].isPercent), (worn.attrs[1].attrSerial, worn.attrs[1].isPercent));

        // The rune is sold by its number while the hero wears it. The gold is compared with data
        // loaded after the upgrades, so the 100 come from the sale alone, and a second sale finds
        // no rune.
        client.Confirm(MSG_ITEM_SELL_REQ, new MsgSellItemReq { id = rune.id.ToString(), count = 1 });
        Assert.Equal(data.resources[1] + 100, client.Load().resources[1]);
        Assert.Equal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER, client.AskInVain(MSG_ITEM_SELL_REQ, new MsgSellItemReq { id = rune.id.ToString(), count = 1 }));
    }

    /// <summary>
    /// Covers too large a count, a negative one, an item not held and one that doesn't exist. Which
    /// error comes is left open, but no resource may change.
    /// </summary>
    [Theory]
    [InlineData("Minor_XP_Hero", 3)]
    [InlineData("Minor_XP_Hero", -1)]
    [InlineData("Major_XP_Hero", 1)]
    [InlineData("nothing", 1)]
    public void Only_what_is_there_can_be_sold(string item, int count)
    {
        var client = Player();
        var before = client.Load();
        Assert.NotEqual(ErrorCode.NONE, client.AskInVain(MSG_ITEM_SELL_REQ, new MsgSellItemReq { id = item, count = count }));
        Assert.Equal(before.resources, client.Load().resources);
    }
}
