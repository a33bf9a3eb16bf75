/*
 * Looks for leaks by walking through the screens and a battle of a fully built town. SeeEverything
 * enters each place, remembers weak references to what lives there and goes home; Everything
 * counts the nodes and event listeners that exist at that moment. One test compares the counts
 * after two restarts and demands that the remembered objects are gone, the other compares them
 * after repeated rounds without a restart. Begin has to come first, since it gives the player the
 * buildings the places need.
 */
namespace Quarnel.Tests;

public sealed class RoadTests : GameTest
{
    /// <summary>Those that find by themselves what they show.</summary>
    static readonly ContextNodeType[] PLACES =
    [
        ContextNodeType.HeroTempleSelect, ContextNodeType.HeroCouncil, ContextNodeType.AbilityTree, ContextNodeType.PlayerCenter, ContextNodeType.Credit,
        ContextNodeType.PvpSetup, ContextNodeType.PvpHistory, ContextNodeType.DefendTestEditTeam, ContextNodeType.Tournament, ContextNodeType.RolList,
        ContextNodeType.CampaignEditTeam, ContextNodeType.RegionSelect, ContextNodeType.Campaign,
        ContextNodeType.EventArea, ContextNodeType.LuckTree, ContextNodeType.AllianceWarMap,
    ];

    /// <summary>
    /// Weak references let the list watch objects without keeping them alive itself.
    /// </summary>
    readonly List<WeakReference> m_seen = [];

    [Fact]
    public void Restarts_within_the_process_leave_nothing_behind()
    {
        Begin();
        SeeEverything();
        Restart();
        // The count is taken after a restart, so both sides of the comparison are a freshly
        // started city.
        var before = Everything();
        SeeEverything();
        Restart();

        AssertSame(before);
        Holders.AssertForgotten(m_seen);
    }

    [Fact]
    public void Whoever_comes_to_the_same_places_again_needs_no_more_memory()
    {
        Begin();
        SeeEverything();
        // The second round comes before the count, so whatever is built once and then kept is
        // already in it.
        SeeEverything();
        var before = Everything();
        SeeEverything();
        AssertSame(before);
    }

    /// <summary>A player whose buildings are all open.</summary>
    void Begin()
    {
        Game.ToCity();
        Game.Given(static player => player.AtRoadsEnd().InHouse());
        Restart();
    }

    void SeeEverything()
    {
        foreach (var place in PLACES) See(() => ClientContext.Instance.SwitchIn(place));
        See(static () => ClientContext.Instance.SwitchIn(ContextNodeType.SyntheticalEvent, new() { Snapshot = SeasonEventMgr.Instance }));
        See(static () => StoreMgr.Instance.OpenStore(StoreMgr.S_PVP_STORE_NAME, "test"));
        See(static () => CampaignMgr.Instance.EnterNode("C1_E1"));
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle);
        Game.ToDeploy("C1_E1");
        Game.StartBattle();
        // The battle is remembered while it still runs, before FinishBattle and LeaveReport take
        // it down.
        m_seen.AddRange(Holders.Remember());
        Game.FinishBattle();
        Game.LeaveReport();
        GoHome();
    }

    void See(Action enter)
    {
        enter();
        Game.Step(30);
        m_seen.AddRange(Holders.Remember());
        GoHome();
    }

    void GoHome()
    {
        Game.Until(() => GameUI.IsIdle);
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        Game.UntilCity();
    }

    /// <summary>With the chat open: its service survives.</summary>
    void Restart()
    {
        GameUI.Common!.SetChatPanel(true);
        Game.Restart();
        Game.Step(1000);
    }

    /// <summary>All nodes, and who listens to what. The pool of effects keeps as many as a battle ever needed at once.</summary>
    Dictionary<string, int> Everything()
    {
        var nodes = AllBelow(World.Root).Where(static node => node.Get<FXInstance>() == null).ToList();
        var listeners = Holders.Listeners(nodes.SelectMany(static node => node.Components)).GroupBy(static one => one.Event, static one => one.Listeners);
        // Equal names are counted together and each event gets the sum of its listeners.
        // ToDictionary throws on a repeated key, so no event may be called like a node's name with
        // its components in brackets.
        return nodes.CountBy(NameOf).Concat(listeners.Select(static group => KeyValuePair.Create(group.Key, group.Sum()))).ToDictionary();
    }

    static IEnumerable<Node> AllBelow(Node node) => node.Children.SelectMany(child => AllBelow(child).Prepend(child));

    void AssertSame(Dictionary<string, int> before)
    {
        var now = Everything();
        // The union of both key sets also catches names that appeared or vanished, with 0 for the
        // missing side. Three nodes before and five now are reported as "+2" with the name.
        var changes = before.Keys.Union(now.Keys).Select(name => (Name: name, More: now.GetValueOrDefault(name) - before.GetValueOrDefault(name))).Where(change => change.More != 0);
        Assert.Equal("", string.Join("\n", changes.Select(change => $"{change.More:+0;-0} {change.Name}")));
    }

    /// <summary>The loading screen presents another hero each time.</summary>
    static string NameOf(Node node) => $"{(node.Name.StartsWith("Preview_") ? "Preview" : node.Name)}({string.Join(" ", node.Components.Select(static component => component.GetType().Name))})";
}
