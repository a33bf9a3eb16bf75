/*
 * Opens the refresh confirmation with different offers and taps its button twice. The expected
 * text joins what both callbacks have reported, so a second payment would show as a longer string.
 */
namespace Quarnel.Tests;

public sealed class CostConfirmationTests : TownTest
{
    /// <summary>
    /// Without canOffer the price turns red and the button is disabled, but with ignoreOffer a
    /// raised click still pays.
    /// </summary>
    [Theory]
    [InlineData(true, false, "key", "40", "paid key")]
    [InlineData(true, true, null, "40", "paid")]
    [InlineData(false, true, null, "[ff0000]40", "paid")]
    [InlineData(false, false, "key", "[ff0000]40", "")]
    public void Two_quick_taps_confirm_at_most_once(bool canOffer, bool ignoreOffer, string? param, string price, string expected)
    {
        Home();
        var heard = new List<object?>();
        GameUI.OpenDialog("StoreRefreshConfirmation", new UIStoreRefreshConfirmationInfo
        {
            cost = 40, costIcon = UIUtility.GetGemIcon(), title = "CANCEL", needLoc = true, content = "CONFIRM", canOffer = canOffer, ignoreOffer = ignoreOffer,
            confirmCallback = () => heard.Add("paid"), confirmCallbackWithParam = heard.Add, param = param,
        });
        UntilDialog("StoreRefreshConfirmation");
        var dialog = The<GameDialogStoreRefreshConfirmation>();
        Assert.Equal(("Cancel", "All right", price, canOffer), (dialog.labelTitle!.Text, dialog.labelMsg!.Text, dialog.labelCost!.Text, dialog.buttonConfirm!.Enabled));

        dialog.buttonConfirm.OnClick.Raise();
        Game.Hand.Click(dialog.buttonConfirm.Node);

        // Where nothing was paid the dialog has to stay open.
        Assert.Equal((expected, expected == ""), (string.Join(' ', heard), GameUI.IsAnyDialogOpened));
    }
}
