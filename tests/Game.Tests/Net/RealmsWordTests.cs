/*
 * Follows values from the realm through the player's state to the screen. Game.Given prepares the
 * player before the game starts, Home brings him to the city, and Meanwhile changes him on the
 * realm while the game runs. Other tests push events or let the line refuse or hold requests, to
 * see that the client's own bookkeeping comes back into step with the realm. Many end with
 * AssertSameAfterLogin, so a state that is right on the screen alone is not enough.
 */
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>From the realm's word to the player's state to the number on the screen.</summary>
public sealed class RealmsWordTests : TownTest
{
    /// <summary>
    /// A new player already has two of these; the numbers in the tests below build on that.
    /// </summary>
    const string POTION = "Minor_XP_Hero";

    [Fact]
    public void Every_label_of_the_purse_and_the_strongbox_shows_its_own_amount()
    {
        (string Label, GameThing Currency, int Amount)[] purse =
        [
            ("goldValue", GameGoldCurrency, 901), ("gemValue", GameGemCurrency, 802), ("foodValue", GameFoodCurrency, 703),
            ("pvpTicketValue", GamePvpTicket, 64), ("fireValue", GameFireCurrency, 55), ("waterValue", GameWaterCurrency, 46),
            ("earthValue", GameEarthCurrency, 37), ("airValue", GameAirCurrency, 28), ("voidValue", GameVoidCurrency, 19),
        ];
        // All nine amounts differ, so a label that shows its neighbour's currency is noticed.
        foreach (var (_, currency, amount) in purse) Game.Given(player => player.With(currency, amount));
        Game.Given(player => player.With("ChestGoldKey", 4));
        Home();
        // The city shows just the first three of the list, so their order above matters.
        foreach (var (label, _, amount) in purse[..3]) Assert.Equal($"{amount}", Game.Text(label));
        Assert.Equal($"{PlayerMgr.GetLevelStaticInfo(1).foodMax}", Game.Text("foodCapacity"));

        ToPlayerCentre();
        // More than one panel may be on the screen; the strongbox is the one with a place for
        // fire.
        var strongbox = World.Root.GetAllDown<UIGameResourcePanel>().Single(panel => panel[GameFireCurrency] is not null).Node;
        foreach (var (label, _, amount) in purse) Assert.Equal($"{amount}", strongbox.Find(label)!.Get<Label>()!.Text);
        Assert.Equal("4", strongbox.Find("goldKeyValue")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Every_currency_arrives_and_has_its_picture_and_its_words()
    {
        // The enum's number makes each amount different: two currencies mixed up on the way would
        // not match.
        foreach (var currency in Currency.All) Game.Given(player => player.With(currency.Thing, 50 + (int)currency.Thing));
        Home();
        foreach (var currency in Currency.All)
        {
            var shown = SnapshotUtility.Shown(new() { thing = currency.Thing, count = 1 });
            Assert.Equal((50 + (int)currency.Thing, currency.Name), (Player.GetAmount(currency.Thing), shown.name));
            Assert.True(UIUtility.HasLocal(shown.name) && UIUtility.HasLocal(shown.name + "_DESC") && UIUtility.IsTextureIconExist(shown.icon), $"{currency}");
        }
    }

    [Fact]
    public void What_the_realm_gives_meanwhile_reaches_the_purse_and_the_bag()
    {
        Home();
        Meanwhile(player => player.With(GameGoldCurrency, 555).With(GameGemCurrency, 44).With(GameFoodCurrency, 333).With(POTION, 5));
        // Gives the labels time to follow the new amounts.
        Game.Step(45);
        Assert.Equal(("555", "44", "333"), (Game.Text("goldValue"), Game.Text("gemValue"), Game.Text("foodValue")));
        // Five came to the two that he had.
        Assert.Equal(7, Player.GetItem(POTION)!.number);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Whoever_is_refused_his_data_may_begin_again()
    {
        Game.Line.Refuse(MSG_PLAYER_DATA_REQ, ErrorCode.SYSTEM);
        Game.Start();
        Game.Until(() => GameUI.IsDialogOpened("MessageTop"));
        Game.Step(20);
        Game.Click("buttonConfirm");
        // The button takes the old game down. The refusal is used up by then, so the second start
        // gets its data.
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
    }

    [Fact]
    public void Whoever_cannot_be_loaded_is_told_and_not_left_at_the_gate()
    {
        // Two entries with the same baseId cannot both go into a dictionary, which breaks the
        // loading with the "same key" error expected below.
        Game.Given(static player => player.Data.questHistory.AddRange([new() { baseId = "A_Name" }, new() { baseId = "A_Name" }]));
        Game.Start();
        Game.Until(() => GameUI.IsDialogOpened("MessageTop"));
        Expect("same key");
    }

    /// <summary>What was asked first waits before it is posted again, and the realm wants it before the rest.</summary>
    [Fact]
    public void What_is_asked_right_after_a_cut_of_the_line_waits_for_what_was_lost_in_it()
    {
        Home();
        Game.Line.IsDown = true;
        PlayerMgr.Instance.UpdatePlayerIcon("icon_gear", "");
        // Long enough for the first request to fail and start waiting for its next attempt.
        Game.Step(10);
        Game.Line.IsDown = false;
        PlayerMgr.Instance.UpdatePlayerIcon("icon_menu_gift", "");
        Game.UntilAnswered();
        // Had the second request overtaken the first, "icon_gear" would have been applied last.
        Assert.Equal("icon_menu_gift", Player.portrait);
    }

    [Fact]
    public void The_login_brings_the_runes_of_the_bag()
    {
        Game.Given(player => player.With("Rune_Bark1", 2).With("Rune_Hearth1"));
        Home();
        // Two runes of one set and one of the other; only the numbers are compared, not the sets.
        Assert.Equal([1, 2], Player.Runes.CountBy(rune => rune.setSerial).Select(set => set.Value).Order());
    }

    [Fact]
    public void A_rune_that_is_won_in_play_is_in_the_bag_once_and_follows_what_is_pushed()
    {
        Home();
        Meanwhile(player => player.With("Rune_Bark1"));
        var won = Assert.Single(Player.Runes);
        Game.AssertSameAfterLogin();

        // The same id with a higher colorRank: the client has to replace its rune and not add a
        // second one.
        var raised = new Rune { id = won.id, setSerial = won.setSerial, slot = won.slot, star = won.star, colorRank = 3 };
        var change = new PushEvent { type = PushEventType.PET_RUNE_CHANGED, runeUpdate = new() { id = won.id, rune = raised } };
        Game.Line.Push(MSG_PLAYER_PUSH_EVENT_NTY, new MsgPlayerPushEventNty { pushEvents = { change } });
        Game.UntilAnswered();
        Assert.Equal(3, Assert.Single(Player.Runes).colorRank);
    }

    [Fact]
    public void Pushed_events_each_change_what_they_name()
    {
        Home();
        var pushed = new MsgPlayerPushEventNty();
        pushed.pushEvents.AddRange(
        [
            new() { type = PushEventType.PET_ITEM_CHANGED, itemUpdate = new() { id = POTION, count = 9 } },
            new() { type = PushEventType.PET_PORTRAIT_FRAME_CHANGED, portraitFrameDataUpdate = new() { unlockedFrames = { 77 } } },
            new() { type = PushEventType.PET_ALLIANCE_CHANGED, allianceId = 12, allianceEvent = AllianceEvent.AE_JOIN },
        ]);

        Game.Line.Push(MSG_PLAYER_PUSH_EVENT_NTY, pushed);
        Game.UntilAnswered();
        Assert.Equal((9, 12), (Player.GetItem(POTION)!.number, Player.allianceId));
        Assert.Contains(77, Player.unlockedFrames!);
        Assert.True(Shows(UIUtility.GetLocal("ALLIANCE/ALLIANCE_JOINED")));
    }

    [Fact]
    public void What_the_client_has_booked_ahead_is_taken_back_when_the_realm_refuses()
    {
        Home();
        // Takes both potions away on the client's side, so that only the realm's count can bring
        // them back.
        Player.ModItem(POTION, -2);
        Game.Line.Refuse(MSG_SAVE_BATTLE_TEAM_REQ, ErrorCode.NOT_ENOUGH_SPACE);
        Player.Teams.SaveTeamDeploySettings(BattleTeamType.BattleTeam_Campaign, "");
        Game.UntilAnswered();
        // The item may be missing altogether at zero; the question mark then makes the comparison
        // fail rather than throw.
        Assert.Equal(2, Player.GetItem(POTION)?.number);
    }

    [Fact]
    public void What_he_does_while_a_refusal_is_undone_stays_on_his_screen()
    {
        Game.Given(static player => player.With(POTION, 3));
        Home();
        Game.Line.Refuse(MSG_SAVE_BATTLE_TEAM_REQ, ErrorCode.NOT_ENOUGH_SPACE);
        // A refusal makes the client load its player again. Holding that request stretches the
        // time in which he can go on playing.
        Game.Line.Hold(MSG_PLAYER_DATA_REQ);
        Player.Teams.SaveTeamDeploySettings(BattleTeamType.BattleTeam_Campaign, "");
        Game.Step(20);
        // Three potions added to the first two make five; the sale leaves four and the use begun
        // below leaves three.
        Assert.True(ItemsSnapshot.Instance.SellInventoryItem(POTION, 1));
        Game.Step(20);
        Assert.True(ItemsSnapshot.Instance.PreUseInventoryItem(POTION, 1, "Hero_Brann"));       // he still holds the button
        Game.Line.Release();
        // Looks at each frame, because the loaded data could let a higher count flash up before
        // his own steps are applied to it again.
        for (var frame = 0; frame < 30; frame++)
        {
            Game.Step();
            Assert.Equal(3, Player.GetItem(POTION)?.number);
        }
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_summon_takes_its_stones()
    {
        const string HERO = "Hero_Vesper";
        const int STONES = 500;
        Game.Given(player => player.With($"Stone_{HERO}", STONES));
        Home();
        var leftAtTheReply = 0;     // before the realm's own count follows
        // Keeps the count at the moment of the event, so the client has to take the stones before
        // it raises it. Looking later would only show the realm's own count.
        Player.HeroMgr.handleSummonHero += _ => leftAtTheReply = Player.GetItem($"Stone_{HERO}")!.number;
        HeroMessage.SendSummonHeroReq(HERO);
        Game.UntilAnswered();

        var cost = HeroMgr.GetStarSummonNeed(HeroMgr.GetMemHero(HERO)!.star);
        // Rules out a cost of zero, with which the next line would prove nothing.
        Assert.InRange(cost, 1, STONES);
        Assert.Equal(STONES - cost, leftAtTheReply);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_saved_team_stands_on_the_same_cells_after_a_restart()
    {
        const BattleTeamType TEAM = BattleTeamType.BattleTeam_Campaign;
        Home();
        // X and Y differ in both places, so an exchange of the two would show below.
        Player.Teams.UpdateTeamDeploySettings(TEAM, "Hero_Brann", 3, 7, "");
        Player.Teams.UpdateTeamTroopDeploySettings(TEAM, "Troop_Spearman", 5, 2, "");
        Player.Teams.SaveTeamDeploySettings(TEAM, "");
        Game.AssertSameAfterLogin();

        Game.Restart();
        var team = Player.Teams.GetTeamSettings(TEAM, "")!;
        Assert.Equal("Hero_Brann,HasPos=True,X=3,Y=7", $"{team.Find("Hero_Brann")}");
        Assert.Equal("Troop_Spearman,HasPos=True,X=5,Y=2", $"{team.FindTroop("Troop_Spearman")}");
    }

    [Fact]
    public void A_level_up_shows_the_rewards_that_the_realm_has_paid()
    {
        Home();
        // Has to be read before the level changes; the difference is what the realm has paid.
        var before = Holdings();
        Meanwhile(player => player.AtLevel(5));
        UntilDialog("PlayerLevelUp");

        var paid = Holdings().Zip(before, (now, earlier) => now - earlier).Where(gain => gain > 0).ToList();
        var shown = (UIPlayerLevelUpInfo)GameUI.Objects!.GetDialog("PlayerLevelUp")!.passby!;
        Assert.NotEmpty(paid);
        // The dialog may list one currency several times, so its rewards are added up by icon: 10
        // and 20 with the same icon count as 30. Both sides are sorted, as only the amounts are
        // compared.
        Assert.Equal(paid.Order(), shown.rewards!.GroupBy(reward => reward.icon).Select(same => same.Sum(reward => reward.count)).Order());
        Game.AssertSameAfterLogin();

        // The order is fixed because Zip pairs the amounts by position.
        static int[] Holdings() =>
            [Player.gemCurrency, Player.GetFood(), Player.GetResource(ResourceType.ResGoldCurrency), Player.GetResource(ResourceType.ResTalentPoint)];
    }

    [Fact]
    public void A_broadcast_is_scheduled_once_and_never_for_the_past()
    {
        Home();
        // The s format drops fractions of a second, so this lies between four and five seconds
        // ahead.
        var soon = new Broadcast { time = $"{QUtility.ServerNow.AddSeconds(5):s}", message = "soon" };
        Player.AddBroadcast(soon);
        Player.AddBroadcast(soon);
        Player.AddBroadcast(new() { time = $"{QUtility.ServerNow.AddSeconds(-2):s}", message = "late" });
        Game.Step(30);
        // Too early for the first; the late one would have shown by now if it were played at once.
        Assert.False(Shows("soon") || Shows("late"));
        Game.Step(150);
        Assert.Single(World.Root.GetAllDown<Label>(), label => label.Text == "soon");
    }

    /// <summary>The client does not load its player anew: it hears of the change behind its next reply.</summary>
    void Meanwhile(Action<Realm.Player> change)
    {
        // Changes the player on the realm alone. The client learns of it only with a reply, so it
        // then sends a small request to get one.
        Game.Realm.Change(Player.m_userId, turn => change(turn.Player));
        PlayerMessage.SendUpdateRealTimeReq();
        Game.UntilAnswered();
    }
}
