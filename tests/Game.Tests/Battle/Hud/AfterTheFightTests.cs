/*
 * Covers what follows a battle: the replay with its pause and end buttons, the statistics dialog,
 * the way back to town, and what a battle leaves in memory. The tests fight first and then replay
 * by the battle's id, so Battle must still hold that id. ReplayButtons and Rows turn what is
 * visible into text or values for comparison, and Listeners does the same for event subscriptions.
 * Clock.Scale is checked along the way, because a pause that outlived its screen would freeze the
 * game.
 */
using System.Reflection;
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class AfterTheFightTests : HudTest
{
    /// <summary>
    /// Searched for at each use; the dialog has to be open before a test reads it.
    /// </summary>
    static GameDialogCombatStats Stats => GameUI.Objects!.Node.GetDown<GameDialogCombatStats>()!;

    [Fact]
    public void A_replay_pauses_ends_with_its_buttons_and_its_statistics_add_up()
    {
        HomeWithCompany();
        Fight(auto: true);
        PassGameTime(8);
        // The star is dropped on a living foe so that the battle has spell damage, which the
        // totals below must include.
        Game.Hand.Drag(UiHost.CentreOf(CardOf(STAR).Node), Pixel(CombatObjMgr.Instance.GetAllArmies().First(IsLivingFoe).Position));
        Game.FinishBattle();
        WatchReplay(Battle.BattleId);
        Assert.Equal("anna", View.attackerName!.Text);
        Assert.Empty(Cards);
        Assert.False(View.commanderBarPlayer.IsLive || View.energyRoot!.Active || View.buttonAutoBattle!.IsLive);

        Game.Click("CombatPause");
        // During a pause the panel offers leaving and resuming with the clock at 0. At the end of
        // the replay the same panel shows four buttons while the clock runs at 1.
        Assert.Equal(("btnLeave btnResume", 0f), (ReplayButtons(), Clock.Scale));
        Game.Hand.Back();
        Game.Step(2);
        Assert.False(View.replayPauseRoot!.Active || GameCore.IsPaused());
        Game.Until(() => View.replayPauseRoot!.Active, frames: 12000);
        Assert.Equal(("btnLeave btnReplay btnStats btnShare", 1f), (ReplayButtons(), Clock.Scale));

        Game.Hand.Click(View.btnShare!.Node);
        Game.Until(static () => GameUI.IsDialogOpened("ReplayShare") && GameUI.IsIdle);
        Assert.Equal("Look at this battle: Nettle Steps", Game.Text("labelBattle"));
        Game.Hand.Back();
        Game.Step(30);

        Game.Hand.Click(View.btnStats!.Node);
        Game.Step(20);
        var told = Battle.GetReportStats();
        Assert.True(told.spellDamage > 0);
        // Each side's total is its units' damage plus its spells', while the rows list only units
        // whose value is above zero.
        Assert.Equal(UIUtility.NumFormat(told.playerHeroes.Sum(unit => unit.damage) + told.spellDamage), Stats.playerValue!.Text);
        Assert.Equal(UIUtility.NumFormat(told.opponentHeros.Sum(unit => unit.damage) + told.enemySpellDamage), Stats.opponentValue!.Text);
        Assert.Equal(told.playerHeroes.Where(unit => unit.damage > 0).Select(unit => UIUtility.NumFormat(unit.damage)), Rows(Stats.playerArmy!));

        var second = Stats.opponentArmy!.Node.GetAllDown<UIBattlePlayerHeroStatsItem>()[1];
        // The detail panel is open only while the finger rests on the row, and it repeats that
        // row's value.
        Touch(InputKind.Down, UiHost.CentreOf(second.Node));
        Game.Until(() => Stats.opponentArmy.popPanel!.IsLive, frames: 60);
        Assert.Equal(second.labelValue!.Text, Stats.opponentArmy.popPanel!.labelDealtValue!.Text);
        Touch(InputKind.Up, UiHost.CentreOf(second.Node));
        Assert.False(Stats.opponentArmy.popPanel.IsLive);

        // A second click on healing must leave healing selected, not switch back to damage.
        Game.Hand.DoubleClick(Game.Hand.Find("buttonHealing"));
        Assert.Equal(told.playerHeroes.Where(unit => unit.healing > 0).Select(unit => UIUtility.NumFormat(unit.healing)), Rows(Stats.playerArmy!));

        Game.Click("normalBtnReply");
        Game.Until(() => Battle.State == CombatMgr.k_replayState);
        Assert.False(GameUI.IsDialogOpened(GameDialogCombatStats.DIALOG_NAME) || View.replayPauseRoot!.Active);
        Game.Click("CombatPause");
        // He leaves from a paused replay, so the clock has to be set back from 0 to 1 on the way
        // out.
        Game.Click("btnLeave");
        Game.Until(() => GameUI.CurrentScreen != CombatMgr.CombatUIName);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Who_has_left_a_replay_stops_nothing_while_the_town_is_on_its_way()
    {
        HomeWithCompany();
        Fight();
        RetreatByHand();
        WatchReplay(Battle.BattleId);
        Game.Until(() => View.replayPauseRoot!.Active, frames: 12000);
        // Both answers are held, so the request for another replay is still open when he decides
        // to leave.
        Game.Line.Hold(MSG_COMBAT_REPLAY_REQ);
        Game.Click("btnReplay");        // and then thinks better of it
        Game.Line.Hold(MSG_MANOR_ENTER_REQ);
        Game.Click("btnLeave");
        Game.Step(30);
        Assert.Equal(CombatMgr.CombatUIName, GameUI.CurrentScreen);

        // The battle screen is still up while the town is awaited; speed, pause and Back must have
        // no effect there.
        Game.Hand.Click(View.timeScaleControl!.Node);
        Game.Hand.Click(View.buttonPause!.Node);
        Game.Hand.Back();
        Game.Step(2);
        Assert.Equal((1f, false), (Clock.Scale, GameCore.IsPaused()));
        Game.Line.Release();
        // The late replay answer comes through as well and must not keep him from the town.
        Game.Until(() => GameUI.CurrentScreen == "Manor");
    }

    [Fact]
    public void Each_total_counts_its_own_sides_spells()
    {
        Home();
        // Sums with distinct last digits expose a mix-up: 100 + 1 gives 101, whereas the other
        // side's spells would give 103.
        var told = new UICombatReportStats
        {
            playerDamageSummary = 100, spellDamage = 1, playerHealingSummary = 200, spellHealing = 2,
            opponentDamageSummary = 300, enemySpellDamage = 3, opponentHealingSummary = 400, enemySpellHealing = 4,
        };
        GameUI.OpenDialog(GameDialogCombatStats.DIALOG_NAME, Fake.Of<ICombatReportStatsInfoProvider>(fake => fake.On["GetReportStats"] = _ => told));
        Game.Step(20);
        Assert.Equal(("101", "303"), (Stats.playerValue!.Text, Stats.opponentValue!.Text));
        Game.Click("buttonHealing");
        Assert.Equal(("202", "404"), (Stats.playerValue.Text, Stats.opponentValue.Text));
    }

    [Fact]
    public void Ten_battles_and_a_replay_leave_nothing_behind()
    {
        HomeWithCompany();
        var seen = new List<string>();
        for (var battle = 1; battle <= 10; battle++)
        {
            Fight();
            // One overlay for each army, so overlays left from the battle before would raise the
            // count.
            Assert.Equal(CombatObjMgr.Instance.GetAllArmies().Count, CombatHudRoot.go!.Children.Count);
            Assert.Equal(2, Cards.Count(card => card.IsLive && !card.Used));
            // Event handlers are found by reflection in the private fields of the battle, its
            // energy and the ability manager; a handler subscribed twice appears twice.
            seen.Add(Listeners());
            // Spells cannot be cast in the opening moments, so the rain needs this wait.
            PassGameTime(3.1f);
            Game.Hand.Click(CardOf(RAIN).spellTrigger!.Node);
            RetreatByHand();
            Assert.DoesNotContain("GameScreenCombatNew", Listeners());
            Assert.DoesNotContain("UICombatCommanderBar", Listeners());
            // The fifth battle alone is followed by a replay, and the battles after it show
            // whether that left handlers behind.
            if (battle != 5) continue;
            WatchReplay(Battle.BattleId);
            Game.Until(() => View.replayPauseRoot!.Active);
            Game.Hand.Back();
            Game.Until(() => GameUI.CurrentScreen != CombatMgr.CombatUIName && GameUI.IsIdle && !LevelMgr.Instance.IsLoading);
        }
        // The ten lists must be identical: a single leaked subscription would make a later one
        // longer.
        Assert.Single(seen.Distinct());
        Battle.Leave();
        Game.Step(2);
        Assert.Empty(CombatHudRoot.go!.Children);
    }

    [Fact]
    public void A_frame_in_which_nothing_changes_makes_no_garbage()
    {
        HomeWithCompany();
        Fight();
        PassGameTime(8);
        Battle.StopAction();
        // Lets running effects die down, so that the frames measured next have nothing left to do.
        Game.Step(200);

        // The least of many frames: the rest of the game has its own errands now and then.
        var least = long.MaxValue;
        for (var frame = 0; frame < 30; frame++)
        {
            // The counter only grows and belongs to this thread, so the difference is what this
            // one step allocated here.
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.Current.Step(1 / 60f);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        // One frame without allocation is enough; garbage made on each frame would keep the
        // minimum above zero.
        Assert.Equal(0, least);
    }

    static bool IsLivingFoe(Army army) => army is { Team: Team.TEAM_ENEMY, IsAlive: true };

    /// <summary>
    /// Names come in the order of the children, so the expected strings depend on that order too.
    /// </summary>
    static string ReplayButtons() => string.Join(' ', View.replayBtnsRoot!.Node.Children.Where(button => button.ActiveInScene).Select(button => button.Name));

    static IEnumerable<string> Rows(UICombatReportStatsHeroPanel side) =>
        side.Node.GetAllDown<UIBattlePlayerHeroStatsItem>().Select(row => row.labelValue!.Text);

    /// <summary>The class of everybody who listens to an event of the battle, once for each subscription.</summary>
    static string Listeners() => string.Join(' ', new object[] { Battle, Battle.Energy, AbilityManager.Instance }
        .SelectMany(source => source.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic).Select(field => field.GetValue(source)))
        .OfType<Delegate>()
        .SelectMany(handlers => handlers.GetInvocationList())
        .Select(handler => handler.Method.DeclaringType!.Name)
        .Order());
}
