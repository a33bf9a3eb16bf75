/*
 * Checks the premium shop: orders and payment, refusals, stock that returns, and packages that
 * send their goods by post. Buy is the usual way in and places an order first where a package
 * costs cash; Order and Pay do the two halves alone. Purse shows what was taken and given, and
 * Mails counts parcels by their title. Several results depend on the day of the week, so the waits
 * are reckoned from that Monday.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The premium shop. The clock begins on a Monday at noon.</summary>
public sealed class PremiumTests : RealmTest
{
    [Fact]
    public void An_order_takes_nothing_and_is_filled_once_also_across_a_restart()
    {
        var ada = Player();
        Assert.Equal(IAP_PENDING_ORDER_NOT_EXIST, Pay(ada, "gems_pouch"));
        Assert.Equal(NONE, Order(ada, "gems_pouch"));
        // The open order is for another package, so it does not cover this one, and it is still
        // there to be paid after the restart.
        Assert.Equal(IAP_PENDING_ORDER_NOT_EXIST, Pay(ada, "gems_small"));
        Assert.Equal((10, 300), Purse(ada));

        Restart();
        Assert.Equal(NONE, Pay(ada, "gems_pouch"));
        Assert.Equal(IAP_PENDING_ORDER_NOT_EXIST, Pay(ada, "gems_pouch"));
        // The first pouch brings 220 gems for 5 acorns, and the second below only 110, so the
        // first purchase counts double.
        Assert.Equal((5, 520), Purse(ada));
        Assert.Equal(NONE, Buy(ada, "gems_pouch"));
        Assert.Equal((0, 630), Purse(ada));
    }

    [Theory]
    [InlineData("gems_chest", PREMIUM_SHOP_CURRENCY_NOT_ENOUGH)]
    [InlineData("res_gold_key", PLAYER_GEM_CURRENCY_NOT_ENOUGH)]
    [InlineData("daily_saturday", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("Promo_Road1_Small", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("timely_mid_month", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("powerup_hero_small", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("weekly_crate_sale", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("round_for_all", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    [InlineData("vip_gift_1", PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL)]
    public void A_refusal_changes_nothing(string package, ErrorCode why)
    {
        var ada = Player();
        // Of his 300 gems 200 remain, too few for the key. The packages that fail on their
        // condition are refused whatever he owns.
        Change(ada, player => player.Pay(GameThing.GameGemCurrency, 100));
        Assert.Equal(why, Buy(ada, package));
        Assert.Equal((10, 200), Purse(ada));
    }

    [Fact]
    public void Stock_returns_when_its_period_ends_and_a_category_shares_one()
    {
        var ada = Rich();
        Assert.Equal([NONE, NONE, PREMIUM_SHOP_PACKAGE_SOLD_OUT], Enumerable.Range(0, 3).Select(_ => Buy(ada, "weekly_crate")).ToList());
        // Two different packages, but the first sale uses up the stock of both.
        Assert.Equal((NONE, PREMIUM_SHOP_PACKAGE_SOLD_OUT), (Buy(ada, "counter_gold"), Buy(ada, "counter_food")));
        // From Monday noon this leads to Saturday, about a quarter to midnight. The 0.02 days
        // after it, some 29 minutes, cross into Sunday, when the stock is back.
        Wait(TimeSpan.FromDays(5.49));
        Assert.Equal(PREMIUM_SHOP_PACKAGE_SOLD_OUT, Buy(ada, "weekly_crate"));
        Wait(TimeSpan.FromDays(0.02));
        Assert.Equal(NONE, Buy(ada, "weekly_crate"));
    }

    [Fact]
    public void The_post_brings_thirty_parcels_one_a_day()
    {
        var ada = Player();
        Buy(ada, "morning_post");
        Assert.Equal(1, Mails(ada, "PREMIUM/MAIL_DAY_TITLE"));
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(2, Mails(ada, "PREMIUM/MAIL_DAY_TITLE"));
        // Asking again on the same day brings no further parcel.
        Assert.Equal(2, Mails(ada, "PREMIUM/MAIL_DAY_TITLE"));
        Wait(TimeSpan.FromDays(28.9));
        Assert.Equal(30, Mails(ada, "PREMIUM/MAIL_DAY_TITLE"));
        // A parcel gets its date when it is put into the box. The first two date from days 0 and
        // 1, but the other 28 were put there together at the look on day 29.9. They are only 21
        // days old now.
        Wait(TimeSpan.FromDays(21));
        Assert.Equal(28, Mails(ada, "PREMIUM/MAIL_DAY_TITLE"));     // the first two lay there for a month
    }

    [Fact]
    public void The_level_package_sends_each_step_when_it_is_reached()
    {
        var ada = Rich();
        Buy(ada, "level_package");
        Assert.Equal(0, Mails(ada, "LEVEL_PACKAGE_TITLE"));
        // The rise passes two steps at once, and both are sent. Their numbers are noted in
        // levelPackge.
        Change(ada, player => player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(9)));
        Assert.Equal(2, Mails(ada, "LEVEL_PACKAGE_TITLE"));
        Assert.Equal([1, 2], ada.Load().levelPackge);
    }

    [Fact]
    public void A_round_for_all_reaches_the_allies_and_nobody_else()
    {
        var ada = Player();
        var bob = Player("bob");
        var cid = Player("cid");
        // Ada and bob move into the same house, the first of the list, and cid stays outside. The
        // buyer gets a parcel like her allies.
        Change(ada, player => Houses.Admit(player.Turn, Houses.All(player.Turn)[0], ada.Id));
        Change(bob, player => Houses.Admit(player.Turn, Houses.All(player.Turn)[0], bob.Id));
        Assert.Equal(NONE, Buy(ada, "round_for_all"));
        Assert.Equal([1, 1, 0], new[] { ada, bob, cid }.Select(client => Mails(client, "PREMIUM/MAIL_SHARE_TITLE")));
    }

    [Fact]
    public void The_free_package_comes_once_and_no_other_is_free()
    {
        var ada = Player();
        ErrorCode Take(string id) => ada.AskInVain(MSG_MSG_PREMIUM_SHOP_FREE_BUY_REQ, new MsgPremiumShopFreeBuyReq { packageId = id });
        // The calls run from left to right, so the second res_food finds its only piece gone.
        Assert.Equal([PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL, NONE, PREMIUM_SHOP_PACKAGE_SOLD_OUT], [Take("gems_chest"), Take("res_food"), Take("res_food")]);
    }

    [Fact]
    public void The_rune_box_is_sold_only_to_whom_runes_are_open()
    {
        var ada = Player();
        var bob = Player("bob");
        // Whether runes are open is read from the lessons, so emptying bob's list closes them to
        // him, while ada keeps hers.
        Change(bob, player => player.Thing<MsgTutorialLessonUpdate>().lessonList.Clear());
        Assert.Equal((NONE, PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL), (Buy(ada, "rune_box"), Buy(bob, "rune_box")));
    }

    [Fact]
    public void Ribbons_are_sold_while_strays_are_about()
    {
        var ada = Player();
        Assert.Equal(PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL, Buy(ada, "ribbon_reel"));
        Wait(TimeSpan.FromDays(7));
        Assert.Equal(NONE, Buy(ada, "ribbon_reel"));
        // The reel costs 3 of the 10 acorns and brings 20 ribbons.
        Assert.Equal((7, 20), Look(ada, player => (player.CountOf(Premium.ACORN), player.CountOf("FairRibbon"))));
    }

    GameClient Rich()
    {
        var client = Player();
        // On top of the 10 a new player has, so that acorns never decide the outcome.
        Change(client, player => player.AddItem(Premium.ACORN, 100));
        return client;
    }

    (int Acorns, int Gems) Purse(GameClient client) => Look(client, player => (player.CountOf(Premium.ACORN), player.Data.gemCurrency));

    /// <summary>
    /// Counts by asking for the box, as parcels that have fallen due are in it by then.
    /// </summary>
    static int Mails(GameClient client, string title) => client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails.Count(mail => mail.title == title);

    static ErrorCode Order(GameClient client, string id) =>
        client.AskInVain(MSG_PREMIUM_SHOP_PREBUY_REQ, new MsgPremiumShopPreBuyReq { packageId = id });

    static ErrorCode Pay(GameClient client, string id) => client.AskInVain(MSG_PREMIUM_SHOP_BUY_REQ, new MsgPremiumShopBuyReq { packageId = id });

    /// <summary>
    /// If the order is refused, its error is the answer and no payment is sent. A package that is
    /// not for cash needs no order and is paid at once.
    /// </summary>
    static ErrorCode Buy(GameClient client, string id)
    {
        var ordered = Package.Of(id).IsCash ? Order(client, id) : NONE;
        return ordered == NONE ? Pay(client, id) : ordered;
    }
}
