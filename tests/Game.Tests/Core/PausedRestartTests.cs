/*
 * Pauses the game in the city, restarts it and checks that time runs at scale 1 and that the new
 * core has its configuration with two different troop colours.
 */
namespace Quarnel.Tests;

public sealed class PausedRestartTests : GameTest
{
    [Fact]
    public void A_restart_out_of_a_pause_reaches_the_city_with_a_whole_core()
    {
        Game.ToCity();
        GameCore.Pause();
        Game.Restart();
        Assert.Equal((1, false), (Clock.Scale, GameCore.IsPaused()));
        var sides = GameCore.Instance!.GameConfig!;
        Assert.NotEqual(sides.PlayerTroopColor, sides.EnemyTroopColor);
    }
}
