/*
 * Plays the luck tree screen through taps and waits: chests opened with keys, heroes shaken from
 * the top branch, and the wheel with its eight cards. ToTree prepares the player and enters the
 * screen, Visit opens one sprite's view, and the other helpers wait for a dialog or a wheel state
 * before going on. Game.Line holds, refuses or cuts requests, so that the tests can see what the
 * client does before, without and after an answer. The button btnBack is the common sign: it is
 * hidden while an opening or a shake is under way and must return at its end.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class LuckTreeTests : TownTest
{
    GameScreenFortuneTeller Wheel => The<GameScreenFortuneTeller>();
    /// <summary>
    /// A won card is switched off but stays in rootList, so the active ones are counted: 8 on a
    /// full wheel, 0 on an empty one.
    /// </summary>
    int CardsInPlay => Wheel.rootList.Count(card => card.Node.Active);
    /// <summary>
    /// The item may be missing altogether once the last key is spent, which counts as 0.
    /// </summary>
    static int Keys => Player.GetItem("ChestGoldKey")?.number ?? 0;

    /// <summary>
    /// Level 20 is enough for the Mythical sprite, and 19 is not. The prices and key counts in the
    /// tests rely on the 5000 gems and 4 keys given here.
    /// </summary>
    void ToTree(int level = 20)
    {
        Game.Given(player => player.AtStop("C2_E3").AtLevel(level).With(GameThing.GameGemCurrency, 5000).With("ChestGoldKey", 4));
        Home();
        EnterTree();
    }

    /// <summary>
    /// Kept apart from ToTree so that a test can come back to the tree without giving the player a
    /// new start.
    /// </summary>
    void EnterTree()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.LuckTree, new() { BI = "test" });
        UntilScreen("LuckTree");
    }

    /// <summary>
    /// Frames pass before the tap so that the tree has come to rest, and after it so that the view
    /// has opened. The sprite's node name is built from the enum name, as in spriteDaily.
    /// </summary>
    void Visit(LuckSpriteType type)
    {
        Game.Step(40);
        Game.Click($"sprite{type}");
        Game.Step(40);
    }

    /// <summary>
    /// Legendary and Shining share the gold key view through the default case.
    /// </summary>
    static string ViewOf(LuckSpriteType type) => type switch
    {
        LuckSpriteType.Mythical => nameof(GameDialogMysteryChest),
        LuckSpriteType.Daily => nameof(UILuckTreeDailyReward),
        LuckSpriteType.Fortune => nameof(GameScreenFortuneTeller),
        _ => nameof(UILuckTreeGoldKeyView),
    };

    /// <summary>
    /// Goes from an open view to the hero screen and back again. The caller taps btnBack next, so
    /// the view has to have survived the trip.
    /// </summary>
    void LookAtTheCompany()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { BI = "test" });
        UntilScreen("Hero");
        Game.Step(60);
        Game.Click("buttonReturn");
        UntilScreen("LuckTree");
        Game.Step(40);
    }

    /// <summary>
    /// The wait comes first because the dialog may open some frames after the tap that asks for it.
    /// </summary>
    void Confirm(string dialog)
    {
        UntilDialog(dialog);
        Game.Click("buttonConfirm");
    }

    /// <summary>The line has been down for too long, and comes back.</summary>
    void TryAgain()
    {
        // The line must be up before the button is tapped, or the new attempt would be lost as
        // well. The button is taken from this dialog because others use the name buttonConfirm
        // too.
        UntilDialog("MessageTop");
        Game.Line.IsDown = false;
        Game.Hand.Click(The<GameDialogMessageTop>().buttonConfirm!.Node);
    }

    /// <summary>
    /// The wheel needs many frames to turn, hence the limit of 1000; the 30 after it let the new
    /// state settle before the next tap.
    /// </summary>
    void UntilWheel(GameScreenFortuneTeller.State state)
    {
        Game.Until(() => Wheel.CurrentState == state, frames: 1000);
        Game.Step(30);
    }

    /// <summary>
    /// The way back must stay hidden while the summons are shown and return only after they are
    /// closed.
    /// </summary>
    void CloseSummons()
    {
        Game.Until(() => GameUI.IsDialogOpened("HeroSummoned"));
        Assert.False(Sees("btnBack"));
        Game.Step(30);
        GameUI.CloseDialog("HeroSummoned");
        Game.Until(() => Sees("btnBack"));
    }

    [Fact]
    public void Each_sprite_opens_its_view_and_lets_the_player_go()
    {
        ToTree();
        // Covers the enum from Mythical up to None, so a sprite added between them also needs a
        // node, a title text such as LUCKTREE/TITLE_DAILY and the right answer from ViewOf.
        for (var type = LuckSpriteType.Mythical; type < LuckSpriteType.None; type++)
        {
            Visit(type);
            Assert.Equal(UIUtility.GetLocal($"LUCKTREE/TITLE_{type.ToString().ToUpperInvariant()}"), The<GameScreenLuckTree>().title.Text);
            Assert.True(Sees(ViewOf(type)));
            // The chosen sprite has flown to the centre mark.
            Assert.Equal(The<GameScreenLuckTree>().flyItemCenterTran.LocalPosition, World.Root.Find($"sprite{type}")!.LocalPosition);
            if (type == LuckSpriteType.Fortune) UntilWheel(GameScreenFortuneTeller.State.Ready);
            if (type == LuckSpriteType.Shining) LookAtTheCompany();
            Game.Click("btnBack");
        }
        Game.Step(5);
        Game.Click("btnExitScreen");
        UntilScreen("Manor");
    }

    [Fact]
    public void The_top_branch_that_has_grown_since_the_last_visit_bears_its_name()
    {
        ToTree(level: 19);
        Visit(LuckSpriteType.Shining);
        Game.Click("btnBack");
        Game.Step(60);
        Assert.False(Sees("spriteMythical"));
        Game.Click("btnExitScreen");
        UntilScreen("Manor");
        // The level rises while the player is away from the tree, so the branch is new at the next
        // entry.
        Player.level = 20;
        UntilDialog("PlayerLevelUp");
        GameUI.CloseDialog("PlayerLevelUp");
        Game.Step(60);
        EnterTree();
        Assert.True(Sees("spriteMythical"));
    }

    [Fact]
    public void With_four_keys_opening_ten_sells_six_and_opens()
    {
        ToTree();
        Visit(LuckSpriteType.Legendary);
        var gems = Player.gemCurrency;

        Game.Click("buttonOpenTen");
        Confirm("ChestOutOfKeys");
        CloseSummons();
        UntilDialog("GameThingGains");
        GameUI.CloseDialog("GameThingGains");

        // Ten openings take the 4 keys and 6 bought at 280 gems each, 1680 in all.
        Assert.Equal((0, gems - 6 * 280), (Keys, Player.gemCurrency));
        Assert.True(Sees("btnBack"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_chest_without_a_unit_lists_its_things_and_brings_the_way_back()
    {
        ToTree();
        Visit(LuckSpriteType.Legendary);
        // The real answer is held back so that the test can hand in contents of its own choice.
        // Without a unit among them, the list of gains opens with no summons before it.
        Game.Line.Hold(MSG_OPEN_CHEST_REQ);
        Game.Click("buttonOpen");
        Assert.False(Sees("btnBack"));

        ItemMgr.TriggerChestReceived([new() { thing = GameThing.GameGoldCurrency, count = 777 }]);
        UntilDialog("GameThingGains");

        Game.Until(() => Shows("777"));
        Assert.True(Sees("btnBack"));
    }

    [Fact]
    public void A_scroll_from_a_chest_is_shown_with_its_hero()
    {
        ToTree();
        Visit(LuckSpriteType.Legendary);
        Game.Line.Hold(MSG_OPEN_CHEST_REQ);
        Game.Click("buttonOpen");
        // The scroll's key ends in Hero_Maren, and the model shown at the end must be that hero's.
        ItemMgr.TriggerChestReceived([new() { thing = GameThing.GameItem, key = "Scroll_Kindled_Hero_Maren", count = 1 }]);
        UntilDialog("GameThingGains");
        GameUI.CloseDialog("GameThingGains");
        UntilDialog("UnlockScroll");
        Game.Until(() => HeroSummonedViewer.Instance!.Model?.Name == "Summoned_RIG_maren");
    }

    [Fact]
    public void A_refused_opening_brings_the_key_and_the_way_back()
    {
        ToTree();
        Visit(LuckSpriteType.Legendary);
        var keys = Keys;
        Game.Line.Refuse(MSG_OPEN_CHEST_REQ, ErrorCode.SYSTEM);
        Game.Click("buttonOpen");
        // The key is taken at the tap, before any answer, and the refusal has to give it back.
        Assert.Equal(keys - 1, Keys);
        Game.UntilAnswered();
        Assert.True(Sees("btnBack") && Sees("buttonOpen"));
        Assert.Equal(keys, Keys);
        Game.AssertSameAfterLogin();

        // Only the realm's count drops here, so the client still believes in its keys and sends
        // the request. The answer must leave it at 0 instead of giving back the old number.
        Game.Realm.Change(Player.m_userId, turn => turn.Player.TakeItem("ChestGoldKey", keys));
        Game.Click("buttonOpen");
        Game.UntilAnswered();
        Assert.Equal(0, Keys);
        Game.Click("buttonOpen");       // it knows what is left
        UntilDialog("ChestOutOfKeys");
    }

    [Fact]
    public void Ten_shakes_of_the_top_branch_bring_ten_heroes_for_3000_gems()
    {
        ToTree();
        Visit(LuckSpriteType.Mythical);
        var gems = Player.gemCurrency;
        var heroes = Player.HeroMgr.ReadyHeroes.Count;

        Game.Click("btnOpenTenHero");
        Confirm("StoreRefreshConfirmation");
        CloseSummons();

        Assert.Equal((gems - 3000, heroes + 10), (Player.gemCurrency, Player.HeroMgr.ReadyHeroes.Count));
        Assert.True(Sees("btnBack"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_shake_costs_nothing_and_one_without_an_answer_is_tried_again()
    {
        ToTree();
        Visit(LuckSpriteType.Mythical);
        var gems = Player.gemCurrency;
        // The refusal is used up by the first shake; the second one gets through to the realm.
        Game.Line.Refuse(MSG_MYSTERY_CHEST_REWARD_REQ, ErrorCode.MYSTERY_CHEST_TYPE_ERROR);
        Shake();
        Game.Until(() => Sees("btnBack"));
        Assert.Equal(gems, Player.gemCurrency);

        Shake();
        // The line is cut after the purchase is confirmed, so it is the answer that fails to come.
        Game.Line.IsDown = true;
        TryAgain();
        CloseSummons();
        Assert.True(Player.gemCurrency < gems);

        void Shake()
        {
            Game.Click("btnOpenHero");
            Confirm("StoreRefreshConfirmation");
            Assert.False(Sees("btnBack"));
        }
    }

    [Fact]
    public void On_Monday_others_sit_on_the_top_branch()
    {
        ToTree();
        Visit(LuckSpriteType.Mythical);
        var before = Player.mysteryChest!.heroLoot;
        var tip = Game.Text("refreshTimeTip");

        // The clock jumps to 2.5 seconds before the end, so the change happens while the screen is
        // running. With an hour left, the jump would be 59 minutes and 57.5 seconds.
        Game.Pass(DateTimeOffset.FromUnixTimeMilliseconds(Player.mysteryChest.endTime) - World.Time.Date - TimeSpan.FromSeconds(2.5));
        Game.Until(() => Player.mysteryChest!.heroLoot != before);

        Assert.NotEqual(tip, Game.Text("refreshTimeTip"));
    }

    [Fact]
    public void Who_has_left_the_top_branch_at_midnight_is_not_paid_for()
    {
        ToTree();
        Visit(LuckSpriteType.Mythical);
        var (gems, before) = (Player.gemCurrency, Player.mysteryChest!.heroLoot);
        Game.Click("btnOpenHero");
        UntilDialog("StoreRefreshConfirmation");
        // The offer runs out while the question is still open, so the confirmation arrives one
        // second too late and must cost nothing.
        Game.Pass(DateTimeOffset.FromUnixTimeMilliseconds(Player.mysteryChest.endTime) - World.Time.Date + TimeSpan.FromSeconds(1));
        Game.Click("buttonConfirm");
        Game.Until(() => Player.mysteryChest!.heroLoot != before);
        Game.Step(60);
        Game.UntilAnswered();
        Assert.Equal(gems, Player.gemCurrency);
        Game.Until(() => Sees("btnBack"));
    }

    [Fact]
    public void The_top_branch_says_who_sits_up_there()
    {
        ToTree();
        // Read before the visit, so that a view which replaced the shared viewer would be found
        // out. The preview must bring a viewer of its own.
        var shared = HeroGroupViewer.Instance;
        Visit(LuckSpriteType.Mythical);
        Assert.NotSame(shared, The<GameDialogMysteryChest>().m_defense3dPreview!.Viewer);
        Assert.Same(shared, HeroGroupViewer.Instance);

        Game.Click("btnOpenHeroInfo");
        Game.Step(60);

        var lists = The<GameDialogMysteryChestRewards>();
        foreach (var list in (UIWrapListHelper[])[lists.heroWrapList, lists.relicWrapList])
            Assert.Contains(list.Node.GetAllDown<UIInventoryItemAll>(), tile => tile.Node.ActiveInScene);
    }

    [Fact]
    public void Eight_draws_empty_the_wheel_at_rising_prices_and_the_reset_fills_it()
    {
        ToTree();
        Visit(LuckSpriteType.Fortune);
        // The first draw is free, and the price then climbs to 40 and stays there. All eight cost
        // 250 gems together.
        foreach (var price in (int[])[0, 20, 30, 40, 40, 40, 40, 40])
        {
            UntilWheel(GameScreenFortuneTeller.State.Ready);
            var gems = Player.gemCurrency;
            Game.Click(price == 0 ? "btnFree" : "btnLoot");
            if (price > 0) Confirm("StoreRefreshConfirmation");
            Assert.Equal(gems - price, Player.gemCurrency);

            // The last lit card is noted at every check, because none need be lit any more once
            // the state is Focusing.
            var lit = -1;
            Game.Until(() =>
            {
                if (Array.FindIndex(Wheel.rootList, card => card.selected) is >= 0 and var index) lit = index;
                return Wheel.CurrentState == GameScreenFortuneTeller.State.Focusing;
            }, frames: 1000);
            // The cards on the wheel and the loot list share their order, so one index serves
            // both.
            Assert.True(Player.fortuneTellerMgr.GetLootList()[lit].isChecked, "the light stopped on a card that the realm has not booked");
            Game.Step(30);
            GameUI.CloseDialog("HeroSummoned");
            UntilScreen("LuckTree");
            if (price == 0) Game.Hand.Back();       // closes the prize, not the wheel
            else Game.Click("btnRewardConfirm");
        }
        UntilWheel(GameScreenFortuneTeller.State.Ready);
        // With no card left, the same button btnLoot offers the reset, now for 50 gems.
        Assert.Equal((0, "50"), (CardsInPlay, Game.Text("labelCost")));

        Game.Click("btnLoot");
        Confirm("StoreRefreshConfirmation");
        Game.UntilAnswered();
        Assert.Equal(8, CardsInPlay);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_free_reset_that_is_tapped_twice_is_asked_for_once()
    {
        ToTree();
        // The draws go straight to the manager, which spares the turning of the wheel. Each waits
        // for its answer before the next begins.
        for (var draw = 0; draw < 8; draw++)
        {
            Player.fortuneTellerMgr.PlayLoot();
            Game.UntilAnswered();
        }
        Game.Pass(TimeSpan.FromDays(1));
        Game.Until(() => Player.fortuneTellerMgr.isFreePlay);
        UntilDialog("CityNotice");
        GameUI.CloseDialog("CityNotice");
        UntilScreen("LuckTree");
        Visit(LuckSpriteType.Fortune);
        UntilWheel(GameScreenFortuneTeller.State.Ready);
        var asked = Game.Line.Count(MSG_FORTUNE_TELLER_SPIN_REQ);

        // The answer is held back so that the second tap falls while the first request is still
        // open.
        Game.Line.Hold(MSG_FORTUNE_TELLER_SPIN_REQ);
        Game.Click("btnFree");
        Game.Step(3);
        Game.Click("btnFree");
        Game.Line.Release();
        Game.UntilAnswered();
        Assert.Equal((asked + 1, 8), (Game.Line.Count(MSG_FORTUNE_TELLER_SPIN_REQ), CardsInPlay));
    }

    [Fact]
    public void A_won_card_stays_gone_on_the_next_evening()
    {
        ToTree();
        Visit(LuckSpriteType.Fortune);
        UntilWheel(GameScreenFortuneTeller.State.Ready);
        Game.Click("btnFree");
        Game.UntilAnswered();
        Assert.Equal(1, QuestMgr.Instance.GetQuestNode("D_Wish")!.progress);        // before the wheel stands still, which may be after midnight
        // The player leaves while the wheel may still be turning, and the win has to be told on
        // the other screen.
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect);
        UntilScreen("Hero");
        Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text.StartsWith("The wheel has granted your wish: "));
        // Single also fails if no card or more than one is marked as won.
        static int Won() => Player.fortuneTellerMgr.GetLootList().Single(card => card.isChecked).originIndex;
        var won = Won();

        NextEvening(() => Assert.Equal((won, false), (Won(), Player.fortuneTellerMgr.isFreePlay)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_refused_draw_stops_the_wheel_and_one_without_an_answer_is_tried_again(bool isLost)
    {
        ToTree();
        Visit(LuckSpriteType.Fortune);
        UntilWheel(GameScreenFortuneTeller.State.Ready);
        // A refused draw leaves all 8 cards, while a lost one is repeated after TryAgain and takes
        // one, leaving 7.
        if (!isLost) Game.Line.Refuse(MSG_FORTUNE_TELLER_DOREWARD_REQ, ErrorCode.FORTUNE_TELLER_LOOT_FAIL);
        Game.Line.IsDown = isLost;

        Game.Click("btnFree");
        Assert.False(Wheel.CanTurnBack());

        if (isLost) TryAgain();
        Game.Until(Wheel.CanTurnBack);
        Assert.Equal(isLost ? 7 : 8, CardsInPlay);
    }
}
