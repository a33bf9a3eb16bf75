namespace Quarnel.Tests;

public sealed class CityTests : GameTest
{
    [Fact]
    public void The_player_comes_home()
    {
        Game.ToCity();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        Assert.NotNull(GameCore.CityCamera);
    }
}
