/*
 * Checks the campaign map as a hub: its pages, locks, gifts, arrows and the ways in and out. Most
 * tests shape a player, go home and to the map, then turn pages or press things and let the screen
 * settle before they read it, since pages slide and fade. The side events come from a nested
 * provider that passes the road's questions on to the real campaign manager and answers those
 * about entrances itself. It is handed in as the snapshot when the map is opened.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class HubTests : RoadTest
{
    [Fact]
    public void The_boss_opens_the_next_page_which_says_why_it_is_locked()
    {
        Game.Given(player => player.AtStop("C1_E7"));
        Home();
        ToMap();
        Assert.False(Game.Hand.Find("nextRegion").Active);
        ToSetUp("C1_E7");
        // The victory is written straight into the history, without a battle, while the set-up
        // screen covers the map. The map must therefore notice on return that chapter 2 has
        // opened, and turn to it.
        CampaignMgr.Instance.UpdateCampaignHistory(new() { name = "C1_E7_Tier1", score = 60 });
        Press(SetUp.btnBack);
        UntilMap();

        AssertPage(2);
        Assert.True(Shows("Opens at level 7") && Shows("Your level is too low. Every fight lets you grow, also at stops that you have won."));
        // Chapter 2 is in view but the player is below level 7, so the tap must leave him on the
        // map instead of opening the set-up.
        Tap("C2_E1");
        Settle();
        Assert.Equal("RegionSelect", GameUI.CurrentScreen);
        Game.Hand.Drag(Middle, Middle + new Vector2(400, 0));
        Settle();
        AssertPage(1);
    }

    [Fact]
    public void No_gift_lies_on_the_words_of_another_stop()
    {
        Game.Given(player => player.AtRoadsEnd().AtLevel(40));      // every stop is on its second way, and all have gifts again
        Home();
        ToMap();
        // The map opens on the last chapter, so the pages are walked backwards. On page 1 there is
        // nothing before it, and the button is left alone.
        for (var chapter = 5; chapter > 0; chapter--)
        {
            AssertPage(chapter);
            var stops = Page.Node.GetAllDown<UIRegionNodeItem>();
            foreach (var stop in stops)
            {
                var gift = UIUtility.PlaceOnCanvas(stop.Node.GetDown<UICampaignHUD>()!.rewardRoot.Node);
                // The pattern tests the label's offset from the gift, with open bounds: 50 across
                // and 60 down is a clash, 80 across is not. A stop's own label is left out.
                Assert.DoesNotContain(stops, other => other != stop && UIUtility.PlaceOnCanvas(other.tierLabel.Node) - gift is { X: > -80 and < 80, Y: > -68 and < 68 });
            }
            if (chapter > 1) Game.Click("prevRegion");
            Settle();
        }
    }

    /// <summary>As who is invited to a chapter's treasure while he looks at the road.</summary>
    [Fact]
    public void Whoever_was_led_from_the_map_to_the_map_comes_home()
    {
        Home();
        ToMap();
        // The map is asked for while it is already showing. If that were kept as a second step of
        // the way, Back would lead to the map again and not to the town.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Settle();
        Game.Hand.Back();
        UntilScreen("Manor");
    }

    [Fact]
    public void The_way_home_from_the_map_waits_for_a_dialog_that_opens()
    {
        Home();
        ToMap();
        Game.Hand.Back();
        // The dialog opens and closes ten times while the way home is under way, 120 steps in all.
        // Being held up must not make the screen forget where it was going.
        for (var i = 0; i < 10; i++)
        {
            GameUI.OpenDialog("Connecting", new UIConnectingInfo());
            Game.Step(6);
            GameUI.CloseDialog("Connecting");
            Game.Step(6);
        }
        UntilScreen("Manor");
    }

    [Fact]
    public void Pages_turn_by_button_wheel_and_finger_and_the_last_one_is_remembered()
    {
        Game.Given(player => player.AtStop("C5_E2").Data.campaignHistory.ForEach(static won => won.score = 60));     // so that no won stop has another gift
        Home();
        ToMap();
        AssertPage(5);
        Assert.Equal("WRLLLLLLL", Stops);
        (Action Turn, int Page)[] steps =
        [
            (() => Wheel(-1), 5), (() => Game.Click("prevRegion"), 4), (() => Wheel(-.6f), 4), (() => Wheel(.6f), 4), (() => Wheel(.6f), 3), (() => Swipe(400), 2), (() => Swipe(60), 2),
            (() => Swipe(900), 1), (() => Swipe(400), 1), (() => Game.Click("nextRegion"), 2), (() => Swipe(-400), 3),
        ];
        foreach (var (turn, page) in steps)
        {
            turn();
            Settle();
            AssertPage(page);
            // The won stops have no gift left, so the only one lies at the open stop C5_E2 on page
            // 5.
            Assert.Equal(page == 5, Page.Node.GetDown<UIRewardItemBase>() is not null);
        }

        ToSetUp("C3_E2");
        Press(SetUp.btnBack);
        UntilMap();
        AssertPage(3);
        // Three steps after Back the map is still visible but already leaving. The tap must not
        // open the set-up in place of the town.
        Game.Hand.Back();
        Game.Step(3);
        Tap("C3_E2");       // while the pages fade
        UntilScreen("Manor");
        Settle();
        // The player stands in chapter 5, so page 3 can only come from the memory of the page seen
        // last.
        ToMap();
        AssertPage(3);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1300, 600)]
    public void The_page_fills_a_window_that_changes_its_shape(int width, int height)
    {
        Game.Given(player => player.AtStop("C3_E1"));
        Home();
        ToMap();
        // Page 2 is not the one the map opened on, so a resize that laid the pages out afresh from
        // the start would be caught by the page check below.
        Game.Click("prevRegion");
        Settle();
        Game.Hand.Resize(width, height);
        Settle();

        AssertPage(2);
        var screen = The<GameScreenRegionSelect>().Node.Get<Widget>()!;
        Assert.Equal(screen.Width, Page.regionMap.Width, tolerance: 1f);
        Assert.Equal(screen.Height, Page.regionMap.Height, tolerance: 1f);
        // Turning once more shows that the neighbouring page also found its place in the new
        // shape.
        Game.Click("nextRegion");
        Settle();
        AssertPage(3);
    }

    [Fact]
    public void A_side_event_shows_on_its_page_and_as_an_arrow_until_its_time_is_over()
    {
        Game.Given(player => player.AtStop("C3_E1"));
        Home();
        // Made only after the walk home, because its events begin to run out as soon as it is
        // built.
        var road = new RoadWithEvents(UIEntranceType.HiddenTreasure, UIEntranceType.RandomDungeon);
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect, new() { Snapshot = road });
        UntilMap();
        var arrows = The<UIRegionEntranceHelper>().Node.GetAllDown<UIRegionEntranceItem>();
        // Two events point to the same chapter, so their arrows must not lie on top of each other.
        Assert.Equal(2, arrows.Select(arrow => arrow.Node.Position).Distinct().Count());
        Assert.All(arrows, arrow => Assert.True(arrow.left.Active && !arrow.right.Active && UIUtility.PlaceOnCanvas(arrow.Node).X < 0));
        // An arrow's slot stays put while the pages change, so it is measured against the
        // entrances of all five chapters. A distance of 112 or less would let the two overlap.
        foreach (var slot in The<UIRegionEntranceHelper>().slots.Select(UIUtility.PlaceOnCanvas))
            for (var chapter = 1; chapter <= 5; chapter++)
                Assert.All(NodePosPreSet.Of(chapter).entranceList, entrance => Assert.True(System.Numerics.Vector3.Distance(entrance.place, slot) > 112));

        Press(arrows[0].btn);
        Settle();
        AssertPage(1);
        Assert.DoesNotContain(arrows, arrow => arrow.Node.Active);
        var entrance = Page.Node.Find("Entrance_C1_HiddenTreasure")!.Get<UIRegionEntranceItem>()!;
        var clock = entrance.labelTime.Text;
        Game.Hand.Run(2);
        Assert.NotEqual(clock, entrance.labelTime.Text);
        Press(entrance.btn);
        Assert.Equal([UIEntranceType.HiddenTreasure], road.Opened);
        // However often the map has asked by now, it asked for everything at once and not type by
        // type.
        Assert.Equal([UIEntranceType.All], road.Asked.Distinct());

        // Part of the time is already spent, so a full span from here surely passes the end.
        Game.Hand.Run(RoadWithEvents.SECONDS);
        Assert.Null(Page.Node.GetDown<UIRegionEntranceItem>());
        Game.Click("nextRegion");
        Settle();
        Assert.DoesNotContain(arrows, arrow => arrow.Node.Active);
    }

    [Fact]
    public void An_idle_hub_asks_for_nothing()
    {
        Game.Given(player => player.AtRoadsEnd());
        Home();
        ToMap();
        // Opening the map sends requests of its own. They are let through first, so that the count
        // taken next is a steady base for the page turn and the eight seconds.
        Game.UntilAnswered();
        var requests = Enum.GetValues<MessageId>();
        var asked = requests.Sum(Game.Line.Count);
        Game.Click("prevRegion");
        Game.Hand.Run(8);
        Assert.Equal(asked, requests.Sum(Game.Line.Count));
    }

    /// <summary>
    /// Positive pixels pull the page to the right and bring the earlier chapter, negative ones the
    /// later.
    /// </summary>
    static void Swipe(int pixels) => Game.Hand.Drag(Middle, Middle + new Vector2(pixels, 0));

    /// <summary>The real road, with events in its first chapter.</summary>
    sealed class RoadWithEvents(params UIEntranceType[] events) : IRegionSelectInfoProvider, IRegionEntranceInfoProvider
    {
        public const int SECONDS = 15;

        /// <summary>
        /// Set when the object is built, and on the game's clock, so steps of the test bring it
        /// nearer.
        /// </summary>
        readonly float m_end = QUtility.realtimeSinceStartup + SECONDS;

        public event Action<UIEntranceType>? onEntranceUpdate;
        /// <summary>
        /// Listeners are handed to the real manager, which also raises the event; nothing is stored
        /// here.
        /// </summary>
        public event Action? OnMapLoaded { add => Road.OnMapLoaded += value; remove => Road.OnMapLoaded -= value; }

        public List<UIEntranceType> Asked { get; } = [];
        public List<UIEntranceType> Opened { get; } = [];
        public bool IsMapOpened => Road.IsMapOpened;
        public bool IsBackFromReport => Road.IsBackFromReport;
        /// <summary>
        /// Returning itself is what leads the entrance questions here, while the rest of the road
        /// stays real.
        /// </summary>
        public IRegionEntranceInfoProvider EntranceInfoProvicer => this;

        static CampaignMgr Road => CampaignMgr.Instance;

        public List<UIRegionDetailInfo> GetRegionList() => Road.GetRegionList();
        public bool BackFromRegion() => Road.BackFromRegion();
        public bool EnterNode(string nodeId) => Road.EnterNode(nodeId);
        public void OpenMap(bool open) => Road.OpenMap(open);
        public void SetLastRegion(int num) => Road.SetLastRegion(num);
        public int ShowLastRegion() => Road.ShowLastRegion();

        public UIRegionEntranceItemInfo? GetRegionEntranceItemInfo(UIEntranceType entranceType, int chapter)
        {
            // The cast cuts the fraction off: with 0.9 seconds left this is 0, and the entrance is
            // gone a little before m_end.
            var left = (int)(m_end - QUtility.realtimeSinceStartup);
            if (!events.Contains(entranceType) || chapter > 1 || left <= 0) return null;
            // A new object is built for every call, so the click handler is attached each time and
            // one tap is noted once.
            var entrance = new UIRegionEntranceItemInfo { type = entranceType, targetChapter = 1, showTime = true, remainTime = left };
            entrance.onEntranceNodeClick += tapped => Opened.Add(tapped.type);
            return entrance;
        }

        public void SendEntranceUpdateReq(UIEntranceType entranceType)
        {
            Asked.Add(entranceType);
            // Answers at once, within the call, and names the events it holds instead of the type
            // asked for. A request for All thus raises two updates when two events were given.
            foreach (var type in events) onEntranceUpdate?.Invoke(type);
        }
    }
}
