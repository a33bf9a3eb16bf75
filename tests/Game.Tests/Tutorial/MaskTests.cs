/*
 * Checks the masked steps of the town lessons by clicks, keys, wheel and window changes. Most
 * tests start from ToLongTable, which stops in UpgradeAbilityB with the light on and the text
 * still being typed. From there they try what should be barred, or what should still work, and
 * read the outcome from GameUI, the light and the tutorial panel. The last test needs no mask: it
 * measures how fast the opening runs.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>What a masked step lets the player do, and what not.</summary>
public sealed class MaskTests : LessonTest
{
    /// <summary>Maren asks him to choose the Long Table, and nothing else can be chosen.</summary>
    void ToLongTable()
    {
        Game.Given(player => player.AtStop("C1_E2"));
        Game.Start();
        // All three must hold, since the lesson is current before its light and its text are both
        // there.
        Game.Until(() => Current == "UpgradeAbilityB" && Light is not null && !GameUI.IsTextHidden());
        // Short enough that the text is still typing afterwards, which the test of the first click
        // depends on.
        Game.Step(5);
    }

    /// <summary>
    /// Wants the whole text of a visible label, not a part of it.
    /// </summary>
    static bool Sees(string words) => GameUI.Objects!.Node.GetAllDown<Label>().Exists(label => label.IsVisible && label.Text == words);

    static Vector3 Eye => Camera.Main!.Node.Position;

    [Fact]
    public void Under_the_mask_only_what_is_lit_can_be_reached()
    {
        ToLongTable();
        GameUI.CenterMessage("The goose is out again.", "Brandmere", useLoc: false, immediately: true);     // which passes by itself
        Game.Step(5);
        for (var i = 0; i < 3; i++)
        {
            // The battle button lies outside the light, so each of the three clicks must bring the
            // reproach and not the battle.
            Game.Hand.Click(UiHost.CentreOf(Game.Hand.Find("buttonBattle")));
            Game.Until(() => Sees("One thing after the other."), 30);
        }
        // The message above and three reproaches still leave one notice on the screen: they
        // replace one another and do not pile up.
        var notice = Assert.Single(GameUI.Objects!.Node.GetAllDown<UIMessageItem>());
        Assert.False(UIUtility.GetBounds(notice.Node).Overlaps(UIUtility.GetBounds(GamePanelTutorial.Ins!.text!.lastFrame!.labelContent!.Node)));
        Game.Step(30);
        Assert.Equal(("Manor", false), (GameUI.CurrentScreen, GameUI.IsAnyDialogOpened));

        var eye = Eye;
        // Neither wheel nor drag may move the camera while masked; a hundredth of a unit is
        // allowed for rounding.
        Input.Push(new(InputKind.Wheel) { Place = new(0, 3) });
        Game.Hand.Drag(new Vector2(600, 300), new Vector2(200, 300));
        Game.Step(30);
        Assert.True(Vector3.Distance(eye, Eye) < 0.01f);

        Game.Hand.Back();
        Game.Until(() => GameUI.IsDialogOpened("Prompt"));
        // The window changes while the question covers the lesson, so the mask has to come back
        // right in the new shape.
        Game.Hand.Resize(960, 720);
        Game.Step(10);
        Game.Click("buttonNo");
        Game.Until(() => GameUI.IsOpMasked);
        Game.Step(30);
        // The speaker must be fully opaque again after the dialog has gone.
        Assert.Equal(1, GamePanelTutorial.Ins!.text!.lastFrame!.root!.Get<UI3DCharacter>()!.uiTexture!.Alpha);
        Game.Hand.DoubleClick(Light!.Value);
        // Waits for either outcome, so that a second click taken for one beside the light fails at
        // once in the next line and not by running out of time.
        Game.Until(() => GameUI.CurrentScreen == "Hero" || Sees("One thing after the other."));
        Assert.Equal("Hero", GameUI.CurrentScreen);
    }

    [Fact]
    public void The_back_key_presses_the_arrow_that_is_lit_and_otherwise_asks_whether_to_leave()
    {
        Game.Given(player => player.AtStop("C1_E1"));
        Game.Start();
        Travel(() => Current == "UpgradeAbilityA" && Light is not null);
        // The lit arrow leads back to the town, so here Back must follow it and not ask about
        // leaving.
        Game.Hand.Back();
        Game.Until(() => GameUI.CurrentScreen == "Manor" && Light is not null);

        for (var i = 0; i < 2; i++)         // who says no is asked again the next time
        {
            Game.Hand.Back();
            Game.Until(() => GameUI.IsDialogOpened("Prompt"), 10);
            Game.Hand.Back();               // twice in a hurry: he has not read the question
            Game.Step(30);
            // Only the first round answers no. The second leaves the question open for the Back
            // after the loop.
            if (i == 0) Game.Click("buttonNo");
            Game.Step(30);
        }
        Assert.False(((QuietHost)Host.Current).HasQuit);
        // The question has now stood for 60 frames since the last key, so this Back counts as an
        // answer and quits.
        Game.Hand.Back();
        Game.Step(2);
        Assert.True(((QuietHost)Host.Current).HasQuit);
    }

    [Fact]
    public void Whoever_leaves_the_town_is_free_until_he_is_back()
    {
        ToLongTable();
        // Switches the context directly, because the mask lets no click lead out of the town.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect" && !GameUI.IsOpMasked, 600);
        Game.Click("RegionSelectBack");
        Game.Until(() => GameUI.CurrentScreen == "Manor" && Light is not null);
        Game.Hand.Click(Light!.Value);
        Game.Until(() => GameUI.CurrentScreen == "Hero");
    }

    [Fact]
    public void The_first_click_completes_a_text_and_the_second_closes_it()
    {
        ToLongTable();
        // Holds on to the frame, so that both clicks go to the same text.
        var frame = GamePanelTutorial.Ins!.text!.lastFrame!;
        var typing = frame.labelContent!.Node.Get<Typewriter>()!;
        Assert.True(typing.IsActive);
        Game.Hand.Click(UiHost.CentreOf(frame.labelContent.Node));
        // The first click ends the typing but must leave the text standing, as the next line
        // checks.
        Assert.False(typing.IsActive);
        Assert.False(GameUI.IsTextHidden());
        Game.Hand.Click(UiHost.CentreOf(frame.labelContent.Node));
        Game.Step(10);
        Assert.True(GameUI.IsTextHidden());
        Assert.NotNull(Light);
    }

    [Fact]
    public void The_spotlight_finds_its_target_again_when_the_window_changes()
    {
        ToLongTable();
        var before = Light!.Value;
        Game.Hand.Resize(960, 720);
        Game.Step(60);
        // Makes sure that the light really moved; otherwise the comparisons below would prove
        // little.
        Assert.True(Vector2.Distance(before, Light!.Value) > 50);
        var shine = GamePanelTutorial.Ins!.guideMask!.targetBg!.Material!.Colour(Material.IdOf("_Center"));
        // The shader's centre is a fraction of the window: (0.5, 0.5) at 960 by 720 is pixel (480,
        // 360). It must lie within 3 pixels of the light.
        Assert.True(Vector2.Distance(new Vector2(shine.X, shine.Y) * new Vector2(Screen.Width, Screen.Height), Light.Value) < 3);
        Game.Hand.Click(Light.Value);
        Game.Until(() => Light is not null && Current == "UpgradeAbilityC");
        // The arrow of the step before must be gone when the next one points.
        Assert.Single(GamePanelTutorial.Ins!.arrowRoot!.Children);
        Game.Hand.Resize(1280, 590);
        Game.Step(60);
        Assert.True(Vector2.Distance(UiHost.CentreOf(ButtonMgr.Instance.GetButton("ButtonAddXp")!.Node), Light!.Value) < 3);
        var speech = GamePanelTutorial.Ins.text!;
        // After the resize the speech must stand exactly at one of its prepared places, not
        // somewhere in between.
        Assert.Contains(speech.positions, place => place.anchor!.Position == speech.lastFrame!.frame!.Position);
    }

    [Fact]
    public void A_building_that_nobody_could_choose_is_not_waited_for()
    {
        Game.Given(player => player.AtStop("C1_E2"));
        Game.Start();
        Game.Until(() => Current == "UpgradeAbilityB");
        // Without colliders the building cannot be hit, so the lesson would wait for a click that
        // cannot come.
        foreach (var body in BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_HEROTEMPLE)!.Node.GetAllDown<Collider>()) Node.Destroy(body);
        Game.Until(() => Current != "UpgradeAbilityB", 300);
        Game.Step(60);
        // Going on is not enough: the mask must be lifted too, or the player would be locked in.
        Assert.False(GameUI.IsOpMasked);
    }

    [Fact]
    public void A_realm_that_stops_in_a_masked_step_can_be_waited_for()
    {
        ToLongTable();
        Game.Line.IsDown = true;
        PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);
        // Passes over the Connecting dialog and waits for the one that follows when no answer
        // comes.
        Game.Until(() => GameUI.Objects!.LatestDialog is { name: not "Connecting" } && GameUI.IsIdle, 20_000);
        Game.Step(10);
        // The line must be back before he confirms, or the new attempt would fail as well.
        Game.Line.IsDown = false;
        // Looks for the button inside this dialog only, as others may have one of the same name.
        new UiHost(GameUI.Objects!.LatestDialog!.frame!).Click("buttonConfirm");
        Follow(() => Knows("UpgradeAbilityC"));
    }

    [Fact]
    public void A_held_button_plays_the_opening_four_times_as_fast_and_a_click_goes_on_to_the_next_line()
    {
        Game.Start();
        Game.Until(() => Scene.Find("Sequence")?.Get<CutScene>() is { IsPlaying: true });
        var scene = Scene.Find("Sequence")!.Get<CutScene>()!;
        // Scene time that goes by in so many frames. Dividing by the undisturbed value makes the
        // test independent of the length of a frame.
        float PassedIn(int frames)
        {
            var before = scene.RunningTime;
            Game.Step(frames);
            return scene.RunningTime - before;
        }
        var alone = PassedIn(20);
        Input.Push(new(InputKind.Down) { Place = new(300, 300) });
        // Gives the press two frames to take effect before anything is measured.
        Game.Step(2);
        Assert.Equal(4, PassedIn(20) / alone, precision: 1);
        Input.Push(new(InputKind.Up) { Place = new(300, 300) });
        Game.Step(2);
        Assert.Equal(1, PassedIn(20) / alone, precision: 1);

        var second = scene.Events.OfType<CaptionEvent>().ElementAt(1).Time;
        // The second line must still lie ahead, or the clicks would prove nothing.
        Assert.True(scene.RunningTime < second);
        Game.Until(() => StoryDialogMgr.Instance.IsDialogShown);
        for (var i = 0; i < 2; i++)         // the first click may only complete the line
        {
            Game.Hand.Click(new Vector2(300, 300));
            Game.Step(2);
        }
        Assert.True(scene.RunningTime >= second);

        var words = new Vector2(Screen.Width / 2f, 50);
        // The caption itself counts as interface, and holding the button there must speed the
        // scene up just the same.
        Assert.True(UiInput.IsOverUi(words));
        Input.Push(new(InputKind.Down) { Place = words });
        Game.Step(2);
        Assert.Equal(4, PassedIn(20) / alone, precision: 1);
    }
}
