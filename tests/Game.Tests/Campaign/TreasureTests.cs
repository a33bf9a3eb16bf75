/*
 * Follows a treasure chest from its finding to its emptying or its end, with gems as the measure
 * of what was paid. Treasure.Seek puts the chest in the realm, and the client then has to load it,
 * by Restart or Home, before the screen can be opened through ClientContext. The helper Buy
 * confirms a purchase, clears away what it shows and reports those dialogs, so that a test can go
 * straight on to compare Gems and Bought.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class TreasureTests : RoadTest
{
    static int Gems => Player.gemCurrency;

    GameScreenMapTreasureSetup Chest => The<GameScreenMapTreasureSetup>();

    /// <summary>
    /// Counts the tiles shown as selected, so it tells what the screen says and not what the
    /// manager holds.
    /// </summary>
    int Bought => Chest.rewardItemRoot!.Children.Count(tile => tile.Get<UIInventoryItemAll>()!.Selected);

    [Fact]
    public void A_victory_finds_the_chest_and_gems_empty_it()
    {
        Home();
        Game.Given(player => player.AtStop("C2_E1").With(GameThing.GameGemCurrency, 400));
        Game.Realm.Change(Player.m_userId, turn => Treasure.Seek(turn.Player, 1));
        // The chest was added in the realm behind the client's back, so the client starts anew to
        // learn of it.
        Game.Restart();
        UntilScreen("Manor");
        Assert.True(MapTreasureMgr.Instance.IsTriggered(1));

        ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure);
        UntilScreen("ScreenMapTreasure");
        Settle();
        Assert.Equal((6, 0), (Chest.rewardItemRoot!.Children.Count, Bought));
        // One piece costs 30 and all six 150, which is 25 each.
        Assert.Equal(("30", "150"), (Chest.labelGem!.Text, Chest.labelAllGem!.Text));

        Buy("btnCostOne");
        // 400 - 30 = 370, and the five left cost 5 x 25 = 125.
        Assert.Equal((370, 1, "125"), (Gems, Bought, Chest.labelAllGem.Text));
        var kept = Kept();
        // Two clicks must make one request, and the new goods must leave the bought piece as it
        // was.
        Game.Hand.DoubleClick(Chest.btnRefresh!.Node);
        Game.UntilAnswered();
        Assert.Equal(1, Game.Line.Count(MSG_MAP_TREASURE_REFRESH_REQ));
        Settle();
        Assert.Equal((kept, 1), (Kept(), Bought));

        // Read before the purchase, since the chest is no longer triggered once it is empty.
        var hero = MapTreasureMgr.Instance.items!.Find(item => item.item!.thing == GameThing.GameHero)!.item!.key;
        Assert.Equal(["HeroSummoned", "GameThingGains"], Buy("btnCostAll"));
        // 370 - 125 = 245.
        Assert.Equal((245, 6), (Gems, Bought));
        Assert.Equal(HeroState.HERO_STATE_READY, HeroMgr.GetUnit(hero!, create: false)!.info.state);
        Assert.False(Chest.btnCostAll!.Enabled);
        Assert.False(MapTreasureMgr.Instance.Triggered);
        Game.AssertSameAfterLogin();

        Game.Hand.Back();
        UntilScreen("Manor");
        ToMap();
        ToSetUp("C2_E1");
        ToEditor();
        var editor = The<GameScreenBasicEditTeam>();
        // A hero already in the team is clicked before the new one's card, so that the team has a
        // place for him.
        Game.Hand.Click(editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().First(static slot => slot.heroID != "").Node);
        Settle();
        Game.Hand.Click(editor.heroWrapHelper.Node.GetAllDown<UIBattlePlayerHeroItem>().Single(card => card.heroID == hero).Node);
        Settle();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        // Being ready in the list is not enough: the bought hero has to stand among the armies of
        // a real battle.
        Assert.Contains(CombatObjMgr.Instance.GetAllArmies(), army => army.MyHero.info.id == hero);

        // Needs one piece to be bought already; with none, Find gives null and the test fails.
        string Kept() => MapTreasureMgr.Instance.items!.Find(item => item.isBuy)!.item!.ToString()!;
    }

    [Fact]
    public void After_a_refused_purchase_the_next_one_is_paid_once()
    {
        ToTreasure();
        Game.Line.Refuse(MSG_MAP_TREASURE_BUY_REQ, ErrorCode.MAP_TREASURE_BUY_ONE_FAIL);
        Buy("btnCostOne");
        Assert.Equal((400, 0), (Gems, Bought));
        // The refusal covers a single request, so this purchase goes through. Gems at 370, not
        // 340, show that the refused one is not charged late.
        Buy("btnCostOne");
        Assert.Equal((370, 1), (Gems, Bought));
    }

    [Fact]
    public void A_second_tap_neither_buys_nor_refreshes_again()
    {
        ToTreasure();
        var refreshes = MapTreasureMgr.Instance.refresh;
        TapTwice(Chest.btnRefresh!);
        Game.UntilAnswered();
        Settle();
        Assert.Equal(refreshes - 1, MapTreasureMgr.Instance.refresh);

        Game.Click("btnCostOne");
        UntilDialog("StoreRefreshConfirmation");
        Settle();
        TapTwice(The<GameDialogStoreRefreshConfirmation>().buttonConfirm!);
        Game.UntilAnswered();
        // Gives a second purchase time to show; it would take the gems below 370.
        Game.Step(60);
        Assert.Equal(370, Gems);

        Game.Line.Hold(MSG_MAP_TREASURE_BUY_REQ);
        // Buy tells whether the request went out. While the first answer is held back, the second
        // call is turned down even though it asks for something else.
        Assert.True(MapTreasureMgr.Buy(isBuyAll: false, static _ => { }));
        Assert.False(MapTreasureMgr.Buy(isBuyAll: true, static _ => { }));
        Game.Line.Release();

        void TapTwice(Button button)
        {
            // The place is fixed before the first tap, because that tap may take the button away.
            var place = Ui.Testing.UiHost.CentreOf(button.Node);
            Game.Hand.Click(place);
            Game.Hand.Click(place);
        }
    }

    [Fact]
    public void The_screen_closes_with_the_chest()
    {
        Game.Given(player => player.AtStop("C2_E1"));
        Game.Given(player => Treasure.Seek(player, 1));
        Home();
        ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure);
        UntilScreen("ScreenMapTreasure");
        // No click leads back: once 21 minutes have passed the screen has to leave by itself.
        Game.Pass(TimeSpan.FromMinutes(21));
        UntilScreen("Manor");
    }

    /// <summary>Confirms, and looks at what came out. Answers what has shown it, in its order.</summary>
    List<string> Buy(string button)
    {
        var shown = new List<string>();
        Game.Click(button);
        UntilDialog("StoreRefreshConfirmation");
        Settle();
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        // Dialogs may follow one another with pauses, so twelve rounds of 30 steps look for them.
        // A name is noted once, even if its dialog is still there in the next round.
        for (var i = 0; i < 12; i++)
        {
            Game.Step(30);
            // Back is pressed only while a dialog is open; otherwise it would leave the treasure
            // screen itself.
            if (GameUI.Objects!.LatestDialog is not { name: var dialog }) continue;
            if (!shown.Contains(dialog)) shown.Add(dialog);
            Game.Hand.Back();
        }
        Assert.Equal("ScreenMapTreasure", GameUI.CurrentScreen);
        return shown;
    }

    /// <summary>
    /// The chest is there before Home, so no restart is needed. Leaves 400 gems and the screen at
    /// rest.
    /// </summary>
    void ToTreasure()
    {
        Game.Given(player => player.AtStop("C2_E1").With(GameThing.GameGemCurrency, 400));
        Game.Given(player => Treasure.Seek(player, 1));
        Home();
        ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure);
        UntilScreen("ScreenMapTreasure");
        Settle();
    }
}
