/*
 * The set-up screen before a battle is tested with different providers of its data. OpenStop uses
 * the real CampaignMgr for stops on the road, while Offer builds a fake provider for the alliance
 * raid, the world boss and the dungeon. Open passes either one as the snapshot and waits for the
 * screen. The fakes record the calls made on them, so a test can raise an event and count with
 * CallsOf how the screen answered.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class SetupTests : EditorTest
{
    const string SETUP = "BattlePveSetup";

    GameScreenBattlePveSetup Setup => The<GameScreenBattlePveSetup>();

    void Open(object provider)
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen, new() { Snapshot = provider });
        UntilScreen(SETUP);
        Game.Step(40);
    }

    void OpenStop(string stop)
    {
        // The campaign has to be set up first, because CampaignMgr itself is then the provider the
        // screen reads from.
        CampaignMgr.SetupCampaign(CampaignMgr.GetResCampaignInfo(stop)!, 1);
        Open(CampaignMgr.Instance);
    }

    static T Offer<T>(UICampaignBaseInfo info) where T : class
    {
        info.campaignName = info.campaignDescription = "BATTLE";
        info.regionBg = "icon_region_ch1";
        // The fake hands out the same info object at every call of GetCampaignInfo.
        return Fake.Of<T>(fake => fake.On["GetCampaignInfo"] = _ => info);
    }

    static int CallsOf(object provider, string member) => Fake.Behind(provider).Calls.Count(call => call == member);

    [Fact]
    public void The_roads_own_editor_comes_without_a_transition_even_if_one_is_asked_for()
    {
        Home();
        OpenStop("C1_E1");
        Assert.All(Setup.uiWrapListHelper!.Node.GetAllDown<UIRewardItemDefault>(), static tile => Assert.InRange(tile.gameThingInfo!.count, 0, 1));     // the first gift may be a find, too
        var told = new List<string>();
        Log.OnMessage += (text, _, _) => told.Add(text);
        ContextUI.SwicthScreenWithDefaultSnapshot("BattlePveEditTeam", doTrans: true, forceToTab: 0);
        // A transition was asked for, but the log must say that none took place.
        Assert.Contains("SwitchScreen \"BattlePveEditTeam\" Success Transition(False)", told);
    }

    [Fact]
    public void A_stop_is_looked_over_and_fought_with_the_team_chosen_for_it()
    {
        Game.Given(player => player.AtStop("C1_E3"));
        Home();
        OpenStop("C1_E3");
        var stop = CampaignMgr.Instance.GetCampaignInfo();
        Assert.Equal(UIUtility.GetLocal("CAMPAIGN/C1_E3_NAME"), Setup.labelCampainName!.Text);
        Assert.Equal(("4", UIUtility.NumFormat(stop.enemiesPower)), (Setup.labelOtherFoodCost!.Text, Setup.labelEnemiesPower!.Text));
        Assert.False(Setup.tierRoot!.Active || Setup.btnRaid!.IsLive || Setup.btnRank!.IsLive);

        var loots = Setup.uiWrapListHelper!.Node.GetAllDown<UIRewardItemDefault>();
        foreach (var (item, howOften) in ((string, string)[])[("ChestSilverKey", "The first time"), ("Parcel_Carver", "Now and then")])
        {
            var loot = loots.Find(loot => loot.gameThingInfo!.itemId == item)!.Node;
            // The press is held for 40 frames to bring up the tip; the Up afterwards must take it
            // away.
            Touch(InputKind.Down, loot, frames: 40);
            Assert.Equal(howOften, The<UIPopLootItemPanel>().labelDropRate!.Text);
            Touch(InputKind.Up, loot, frames: 30);
            Assert.Null(The<UIPopBasePanel>());
        }

        Tap(Setup.btnEnterBattle!.Node);
        UntilScreen("BattlePveEditTeam");
        Tap(Slot(BRANN));
        Game.Hand.Back();       // another look at the foes
        UntilScreen(SETUP);
        Game.Step(30);
        Tap(Setup.btnEnterBattle.Node);
        UntilScreen("BattlePveEditTeam");
        // Brann was taken out before the player went back to the set-up, and the change must still
        // hold on the second visit.
        Assert.Equal("Sorrel Maren", Heroes);
        Tap(Slot(SORREL));

        Game.Line.Hold(MSG_COMBAT_INIT_REQ);
        var fight = UiHost.CentreOf(Editor.btnFight!.Node);
        Game.Hand.Click(fight);
        // The second click comes while the first request is held back, so a count of one proves
        // that it was ignored.
        Game.Hand.Click(fight);
        Game.Step(20);
        Game.Line.Release();
        Game.Until(() => GameUI.CurrentScreen == "CombatDeploy" && CombatMgr.Instance.IsInDeploy);
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_INIT_REQ));
        // The list also holds units other than heroes, so it is narrowed by the id prefix.
        Assert.Equal([MAREN], CombatMgr.Instance.PlayerHeroes.Select(hero => hero.memHero!.id).Where(id => id.StartsWith("Hero_")));
        // A fresh snapshot reads the stored campaign team, which shows that the choice was saved
        // and not just used for this fight.
        Assert.Equal([MAREN], new CampaignEditTeamSnapshot(CampaignMgr.TeamType).HeroIdList);

        Game.Restart();
        UntilScreen("Manor");
        OpenStop("C1_E3");
        Tap(Setup.btnEnterBattle!.Node);
        UntilScreen("BattlePveEditTeam");
        Assert.Equal("Maren", Heroes);
        Tab("spells");
        Assert.True(ShowsText("EDITTEAM/NO_SPELLS"));
    }

    [Fact]
    public void A_mastered_stop_offers_the_raid_and_the_hard_way_at_its_own_price()
    {
        // With the player at C3_E1, the first stop lies well behind and has its three stars.
        Game.Given(player => player.AtStop("C3_E1").AtLevel(16));
        Home();
        OpenStop("C1_E1");
        Assert.True(Setup.btnRaid!.IsLive && Setup.btnNewBossBattle!.IsLive);
        Assert.False(Setup.btnLeft!.IsLive || Setup.btnEnterBattle!.IsLive);
        Assert.Equal(3, Setup.stars!.stars.Count(star => star!.Active));

        Tap(Setup.btnRight!.Node);
        // The arrow leads to the hard way, which has its own price and no stars yet, hence no
        // raid.
        Assert.Equal("8", Setup.labelOtherFoodCost!.Text);
        Assert.DoesNotContain(Setup.stars.stars, star => star!.Active);
        Assert.False(Setup.btnRaid.IsLive || Setup.btnRight.IsLive);

        Tap(Setup.btnLeft.Node);
        var food = Player.GetResource(ResourceType.ResFoodCurrency);
        // Price and food are read before the tap, so the raid must cost exactly what the label
        // promised.
        var price = int.Parse(Setup.labelFoodCost!.Text);
        Tap(Setup.btnRaid.Node);
        Game.UntilAnswered();
        Assert.Equal(food - price, Player.GetResource(ResourceType.ResFoodCurrency));
    }

    [Fact]
    public void A_raid_of_the_alliance_shows_when_its_data_has_come_and_asks_anew_when_its_time_is_up()
    {
        Home();
        var raid = Offer<IAllianceRaidSetupInfoProvider>(new UIAllianceRaidCampaignInfo { foodCost = 9, resetTime = 2 });
        Open(raid);
        // Until the provider announces its data, the battle cannot be entered.
        Assert.False(Setup.btnEnterBattle!.IsLive);

        Fake.Raise(raid, nameof(raid.OnAllianceRaidDataUpdate));
        Assert.True(Setup.btnEnterBattle.IsLive && Setup.resetTime!.IsLive);
        Assert.Equal(("9", 0), (Setup.labelOtherFoodCost!.Text, CallsOf(raid, "ReqUpdate")));
        // The reset time of 2 runs out within the 200 frames, and the screen then asks the
        // provider for new data once.
        Game.Until(() => CallsOf(raid, "ReqUpdate") == 1, frames: 200);
    }

    [Fact]
    public void A_boss_who_is_beaten_already_sends_the_player_back_once()
    {
        Home();
        // An info with nothing filled in counts as a beaten boss. The update comes twice, but the
        // player must be sent back once.
        var boss = Offer<IBattleWorldBossSetupInfoProvider>(new UIWorldBossCampaignInfo());
        Open(boss);
        Fake.Raise(boss, nameof(boss.OnDataUpdate));
        Fake.Raise(boss, nameof(boss.OnDataUpdate));
        Assert.Equal(1, CallsOf(boss, "Back"));
    }

    [Fact]
    public void A_dungeon_that_closes_leads_back_to_the_regions()
    {
        Home();
        // The region screen goes on the stack first, so that there is a place to come back to when
        // the dungeon closes.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        UntilScreen("RegionSelect");
        // The closing time is a moment on the clock in milliseconds, here five seconds from now,
        // unlike the raid's reset time, which is a span.
        Open(Offer<IRandomDungeonSetupInfoProvider>(new UIRandomDungeonCampaignInfo { closeTime = QUtility.NowMilliSec + 5000 }));
        Assert.True(Setup.resetTime!.IsLive && Setup.btnRank!.IsLive);
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect", frames: 400);
    }

    [Fact]
    public void Only_the_first_structure_is_seen_and_all_keep_their_stages()
    {
        UnitClass[] classes = [UnitClass.STRUCTURE, UnitClass.HERO, UnitClass.STRUCTURE, UnitClass.TROOP];
        var models = GameScreenCombatSetupBase.ModelsOf([.. classes.Select(uc => new UIBattlePveHeroInfo { unitClass = uc })]);
        // The second structure is marked as not shown, not left out: four units still give four
        // models, so the troop stays fourth.
        Assert.Equal([false, false, true, false], models.Select(model => model.notShow));
    }
}
