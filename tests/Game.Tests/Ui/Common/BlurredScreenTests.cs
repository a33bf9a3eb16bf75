namespace Quarnel.Tests;

public sealed class BlurredScreenTests : TownTest
{
    [Fact]
    public void A_screen_that_asks_for_blur_lies_over_the_blurred_scene()
    {
        Home();
        GameUI.Objects!.screens.Single(static screen => screen.name == "PlayerCenter").blur = true;
        ToPlayerCentre();
        var blur = GameUI.Common!.screenBlur!.texture!;
        Assert.True(blur.IsLive);

        blur.Touchable = true;      // fingers meet things in the order in which they are drawn
        Game.Click("buttonCityTheme");

        UntilDialog("CityTheme");
    }
}
