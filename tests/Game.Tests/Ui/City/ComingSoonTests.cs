namespace Quarnel.Tests;

public sealed class ComingSoonTests : TownTest
{
    [Fact]
    public void Every_screen_that_is_still_to_come_says_what_it_will_be_and_leads_home()
    {
        Home();
        foreach (var screen in GameUI.Objects!.screens.Where(static screen => screen.prefab == "screen ComingSoon" && screen.name != "ComingSoon"))
        {
            GameUI.SwitchScreen(screen.name);
            Leave(screen.name);
        }
    }

    [Fact]
    public void So_does_every_dialog()
    {
        Home();
        foreach (var dialog in GameUI.Objects!.dialogs.Where(static dialog => dialog.prefab == "dialog ComingSoon" && dialog.name != "ComingSoon"))
        {
            GameUI.OpenDialog(dialog.name);
            Leave(dialog.name);
        }
    }

    [Theory]
    [InlineData(BuildingType.BUILDING_ABILITYTREE, "Star Garden")]
    [InlineData(BuildingType.BUILDING_ALLIANCE, "Guest House")]
    public void A_door_tells_of_its_own_house(BuildingType building, string title)
    {
        Game.Given(static player => player.AtLevel(30));
        Home();
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(building, true, "tap_building");
        Game.Until(() => The<UIComingSoonCard>() is not null && GameUI.IsIdle);
        Assert.Equal(title, The<UIComingSoonCard>().labelTitle.Text);
        Game.Hand.Back();
        UntilScreen("Manor");
        Assert.Equal(ContextNodeType.Manor, ClientContext.Instance.GetStackTopType());
    }

    void Leave(string name)
    {
        Game.Step(10);
        var card = The<UIComingSoonCard>();
        foreach (var label in (Label[])[card.labelTitle, card.labelText]) Assert.True(label.Text != "" && !label.Text.Contains('/'), $"{name} says \"{label.Text}\".");
        Game.Hand.Click(card.buttonBack.Node);
        UntilScreen("Manor");
    }
}
