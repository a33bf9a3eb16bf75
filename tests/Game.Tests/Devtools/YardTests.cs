/*
 * Loads the Yard scene directly and checks that pressing Space raises its unit counter from three
 * to four, while no local player and no Start node exist.
 */
namespace Quarnel.Tests;

public sealed class YardTests : GameTest
{
    [Fact]
    public void A_scene_that_is_started_by_itself_brings_the_game_without_a_login()
    {
        Scene.Load("Yard", add: false, slowly: true);
        Game.Until(static () => Shows("Unit Count: 3"), frames: 900);
        Game.Hand.Press(Key.Space);
        Game.Until(static () => Shows("Unit Count: 4"));
        Assert.Null(PlayerMgr.GetLocalPlayer());
        Assert.Null(Scene.Find("Start"));
    }

    static bool Shows(string words) => World.Current.Root.GetDown<Intro>()?.label.Text.EndsWith(words, StringComparison.Ordinal) == true;
}
