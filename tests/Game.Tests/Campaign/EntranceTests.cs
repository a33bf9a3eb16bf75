/*
 * Plays through what lies beside the road: a treasure chest with a time limit, the places held by
 * other players, and a stray boss that calls. The chest and the places are read from the page's
 * entrance items and the helper's arrows, while the boss's handlers are reached by name. The
 * player is shaped before the walk home and to the map, and time moves only when a test passes it.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>What waits beside the road, as the realm brings it and takes it away.</summary>
public sealed class EntranceTests : ArenaTest
{
    const string CHEST = "Entrance_C1_HiddenTreasure";

    [Fact]
    public void A_chest_in_chapter_1_runs_its_clock_and_is_pointed_at_from_page_3_until_it_is_gone()
    {
        GivenNewcomer();
        Game.Given(player => Treasure.Seek(player, 1));
        Home();
        ToMap();
        AssertPage(3);
        // The arrow is fetched once and kept, so that later checks speak of this same one. Chapter
        // 1 comes before page 3, hence its left sign and a place left of the canvas centre.
        var arrow = The<UIRegionEntranceHelper>().GetEntranceItem(UIEntranceType.HiddenTreasure)!;
        Assert.True(arrow.left.ActiveInScene && !arrow.right.Active && UIUtility.PlaceOnCanvas(arrow.Node).X < 0);

        Press(arrow.btn);
        Settle();
        AssertPage(1);
        Assert.False(arrow.IsLive);
        var chest = Page.Node.Find(CHEST)!.Get<UIRegionEntranceItem>()!;
        var clock = chest.labelTime.Text;
        Game.Pass(TimeSpan.FromMinutes(5));
        Game.Hand.Run(2);
        Assert.NotEqual(clock, chest.labelTime.Text);
        Press(chest.btn);
        UntilScreen("ScreenMapTreasure");
        Settle();
        Game.Hand.Back();
        UntilMap();
        AssertPage(1);

        // With the five minutes above this makes 21, which is past the chest's end. The page needs
        // the running frames to take it away.
        Game.Pass(TimeSpan.FromMinutes(16));
        Game.Hand.Run(2);
        Assert.DoesNotContain(Page.Node.GetAllDown<UIRegionEntranceItem>(), entrance => entrance.Node.Name == CHEST);
        // From page 2 the chest's chapter lies to the left again, so an arrow that outlived its
        // chest would show here.
        Game.Click("nextRegion");
        Settle();
        Assert.False(arrow.IsLive);
    }

    [Fact]
    public void The_Rings_places_show_who_holds_them()
    {
        GivenNewcomer();
        Home();
        ToMap();
        Game.UntilAnswered();
        Settle();
        var places = Page.Node.GetAllDown<UIRegionEntranceItem>();
        var holders = Enumerable.Range(0, places.Count).Select(index => PlayerMgr.Instance.GetInfoById(PvpMgr.Instance.GetNodeOpponentName(CHAPTER, index), false)!);
        Assert.NotEmpty(places);
        Assert.True(The<GameScreenRegionSelect>().pvpReputationRoot.Active);
        // Both sides are sorted, because the tree need not list the places in the order of their
        // indexes.
        Assert.Equal(holders.Select(holder => holder.portrait).Order(), places.Select(place => place.Info!.icon).Order());
        Assert.All(places, place => Assert.True(place.icon.IsLive && place.icon.MainTexture is not null));
    }

    [Fact]
    public void A_strays_call_fetches_nobody_from_a_battle_but_from_its_report_for_good()
    {
        Home();
        Game.ToDeploy("C1_E1");
        MiniBossMgr.Instance.Node.Send("HandleCenterMessageClick");
        Game.Step(30);
        Assert.False(GameUI.IsAnyDialogOpened);
        MiniBossMgr.Instance.Node.Send("HandleMiniBossPromptClick", true);
        Game.Step(60);
        Assert.Equal("CombatDeploy", GameUI.CurrentScreen);

        Game.StartBattle();
        Game.FinishBattle();
        // Sent while the report is still open: the answer has to survive leaving it, and one step
        // back must then end in the town.
        MiniBossMgr.Instance.Node.Send("HandleMiniBossPromptClick", true);
        Game.LeaveReport();
        Game.Hand.Back();
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }
}
