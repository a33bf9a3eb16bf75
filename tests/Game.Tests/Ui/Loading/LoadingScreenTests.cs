/*
 * Checks what the player sees while the whole game loads or restarts: the curtain, the hero on the
 * loading screen and the choice of pictures. The tests drive the game through Game and look at the
 * scene through HasCurtain and Layout, which search anew at each use.
 */
namespace Quarnel.Tests;

public sealed class LoadingScreenTests : GameTest
{
    [Fact]
    public void A_restart_shows_the_title_in_every_picture_until_the_loading_screen_is_back()
    {
        Game.ToCity();
        var bare = 0;
        // Adds 1 for each picture drawn with neither a curtain nor a live "Manor" or "Loading"
        // screen. Registered after ToCity, so it judges the restart alone.
        World.Frame.On(Phase.Drawing, () => bare += GameUI.CurrentScreen is "Manor" or "Loading" && GameUI.Objects != null || HasCurtain ? 0 : 1);

        Game.Restart();

        Assert.Equal((0, false), (bare, HasCurtain));
    }

    [Fact]
    public void The_way_into_the_city_presents_a_hero_and_gives_his_model_back()
    {
        Game.Start();
        Game.Until(() => Layout?.modelRoot is { Children.Count: 1 });
        // Held in locals because Layout may find another one after the switch. The model must
        // outlive its stage, which is gone two steps later.
        var (layout, model) = (Layout!, Layout!.modelRoot!.Children[0]);
        Assert.True(layout.heroCard!.Active && layout.modelName!.Text.Length > 0 && !layout.story!.Text.Contains('/'));

        layout.Node.GetUp<GameScreenLoading>()!.SwitchLayout(UIScreenLoadingPassby.TITLE_LAYOUT);
        Game.Step(2);

        Assert.True(model != null && Scene.Find("LoadingHeroStage") is null);
    }

    [Fact]
    public void The_heros_camera_waits_through_frames_that_are_not_drawn_and_rests_after_its_picture()
    {
        Game.Start();
        Game.Until(() => Layout?.modelRoot is { Children.Count: 1 });
        var camera = Scene.Find("LoadingHeroStage")!.GetDown<Camera>()!;

        Game.Step(8);
        Assert.True(camera.Enabled);
        // Sent by hand in place of a drawn picture. Eight steps without it have left the camera
        // on, so it is this message and not time that switches it off.
        camera.Node.Send("OnAfterRender");
        Assert.False(camera.Enabled);
    }

    [Fact]
    public void Pictures_do_not_come_again_before_three_others_have()
    {
        Game.ToCity();

        // Draws may come back without a picture; OfType drops those, and up to 50 are allowed.
        var drawn = Enumerable.Range(0, 200).Select(_ => TipMgr.GetRandomImage(null)?.image).OfType<string>().ToArray();

        Assert.InRange(drawn.Length, 150, 200);
        // Looks at each run of four neighbours. With 200 pictures the last run starts at 196.
        Assert.All(Enumerable.Range(0, drawn.Length - 3), first => Assert.Distinct(drawn[first..(first + 4)]));
        Assert.Equal(string.Join(',', drawn[^3..]), Settings.Text("RecentImages"));
        Assert.Null(TipMgr.GetRandomImage("no such category"));
    }

    static bool HasCurtain => Scene.Find(nameof(LoadingCurtain)) is not null;
    static UILoadingScreenLayout? Layout => GameUI.Objects?.Node.GetDown<UILoadingScreenLayout>();
}
