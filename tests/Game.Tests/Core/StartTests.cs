/*
 * Checks that a fresh game gets as far as the city.
 */
namespace Quarnel.Tests;

public sealed class StartTests : GameTest
{
    [Fact]
    public void The_game_starts_logs_in_and_enters_the_city() => Game.ToCity();
}
