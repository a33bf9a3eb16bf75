/*
 * Checks that the town's lanterns fly with the Dusk theme and not with Day.
 */
namespace Quarnel.Tests;

public sealed class HolidayTests : GameTest
{
    [Theory]
    [InlineData("Day", false)]
    [InlineData("Dusk", true)]
    public void Lanterns_rise_over_the_town_at_dusk(string theme, bool areUp)
    {
        Game.Given(player => player.Data.playerCityData = new() { myCurrentCity = theme });

        Game.ToCity();
        Game.Step(60);

        // Without lanterns in the scene the value is null, which does not match the pattern and
        // counts as not up.
        Assert.Equal(areUp, Scene.Find("Lanterns")?.GetDown<ParticleSystem>() is { Count: > 0 });
    }
}
