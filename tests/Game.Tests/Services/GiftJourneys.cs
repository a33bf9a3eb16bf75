/*
 * Follows a gift box from a won boss battle into the world chat, where its finder is refused and a
 * neighbour gets it once. The inherited Game is the finder; bert is a second client whose steps
 * run inside Do. The date is moved and bert is met before the battles begin, and only after a box
 * has dropped do both tap its message through TapGift.
 */
using Quarnel.Realm;
using static net.quarnel.proto.GameThing;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>Gift boxes, from a boss's pocket to the neighbour who taps their code.</summary>
public sealed class GiftJourneys : RoadTest
{
    /// <summary>
    /// A box does not drop in every battle, so the test fights until one does, and fails after
    /// twelve without.
    /// </summary>
    const int MOST_BATTLES = 12;

    static GamePanelChat Panel => GameUI.Common!.panelChat!;

    [Fact]
    public void A_boss_drops_a_box_whose_code_a_neighbour_taps_once_and_its_finder_never()
    {
        Game.Given(static player => Strong(player.AtStop("C1_E7")));
        Home();
        ToFair();
        var bert = Game.Meet("bert");
        ToMap();
        var isFound = false;
        for (var battle = 0; battle < MOST_BATTLES && !isFound; battle++)
        {
            // Given anew before each battle, so that a long run of bad luck does not end for want
            // of food.
            Game.Given(static player => player.With(GameFoodCurrency, 100).OnceToday(Broadcasts.OFFERED));       // nobody asks to show the battle
            Game.ToDeploy("C1_E7");
            Game.StartBattle();
            Assert.Equal("mus_boss", SceneInfo.GetBattleMusic());
            isFound = Game.FinishBattle().rewards.Exists(static thing => thing.key.StartsWith("GiftBox_", StringComparison.Ordinal));
            Game.Step(60);
            Game.LeaveReport();
        }
        Assert.True(isFound);
        while (GameUI.IsAnyDialogOpened)
        {
            Game.Hand.Back();
            Game.Step(40);
        }
        // With the dialogs closed, one more step back leaves the map for the Manor.
        Game.Hand.Back();
        UntilScreen("Manor");
        // The box must not lie in the finder's bag: either there is no such item or its number is
        // not above zero.
        Assert.True(Player.GetItem("GiftBox_Normal") is not { number: > 0 });

        TapGift("anna");
        Game.Until(() => Shows(UIUtility.GetLocal("ERROR/PROMO_CODE_REFUSED_USE")), frames: 300);
        // Set after the finder's own tap, so it meets only the request made on the next line.
        Game.Line.Refuse(MessageId.MSG_USE_PROMO_CODE_REQ, ErrorCode.SYSTEM);
        PromoCodeMgr.HandleUsePromoCodeReq("a word", UsePromoCodeSource.UPCS_TV);
        Game.Until(() => Shows(UIUtility.GetLocal("ERROR/SYSTEM")), frames: 300);
        bert.Do(() =>
        {
            TapGift(bert, "anna");
            UntilDialogOf(bert, "GameThingGains");
            GameUI.CloseDialog("GameThingGains");
            bert.Until(static () => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
            bert.Step(40);
            TapGift(bert, "anna");
            bert.Until(() => Shows(UIUtility.GetLocal("ERROR/GIFTBOX_ALREADY_RECEIVED")), frames: 300);
            bert.AssertSameAfterLogin();
        });
    }

    void TapGift(string giver) => TapGift(Game, giver);

    static void TapGift(Game game, string giver)
    {
        if (!GameUI.Common!.ChatPanelActive) game.Click("chatToggle");
        // The row is known by its localised text with the giver's name filled in.
        var call = UIUtility.Format(UIUtility.GetLocal("GET_GIFTBOX_1"), giver);
        game.Until(() => Rows().Exists(row => row.labelMsg!.Text.Contains(call, StringComparison.Ordinal)), frames: 600);
        game.Step(20);
        // Searched again after the 20 steps, since the rows may have moved meanwhile.
        Game.Hand.Click(Ui.Testing.UiHost.CentreOf(Rows().Find(row => row.labelMsg!.Text.Contains(call, StringComparison.Ordinal))!.labelMsg!.Node));

        static List<UIChatMessage> Rows() => [.. Panel.GetWindow(ChatWindowType.World)!.messageRoot!.Node.Children.Select(static child => child.Get<UIChatMessage>()!)];
    }

    static void UntilDialogOf(Game game, string name) => game.Until(() => GameUI.IsDialogOpened(name) && GameUI.IsIdle, frames: 300);

    void ToFair()
    {
        var today = 0;
        Game.Given(player => today = Calendar.DayInFortnight(player.Today));
        // Days until day 2 of the fortnight: from day 0 that is 2, from day 2 it is 0, from day 5
        // it is FORTNIGHT less 3. Adding FORTNIGHT keeps the remainder from turning negative.
        Game.Pass(TimeSpan.FromDays((2 - today + Calendar.FORTNIGHT) % Calendar.FORTNIGHT));
        Game.Restart();
        UntilScreen("Manor");
    }

    /// <summary>
    /// Level and training well up, so that the battles are about the drop and not about winning.
    /// </summary>
    static void Strong(RealmPlayer player)
    {
        player.AtLevel(20);
        foreach (var unit in player.Company) player.Train(unit, 100_000);
    }
}
