/*
 * Plays raids, which cost food and bring loot, through the real set-up screen and checks food,
 * requests and dialogs after each step. Tests that start with Begin get a prepared player standing
 * at the set-up of C1_E2; they press a raid button and close the result with TakeLoot, which ends
 * on the set-up again so that the next press can follow. Others call CampaignMgr directly, or hand
 * it a ready reply, and look at what the client makes of it.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RaidTests : RoadTest
{
    [Fact]
    public void Six_raids_take_what_they_show_and_the_next_day_brings_the_first_price_back()
    {
        Begin(food: 500);
        // Four raids at 4 and two at 8 take 32 food in all, so the 500 never run short.
        foreach (var (number, price) in ((int[])[4, 4, 4, 4, 8, 8]).Index())
        {
            // Only the raid's price climbs; the other food label stays at 4 throughout.
            Assert.Equal(($"{price}", "4"), (SetUp.labelRaidFoodCost!.Text, SetUp.labelFoodCost!.Text));
            var food = Food;
            var gold = Player.GetResource(ResourceType.ResGoldCurrency);
            // Index 4 is the fifth raid, the first at the doubled price, and the only one that
            // asks first. The sixth costs 8 as well but goes through without a question.
            if (number != 4) Press(SetUp.btnRaid);
            else
            {
                SayNoFirst(() => Press(SetUp.btnRaid));
                UntilDialog("Prompt");
                // While the question is open no food has gone, and the request count is still that
                // of the four raids before.
                Assert.Equal(food, Food);
                Assert.Equal(4, Game.Line.Count(MSG_CAMPAIGN_RAID_REQ));
                Game.Click("buttonConfirm");
            }
            TakeLoot();
            Assert.Equal(food - price, Food);
            Assert.True(Player.GetResource(ResourceType.ResGoldCurrency) > gold);
        }
        Game.AssertSameAfterLogin();

        Game.Pass(TimeSpan.FromDays(1));
        Assert.Equal("4", SetUp.labelRaidFoodCost!.Text);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Several_raids_at_once_take_a_slip_each_and_leave_the_days_price_alone()
    {
        // Twenty food would pay for five raids at 4, so the four slips set the limit.
        Begin(food: 20, slips: 4);
        Press(SetUp.btnRaids);
        UntilDialog("RaidCampaign");
        var choice = The<DialogRaidCampain>();
        Assert.Equal(("4", "0 / 4"), (choice.foodCost.Text, choice.slips.Text));
        Press(choice.btnMax);
        // The maximum is 4, so adding changes nothing and reducing leaves 3: three slips and 3 x 4
        // = 12 food.
        Press(choice.btnAdd);
        Press(choice.btnReduce);
        Assert.Equal(("3", "12", "3 / 4"), (choice.labelCount.Text, choice.foodCost.Text, choice.slips.Text));
        Press(choice.btnRaid);
        TakeLoot();
        Assert.Equal((3, 8, 1), (Game.Line.Last<MsgCampaignRaidReq>(MSG_CAMPAIGN_RAID_REQ).raidCount, Food, CampaignMgr.Instance.raidTicket));

        Assert.Equal("4", SetUp.labelRaidFoodCost!.Text);
        // With 8 food and one slip the maximum is a single raid. It takes 4 food and leaves the
        // slip.
        Press(SetUp.btnRaids);
        UntilDialog("RaidCampaign");
        Press(The<DialogRaidCampain>().btnMax);
        Press(The<DialogRaidCampain>().btnRaid);
        TakeLoot();
        Assert.Equal((4, 1), (Food, CampaignMgr.Instance.raidTicket));      // a single one is paid like any other
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_raid_gives_the_food_back()
    {
        Begin(food: 500);
        Game.Given(player => player.Data.campaignHistory.Find(record => record.name == "C1_E3_Tier1")!.score = 60);
        // The given player's record says 60 while the client's own history says 100, so the client
        // sends the raid and the refusal comes with the answer.
        CampaignMgr.Instance.UpdateCampaignHistory(new() { name = "C1_E3_Tier1", score = 100 });
        CampaignMgr.Instance.RaidCampaign(new UIInventoryItemDetailFrom { link = "C1_E3_Tier1" });
        // Food is taken as soon as the raid is asked for, before any answer; the refusal brings it
        // back to 500.
        Assert.Equal(496, Food);
        Game.UntilAnswered();
        Assert.Equal(500, Food);
        // A raid on another stop is then paid as usual, so the refusal has blocked nothing.
        CampaignMgr.Instance.RaidCampaign(new UIInventoryItemDetailFrom { link = "C1_E2_Tier1" });
        TakeLoot();
        Assert.Equal(496, Food);
    }

    [Fact]
    public void A_second_tap_while_the_first_raid_is_awaited_does_nothing()
    {
        Begin(food: 500);
        // Worked out once, so that each tap lands on the same spot whatever the button does
        // meanwhile.
        var raid = Ui.Testing.UiHost.CentreOf(SetUp.btnRaid!.Node);
        Game.Line.Hold(MSG_CAMPAIGN_RAID_REQ);
        Game.Hand.Click(raid);
        Game.Hand.Click(raid);
        // The third tap comes 40 steps later with the answer still held back, so the raid must
        // stay barred for the whole wait.
        Settle();
        Game.Hand.Click(raid);
        Game.Line.Release();
        TakeLoot();
        Assert.Equal((1, 496), (Game.Line.Count(MSG_CAMPAIGN_RAID_REQ), Food));
        // After the answer the button works again: 496 - 4 = 492.
        Press(SetUp.btnRaid);
        TakeLoot();
        Assert.Equal(492, Food);
    }

    [Fact]
    public void Too_little_food_offers_more_and_sends_nothing()
    {
        // One less than the price of 4.
        Begin(food: 3);
        Press(SetUp.btnRaid);
        UntilDialog("ResourceRecharge");
        Assert.Equal((0, 3), (Game.Line.Count(MSG_CAMPAIGN_RAID_REQ), Food));
    }

    [Fact]
    public void An_items_source_raids_its_own_tier()
    {
        Game.Given(player => player.AtStop("C2_E1").Data.campaignHistory.Add(new() { name = "C1_E2_Tier2", score = 90 }));
        Home();
        var refreshed = 0;
        var source = new UIInventoryItemDetailFrom { link = "C1_E2_Tier2" };
        source.triesUpdate += () => refreshed++;
        CampaignMgr.Instance.RaidCampaign(source);
        // TakeLoot would not do here, because it waits for the set-up screen and this raid starts
        // from home.
        UntilDialog("PveRaidResult");
        Assert.Equal((2, 1), (Game.Line.Last<MsgCampaignRaidReq>(MSG_CAMPAIGN_RAID_REQ).raidCampaignTier, refreshed));
        Assert.Equal(8, CampaignMgr.GetRaidFoodCost("C1_E2"));
    }

    [Fact]
    public void A_unit_among_the_loot_joins_at_once()
    {
        Home();
        var reply = new MsgCampaignRaidRsp { raidCount = 1 };
        reply.rewards.Add(new() { thing = GameThing.GameHero, key = "Hero_Tibb", count = 1, unit = new() { id = "Hero_Tibb", level = 1, star = 2 } });
        CampaignMgr.HandleCampaignRaidRsp(reply);
        // With create: false the lookup can't make the unit itself, so only the reply can have
        // brought it.
        Assert.NotNull(HeroMgr.GetUnit("Hero_Tibb", create: false));
    }

    [Fact]
    public void A_level_that_a_raid_has_brought_is_told_after_its_spoils_and_once()
    {
        Begin(food: 500);
        // One point short of the next level, so whatever experience the raid brings lifts the
        // player from 20 to 21.
        Game.Given(static player => player.Earn(GameThing.GameExp, Realm.Design.Row("LevelInfo", "20").Int("Xp To Next Level") - 1));
        var told = new List<string?>();
        GameUI.OnDialogOpened += (dialog, _) => told.Add(dialog);
        Press(SetUp.btnRaid);
        UntilDialog("PveRaidResult");
        Press(The<UIPveRaidResultPanel>().btnOK);
        UntilDialog("PlayerLevelUp");
        Assert.Equal("Level 21", Game.Text("labelLevelTo"));
        GameUI.CloseDialog("PlayerLevelUp");
        // Leaves time for a second telling to open; the list must still hold the dialog exactly
        // once.
        Game.Step(120);
        Assert.Single(told, "PlayerLevelUp");
    }

    [Fact]
    public void Splinters_of_a_hero_who_is_missing_tell_how_near_he_is()
    {
        Begin(food: 500);
        Press(SetUp.btnRaid);
        TakeLoot();
        var reply = new MsgCampaignRaidRsp { raidCount = 1 };
        reply.rewards.Add(new() { thing = GameThing.GameItem, key = "Stone_Hero_Ivo", count = 3 });
        CampaignMgr.HandleCampaignRaidRsp(reply);
        UntilDialog("HeroRelicGains");
        Assert.Equal("3", Game.Text("relicCurrent"));
        // The test clicks nothing here: the splinters' dialog has to go by itself before the loot
        // can be taken.
        Game.Until(static () => !GameUI.IsDialogOpened("HeroRelicGains"));
        TakeLoot();
    }

    [Theory]
    [InlineData("C1_E6", "C1_E2", false)]       // before the Old Hedge is won
    [InlineData("C1_E7", "C1_E2", true)]
    [InlineData("C2_E1", "C1_E7", false)]       // a boss
    public void A_mastered_stop_offers_a_raid_once_raids_are_open(string reached, string stop, bool isOffered)
    {
        Game.Given(player => player.AtStop(reached));
        Home();
        // Opens the set-up without the map, since the stop asked about need not be on the page
        // shown for the one reached.
        CampaignMgr.SetupCampaign(CampaignMgr.GetResCampaignInfo(stop)!, 1);
        CampaignMgr.OpenCampaign(stop);
        UntilScreen("BattlePveSetup");
        Settle();
        Assert.Equal(isOffered, SetUp.btnRaid!.Node.ActiveInScene);
    }

    /// <summary>
    /// Starts at C1_E7, where the theory above finds C1_E2 open to raids. The player is changed
    /// before Home, and slips are 0 unless a test needs them.
    /// </summary>
    void Begin(int food, int slips = 0)
    {
        Game.Given(player => player.AtStop("C1_E7").AtLevel(20).With(GameThing.GameFoodCurrency, food).With("RaidTicket", slips));
        Home();
        ToMap();
        ToSetUp("C1_E2");
    }

    /// <summary>
    /// Needs the set-up beneath the result, as it waits for that screen after closing it.
    /// </summary>
    void TakeLoot()
    {
        UntilDialog("PveRaidResult");
        var result = The<UIPveRaidResultPanel>();
        Assert.NotEmpty(result.lootRoot.Children);
        Press(result.btnOK);
        UntilScreen("BattlePveSetup");
    }
}
