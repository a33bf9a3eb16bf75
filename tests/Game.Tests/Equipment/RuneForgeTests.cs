/*
 * Takes a worn rune through its dialog: raising it to rank 13, binding it to its hero and freeing
 * it again. Each test wears a rune in slot 1 and calls Open, which goes to the rune page and
 * enters the dialog through the button that the test names. After a change the progress bar fills,
 * and UntilFilled waits for its end before the new values are read. Refusals are queued on the
 * line before the tap that meets them, so the same tap can then be repeated with success.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RuneForgeTests : GearPageTest
{
    const string DIALOG = "RuneUpgrade", COST = "StoreRefreshConfirmation";
    const int UNBIND_GOLD = 20000;

    UIRuneUpgradeConfirmPanel Forge => The<UIRuneUpgradeConfirmPanel>();

    [Fact]
    public void A_rune_of_five_stars_rises_to_the_last_rank_and_learns_three_times()
    {
        Begin(player => Wear(player, Carve(player, "Rune_Edge5", 1)));
        Open(card => card.btnUpgrade);
        // Long enough to catch the bar half filled below, short enough for twelve rises in one
        // test.
        Forge.progressAnimationTime = 0.4f;
        Game.Line.Refuse(MSG_RUNE_POWER_UP_REQ, ErrorCode.RUNE_MAX_COLOR_LEVEL);
        Tap(Forge.btnUpgrade);
        Game.UntilAnswered();
        Game.Step(3);
        // After the refusal no bar runs and the rank is still 1, so the loop starts at rank 2.
        Assert.Equal((false, "Edge +1 (1)"), (Forge.upgradeProgressBar!.IsLive, Forge.runeName!.Text));
        var learnedAt = new List<int>();
        for (var rank = 2; rank <= 13; rank++)
        {
            var attributes = Record.runes[0].attrs.Count;
            Tap(Forge.btnUpgrade);
            // A second click while the first request is under way; the count of requests after the
            // loop shows that it sends nothing.
            Game.Hand.Click(Forge.btnUpgrade!.Node);
            Game.Until(() => Forge.upgradeProgressBar.IsLive);
            // Closing is tried while the bar fills. The dialog must stay, and the name must keep
            // the old rank until the bar is full.
            Tap(Forge.btnClose);
            Assert.InRange(Forge.upgradeProgressBar.Value, 0.01f, 0.99f);
            Assert.Equal($"Edge +{rank - 1} (1)", Forge.runeName.Text);
            UntilFilled();
            Assert.Equal($"Edge +{rank} (1)", Forge.runeName.Text);
            if (Record.runes[0].attrs.Count > attributes) learnedAt.Add(rank);
        }

        // The number of attributes is compared before and after each rise, and it grew at these
        // three ranks.
        Assert.Equal([4, 7, 10], learnedAt);
        // One refused request and twelve good ones, for ranks 2 to 13, make 13. The rises cost
        // 11250 together and leave 18750 of the 30000 gold; the refused one costs nothing.
        Assert.Equal((13, PURSE - 11250), (Game.Line.Count(MSG_RUNE_POWER_UP_REQ), Gold));
        Assert.True(Forge.cappedLabel!.IsLive);
        Answer(DIALOG, "btnClose");
        Assert.True(Page.OwnInfoPanel.btnOpenBindPanel!.IsLive);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Too_little_gold_offers_more_and_sends_nothing()
    {
        // Overrides the purse that Begin has just filled: 1 gold is less than the first rise
        // costs, so its price is shown in red.
        Begin(player => Wear(player.With(GameThing.GameGoldCurrency, 1), Carve(player, "Rune_Edge5", 1)));
        Open(card => card.btnUpgrade);
        Assert.StartsWith("[ff0000]", Forge.upgradeValue!.Text);

        Tap(Forge.btnUpgrade);
        UntilDialog("ResourceRecharge");
        Assert.Equal(0, Game.Line.Count(MSG_RUNE_POWER_UP_REQ));
        Game.Click("btnOK");
        UntilScreen("Emporium");
    }

    /// <summary>
    /// With a ticket the unbinding takes the ticket and leaves the 20000 gold; without one it takes
    /// the gold down to 0.
    /// </summary>
    [Theory]
    [InlineData(1, UNBIND_GOLD)]
    [InlineData(0, 0)]
    public void Binding_gives_what_it_promised_and_unbinding_takes_just_that(int tickets, int goldLeft)
    {
        Begin(player =>
        {
            Wear(player.With(GameThing.GameGoldCurrency, UNBIND_GOLD), Carve(player, "Rune_Edge5", 1, rank: 13));
            if (tickets > 0) player.With("RuneUnbindTicket", tickets);
        });
        Open(card => card.btnOpenBindPanel);
        var free = Values();
        // The bonus that the dialog promises for the first attribute, read before binding; the
        // colour tags are stripped so that the number can be parsed.
        var promised = UIUtility.ParseStats(Markup.Strip(Forge.stats[0].bindUpgradeValue!.Text));

        // The first try to bind is refused, so the dialog must let the player ask again.
        Game.Line.Refuse(MSG_RUNE_SOUL_BIND_REQ, ErrorCode.RUNE_BIND_FAILED);
        Tap(Forge.btnBindRune);
        Answer("Prompt", "buttonConfirm");
        UntilFilled();
        Tap(Forge.btnBindRune);
        Answer("Prompt", "buttonConfirm");
        UntilFilled();
        // Value before plus promise must give the value after. Both are read from texts on the
        // screen, so a difference of about a hundredth is allowed.
        Assert.Equal(UIUtility.ParseStats(free[0]) + promised, UIUtility.ParseStats(Values()[0]), 0.011f);
        Assert.Equal(promised, UIUtility.ParseStats(Markup.Strip(Forge.stats[0].bindUpgradeValue!.Text)));
        Assert.Equal($"[E7AA5A]{(tickets > 0 ? 1 : UNBIND_GOLD)}", Forge.upgradeValue!.Text);

        Game.Line.Refuse(MSG_RUNE_SOUL_UNBIND_REQ, ErrorCode.RUNE_UNBIND_FAILED);
        Tap(Forge.btnUnBuind);
        Answer(COST, "buttonConfirm");
        Game.UntilAnswered();
        Tap(Forge.btnUnBuind);
        Answer(COST, "buttonConfirm");
        // The texts are those from before the binding: the bonus is gone and nothing else has
        // changed.
        Assert.Equal(free, Values());
        Assert.Equal((goldLeft, 0), (Gold, Player.GetItem("RuneUnbindTicket")?.number ?? 0));
        Assert.True(Forge.btnBindRune!.IsLive);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_bound_rune_is_neither_sold_nor_offered_to_another_hero_after_a_restart()
    {
        Begin(player => Wear(player, Carve(player, "Rune_Edge5", 1, rank: 13)));
        Open(card => card.btnOpenBindPanel);
        Tap(Forge.btnBindRune);
        Answer("Prompt", "buttonConfirm");
        UntilFilled();
        // After the restart the client knows the binding only from the realm, so the checks below
        // prove that it was stored.
        Game.Restart();
        Game.UntilCity();
        UntilScreen("Manor");

        ToRunes();
        Tap(Page.slotItems[0]);
        Tap(Page.OwnInfoPanel.btnSell);
        // A message comes instead of the sale dialog, and the rune stays on the hero, for it can
        // be taken off next.
        Answer("Message", "buttonConfirm");
        Tap(Page.OwnInfoPanel.btnRemove);
        Tap("RuneCategory_Edge");
        // Back in the bag, the rune is listed for the hero it is bound to; for the other hero the
        // same category is empty.
        Assert.Single(Page.gridRunes.Node.GetAllDown<UIRuneListItem>());
        Choose(OTHER_HERO);
        Tap("RuneCategory_Edge");
        Assert.Empty(Page.gridRunes.Node.GetAllDown<UIRuneListItem>());
    }

    string[] Values() => [.. Forge.stats.Select(row => row.value!.Text)];

    /// <summary>
    /// The rune must be worn in slot 1, which is index 0. The door picks the button on its card, as
    /// a rune that can still rise and one at the last rank offer different ones.
    /// </summary>
    void Open(Func<UIRunePopInfoPanel, Button?> door)
    {
        ToRunes();
        Game.Hand.DoubleClick(Page.slotItems[0].Node);
        Tap(door(Page.OwnInfoPanel));
        UntilDialog(DIALOG);
        Game.Step(20);
    }

    void UntilFilled() => Game.Until(() => !Forge.upgradeProgressBar!.IsLive);
}
