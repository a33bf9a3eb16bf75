/*
 * Lets one player inspect another's heroes and checks that the page shows the other's data without
 * the owner's controls. It then walks back screen by screen and opens the player's own heroes, to
 * prove that nothing of the visit stays behind.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class GuestViewTests : LongTableTest
{
    [Fact]
    public void Another_players_heroes_are_looked_at_and_nothing_else()
    {
        Home();
        var bert = Game.Meet("bert");
        bert.Do(() => bert.Given(player =>
        {
            // Bert's Brann is at level 20 while the visitor's is at 1, so the level on the page
            // tells whose hero is shown.
            var brann = player.Unit(BRANN);
            brann.exp = Realm.Growth.ExpOf(20);
            brann.level = 20;
        }));
        Click("buttonAddGem");
        UntilScreen("Emporium");
        GameDialogRemoteUserMenu.Open(new() { UserId = bert.Read(() => Player.m_userId), UserName = "bert", UserLevel = 7 }, showLike: true);
        UntilDialog(GameDialogRemoteUserMenu.k_dialogName);
        Click("buttonInspect");
        UntilScreen("Hero");
        Settle();
        Choose(BRANN);

        Assert.Equal(("bert", "7"), (Screen.peekPlayerName!.Text, Screen.peekPlayerLv!.Text));
        Assert.Equal("20", Screen.panelAbility.labelLevel!.Text);
        Assert.Equal(1, Unit(BRANN).level);
        string[] forHisOwner = ["btnStarUp", "btnAddXp", "likeCheckBox", "artifactOff", "runesOff", "buttonAwaken", "btnCouncil", "btnHeroCommunity", "btnList", "bag"];
        Assert.DoesNotContain(forHisOwner, Sees);

        // Counted before the taps on skin and abilities, which must send no skin request from a
        // visit.
        var asked = Game.Line.Count(MSG_HERO_CHANGE_SKIN_REQ);
        Click("buttonHeroSkin", "abilityItems");
        Assert.False(Sees("heroSkinScroll") || Sees("buttonAbilityAddXp") || Sees("buttonUpgrade"));
        Assert.Equal(asked, Game.Line.Count(MSG_HERO_CHANGE_SKIN_REQ));
        Click("unitTroopOff");
        Assert.False(Sees("troopTacticsOff"));

        Click("buttonAddGem");
        // Each place must be reached before going back once more. The loop does not go back from
        // the manor, the last stop.
        foreach (var place in new[] { "Emporium", "Hero", "Emporium", "Manor" })
        {
            UntilScreen(place);
            Settle();
            if (place != "Manor") Game.Hand.Back();
        }
        Enter();
        Choose(BRANN);
        Assert.Equal("1", Screen.panelAbility.labelLevel!.Text);
        Assert.True(Sees("btnAddXp"));
    }
}
