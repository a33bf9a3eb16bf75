/*
 * Plays a hero's awakening through the interface: ten shards are joined into a scroll, the scroll
 * begins a trial, and its boss is fought over several tries until the hero awakens. GivenCompany
 * prepares the player in the realm, BeginTrial brings him to the Trial screen, Fight plays one
 * battle up to its report, and Resume leads from that report back to the trial. Each of these
 * steps counts on the screen that the one before has left open. The tests then look at the screen,
 * the units and the purse, and some compare the numbers with those of a fresh login.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class AwakeningTests : LongTableTest
{
    const string SHARD = "Shard_Kindled_Hero_Brann", SCROLL = "Scroll_Kindled_Hero_Brann";

    GameScreenBattleAwakeningSetup Trial => The<GameScreenBattleAwakeningSetup>();

    [Fact]
    public void Shards_are_found_on_the_road_the_missing_ones_bought_and_all_joined_into_a_scroll()
    {
        GivenCompany();
        Game.Given(player =>
        {
            // Seven finds bring 7 of the 10 shards, so three are left to buy.
            for (var finds = 0; finds < 7; finds++) player.Give(Realm.Loot.All("C3_Finds"));
            player.With(GameThing.GameGemCurrency, 100);
        });
        ToAwakening();
        Click("btnLeft");
        Settle();
        Click("btnRight");
        Settle();
        Assert.True(Shows("7/10"));
        Game.Hand.Click(ShardPage("7/10").btnShardBuy!.Node);
        UntilDialog("SpecialItemBuy");
        Settle();
        Click("btnMax", "btnConfirm");
        Game.UntilAnswered();
        Settle();
        // Three shards have taken 60 of the 100 gems, 20 for each.
        Assert.Equal((10, 40), (Count(SHARD), Player.gemCurrency));

        Game.Hand.Run(3);
        Game.Hand.Back();       // what he has bought
        UntilScreen("Hero");
        Twice("btnUnlock", MSG_SHARD_UNLOCK_SCROLL_REQ);
        UntilDialog("UnlockScroll");
        Click("buttonStageClose");
        Settle();
        Assert.Equal((0, 1), (Count(SHARD), Count(SCROLL)));
        Assert.True(Says("AWAKENING/BEGIN"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_boss_keeps_his_wounds_over_dearer_tries_and_a_restart_until_the_hero_awakens()
    {
        BeginTrial();
        var prices = new List<string>();
        var progress = 0;
        while (progress < 10_000)
        {
            // Counts the tries already made, so a boss who will not fall fails the test before a
            // seventh fight instead of looping on.
            Assert.InRange(prices.Count, 0, 5);
            // The realm counts progress in ten-thousandths and the bar from 0 to 1: 2,500 has to
            // show as 0.25, give or take 0.02.
            Assert.Equal(progress / 10_000f, Trial.battleProgress!.Value, tolerance: 0.02f);
            prices.Add(Trial.costFood!.Text);
            var result = Fight().awakeningResult!;
            Assert.True(result.progress > progress);
            progress = result.progress;
            // The restart follows the first try, so the second price and the boss's wounds are
            // read in a program started anew. The try that completes the trial is not resumed, for
            // the awakening's dialog comes instead.
            if (progress < 10_000) Resume(afterRestart: prices.Count == 1);
        }
        // This also demands at least three tries, as a shorter list would not be equal.
        Assert.Equal(["0", "6", "12"], prices.Take(3));

        UntilDialog("HeroAwakenedEx");
        Assert.True(Shows("Brann has awakened"));
        Click("buttonStageClose");
        UntilScreen("Hero");
        Assert.Equal(BRANN, PlayerSnapshot.Shown().GetCurrentSelectedHero()!.info.id);
        Assert.Equal("KINDLED", Unit(BRANN).awakening!.selected);
        Assert.Null(AwakeningMgr.GetAwakeningTrial(BRANN));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Who_watches_his_try_again_comes_back_to_the_hero()
    {
        BeginTrial();
        Fight();
        Game.Step(60);
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, CombatMgr.Instance.BattleId);
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState && GameUI.CurrentScreen == CombatMgr.CombatUIName);
        Click("CombatPause", "btnLeave");
        UntilScreen("Hero");
    }

    [Fact]
    public void A_trial_that_lapses_closes_its_screen_and_returns_the_scroll()
    {
        BeginTrial();
        // The scroll is spent when the trial begins, so the one counted at the end has been given
        // back.
        Assert.Equal(0, Count(SCROLL));
        Game.Pass(TimeSpan.FromDays(7));
        UntilScreen("Hero");
        Settle();
        Choose(BRANN);
        UntilScreen("Hero");        // the town tells him what he has missed
        Click("buttonAwaken");
        Game.UntilAnswered();
        Assert.Equal(1, Count(SCROLL));
        Assert.True(Says("AWAKENING/BEGIN"));
    }

    [Fact]
    public void A_free_try_whose_trial_lapses_gives_no_food_back()
    {
        BeginTrial();
        StartFight();
        // The trial lapses while the battle is still running. The first try costs 0, so the
        // retreat has nothing to refund.
        Game.Pass(TimeSpan.FromDays(7));
        CombatMgr.Instance.Retreat();
        Assert.Empty(Game.FinishBattle().rewards);
    }

    [Fact]
    public void Of_two_awakenings_either_is_chosen_and_its_look_can_be_hidden()
    {
        GivenCompany();
        Game.Given(player => player.Unit(BRANN).awakening = new() { awakenings = { "KINDLED", "GILDED" }, selected = "GILDED" });
        ToAwakening();
        // The realm refuses the first choice, and the model has to keep "GILDED"; the same choice
        // goes through the second time.
        Game.Line.Refuse(MSG_HERO_AWAKENING_SELECT_REQ, ErrorCode.HERO_LOCKED);
        Click("btnOption", "KINDLED");
        Game.UntilAnswered();
        Settle();
        Assert.False(Shows("Kindled · Banked Fire"));
        Assert.Equal("GILDED", Look);

        Click("btnOption", "KINDLED", "btnClose");
        Game.UntilAnswered();
        Settle();
        Assert.True(Shows("Kindled · Banked Fire"));
        Assert.Equal("KINDLED", Look);

        // Two quick taps have to end with the look hidden; if each of them switched it, it would
        // be back.
        Game.Hand.DoubleClick(Game.Hand.Find("btnCheckBox"));
        Settle();
        Assert.True(string.IsNullOrEmpty(Look));

        Game.Restart();
        UntilScreen("Manor");
        Game.ToDeploy("C1_E1");
        var brann = CombatMgr.Instance.PlayerHeroes.Single(fighter => fighter.memHero!.id == BRANN);
        // Hiding the look must not cost the hero the ability of the awakening he has chosen.
        Assert.Contains(brann.abilities, ability => ability.ability == "Awake_BrannKindled");
    }

    /// <summary>
    /// Taken from the model on show and not from the player's data, so it tells what is really
    /// seen.
    /// </summary>
    static string? Look => HeroViewer.Instance!.Model!.Get<CharacterDef>()!.awakeningType;

    /// <summary>
    /// Finds the page by its count, such as "7/10"; Single throws if no page or more than one shows
    /// it.
    /// </summary>
    UIAwakeningShards ShardPage(string count) => Screen.Node.GetAllDown<UIAwakeningShards>().Single(page => page.labelShard!.Text == count);

    /// <summary>The company of the fourth chapter's beginning.</summary>
    void GivenCompany() => Game.Given(player =>
    {
        player.AtStop("C4_E1").AtLevel(28).With(GameThing.GameFoodCurrency, 100);
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Awakening };
        player.Data.battleTeam.Add(team);
        // Looks for a unit before adding it, so that one he already has is not doubled. The team
        // holds ids, so each unit must exist first.
        foreach (var kind in new[] { BRANN, "Hero_Maren", "Hero_Vesper", "Hero_Sorrel", "Troop_Boar", "Troop_HedgeArcher" })
            team.heroes.Add(new() { unitId = (player.FindUnit(kind) ?? player.AddUnit(kind)).id });
        // Comes after the team is filled, so that the units just added are raised too. Experience
        // is set along with the level to agree with it.
        foreach (var unit in player.Company)
        {
            unit.star = 3;
            unit.level = 28;
            unit.exp = Realm.Growth.ExpOf(28);
        }
    });

    void ToAwakening()
    {
        ToLongTable();
        Click("buttonAwaken");
    }

    /// <summary>The second tap comes before the reply to the first.</summary>
    void Twice(string button, MessageId request)
    {
        Game.Line.Hold(request);
        // Found once, before the first tap, so that both taps go to the same node.
        var found = Game.Hand.Find(button);
        for (var taps = 0; taps < 2; taps++)
        {
            Game.Hand.Click(found);
            // Gives the client time to act on a tap while the reply is still held back.
            Game.Step(5);
        }
        Game.Line.Release();
        Assert.Equal(1, Game.Line.Count(request));
    }

    void BeginTrial()
    {
        GivenCompany();
        Game.Given(player => player.With(SCROLL));
        ToAwakening();
        // Uses up the scroll given above, and checks on the way that an impatient second tap
        // begins no second trial.
        Twice("btnTrigger", MSG_HERO_AWAKENING_START_REQ);
        UntilScreen("Trial");
        Settle();
        Assert.Equal("icon_item_scroll_kindled", Trial.scrollIcon!.Get<Picture>()!.MainTexture?.Name);
    }

    MsgCombatEndRsp Fight()
    {
        StartFight();
        return Game.FinishBattle();
    }

    void StartFight()
    {
        Click("btnEnterBattle");
        UntilScreen("BattlePveEditTeam");
        Settle();
        Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        // Also checks that the purse falls by just the price on the button.
        Game.StartBattle();
    }

    void Resume(bool afterRestart)
    {
        Game.Hand.Run(6);
        Click("buttonConfirm");
        UntilScreen("Hero");
        Settle();
        if (afterRestart)
        {
            Game.Restart();
            UntilScreen("Manor");
            // A restart ends in the Manor, so he has to go in again before a hero can be chosen.
            Enter();
        }
        Choose(BRANN);
        Click("buttonAwaken", "resumeBtn");
        UntilScreen("Trial");
        Settle();
    }
}
