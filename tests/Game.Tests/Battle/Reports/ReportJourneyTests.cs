/*
 * Real battles are fought through the game's own screens, and the report that follows is read and
 * clicked as a player would. Win and Retreat go through Begin, which starts from Home, opens the
 * region, enters the stop and starts the battle; both return the verdict, against which the tests
 * compare what the screen shows. Setup through Game.Given comes before the battle, because the
 * report depends on the player's state at that time. TakeChest and CloseLevelUp then clear the
 * dialogs that a first victory puts in front of its buttons.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Reports of real battles against the realm.</summary>
public sealed class ReportJourneyTests : TownTest
{
    /// <summary>
    /// Food for exactly one battle, so a test that grants this much can fight once and is then
    /// refused.
    /// </summary>
    const int FOOD_COST = 4;

    UICombatReportVictory Victory => The<UICombatReportVictory>();
    UICombatReportDefeat Defeat => The<UICombatReportDefeat>();

    static int Food => Player.GetResource(ResourceType.ResFoodCurrency);

    [Fact]
    public void A_first_victory_lights_its_stars_opens_its_chest_and_tells_of_the_new_level_before_it_lets_go()
    {
        // One point short of level 2, so whatever experience the win brings makes the level
        // change.
        Game.Given(player => player.Earn(GameThing.GameExp, Realm.Design.Row("LevelInfo", "1").Int("Xp To Next Level") - 1));
        var verdict = Win("C1_E1");
        var stars = PlayerMgr.CalcScoreStar(verdict.score);
        // The way out stays hidden until stars, chest and level have been shown.
        Assert.False(Sees("buttonConfirm"));
        Assert.Equal(($"{stars}", "21"), (Game.Text("starNum"), Game.Text("starCap")));
        for (var lit = 1; lit <= 3; lit++)
        {
            // All three star roots appear one after another, however many were earned; the count
            // inside the loop would catch two coming at once. How many are won shows in the "on"
            // child, which is counted below.
            Game.Until(() => Victory.tagScoreStarsRoots[lit - 1].Active);
            Assert.Equal(lit, Victory.tagScoreStarsRoots.Count(star => star.Active));
        }
        Assert.Equal(stars, Victory.tagScoreStarsRoots.Count(star => star.Child("star_large/star_large_on")!.Active));
        var tiles = Victory.rewardItemRoot!.Children.Count;
        Game.Hand.Click(Victory.rewardItemRoot.Children[0]);        // fails unless it is in sight

        TakeChest();
        UntilDialog("PlayerLevelUp");
        // What the chest held is added to the tiles that were there before, so both lists together
        // make the total.
        Assert.Equal(tiles + verdict.rewardsFirstConquering.Count, Victory.rewardItemRoot.Children.Count);
        CloseLevelUp();
        Game.Until(() => Sees("buttonConfirm"));

        var panel = The<GameScreenCombatReport>().playerInfo!;
        var now = PlayerSnapshot.Instance.PlayerInfo!;
        Assert.Equal(("2", "XP + 14", $"New stars: {stars}"), (panel.labelLevel!.Text, panel.labelAddExp!.Text, panel.labelUnlockStars!.Text));
        Assert.Equal((float)now.expCurrent / now.expTotal, panel.meterExp!.Value, 0.001f);
        // Troops are in the verdict too but get no item here, and the items keep the verdict's
        // order.
        var heroes = verdict.resultHeroes.Where(entry => HeroMgr.GetUnitClass(entry.hero!.id) == UnitClass.HERO);
        Assert.Equal(heroes.Select(entry => $"{entry.hero!.level}"), Victory.heroItemRoot!.GetAllDown<UIReportHeroItem>().Select(item => item.labelLevel!.Text));

        // The second press falls where the button was, and must neither leave twice nor bring the
        // level dialog back.
        ClickTwice(Victory.buttonConfirm!);
        Assert.False(GameUI.IsDialogOpened("PlayerLevelUp"));
        UntilScreen("RegionSelect");
        Game.Step(120);
        Assert.False(GameUI.IsDialogOpened("PlayerLevelUp"));       // he knows it
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Tibb_can_join_the_team_as_soon_as_he_is_won()
    {
        Game.Given(player => Trained(player.AtStop("C1_E4")));
        Win("C1_E4");
        Assert.Contains(Player.HeroMgr.ReadyHeroes, hero => hero.info.id == "Hero_Tibb");
        Assert.Equal("Hero_Tibb", Victory.rewardItemRoot!.Children[0].Get<UIRewardItemBase>()!.gameThingInfo!.id);
        TakeChest();

        Game.Until(() => GameUI.IsDialogOpened("HeroSummoned"));
        // The report moves to a hidden layer while the hero is presented, and is back as soon as
        // the dialog closes, with no frame in between.
        Assert.Equal(Layers.Find("Hidden"), Victory.Node.Layer);
        GameUI.CloseDialog("HeroSummoned");
        Assert.Equal(Layers.Find("UI"), Victory.Node.Layer);
    }

    [Fact]
    public void The_win_that_opens_a_chapter_still_counts_the_stars_of_its_own_and_brings_the_level_for_the_next()
    {
        Game.Given(player =>
        {
            // The experience is the sum that the six earlier stops pay at tier 1, so the level
            // comes from an ordinary walk along the road and not from a number chosen here.
            player.AtStop("C1_E7").Earn(GameThing.GameExp, Enumerable.Range(1, 6).Sum(static stop => Realm.Road.Tier($"C1_E{stop}", 1).Int("Player Xp")));
            foreach (var unit in player.Company) unit.level = 20;
        });
        var verdict = Win("C1_E7");
        // By now the current region is the next one, whose number of stops isn't 7. The label must
        // still count the region of the battle: 18 stars held before, plus those of this win, out
        // of 21.
        Assert.NotEqual(7, CampaignMgr.GetChapterCampaignInfos(CampaignMgr.RegionNo).Count);
        Assert.Equal(($"{18 + PlayerMgr.CalcScoreStar(verdict.score)}", "21"), (Game.Text("starNum"), Game.Text("starCap")));
        TakeChest();
        UntilDialog("PlayerLevelUp");
        Assert.EndsWith("Now open to you: The Long Weir.", Game.Text("labelTip"));
    }

    [Fact]
    public void Once_more_asks_for_one_battle_and_only_with_food()
    {
        // The first battle uses up all of it, so the retry further down has none left.
        Game.Given(player => player.AtStop("C1_E5").AtLevel(20).With(GameThing.GameFoodCurrency, FOOD_COST));
        Win("C1_E1");
        Assert.Equal(("Once more", $"{FOOD_COST}"), (Game.Text("labelRetry"), Game.Text("labelRetryFoodCost")));
        Game.Until(() => Sees("noStarUnlockRoot"));
        Game.Click("buttonRetry");
        UntilDialog("ResourceRecharge");
        GameUI.CloseDialog("ResourceRecharge");
        UntilScreen("CombatReport");
        // The refused retry sent nothing: the one request is that of the first battle.
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_INIT_REQ));

        Game.Given(player => player.With(GameThing.GameFoodCurrency, FOOD_COST));
        // While the request is held back the report stays open and can still be clicked, which is
        // the moment this part is about.
        Game.Line.Hold(MSG_COMBAT_INIT_REQ);
        ClickTwice(Victory.buttonRetry!);
        Game.Step(10);
        Game.Hand.Click(The<GameScreenCombatReport>().btnStats!.Node);
        UntilDialog(GameDialogCombatStats.DIALOG_NAME);         // which goes with the report
        Game.Line.Release();
        UntilScreen("CombatDeploy");
        // One request more than before, although the button was pressed twice.
        Assert.Equal(2, Game.Line.Count(MSG_COMBAT_INIT_REQ));
    }

    [Fact]
    public void A_retreat_gives_the_food_back_and_leads_to_the_team_for_another_try()
    {
        Game.Given(player => player.AtStop("C1_E5").With(GameThing.GameFoodCurrency, 10));
        Retreat("C1_E5");
        // The player has 10 again, just as before the battle.
        Assert.Equal(("Your food comes back.", 10), (Game.Text("labelRewardCustomised"), Food));
        ClickTwice(The<GameScreenCombatReport>().btnStatsDefeat!);
        UntilDialog(GameDialogCombatStats.DIALOG_NAME);
        Game.Click("btnShare");
        UntilDialog("ReplayShare");
        Assert.Equal("Look at this battle: Nettle Steps", Game.Text("labelBattle"));
        Game.Hand.Back();
        UntilDialog(GameDialogCombatStats.DIALOG_NAME);
        Game.Hand.Back();
        UntilScreen("CombatReport");
        ClickTwice(Defeat.buttonRetry!);
        // After a defeat the retry goes to the team screen, unlike the one after a victory, which
        // goes straight to deployment.
        UntilScreen("BattlePveEditTeam");
    }

    [Fact]
    public void The_advice_of_a_defeat_opens_the_unit_that_it_is_about()
    {
        Game.Given(player => player.AtStop("C1_E5").AtLevel(5).With("Minor_XP_Hero", 3));
        var verdict = Retreat("C1_E5");
        var advice = Defeat.hintPanelList.FindAll(hint => hint.root!.Active);
        Assert.Equal((2, DefeatHintType.Level), (advice.Count, advice[0].type));
        var hero = advice[0].heroId;
        // The advice is about the first unit of the verdict, and the same id must reach the hero
        // screen.
        Assert.Equal(verdict.resultHeroes[0].hero!.id, hero);

        Game.Click("hintLevelShow");
        UntilScreen("Hero");
        Assert.Equal(hero, PlayerSnapshot.Instance.DefeatHintUnitId);
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        UntilScreen("Manor");
    }

    [Fact]
    public void Who_goes_from_the_market_into_another_battle_does_not_come_back_to_the_first_ones_report()
    {
        Game.Given(player => player.AtStop("C1_E5").With(GameThing.GameFoodCurrency, 10));
        Retreat("C1_E5");
        // The shop is opened from the report, so the way back from it would lead there if the new
        // battle did not replace it.
        PremiumShopMgr.Instance.OpenShop("resources", "test", true);
        UntilScreen("Emporium");
        Enter("C1_E1");
        var seen = new List<string>();
        // Five steps at most, so a loop between two screens ends in a failed comparison and not in
        // an endless test.
        while (seen.Count < 5 && GameUI.CurrentScreen != "Manor")
        {
            Game.Until(static () => GameUI.IsIdle);
            Game.Step(30);
            Game.Hand.Back();
            Game.Step(60);
            // The screen's name counts only after the change has settled; read earlier it could
            // still be the old one.
            Game.Until(static () => GameUI.IsIdle);
            seen.Add(GameUI.CurrentScreen!);
        }
        Assert.Equal(["BattlePveEditTeam", "Emporium", "RegionSelect", "Manor"], seen);
    }

    static void Trained(Realm.Player player)
    {
        player.AtLevel(20);
        foreach (var unit in player.Company) player.Train(unit, 100_000);
    }

    MsgCombatEndRsp Win(string stop)
    {
        Begin(stop);
        var verdict = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
        // Few enough frames that the report is still playing when the caller gets control.
        Game.Step(20);
        return verdict;
    }

    MsgCombatEndRsp Retreat(string stop)
    {
        Begin(stop);
        CombatMgr.Instance.Retreat();
        var verdict = Game.FinishBattle();
        Game.Step(60);
        return verdict;
    }

    void Begin(string stop)
    {
        Home();
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect, new() { EnterRegion = 1 });
        UntilScreen("RegionSelect");
        Enter(stop);
        Game.StartBattle();
    }

    void Enter(string stop)
    {
        // The stop is set before the team screen opens, since that screen is about the chosen
        // stop.
        CampaignMgr.SetupCampaign(CampaignMgr.GetResCampaignInfo(stop)!, 1);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam);
        UntilScreen("BattlePveEditTeam");
        Game.ToDeploy(stop);
    }

    void TakeChest()
    {
        UntilDialog("GameThingGains");
        Game.Until(() => Sees("btnOkay"));
        // The button can be seen before the dialog has settled, hence the extra frames before the
        // click.
        Game.Step(30);
        Assert.Equal("First time!", Game.Text("titleValue"));
        Game.Click("btnOkay");
    }

    void CloseLevelUp()
    {
        var close = The<GameDialogPlayerLevelUp>().buttonClose.Node;
        Game.Until(() => close.Active);
        Game.Step(20);
        Game.Hand.Click(close);
        UntilScreen("CombatReport");
    }

    static void ClickTwice(Button button)
    {
        // The place is measured before the first click, because that click may take the button
        // away. The second then hits whatever lies there, as a hasty player's would.
        var place = UiHost.CentreOf(button.Node);
        Game.Hand.Click(button.Node);
        Game.Hand.Click(place);
    }
}
