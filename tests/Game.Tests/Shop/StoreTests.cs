using System.Numerics;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class StoreTests : TownTest
{
    const string PEDLAR = StoreMgr.S_SCHEDULED_MERCHANT1_NAME;

    MerchantSelectHelper? Ship => World.Root.GetDown<MerchantSelectHelper>();
    List<UIStoreItem> Goods => The<GameScreenStore>().Node.GetAllDown<UIStoreItem>();
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    void Open(string store, string screen)
    {
        Game.Given(player => player.AtLevel(16).With(GameThing.GameGemCurrency, 1000).With(GameThing.GameGoldCurrency, 50000));
        Home();
        StoreMgr.Instance.OpenStore(store, "test");
        UntilScreen(screen);
        Game.UntilAnswered();
        Game.Step(5);
    }

    void Buy(int index)
    {
        Game.Click("goods" + index);
        UntilDialog("StoreConfirmation");
        Game.Click("buttonPurchase");
        Game.UntilAnswered();
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
    }

    void PassUntil(int hour)
    {
        var now = QUtility.UserNow;
        var then = now.Date.AddHours(hour);
        Game.Pass((then > now ? then : then.AddDays(1)) - now + TimeSpan.FromSeconds(2));
    }

    [Fact]
    public void An_offer_costs_what_it_says_and_is_sold_afterwards()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        var offer = Goods[1].Info!;
        var before = Gold + Player.gemCurrency;
        Assert.Equal(UIUtility.NumFormat(offer.price), Goods[1].labelPrice!.Text);

        Buy(1);

        Assert.Equal(before - offer.price, Gold + Player.gemCurrency);
        Assert.Equal([false, true, false], Goods.Take(3).Select(goods => goods.soldOutRoot!.Active));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Other_goods_are_free_once_and_then_dearer_each_time()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        var gems = Player.gemCurrency;
        foreach (var price in (string[])["Free", "10", "20", "40"])
        {
            Assert.Equal(price, Game.Text("labelRefreshCost"));
            Game.Click("buttonRefresh");
            if (price != "Free")
            {
                UntilDialog("StoreRefreshConfirmation");
                Game.Click("buttonConfirm");
            }
            Game.UntilAnswered();
            UntilScreen("SingleStore");
            Assert.Equal(8, Goods.Count);
        }
        Assert.Equal(gems - 70, Player.gemCurrency);
    }

    [Fact]
    public void A_refused_refresh_brings_the_goods_back()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        var before = Goods.ConvertAll(goods => goods.Info);
        Game.Line.Refuse(MSG_STORE_REFRESH_REQ, ErrorCode.STORE_EVENT_CAN_NOT_REFRESH);

        Game.Click("buttonRefresh");
        Game.UntilAnswered();

        Assert.Equal(before, Goods.ConvertAll(goods => goods.Info));
        Assert.False(The<GameScreenStore>().updatingRoot!.Active);
    }

    [Fact]
    public void The_pedlar_comes_at_both_his_hours_though_a_stall_has_refreshed_itself_meanwhile()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        Buy(0);
        PassUntil(6);
        Game.Until(() => !Goods[0].soldOutRoot!.Active);
        Game.Click("btnClose");
        UntilScreen("Manor");

        foreach (var hour in (int[])[9, 19])
        {
            PassUntil(hour);
            Game.Until(() => Ship?.shopName == PEDLAR);
            Game.Until(() => Shows(UIUtility.GetLocal("STORE/SCHEDULEDMERCHANT1_ARRIVED")));
            var start = Ship!.Node.Position;
            Game.Until(() => Vector3.Distance(Ship!.Node.Position, new(33, 18, 36)) < 0.1f, frames: 1200);
            Assert.NotEqual(start, Ship!.Node.Position);
            Assert.InRange(StoreMgr.Instance.GetAirShipList().Find(ship => ship.storeName == PEDLAR)!.leaveTime, 7100, 7200);

            Game.Pass(TimeSpan.FromHours(2));
            Game.Until(() => Ship is null);
            var next = StoreMgr.Instance.GetAirShipList().Find(ship => ship.storeName == PEDLAR)!;
            Assert.True(next.empty);
            Assert.Equal(hour == 9 ? 8 : 12, Math.Round(next.comingTime / 3600.0));
        }
    }
}
