/*
 * Clicks quickly at one spot while windows open under the pointer, and checks that the later
 * clicks buy, kick or start nothing. ClickOn does the main work: it opens a window once to learn
 * where its button will be, backs out, and then clicks on the overlap of that button and a thing
 * that opens the window. It needs such a thing in sight at the start and leaves the window closed
 * again. The other test clicks on the back arrow in the same way.
 */
using System.Numerics;
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A hand that clicks on and on at one place pays for nothing that its owner has not read.</summary>
public sealed class QuickClickTests : RoadTest
{
    const int CLICKS = 5;

    [Fact]
    public void They_open_a_window_and_do_not_press_what_it_has_in_the_same_place()
    {
        Game.Given(static player => player.AtStop("C3_E4").AtLevel(25).InHouse(position: AlliancePosition.AlliancePosLeader)
            .With(GameThing.GameGemCurrency, 5000).With(GameThing.GameGoldCurrency, 90_000));
        Home();
        StoreMgr.Instance.OpenStore(StoreMgr.S_PVP_STORE_NAME, "test");
        UntilScreen("SingleStore");
        ClickOn(All<UIStoreItem>(), "buttonPurchase");
        Leave();

        MarketTest.EnterMarket(Game, "resources");
        ClickOn(All<UIStoreItemPremium>(), "btnBuy");
        Leave();

        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_ALLIANCE, true, "tap_building");
        UntilScreen("Alliance");
        Answered();
        Game.Click("btnManage");
        Answered();
        Game.Click("btnMembers");
        ClickOn(All<UIAllianceManageMemberItem>(), "btnKick");
        // The count of requests shows a kick even if it leaves the player's numbers as they were.
        Assert.Equal(0, Game.Line.Count(MSG_ALLIANCE_KICK_REQ));
        Game.Hand.Back();
        Answered();
        Leave();

        ToMap();
        ToSetUp("C3_E4");
        ClickOn(() => [SetUp.btnEnterBattle!.Node], "btnFight");
        Assert.Equal(0, Game.Line.Count(MSG_COMBAT_INIT_REQ));
    }

    [Fact]
    public void On_the_arrow_they_lead_home_but_a_double_one_leads_back_once()
    {
        Home();
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect);
        Answered();
        ClientContext.Instance.SwitchIn(ContextNodeType.AbilityTree);
        Answered();
        ClientContext.Instance.SwitchIn(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance });
        Answered();
        // Taken once: the later clicks reuse this point after the screen below it has changed.
        var arrow = UiHost.CentreOf(Game.Hand.Find("btnClose"));
        Game.Hand.DoubleClick(arrow);
        Answered();
        Assert.Equal("PlayerElement", GameUI.CurrentScreen);
        Game.Hand.QuickClicks(arrow, 3);
        Answered();
        Assert.Equal("Manor", GameUI.CurrentScreen);
    }

    /// <summary>On one of these things, there where the window that it opens has this button.</summary>
    void ClickOn(Func<List<Node>> things, string button)
    {
        Answered();
        // Things and places are taken before the window opens, since it may cover them.
        var inSight = things().FindAll(IsInSight);
        var places = inSight.ConvertAll(BoxOf);
        Game.Hand.Click(inSight[0]);
        Answered();
        var window = BoxOf(Game.Hand.Find(button));
        Game.Hand.Back();
        Answered();
        // The overlap runs from the larger of the least corners to the smaller of the most:
        // (0,0)-(100,50) and (60,20)-(200,80) share (60,20)-(100,50), clicked at (80,35). Without
        // an overlap Find gives zeros, and the clicks go to (0,0).
        var shared = places.ConvertAll(place => (Least: Vector2.Max(place.Least, window.Least), Most: Vector2.Min(place.Most, window.Most)))
            .Find(static both => both.Least.X < both.Most.X && both.Least.Y < both.Most.Y);
        var before = new PlayerNumbers();
        Game.Hand.QuickClicks((shared.Least + shared.Most) / 2, CLICKS);
        Answered();
        Assert.Empty(before.DifferencesTo(new()));
        // Clicks that opened nothing would leave the numbers equal too, so the window must be seen
        // to be open.
        Assert.True(Sees(button), $"Nothing that leads to \"{button}\" lies where that will be.");
        Game.Hand.Back();
        Answered();
    }

    static Func<List<Node>> All<T>() where T : Component => static () => GameUI.Objects!.Node.GetAllDown<T>().ConvertAll(static thing => thing.Node);

    /// <summary>
    /// The topmost hit at the centre must be the thing or a node below it in the tree; a thing
    /// covered there is left out.
    /// </summary>
    static bool IsInSight(Node thing) => thing.ActiveInScene && UiInput.Top(UiHost.CentreOf(thing)) is { } top && (top == thing || top.IsBelow(thing));

    static (Vector2 Least, Vector2 Most) BoxOf(Node node)
    {
        var corners = node.Get<Widget>()!.Corners.Select(Ui.Root.PixelsOf).ToList();
        return (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }

    void Leave()
    {
        Game.Hand.Back();
        UntilScreen("Manor");
    }

    void Answered()
    {
        Settle();
        Game.UntilAnswered();
        Settle();
    }
}
