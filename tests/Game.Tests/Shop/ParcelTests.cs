/*
 * Buys packages that arrive by letter and counts or opens those letters, in his own letterbox or
 * in another player's. Calls for the second player run inside bert.Do, where the static Player and
 * GameUI are his.
 */
namespace Quarnel.Tests;

/// <summary>Packages that come by post, also to others than the buyer.</summary>
public sealed class ParcelTests : MarketTest
{
    static List<UIMailListItem> Letters(string title) =>
        GameUI.Objects!.Node.GetAllDown<UIMailListItem>().FindAll(row => row.Node.ActiveInScene && row.title!.Text == title);

    [Fact]
    public void The_morning_post_brings_one_parcel_a_day()
    {
        ToMarket("subscriptions");
        Buy("morning_post");
        Assert.Contains("For 30 days the post brings 10 gems and 10 food, beginning today.", TakeGains());
        // The subscription costs 8 of his 10 acorns.
        Assert.Equal(2, Acorns);
        Game.Hand.Click(The<GameScreenEmporium>().btnClose!.Node);
        UntilScreen("Manor");
        for (var day = 1; day <= 3; day++)
        {
            OpenLetterbox(Game);
            // No letter is emptied, so one more lies there each day: 1, 2, 3.
            Assert.Equal(day, Letters("Your daily parcel").Count);
            Game.Click("btnClose");
            UntilScreen("Manor");
            Game.Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void A_round_for_all_lies_in_another_players_letterbox()
    {
        Game.Given(static player => player.InHouse());
        ToMarket("packages");
        var bert = Game.Meet("bert");
        // Gold starts at 0 so that the 1000 checked below can come from the parcel alone.
        bert.Do(() => bert.Given(static player => player.InHouse().With(GameThing.GameGoldCurrency, 0)));
        Buy("round_for_all");
        TakeGains();
        // The buyer gets 60 gems himself on top of his 300.
        Assert.Equal(360, Player.gemCurrency);

        bert.Do(() =>
        {
            OpenLetterbox(bert);
            bert.Click(Assert.Single(Letters("A round for all")).Node.Name);
            bert.Step(10);
            Assert.StartsWith("anna has paid for everybody", bert.Text("bodyWithAttachments"));
            bert.Click("btnClaim");
            TakeGains(bert);
            Assert.Equal(1000, Player.GetResource(ResourceType.ResGoldCurrency));
            bert.AssertSameAfterLogin();
        });
    }
}
