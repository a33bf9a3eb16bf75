/*
 * Wins one battle on the road and follows the two finds from their notices to their end on the
 * map. Listen writes down each notice's title as it opens, and Countdowns counts the entrances
 * that still show a time. The listener has to be in place before the player comes home, and its
 * list lives in the test, so it keeps counting across the restart.
 */
namespace Quarnel.Tests;

/// <summary>A victory on the road finds the cart and the chest.</summary>
public sealed class RoadsideFindsTests : SideBattleTest
{
    /// <summary>The titles of all notices, in their order.</summary>
    readonly List<string> m_notices = [];

    [Fact]
    public void Both_are_cried_out_once_stand_on_the_map_outlast_a_restart_and_go_in_time()
    {
        Game.Given(player => Company(player.AtStop("C2_E2"), 24, BattleTeamType.BattleTeam_Dungeon, "randomgoblins"));
        Listen();
        Home();
        ToMap();
        ToSetUp("C2_E2");
        ToEditor();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.StartBattle();
        Game.FinishBattle();
        Game.LeaveReport();
        // Notices may open one after another, so up to 20 rounds let the screen settle and close
        // whatever is open.
        for (var tries = 0; tries < 20; tries++)
        {
            Settle();
            if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        }
        var (cart, chest) = (UIUtility.GetLocal(RandomDungeonMgr.Instance.GetName()), UIUtility.GetLocal("MAPTREASURE/TITLE"));
        Assert.Equal((1, 1), (m_notices.Count(title => title == cart), m_notices.Count(title => title == chest)));
        Assert.Equal(2, Countdowns());

        Game.Restart();
        UntilScreen("Manor");
        ToMap();
        Game.Step(400);
        // The cart's count is still 1, so the restart did not announce it again, though both
        // entrances are back.
        Assert.Equal((1, 2), (m_notices.Count(title => title == cart), Countdowns()));

        // After 20 minutes one of the two has run out, and after 30 both have.
        Game.Pass(TimeSpan.FromMinutes(20));
        Settle();
        Assert.Equal(1, Countdowns());
        Game.Pass(TimeSpan.FromMinutes(10));
        Settle();
        Assert.Equal(0, Countdowns());
    }

    int Countdowns() => Page.Node.GetAllDown<UIRegionEntranceItem>().Count(static entrance => entrance.Node.ActiveInScene
        && entrance.Info is { type: UIEntranceType.RandomDungeon or UIEntranceType.HiddenTreasure } && entrance.labelTime.Text != "");

    void Listen()
    {
        var wasOpen = false;
        World.Frame.On(Phase.HandOver, () =>
        {
            var isOpen = GameUI.Objects is not null && GameUI.IsDialogOpened("CityNotice");
            // Notes only the change from shut to open, so a notice that stays for 50 frames counts
            // once. Two notices are told apart only if a frame without one lies between them.
            if (isOpen && !wasOpen) m_notices.Add(The<GameDialogCityNoticeInfo>().noticeTitle!.Text);
            wasOpen = isOpen;
        });
    }
}
