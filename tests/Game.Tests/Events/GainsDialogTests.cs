/*
 * Opens the gains dialog with two amounts of gold, plainly and as from a chest, and follows it to
 * its end. Both runs have to pass the same checks, so nothing after the opening depends on
 * fromChest.
 */
namespace Quarnel.Tests;

public sealed class GainsDialogTests : TownTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gains_are_summed_up_in_the_middle_and_the_opener_hears_once_of_the_end(bool fromChest)
    {
        Home();
        var closings = 0;
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
        {
            title = "Found", needLoc = false, playChestOpen = fromChest, OnCloseCallBack = () => closings++, items = [Gold(20), Gold(5)],
        });
        UntilDialog("GameThingGains");
        var dialog = The<DialogGameThingGainsNew>();
        Game.Until(() => dialog.rewardMainRoot!.Active, frames: 600);
        Game.Step(40);

        var tile = Assert.Single(dialog.rewardItemRoot!.GetAllDown<UIRewardItemDefault>());
        // The two entries of 20 and 5 gold share one tile, which shows their sum.
        Assert.Equal("25", tile.labelQuantity!.Text);
        Assert.Equal(dialog.btnOkay.Node.Position.X, tile.Node.Position.X, 0.01f);
        Assert.Equal(("Found", "This is yours now."), (dialog.titleValue!.Text, dialog.descTitle!.Text));

        var place = Ui.Testing.UiHost.CentreOf(tile.Node);
        // Pressed down and not released, so that the tip is still open when the dialog closes and
        // has to go with it.
        Input.Push(new(InputKind.Down) { Place = place });
        Game.Until(static () => IsTipShown, frames: 120);
        Game.Hand.Back();
        Game.Until(() => !GameUI.IsAnyDialogOpened, frames: 120);
        Assert.Equal((1, false), (closings, IsTipShown));
    }

    static bool IsTipShown => GameUI.Common!.Node.GetDown<UIPopBasePanel>() is not null;

    static UIGameThingInfo Gold(int count) => SnapshotUtility.Shown(new GameThingInfo { thing = GameThing.GameGoldCurrency, count = count });
}
