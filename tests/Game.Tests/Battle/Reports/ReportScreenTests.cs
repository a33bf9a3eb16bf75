/*
 * The report screen is opened directly with made-up reports, without a battle before it. Show
 * switches to the screen and waits for it; the tests then press its buttons and look at the
 * widgets or at what the report object was told. Raid and FirstWin are reports that record those
 * calls, so a test can tell what the screen passed on and how often. Several tests show one report
 * after another, because the screen must carry nothing over.
 */
namespace Quarnel.Tests;

/// <summary>The screen with reports that no battle of the road gives.</summary>
public sealed class ReportScreenTests : TownTest
{
    public ReportScreenTests() => Home();

    UICombatReportVictory Victory => The<UICombatReportVictory>();

    [Fact]
    public void A_raid_waits_for_the_choice_of_a_reward_and_leaves_nothing_to_the_next_report()
    {
        var raid = new Raid();
        Show(raid);
        Assert.Equal(("66.7%", "+12.5%"), (Game.Text("progressValue"), Game.Text("addProgressValue")));
        // Before a choice the grey button stands in for the real one and answers with a message.
        Game.Click("buttonGrey");
        Assert.True(Shows("Choose one of them first."));

        var tile = Victory.rewardItemRoot!.Children[1];
        Game.Hand.Click(tile);
        Assert.False(Sees("buttonGrey"));
        Game.Click("buttonConfirm");
        // The very object behind the clicked tile must have been saved, not one that merely looks
        // like it.
        Assert.Same(tile.Get<UIRewardItemBase>()!.gameThingInfo, raid.Saved);

        // Reset by hand, so that a true value further down could come only from the screen still
        // serving the old raid.
        raid.HasChoose = false;
        Show(new ReportSamples.Dungeon());
        CombatMgr.Instance.HandleShare();
        Assert.Equal(("66%", false, false), (Game.Text("labelProgressValueRandomDungeon"), Sees("raid"), raid.HasChoose));
    }

    [Fact]
    public void Without_the_players_level_the_report_closes_up_and_the_next_one_has_its_room_again()
    {
        var road = new ReportSamples.Road(CombatResult.CombatResult_Victory);
        // Tuple items are evaluated from left to right, so the short report is shown between the
        // two long ones and the last height tells whether the room came back.
        var (full, closed, fullAgain) = (HeightOf(road), HeightOf(new ReportSamples.Dungeon()), HeightOf(road));
        Assert.True(closed < full);
        Assert.Equal(full, fullAgain, 0.001f);

        float HeightOf(ICombatReportNormalInfo report)
        {
            Show(report);
            // However short the report is, the rewards must still lie on its background.
            Assert.True(Victory.bgTran!.Get<Widget>()!.Holds(Victory.rewardItemRoot!.Position));
            return Victory.titleVictory!.Parent!.Position.Y - Victory.btnsRoot.Node.Position.Y;
        }
    }

    [Fact]
    public void Of_two_runes_the_one_that_is_sold_where_it_was_won_leaves_the_rewards()
    {
        var verdict = new MsgCombatEndRsp { result = CombatResult.CombatResult_Victory };
        // The runes go to the player as well as into the verdict, because selling needs ones that
        // he really owns.
        Game.Given(player => verdict.rewards.AddRange(player.Give([Realm.Loot.ThingOf("Rune_Bark1", 1)!, Realm.Loot.ThingOf("Rune_Edge1", 1)!])));
        Show(new CombatReportNormalSnapshot(verdict, false, 0, 0, BattleMode.BATTLE_MODE_CAMPAIGN));
        var runes = Player.Runes.Count;

        Game.Click("btnSellRune");
        UntilDialog("RuneSell");
        // Going back must leave the player with this dialog, from which the sale can still be
        // confirmed.
        Game.Hand.Back();
        UntilDialog("RuneSell");
        Game.Hand.Click(The<UIRuneSellConfirmPanel>().btnConfirm!.Node);
        UntilScreen("CombatReport");
        Game.UntilAnswered();
        // One rune is left, so the button stays, and the remaining tile is now loot_0 whichever
        // rune was sold.
        Assert.Equal((runes - 1, true, true, false), (Player.Runes.Count, Sees("btnSellRune"), Sees("loot_0"), Sees("loot_1")));

        Game.Click("btnSellRune");
        UntilDialog("RuneSell");
        Game.Hand.Click(The<UIRuneSellConfirmPanel>().btnConfirm!.Node);
        UntilScreen("CombatReport");
        Game.UntilAnswered();
        Assert.Equal((runes - 2, false, false), (Player.Runes.Count, Sees("btnSellRune"), Sees("loot_0")));
    }

    [Fact]
    public void A_press_that_the_tutorial_refuses_does_not_use_up_the_way_out()
    {
        var report = new FirstWin { PlayAnimation = false };
        Show(report);
        ButtonMgr.Instance.SetButtonEnable("CombatReportConfirm", false);
        Game.Click("buttonConfirm");
        // The refused press must not count as the one that leaves; otherwise the allowed one below
        // would be ignored and the player stuck.
        Assert.Equal(0, report.Leavings);
        ButtonMgr.Instance.SetButtonEnable("CombatReportConfirm", true);
        Game.Click("buttonConfirm");
        Game.Click("buttonConfirm");
        // Of two allowed presses the first alone has an effect.
        Assert.Equal(1, report.Leavings);
    }

    [Fact]
    public void The_buttons_of_a_first_victory_come_even_if_its_chest_cannot_open()
    {
        Show(new FirstWin { PlayAnimation = true });
        Assert.False(Victory.buttonConfirm!.Node.Active);
        // The queue is filled after the report opens but before its chest is due, so the chest
        // finds no room. The buttons must not wait for a dialog that will never close.
        FillDialogQueue();
        Game.Until(() => Victory.buttonConfirm.Node.Active, frames: 300);
        Assert.False(GameUI.IsDialogOpened("GameThingGains"));
    }

    [Fact]
    public void A_bar_runs_over_its_end_into_the_new_level_and_does_so_only_once()
    {
        var item = Layouts.Make<UIReportHeroItem>(GameUI.Objects!.Node);
        item.SetInfo(new UICombatReportHeroInfo
        {
            Icon = "portrait_maren", unitClass = UnitClass.HERO, rarity = Rarity.R,
            orgLevel = 4, level = 5, expLast = 0.8f, expCurrent = 0.3f,
        });
        Assert.Equal(("4", 0.8f, false), Seen());
        Game.Until(() => item.labelLevel!.Text == "5");
        // The level changes just as the bar starts anew, so the bar must be near zero in that
        // frame.
        Assert.InRange(item.progressBarEXP!.Value, 0, 0.05f);
        Game.Step(150);
        Assert.Equal(("5", 0.3f, true), Seen());
        // Replaying a finished item must leave it as it is, with no second level gained.
        item.Replay();
        Game.Step(90);
        Assert.Equal(("5", 0.3f, true), Seen());

        (string, float, bool) Seen() => (item.labelLevel!.Text, item.progressBarEXP!.Value, item.tagLevelupRoot!.Active);
    }

    static void FillDialogQueue()
    {
        GameUI.OpenDialog("Black");
        // Message boxes are asked for until one is refused; if a hundred fit, the assertion fails
        // and the test does not go on with a queue that has room.
        Assert.Contains(Enumerable.Range(0, 100), i => GameUI.MessageBox($"{i}") == GameUI.OpenDialogResult.QueueFull);
    }

    void Show(ICombatReportNormalInfo report)
    {
        GameUI.SwitchScreen("CombatReport", doTransition: false, report);
        UntilScreen("CombatReport");
    }

    sealed class Raid : ReportSamples.Raid
    {
        UIGameThingInfo? m_chosen;

        public UIGameThingInfo? Saved { get; private set; }

        public override bool SetSelectedItem(UIGameThingInfo gameThingInfo)
        {
            m_chosen = gameThingInfo;
            return true;
        }

        public override bool SaveSelectedThing()
        {
            // Saved stays null until the screen confirms, so choosing a tile and saving it can be
            // told apart.
            Saved = m_chosen;
            return true;
        }
    }

    sealed class FirstWin() : ReportSamples.Road(CombatResult.CombatResult_Victory)
    {
        public int Leavings { get; private set; }

        /// <summary>
        /// The ordinary rewards are handed out under the tag of a first victory and any other tag
        /// gets an empty list, so the chest is all there is to show.
        /// </summary>
        public override List<UIGameThingInfo?> GetRewards(string? tag) => tag == RewardTag.FIRST_VICTORY ? base.GetRewards(RewardTag.MAIN) : [];
        /// <summary>
        /// Counts and does not leave, so the screen stays open for another press.
        /// </summary>
        public override void TurnForward() => Leavings++;
    }
}
