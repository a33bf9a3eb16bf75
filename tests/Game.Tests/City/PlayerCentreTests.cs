/*
 * Drives the player centre and the level-up dialog through the running game: name, portrait,
 * strongbox, city theme and rewards. The constructor brings each test to the town, and the helpers
 * open the editor, rename the player or answer the theme question. Tests of what lasts end with
 * NextEvening, which closes the world and starts a new game on the same files and realm, so
 * screens fetched earlier are of no use inside it.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class PlayerCentreTests : TownTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each one starts from the Manor screen.
    /// </summary>
    public PlayerCentreTests() => Home();

    [Fact]
    public void A_new_player_sees_what_he_has_also_on_his_way_back_from_elsewhere()
    {
        ToPlayerCentre();
        var page = The<GameScreenPlayer>();
        Assert.Equal(("anna", "0/20", "0"), (page.labelName!.Text, page.expValue!.Text, page.totalEncounter!.Text));
        Assert.Equal("300", Game.Text("bank_gemValue"));

        // Leaving for the shop and coming back must show the filled panel again and not the
        // updating one.
        PremiumShopMgr.Instance.OpenShop("gems", "", fromBuilding: false);
        UntilScreen("Emporium");
        Game.Hand.Back();
        UntilScreen("PlayerCenter");
        Assert.True(page.panelRoot!.Active && !page.updatingRoot!.Active);

        Game.Hand.Back();
        UntilScreen("Manor");
    }

    [Fact]
    public void Name_and_portrait_are_there_the_next_evening()
    {
        var editor = Edit();
        Assert.False(editor.btnUpdateName!.Enabled);
        // Three letters are one too few for the minimum of 4, so this brings the error and leaves
        // the free change unspent for the next name.
        Rename("Ann");
        Assert.True(Shows(UIUtility.Format(UIUtility.GetLocal("ERROR/NAME_MIN_LENGTH"), 4)));
        Rename("Annabel");
        Assert.Equal(("Annabel", "100", 300), (editor.labelName!.Text, editor.costValue!.Text, Player.gemCurrency));      // the first was free

        var portrait = PlayerMgr.Instance.GetSelectIconList()[1];
        Game.Click($"icon_{portrait}");
        Game.Click("btnEditorClose");

        NextEvening(() => Assert.Equal(("Annabel", portrait, "frame_player_plain"), (Player.name, Player.portrait, Player.portraitFrame)));
    }

    /// <summary>
    /// The price is 100. With exactly 100 gems the player is asked to confirm; with 99 he is sent
    /// to buy more and the price turns red. The name is still the old one in both rows, since
    /// nothing has been agreed to.
    /// </summary>
    [Theory]
    [InlineData(100, "StoreRefreshConfirmation", "100")]
    [InlineData(99, "ResourceRecharge", "[ff0000]100")]
    public void A_second_name_has_its_price(int gems, string dialog, string price)
    {
        (Player.ShouldResetNameCost, Player.gemCurrency) = (true, gems);
        Assert.Equal(price, Edit().costValue!.Text);
        Rename("Annabel");
        Assert.Equal((dialog, "anna"), (GameUI.GetCurDialogName(), Player.name));
    }

    [Fact]
    public void The_second_name_is_paid_once_and_only_when_the_player_agrees()
    {
        Edit();
        // Uses up the free change, so that the next name has to be paid for.
        Rename("Annabel");
        Rename("Belinda");
        Assert.Equal("100", The<GameDialogStoreRefreshConfirmation>().labelCost!.Text);
        Game.Click("buttonCancel");
        Game.Step(30);
        // Declining leaves both the name and the 300 gems as they were.
        Assert.Equal(("Annabel", 300), (Player.name, Player.gemCurrency));

        Rename("Belinda");
        Game.Click("buttonConfirm");
        Game.Step(30);
        // One payment leaves 300 - 100 = 200. The look at the next evening shows that the realm
        // took the same sum.
        Assert.Equal(("Belinda", 200, false), (Player.name, Player.gemCurrency, GameUI.IsAnyDialogOpened));
        NextEvening(() => Assert.Equal(("Belinda", 200), (Player.name, Player.gemCurrency)));
    }

    [Fact]
    public void Everything_in_the_strongbox_tells_what_it_is_while_it_is_held()
    {
        ToPlayerCentre();
        foreach (var item in World.Root.GetAllDown<UIBankResItem>())
        {
            var place = Ui.Testing.UiHost.CentreOf(item.Node);
            // Down without Up keeps the finger on the item. The panel has to be there within 3
            // frames and gone 15 frames after the release, before the next item is tried.
            Input.Push(new(InputKind.Down) { Place = place });
            Game.Step(3);
            Assert.True(The<UIPopBasePanel>() is not null, item.Node.Name);
            Assert.DoesNotContain(The<UIPopBasePanel>().Node.GetAllDown<Label>(), label => label.Text.Contains('/'));       // a key instead of its text
            Input.Push(new(InputKind.Up) { Place = place });
            Game.Step(15);
            Assert.Null(The<UIPopBasePanel>());
        }
    }

    [Fact]
    public void Another_look_is_asked_about_and_then_stays()
    {
        ToPlayerCentre();
        Game.Click("buttonCityTheme");
        UntilDialog("CityTheme");
        var (day, dusk) = (Look("Theme_Day"), Look("Theme_Dusk"));
        // Day is the look already in use, so choosing it must not bring the question.
        Game.Hand.Click(day.Node);
        Assert.False(GameUI.IsDialogOpened("Prompt"));

        Choose(dusk, "buttonNo");
        Assert.Equal((true, false), (day.Value, dusk.Value));

        // Agreeing makes a new GameCore. Waiting for another reference makes sure that the restart
        // has happened before the town is looked for.
        var before = GameCore.Instance;
        Choose(dusk, "buttonConfirm");
        Game.Until(() => !ReferenceEquals(GameCore.Instance, before));
        UntilScreen("Manor");
        NextEvening(() => Assert.Equal("Dusk", Player.CityData!.myCurrentCity));
    }

    [Fact]
    public void A_level_from_the_realm_is_celebrated_step_by_step_and_kept()
    {
        // Taken before the fights, as the last check compares the gold of the next evening with
        // it.
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        EarnExperience();
        Game.Until(() => GameUI.IsDialogOpened("PlayerLevelUp"));
        var dialog = The<GameDialogPlayerLevelUp>();
        Assert.Equal("Level 2", dialog.labelLevelTo!.Text);
        // The order in which the parts appear. The loop finds 0 of them active and waits for the
        // rewards, then finds 1 active and waits for the close button; a part that comes too early
        // breaks the count.
        Node[] steps = [dialog.rewardItemRoot!, dialog.buttonClose.Node];
        for (var shown = 0; shown < steps.Length; shown++)
        {
            Assert.Equal(shown, steps.Count(step => step.Active));
            Game.Until(() => steps[shown].Active, frames: 60);
        }
        Assert.Contains(dialog.rewardItemRoot!.GetAllDown<UIRewardItemBase>(), tile => tile.gameThingInfo!.count == PlayerMgr.GetLevelStaticInfo(2).goldReward);
        Game.Step(10);
        Game.Click("buttonClose");
        UntilScreen("Manor");

        NextEvening(() => Assert.True(Player.level == 2 && Player.GetResource(ResourceType.ResGoldCurrency) > gold));
    }

    /// <summary>
    /// An empty tip hides the label and a text shows it. With null the test takes the tip that
    /// OfPlayer works out for a rise from level 1 to 40.
    /// </summary>
    [Theory]
    [InlineData(2, "", false)]
    [InlineData(2, "The alliance has room for more.", true)]
    [InlineData(40, null, true)]        // heroes may grow further
    public void The_tip_shows_when_there_is_something_to_tell(int level, string? tip, bool isShown)
    {
        GameUI.OpenDialog("PlayerLevelUp", new UIPlayerLevelUpInfo { levelFrom = 1, levelTo = level, tip = tip ?? UIPlayerLevelUpInfo.OfPlayer(1, level).tip });
        var dialog = The<GameDialogPlayerLevelUp>();
        Game.Until(() => dialog.buttonClose.Node.Active);
        // The info names no rewards, so their root has to stay off even when the dialog has
        // finished its steps.
        Assert.Equal((isShown, false), (dialog.labelTip!.Node.Active, dialog.rewardItemRoot!.Active));
    }

    [Fact]
    public void No_level_promises_a_thing_without_a_picture() =>
        Assert.All(SnapshotUtility.GetLevelUpRewards(1, 50)!, reward => Assert.False(reward.icon is null or "" or "missing_texture", $"{reward.thing} {reward.itemId}"));

    /// <summary>Two won fights are enough for the second level. Another program sets them up; this one hears the outcome.</summary>
    void EarnExperience()
    {
        var other = new GameClient(Game.Realm.Answer);
        var (account, key) = Game.Realm.Admit("anna");
        other.Login(account, key);
        for (var i = 0; i < 2; i++)
        {
            var battle = other.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ,
                new MsgCombatInitReq { mode = BattleMode.BATTLE_MODE_CAMPAIGN, campaignName = "C1_E1", campaignTier = 1 });
            other.Start(battle);
            // Sent through QNetworkClient and not through the other client, so that the running
            // game gets the answer with the new level. The battleId ties it to the fight started
            // above.
            QNetworkClient.Ask(MSG_COMBAT_END_REQ, new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Victory, score = 40 });
        }
    }

    GameScreenPlayer Edit()
    {
        ToPlayerCentre();
        Game.Click("btnEdit");
        Game.Step(15);
        return The<GameScreenPlayer>();
    }

    void Rename(string name)
    {
        // The field has to report the change as it does for typing, because the button starts out
        // disabled.
        The<GameScreenPlayer>().inputName!.Set(name, notify: true);
        Game.Click("btnUpdateName");
        Game.Step(30);
    }

    /// <summary>
    /// Single throws when the theme is missing or listed twice, so a wrong name fails here and not
    /// at a later click.
    /// </summary>
    Toggle Look(string item) => World.Root.GetAllDown<UICityThemeSelectHelper>().Single(choice => choice.cityTheme == item).btnTarget!;

    void Choose(Toggle look, string answer)
    {
        Game.Hand.Click(look.Node);
        UntilDialog("Prompt");
        Game.Click(answer);
        Game.Step(10);
    }
}
