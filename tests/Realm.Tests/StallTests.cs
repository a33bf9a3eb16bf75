/*
 * Checks the stores from the customer's side: what can be bought and when, and that a refusal
 * costs nothing. Customer makes a player with funds, Show has a store lay out its goods, and Order
 * names an offer by its place in that layout. A purchase therefore needs a look at the store
 * before it, and another once the goods have had their time. Wait moves the clock, which stands at
 * noon when a test begins.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class StallTests : RealmTest
{
    GameClient Customer()
    {
        var client = Player();
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, 100);
            player.Earn(GameThing.GameGoldCurrency, 100000);
            player.Earn(GameThing.GameGemCurrency, 1000);
            player.Earn(GameThing.GameEarthCurrency, 1000);
        });
        return client;
    }

    static Store Show(GameClient client, string name) =>
        client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, new MsgStoreUpdateReq { name = name }).store;

    static MsgStoreBuyReq Order(string name, int index) => new() { name = name, goodsIndex = index };

    /// <summary>
    /// Gold and gems in one sum, which is enough to see that nothing, or just one price, has been
    /// paid. Other currencies are not counted.
    /// </summary>
    int Wealth(GameClient client) => Look(client, player => player[GameThing.GameGoldCurrency] + player[GameThing.GameGemCurrency]);

    [Theory]
    [InlineData("ItemStore", -1)]
    [InlineData("ItemStore", 99)]
    [InlineData("ScheduledMerchant1", 0)]           // away at noon
    [InlineData("CampaignTriggerMerchant", 0)]
    [InlineData("FireMerchant", 0)]                 // behind a chapter
    [InlineData("EventStore", 0)]                   // no ribbons
    public void What_is_not_on_offer_costs_nothing(string store, int index)
    {
        var client = Customer();
        var before = Wealth(client);
        // default stands for no error, so any refusal will do here.
        Assert.NotEqual(default, client.AskInVain(MSG_STORE_BUY_REQ, Order(store, index)));
        Assert.Equal(before, Wealth(client));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void Fewer_than_one_key_or_shard_are_not_for_sale(int count)
    {
        var client = Customer();
        // Takes a shard that does have a price, so that only the count can be the reason for the
        // refusal.
        var shard = Design.Rows("Awakening").First(row => row.Int("BuyShardPrice") > 0)["AwakeningScrollShard"];
        var before = Wealth(client);
        Assert.NotEqual(default, client.AskInVain(MSG_CHEST_KEY_PURCHASE, new MsgChestKeyPurchaseReq { chest = "ChestGold", number = count }));
        Assert.NotEqual(default, client.AskInVain(MSG_SPECIAL_ITEM_BUY_REQ, new MsgSpecialItemBuy { itemId = shard, count = count }));
        // A count of -5 must not work backwards either, by adding to his purse or leaving him with
        // fewer than no keys.
        Assert.Equal((before, 0, 0), (Wealth(client), Look(client, player => player.CountOf("ChestGoldKey")), Look(client, player => player.CountOf(shard))));
    }

    [Fact]
    public void A_store_that_an_item_names_as_its_source_sells_it()
    {
        var offers = Design.Rows("StoreGoods").Select(offer => (offer["Store"], offer["Id"])).ToHashSet();
        // Gathers every gap before asserting, so that one failure lists all items whose StoreList
        // names a store without an offer for them.
        var missing = Design.Rows("ItemDef").SelectMany(item => item.List("StoreList")
            .Where(store => !offers.Contains((store, item["Identifier"])))
            .Select(store => $"{item} StoreList: StoreGoods has no {item["Identifier"]} in {store}")).ToList();
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void The_pedlar_sells_for_two_hours()
    {
        var client = Customer();
        // This leads to 20:54, within the pedlar's hours, but nothing is laid out until Show. The
        // 0.1 hours further down lead to 21:00, when he has gone and even offer 1 of the same
        // layout cannot be had.
        Wait(TimeSpan.FromHours(8.9));
        Assert.Equal(ErrorCode.STORE_GOODS_NOT_FOUND, client.AskInVain(MSG_STORE_BUY_REQ, Order("ScheduledMerchant1", 0)));
        Show(client, "ScheduledMerchant1");
        client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, Order("ScheduledMerchant1", 0));
        Wait(TimeSpan.FromHours(0.1));
        Assert.Equal(ErrorCode.STORE_EVENT_NOT_AVAILABLE, client.AskInVain(MSG_STORE_BUY_REQ, Order("ScheduledMerchant1", 1)));
    }

    [Fact]
    public void After_their_hour_goods_are_looked_at_before_they_are_bought()
    {
        var client = Customer();
        var shake = new MsgMysteryChestRewardReq { type = MysteryChestType.MCT_HERO, number = 1 };
        Change(client, static player => player.Data.level = 20);
        // Load does for the mystery chest what Show does for the store: after the week both are
        // needed again before the same requests pass.
        client.Load();
        Show(client, "ItemStore");
        Wait(TimeSpan.FromDays(7));
        var before = Wealth(client);
        Assert.Equal(ErrorCode.STORE_GOODS_NOT_FOUND, client.AskInVain(MSG_STORE_BUY_REQ, Order("ItemStore", 0)));
        // A refresh is refused too, so it cannot stand in for looking at the goods.
        Assert.Equal(ErrorCode.STORE_GOODS_NOT_FOUND, client.AskInVain(MSG_STORE_REFRESH_REQ, new MsgStoreRefreshReq { name = "ItemStore" }));
        Assert.Equal(ErrorCode.STORE_GOODS_NOT_FOUND, client.AskInVain(MSG_MYSTERY_CHEST_REWARD_REQ, shake));
        Assert.Equal(before, Wealth(client));

        Show(client, "ItemStore");
        client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, Order("ItemStore", 0));
        client.Load();
        client.Ask<MsgMysteryChestRewardRsp>(MSG_MYSTERY_CHEST_REWARD_REQ, shake);
    }

    [Fact]
    public void Clothes_that_he_has_are_not_offered_to_him_again()
    {
        const string CLOTHES = "Skin_Maren_Fair";
        var client = Customer();
        Wait(TimeSpan.FromHours(8.9));
        Change(client, player => player.Earn(GameThing.GameGemCurrency, 10000));
        Show(client, "ScheduledMerchant1");
        // Refreshes until the clothes turn up, since a layout need not hold them. The place is
        // kept because the offer must then be marked as sold in that very layout.
        var place = -1;
        while (place < 0) place = LayOut().FindIndex(IsClothes);
        Change(client, player => player.AddItem(CLOTHES, 1));
        Assert.True(Show(client, "ScheduledMerchant1").goods[place].sold);
        Assert.Equal(ErrorCode.STORE_GOODS_BEEN_SOLD, client.AskInVain(MSG_STORE_BUY_REQ, Order("ScheduledMerchant1", place)));
        // One layout might lack the clothes by chance; four in a row make that less likely.
        for (var i = 0; i < 4; i++) Assert.DoesNotContain(LayOut(), IsClothes);

        List<StoreGoods> LayOut() => client.Ask<MsgStoreRefreshRsp>(MSG_STORE_REFRESH_REQ, new MsgStoreRefreshReq { name = "ScheduledMerchant1" }).store.goods;
        static bool IsClothes(StoreGoods offer) => offer.goods.key == CLOTHES;
    }

    [Fact]
    public void Limits_and_locks_hold()
    {
        var client = Customer();
        var goods = Show(client, "EarthMerchant").goods;
        // FindIndex gives -1 if no offer has this limit. The first purchase would then fail, so
        // the test cannot pass without such an offer.
        var threeTimes = Order("EarthMerchant", goods.FindIndex(offer => offer.purchaseTimesLimit == 3));
        for (var i = 0; i < 3; i++) client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, threeTimes);
        Assert.Equal(ErrorCode.STORE_GOODS_BEEN_SOLD, client.AskInVain(MSG_STORE_BUY_REQ, threeTimes));

        var locked = Order("EarthMerchant", goods.FindIndex(offer => offer.requirement is not null));
        Assert.Equal(ErrorCode.STORE_EVENT_NOT_AVAILABLE, client.AskInVain(MSG_STORE_BUY_REQ, locked));
    }

    [Fact]
    public void The_clerk_pays_for_one_thing_an_hour()
    {
        var client = Customer();
        var card = new MsgWatchAdReq { store = "ItemStore" };
        var store = client.Ask<MsgWatchAdRsp>(MSG_WATCH_AD_REQ, card).store;
        var before = Wealth(client);

        // The card pays for one purchase: offer 0 comes free, offer 1 at its full price, so Wealth
        // falls by that one price.
        client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, Order("ItemStore", 0));
        client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, Order("ItemStore", 1));

        Assert.Equal(before - store.goods[1].price, Wealth(client));
        // Having used the card does not bring the next one sooner; the hour must pass.
        Assert.Equal(ErrorCode.WATCH_AD_TIME_NOT_COOLDOWN, client.AskInVain(MSG_WATCH_AD_REQ, card));
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(WatchAdState.NOT_WATCHED, Show(client, "ItemStore").watchAdState);
    }
}
