/*
 * Gives market tests their way in and their purchases: ToMarket goes home and on to a tab, Buy
 * opens a package and presses its button, and TakeGains reads and closes the list of gains that
 * follows. The static forms take a game, for tests that play with more than one.
 */
namespace Quarnel.Tests;

/// <summary>A player among the packages of the market.</summary>
public abstract class MarketTest : TownTest
{
    protected static int Acorns => Player.GetItem("Acorn")?.number ?? 0;

    protected static UIStoreItemPremium Card(string package) => GameUI.Objects!.Node.Find("item_" + package)!.Get<UIStoreItemPremium>()!;

    protected void ToMarket(string tab)
    {
        Home();
        EnterMarket(Game, tab);
    }

    internal static void EnterMarket(Game game, string tab)
    {
        if (!Sees("buttonPromotion")) game.Click("buttonTopRightMenu");
        game.Step(30);
        game.Click("buttonPromotion");
        game.Until(() => GameUI.CurrentScreen == "Emporium" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        game.UntilAnswered();
        game.Step(10);
        // The market opens on packages, which therefore has no Off button to press.
        if (tab != "packages") game.Click(tab + "Off");
        game.Step(5);
    }

    protected void Buy(string package, string button = "btnBuyTrue") => Buy(Game, package, button);

    protected static void Buy(Game game, string package, string button = "btnBuyTrue")
    {
        Game.Hand.Click(Card(package).btnTarget!.Node);
        game.Until(() => GameUI.IsDialogOpened("StorePackage") && GameUI.IsIdle);
        game.Step(10);
        game.Click(button);
    }

    protected List<string> TakeGains() => TakeGains(Game);

    /// <summary>Answers all that the dialog has said.</summary>
    protected static List<string> TakeGains(Game game)
    {
        game.Until(() => GameUI.IsDialogOpened("GameThingGains") && GameUI.IsIdle);
        // The gains need time to appear, and their labels have to be read before the dialog is
        // closed.
        game.Step(240);
        var gains = GameUI.Objects!.Node.GetDown<DialogGameThingGainsNew>()!.Node.GetAllDown<Label>().ConvertAll(label => label.Text);
        GameUI.CloseDialog("GameThingGains");
        game.Step(60);
        return gains;
    }
}
