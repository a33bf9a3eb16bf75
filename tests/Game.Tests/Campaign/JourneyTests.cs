/*
 * Follows a player from the town over the map into battle and back, and checks what each step
 * costs, gives and asks of the server. The way leads from a stop to its set-up, then the editor,
 * then the deployment, and a test leaves it where its question is answered. Requests are held,
 * refused or counted on the game's line, to see how the confirm button copes with slow or failed
 * answers. Food is read before a payment and compared after it.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class JourneyTests : RoadTest
{
    [Fact]
    public void A_new_player_goes_from_the_town_into_two_battles_and_home()
    {
        Home();
        ToMap();
        AssertPage(1);
        // One letter for each of the seven stops: the first is open, the others are shut. After a
        // victory the same text begins with W and the open mark moves on by one.
        Assert.Equal("RLLLLLL", Stops);
        Assert.True(Shows("The Lower\nGate"));
        Tap("C1_E2");
        Settle();
        Assert.Equal("RegionSelect", GameUI.CurrentScreen);

        Assert.Equal("Parcel_Carver", Assert.Single(Stop("C1_E1").Node.GetAllDown<UIRewardItemBase>()).gameThingInfo!.itemId);     // the first of two
        ToSetUp("C1_E1");
        var food = Food;
        Assert.Equal("4", SetUp.labelOtherFoodCost!.Text);
        var verdict = Fight();

        Assert.Equal("WRLLLLL", Stops);
        Assert.Equal(PlayerMgr.CalcScoreStar(verdict.score), Stop("C1_E1").stars.Count(star => star.Active));
        Assert.Null(Stop("C1_E1").Node.GetDown<UIRewardItemBase>());
        Assert.NotNull(Stop("C1_E2").Node.GetDown<UIRewardItemBase>());
        // Each level gained on the way pays food too. Range takes a start and a count, so a player
        // now at level 3 adds the rewards of levels 2 and 3, and one still at level 1 adds
        // nothing.
        Assert.Equal(food - 4 + Enumerable.Range(2, Player.level - 1).Sum(level => PlayerMgr.GetLevelStaticInfo(level).foodReward), Food);

        ToSetUp("C1_E2");
        Fight();
        Assert.Equal("WWRLLLL", Stops);
        Press(The<GameScreenRegionSelect>().btnBack);
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
        Game.Restart();
        UntilScreen("Manor");
        ToMap();
        Assert.Equal("WWRLLLL", Stops);
    }

    [Fact]
    public void A_double_click_on_confirm_asks_for_one_battle()
    {
        Home();
        ToMap();
        ToSetUp("C1_E1");
        ToEditor();
        // The point is taken beforehand, so the second click lands on the same spot whatever the
        // first one did to the button.
        var confirm = Ui.Testing.UiHost.CentreOf(Game.Hand.Find("btnFight"));
        // While the answer is held back, both clicks fall into the time in which the battle is
        // asked for but not yet begun.
        Game.Line.Hold(MSG_COMBAT_INIT_REQ);
        Game.Hand.Click(confirm);
        Game.Hand.Click(confirm);
        Settle();
        Game.Line.Release();
        Game.Until(() => CombatMgr.Instance.IsInDeploy);
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_INIT_REQ));
    }

    [Fact]
    public void After_a_refusal_the_next_try_need_not_wait()
    {
        Home();
        ToMap();
        ToSetUp("C1_E1");
        ToEditor();
        Game.Line.Refuse(MSG_COMBAT_INIT_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Game.Click("btnFight");
        Game.UntilAnswered();
        // Back is pressed only when a dialog is there to close; without one it could leave the
        // editor.
        if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        Settle();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy);
    }

    [Fact]
    public void The_hard_way_has_stronger_enemies_and_its_own_loot_and_price()
    {
        // The stop before C2_E1 are won by the set-up of the player; the added record on the
        // second tier makes C1_E2 show its hard way.
        Game.Given(player => player.AtStop("C2_E1").Data.campaignHistory.Add(new() { name = "C1_E2_Tier2", score = 40 }));
        Home();
        ToMap();
        Game.Click("prevRegion");
        Settle();
        Assert.EndsWith("Hard", Stop("C1_E2").tierLabel.Text);
        ToSetUp("C1_E2");
        Assert.Equal("8", SetUp.labelOtherFoodCost!.Text);

        var easy = CampaignMgr.GetCampaignInfo("C1_E3", 1);
        var hard = CampaignMgr.GetCampaignInfo("C1_E3", 2);
        Assert.True(hard.enemiesPower > easy.enemiesPower);
        Assert.Equal(UIUtility.NumFormat(CampaignMgr.GetCampaignInfo("C1_E2", 2).enemiesPower), SetUp.labelEnemiesPower!.Text);
        Assert.Contains(hard.loots, loot => loot.thing == GameThing.GameGemCurrency);
        Assert.DoesNotContain(easy.loots, loot => loot.thing == GameThing.GameGemCurrency);

        ToEditor();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Assert.Equal("8", Game.Text("costValue"));
        // Read after the deployment has opened and before the battle starts, since starting is
        // what takes the price. The battle is not finished, so no reward for a new level disturbs
        // the sum.
        var food = Food;
        Game.StartBattle();
        Game.UntilAnswered();
        Assert.Equal(food - 8, Food);
    }

    [Fact]
    public void Without_food_more_is_offered_instead_of_the_editor()
    {
        // One less than the price of 4 that C1_E1 asks.
        Game.Given(player => player.With(GameThing.GameFoodCurrency, 3));
        Home();
        ToMap();
        ToSetUp("C1_E1");
        Press(SetUp.btnEnterBattle);
        UntilDialog("ResourceRecharge");
        Assert.Equal("BattlePveSetup", GameUI.CurrentScreen);
    }

    [Fact]
    public void A_company_that_only_lacks_food_is_kept()
    {
        Game.Given(static player => player.AtStop("C3_E8"));        // the keeper of a chapter's end is met with a company of its own
        Home();
        ToMap();
        ToSetUp("C3_E8");
        ToEditor();
        // The food is taken away only now, because without it the set-up would not have let him
        // into the editor. What is left to refuse is the confirm button.
        Game.Given(static player => player.With(GameThing.GameFoodCurrency, 0));
        Game.Click("btnFight");
        Assert.True(Shows(UIUtility.GetLocal("ERROR/CAMPAIGN_LACK_FOR_FOOD")));
        Game.AssertSameAfterLogin();
    }
}
