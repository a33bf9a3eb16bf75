/*
 * Opens each screen and dialog that uses the ComingSoon prefab, and lets Leave check its card and
 * go back to the town, where the next round begins.
 */
namespace Quarnel.Tests;

public sealed class ComingSoonTests : TownTest
{
    [Fact]
    public void Every_screen_that_is_still_to_come_says_what_it_will_be_and_leads_home()
    {
        Home();
        // The entry named ComingSoon itself is left out; only those that borrow its prefab are
        // tried.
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

    void Leave(string name)
    {
        Game.Step(10);
        var card = The<UIComingSoonCard>();
        // An empty label fails, and so does one with a slash; the message names the culprit.
        foreach (var label in (Label[])[card.labelTitle, card.labelText]) Assert.True(label.Text != "" && !label.Text.Contains('/'), $"{name} says \"{label.Text}\".");
        Game.Hand.Click(card.buttonBack.Node);
        UntilScreen("Manor");
    }
}
