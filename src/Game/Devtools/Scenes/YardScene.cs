/*
 * Starts the game around a small yard where Space adds a figure and Backspace takes the last one
 * away. OpenYard brings up the core and the Yard component, which waits in OnFrame until GameCore
 * is ready. Begin then runs once, has SetUp build the scene and adds the first figures.
 */
namespace Quarnel;

/// <summary>"quarnel --scene Yard" starts here: the game comes up around the scene, without a login and without the town.</summary>
static partial class TestScenes
{
    [Scene("Yard")]
    static void OpenYard()
    {
        GameCore.InitConfig();
        GameLauncher.InitBuiltinLocalization();
        // Kept off until skipLogin is set, so that the loader does not come up with a login.
        var start = new Node("Start") { Active = false };
        var loader = start.Add<GameCoreLoader>();
        loader.skipLogin = true;
        loader.customTag = "Yard";
        start.Active = true;
        new Node("Yard").Add<Yard>();
    }

    internal static void SetUp(Yard yard)
    {
        AddCamera(new(0, 6, 14), new(0, 1, 0));
        AddGround();
        var panel = Layouts.Make<TestButtons>(Root.Make("Yard").Node);
        var keys = panel.Node.Add<Intro>();
        keys.label = panel.said!;
        keys.unitRoot = yard.Units;
    }

    internal static void AddUnit(Node units)
    {
        // Counted before the new figure joins. With 7 there, it gets column 1 and row 1, so x -2.7
        // and z -2.
        var place = units.Children.Count;
        AddFigure(HERO, units).LocalPosition = new(place % 6 * 1.8f - 4.5f, 0, place / 6 * -2);
    }
}

/// <summary>Its figures come and go by the keys.</summary>
public sealed class Yard : Component
{
    const string UNITS = "YardUnits";

    bool m_isSetUp;

    public Node Units { get; private set; } = null!;

    protected override void OnCreated() => Units = new("Units", Node);

    protected override void OnFrame()
    {
        if (GameCore.Instance is not { IsReady: true }) return;
        if (!m_isSetUp) Begin();
        if (Input.WasPressed(Key.Space)) TestScenes.AddUnit(Units);
        if (Input.WasPressed(Key.Backspace) && Units.Children.Count > 0) Node.Destroy(Units.Children[^1]);
    }

    void Begin()
    {
        m_isSetUp = true;
        GameUI.SwitchScreen("Empty", false, null, "", true);
        // The values must be active before the count is read below; they ask for 3 figures, and
        // without an entry there would be 0.
        var values = new Node("Values") { Active = false };
        values.Add<ConfigData>().configs = [new() { key = UNITS, val = "3" }];
        values.Active = true;
        TestScenes.SetUp(this);
        for (var i = GameCore.CachedConfig!.GetInt(UNITS, 0); i > 0; i--) TestScenes.AddUnit(Units);
    }
}
