/*
 * Loads figures through CharacterLoader from two small bundles carried with the program, with no
 * server behind them. Load starts a request whose callback writes to m_heard, and Step lets the
 * requests go forward. The tests then compare what was heard with whether the loader is empty and
 * its bundle released.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class CharacterLoaderTests : WorldTest
{
    readonly AssetServer m_server = new();
    /// <summary>
    /// One entry for each callback, as the name asked for and whether a placeholder came, such as
    /// "RIG_hc0999 False".
    /// </summary>
    readonly List<string> m_heard = [];

    public CharacterLoaderTests()
    {
        new Node("GameCore").Add<GameCore>();
        m_server.CarryJobs(World, [Figure("char_hc0012", "RIG_hc0012"), Figure("default", "RIG_DEFAULT")]);
        ResourceMgr.Create().UseBuiltinRes = true;
        ResourceMgr.Instance!.Init(15, 1, 5, 2, false, true, []);
        Step(4);
        // No addresses are given, so only the carried bundles can be used. The steps before it let
        // Init do its work first.
        ResourceMgr.Instance.BeginUpdate(null, null);
    }

    public override void Dispose()
    {
        m_server.Dispose();
        base.Dispose();
    }

    static ContentJob Figure(string bundle, string name) => new(bundle, name, _ => [AssetFormat.Pack(Node.Template(name))]) { Code = "Building" };

    /// <summary>
    /// Gives null when the loader refuses the request; otherwise the handle can cancel it.
    /// </summary>
    CharacterLoader? Load(string name, CharacterLoader.AssetStrategy strategy = CharacterLoader.AssetStrategy.Placeholder) =>
        CharacterLoader.BeginLoad(name, CharacterDef.LoadType.City, (figure, _, isPlaceholder) => m_heard.Add($"{name} {isPlaceholder}"), strategy: strategy);

    [Fact]
    public void Many_figures_come_a_few_at_a_time_and_too_many_are_refused()
    {
        for (var i = 0; i < 30; i++) Assert.NotNull(Load("RIG_hc0012"));
        // Nothing has been stepped yet, so all thirty requests are still open and the next ones
        // are turned away, under either name.
        Assert.Null(Load("RIG_hc0012"));
        Assert.Null(Load("hc0012"));
        Step(100);
        Assert.Equal(30, m_heard.Count);
        Assert.True(CharacterLoader.IsEmpty);
        // The bundle must not stay loaded once the last of its users is served.
        Assert.Null(ResourceMgr.GetLoadedAssetBundle("char_hc0012"));
    }

    [Fact]
    public void A_cancelled_load_calls_nobody_and_lets_its_bundle_go()
    {
        // Cancelled before any frame has run, so a single callback afterwards would be wrong.
        Load("RIG_hc0012")!.Cancel();
        Step(10);
        Assert.Empty(m_heard);
        Assert.True(CharacterLoader.IsEmpty);
        Assert.Null(ResourceMgr.GetLoadedAssetBundle("char_hc0012"));
    }

    [Fact]
    public void A_figure_that_is_not_on_the_device_may_be_reported_at_once()
    {
        // A default figure is carried too, but with this strategy it is not used: the callback
        // comes with False for the placeholder.
        Load("RIG_hc0999", CharacterLoader.AssetStrategy.Null);
        Step(2);
        Assert.Equal(["RIG_hc0999 False"], m_heard);
    }
}
