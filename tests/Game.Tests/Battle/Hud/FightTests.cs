/*
 * Drives a running battle through its screen: hero portraits, spell cards, health display, speed,
 * pause and retreat. Each test brings the company into a fight and waits for states with
 * Game.Until or lets game time pass, since energy and cooldowns change only while the battle runs.
 * StopAction holds the battle still where displayed values are compared with an army's health.
 * Several tests repeat a click or interrupt an action, and then check that it took effect once and
 * that the clock has its right speed again.
 */
using System.Numerics;
using Quarnel.Ui.Testing;
using static Quarnel.UICombatCommanderBarItem;

namespace Quarnel.Tests;

public sealed class FightTests : HudTest
{
    [Fact]
    public void A_portrait_uncovers_with_energy_glows_when_ready_and_casts_once_on_a_click()
    {
        HomeWithCompany();
        Fight();
        var sorrel = SlotOf(SORREL);
        var cost = Battleground.ArmyOf(SORREL).GetUICombatArmyInfo().abilityCost;
        var casts = 0;
        ((ICombatObject)Battleground.ArmyOf(SORREL)).ICO_OnActiveAbilityFired += _ => casts++;
        Assert.Equal(3, View.commanderBarPlayer.itemList.Count(slot => slot.IsLive));

        Game.Until(() => Energy >= cost / 2f);
        // The mask shrinks as energy grows: with a cost of 40 and 20 energy, half the portrait is
        // covered. The bar below measures the same energy against 100.
        Assert.Equal(1 - Energy / cost, sorrel.energyMask!.FillAmount, 0.01f);
        Assert.Equal(Energy / 100, View.energyBar!.Value, 0.01f);
        Assert.False(sorrel.spriteHighlight!.IsLive);
        // A click before the energy suffices is dropped and not remembered for later.
        Game.Click("CombatHero_" + SORREL);
        Assert.Equal(k_notAvailableState, sorrel.State);

        Game.Until(() => sorrel.State == k_readyState);
        Assert.True(sorrel.spriteHighlight.IsLive);
        Touch(InputKind.Down, UiHost.CentreOf(sorrel.Node));
        // A long press opens the tip, and its release must not cast: the slot is still ready
        // afterwards.
        PassGameTime(1);
        Assert.True(GameUI.Common!.popResTips!.IsLive);
        Touch(InputKind.Up, UiHost.CentreOf(sorrel.Node));
        Game.Step(10);
        Assert.Equal((false, k_readyState), (GameUI.Common.popResTips.IsLive, sorrel.State));
        var before = Energy;
        Game.Click("CombatHero_" + SORREL);
        // The second click comes at once, before the cast has begun.
        Game.Click("CombatHero_" + SORREL);
        Game.Until(() => sorrel.State == k_castingState);
        // Energy keeps flowing in during the wait, so the drop may be up to 5 below the cost; a
        // second payment would go beyond it.
        Assert.InRange(before - Energy, cost - 5, cost);
        Game.Until(() => View.commanderBarPlayer.skillHitRoot.IsLive);
        Assert.NotEqual("0", View.commanderBarPlayer.skillHitValues!.Text);
        Game.Until(() => sorrel.State != k_castingState);
        Assert.Equal(1, casts);
        Game.Until(() => sorrel.State != k_cooldownState);
        Assert.True(sorrel.energyMask.IsLive);
    }

    [Fact]
    public void An_ability_that_waited_for_another_dims_the_field_though_the_game_was_paused_in_between()
    {
        HomeWithCompany();
        Fight();
        var (sorrel, brann, clock) = (Battleground.ArmyOf(SORREL), Battleground.ArmyOf(BRANN), CombatTimebase.Instance);
        Game.Until(() => SlotOf(SORREL).State == k_readyState);
        // Brann claims the clock first, so Sorrel's ability is accepted but has to wait in its
        // start state.
        clock.RequestOwn(brann);
        Game.Click("CombatHero_" + SORREL);
        Game.Until(() => sorrel.ArmyState == Army.k_startActiveAbilityState);
        Pause();
        // The claim ends during the pause, so the waiting ability gets its turn while the game
        // stands still; the dimming must still follow after the resume.
        clock.ReleaseOwn(brann);
        Game.Step(30);
        Assert.True(AbilityManager.Instance.PresentationActive);
        Game.Click("buttonResume");
        Game.Until(() => Camera.Main is { Overlay.W: > 0 }, frames: 60);
    }

    [Fact]
    public void Units_carry_their_health_and_numbers_and_a_fallen_hero_fades()
    {
        HomeWithCompany();
        Fight();
        var brann = Battleground.ArmyOf(BRANN);
        var slot = SlotOf(BRANN);
        // The overlay is recognised by its flag, which follows a node below Brann's commander.
        var hud = CombatHudRoot.go!.Children.Single(over => over.Child("Flag")!.Get<Follow>()!.Target!.IsBelow(brann.MyCommander.Node));
        var flag = hud.GetDown<UITroopFlag>()!;

        Game.Until(() => hud.Child("Numbers")!.GetAllDown<Label>().Exists(number => number.PlainText.Any(char.IsDigit)) && brann.Health < brann.MaxHp);
        // Stops the fight, so that health does not change between the calculation and the two
        // displays.
        Battle.StopAction();
        Game.Step(3);
        // Extended health enlarges the whole: 300 of 400 with 100 extra is 0.6, not 0.75.
        var share = (float)brann.Health / (brann.MaxHp + brann.ExtendHp);
        Assert.Equal(share, flag.iconFlag.FillAmount, 0.001f);
        Assert.Equal(share, slot.hpBar!.progressBarCurrent!.Value, 0.001f);
        // The flag floats above the commander, at least 10 pixels and at most a quarter of the
        // screen.
        Assert.InRange(Root.PixelsOf(flag.Node.Position).Y - Pixel(brann.MyCommander.Node.Position).Y, 10, Screen.Height / 4);

        Battle.ContinueAction();
        // Only the total is set, so the other figures keep their defaults and the slot takes the
        // hero for dead.
        slot.UpdateStatus(new() { hpTotal = brann.MaxHp });
        Game.Step(2);
        Assert.Equal((k_deathState, 0.25f, 0.6f, 1f), (slot.State, slot.iconHero!.Alpha, slot.alpha!.Alpha, slot.energyMask!.FillAmount));
    }

    [Fact]
    public void A_spell_is_cast_once_by_click_or_drag_and_cools_the_other()
    {
        HomeWithCompany();
        Fight();
        var star = CardOf(STAR);
        var rain = CardOf(RAIN);
        Assert.Equal(UIUtility.GetLocal(HeroMgr.GetDef(STAR)!.DisplayName), star.nameLabel!.Text);
        // Too early in the battle: the click must leave the card unused.
        Game.Hand.Click(rain.spellTrigger!.Node);
        Assert.False(rain.Used);

        PassGameTime(3.1f);
        Touch(InputKind.Down, UiHost.CentreOf(rain.Node));
        PassGameTime(1);
        Assert.True(GameUI.Common!.popResTips!.IsLive);
        // As with portraits, a release after the tip has appeared is no cast.
        Touch(InputKind.Up, UiHost.CentreOf(rain.Node));
        Game.Step(10);
        Assert.False(GameUI.Common.popResTips.IsLive || rain.Used);
        Game.Hand.Click(rain.spellTrigger.Node);
        Game.Until(() => rain.SpellBot!.HasFireAbility, frames: 10);
        Assert.False(rain.IsLive);
        // Casting the rain puts the star on a cooldown of up to 3, although the star itself was
        // not used.
        Assert.InRange(star.SpellCdLeftTime(), 2.5f, 3);
        Game.Hand.Drag(UiHost.CentreOf(star.Node), Pixel(Vector3.Zero));
        Assert.False(star.Used);
        // The drag during the cooldown neither casts the star nor starts the cooldown afresh.
        Assert.True(star.SpellCdLeftTime() < 2.7f);

        Game.Until(() => star.spellCDBar!.Value == 0);
        var aim = new Vector3(6, 0, 3);
        Touch(InputKind.Down, UiHost.CentreOf(star.Node));
        // The aim trembles by one pixel for thirty moves; the spell must wait for the release and
        // then land within 1 of the aim.
        for (var frame = 0; frame < 30; frame++) Touch(InputKind.Move, Pixel(aim) + new Vector2(frame % 2, 0));
        Assert.False(star.SpellBot!.HasFireAbility);
        Touch(InputKind.Up, Pixel(aim));
        Game.Until(() => star.SpellBot.HasFireAbility, frames: 10);
        Assert.InRange(Vector3.Distance(aim, star.SpellBot.Node.Position), 0, 1);
        Assert.False(star.IsLive);
    }

    [Fact]
    public void A_game_that_stands_still_for_a_spell_goes_on_though_the_release_is_refused()
    {
        HomeWithCompany();
        // This setting makes the game pause while a spell is being aimed.
        GameCore.Configuration.Load("SpellPauseEnable=true", "test");
        Fight();
        PassGameTime(3.1f);
        Touch(InputKind.Down, UiHost.CentreOf(CardOf(STAR).Node));
        Touch(InputKind.Move, Pixel(Vector3.Zero));
        Game.Step(60);
        Assert.True(GameCore.IsPaused());

        // Resetting the placement under the finger makes the following release come to nothing,
        // and the pause has to end nevertheless.
        Battle.SpellPlacement.ResetSpellMachine();
        Touch(InputKind.Up, Pixel(Vector3.Zero));
        Assert.False(GameCore.IsPaused());
    }

    [Fact]
    public void Auto_speed_pause_and_retreat_work_and_the_food_comes_back()
    {
        HomeWithCompany();
        // Taken before the fight, so it is the sum from before the start was paid.
        var food = Player.GetFood();
        Fight();
        // A double click must count as one switch; as two, auto battle would be off again.
        Game.Hand.DoubleClick(View.buttonAutoBattle!.Node);
        Game.Step();
        Assert.True(Battle.AutoBattleMode);
        Assert.Equal(View.autoWorkColor, View.autoIcon!.Color);
        Assert.True(Shows(UIUtility.GetLocal("DEPLOY/AUTO_SPELLS")));
        Assert.True(View.timeScaleNoticeFx!.Active);
        Game.Hand.DoubleClick(View.timeScaleControl!.Node);
        Game.Step(2);
        Assert.Equal((2f, true, false), (Clock.Scale, View.secondTimeScale.IsLive, View.timeScaleNoticeFx.Active));

        // Leaving the app and coming back opens the pause dialog, which stays until the player
        // closes it.
        App.TellPaused(true);
        App.TellPaused(false);
        Game.Step(30);
        Assert.Equal(("CombatPause", 0f), (GameUI.GetCurDialogName(), Clock.Scale));
        Game.Hand.Back();
        // The battle resumes at the doubled speed he had chosen, not at 1.
        Game.Until(() => Clock.Scale == 2, frames: 60);
        Pause();
        Game.Click("buttonRetreat");
        Assert.Equal("Go home?", GameUI.Objects!.Node.GetDown<GameDialogCombatPause>()!.title!.Text);
        Assert.Equal("If you leave now, the battle ends without a victory.", GameUI.Objects!.Node.GetDown<GameDialogCombatPause>()!.content!.Text);
        // Back withdraws from the retreat question and continues the battle; it neither retreats
        // nor leaves the pause standing.
        Game.Hand.Back();
        Game.Step(60);
        Assert.Equal((false, 2f, true), (GameUI.IsDialogOpened("CombatPause"), Clock.Scale, Battle.IsInCombat));
        Assert.False(((QuietHost)Host.Current).IsHidden);

        RetreatByHand();
        Game.UntilAnswered();
        Assert.Equal((1f, false), (Clock.Scale, GameCore.IsPaused()));
        Assert.Equal(food, Player.GetFood());
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_screen_that_comes_late_joins_the_running_battle()
    {
        HomeWithCompany();
        Game.ToDeploy(STOP);
        // Double speed is wished for before the start, but while another screen is up the clock
        // stays at 1.
        Battle.Use2XBattleMode = true;
        Game.StartBattle(auto: false);
        GameUI.SwitchScreen("Init", false);
        Game.Until(() => GameUI.IsIdle);
        Assert.Equal(1, Clock.Scale);

        // The battle is already running when its screen opens, so the screen has to fill its slots
        // from the present state and apply the speed itself.
        GameUI.SwitchScreen(CombatMgr.CombatUIName, false, Battle);
        Game.Step(3);
        Assert.True(SlotOf(BRANN).IsLive);
        Assert.Equal(2, Clock.Scale);
    }

    /// <summary>
    /// Read afresh at each use, so a value needed later must be stored first, as the portrait test
    /// does before it clicks.
    /// </summary>
    static float Energy => Battle.GetEnergyMgr(Team.TEAM_FRIEND).CurrentEnergy;
}
