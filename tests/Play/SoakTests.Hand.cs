using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>The senseless hand, and what goes wrong around it.</summary>
public sealed partial class SoakTests
{
    const int WAYS_BACK = 60, CURIOSITY = 4, RESTARTS = 20, TRAIL = 30;

    static readonly (int Width, int Height)[] WINDOWS = [(1280, 720), (1024, 768), (1950, 900), (1920, 1080), (800, 600), (600, 900)];
    static readonly string[] WORDS = ["Wenna", " ", "[b]{0}[-]", "أهلا", "小桃", new('W', 60)];
    static readonly string[] INTO_BATTLE = ["btnEnterBattle", "btnFight", "buttonStart"];
    static readonly ErrorCode[] REFUSALS = [ErrorCode.SYSTEM, ErrorCode.NOT_ENOUGH_GOLD, ErrorCode.PLAYER_NOT_EXIST];

    readonly HashSet<string> m_visited = [];
    readonly Dictionary<string, int> m_touched = [];
    readonly Dictionary<long, BattleMode> m_battles = [];
    readonly Queue<string> m_trail = [];
    readonly Random m_chance = new(Setting("SOAK_SEED", 12));

    void PlayAMinute()
    {
        Game.Pass(TimeSpan.FromHours(m_chance.Next(8)));
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(Any(Enum.GetValues<BuildingType>()), true, "tap_building");     // each time he begins elsewhere
        for (var end = Clock.RealNow + 60; Clock.RealNow < end; Game.Step(m_chance.Next(30)))
        {
            if (GameUI.Objects is null) Game.Step();        // the game starts again
            else Act(Game.Hand);
            if (m_chance.Next(12) == 0) Disturb();
            m_visited.UnionWith([GameUI.CurrentScreen ?? "", GameUI.GetCurDialogName() ?? ""]);
            NoteBattle();
        }
        Game.Line.IsDown = false;
        Game.Line.Release();
        ComeHome();
    }

    void Act(UiHost hand)
    {
        switch (m_chance.Next(20))
        {
            case 0: var (width, height) = Any(WINDOWS); hand.Resize(width, height); break;
            case 1: hand.Back(); break;
            case 2: hand.Type(Any(WORDS)); break;
            case < 5: hand.Drag(Anywhere(), Anywhere()); break;
            case < 7: hand.Click(OnABuilding()); break;
            case < 8: hand.Click(Anywhere()); break;
            default: hand.Click(OnAControl()); break;
        }
    }

    /// <summary>What has been asked lately will be asked again.</summary>
    void Disturb()
    {
        var asked = Game.Line.Asked.ToList();
        if (asked.Count == 0) return;
        var (what, request) = (m_chance.Next(6), Any(asked));
        Note($"disturbance {what} {request}");
        switch (what)
        {
            case 0: Game.Line.IsDown = true; break;
            case 1: Game.Line.LoseReplyTo(request); break;
            case 2: Game.Line.Hold(request); break;
            case 3: Game.Line.Refuse(request, Any(REFUSALS)); break;
            case 4 when m_chance.Next(RESTARTS) == 0: GameCore.Restart(); break;
            default:
                Game.Line.IsDown = false;
                Game.Line.Release();
                break;
        }
    }

    /// <summary>Blind touches alone would seldom get past the first dialog. Of some controls it takes the one that it knows least.</summary>
    Vector2 OnAControl()
    {
        var controls = GameUI.Objects!.Node.GetAllDown<Widget>()
            .Where(static widget => widget is { Touchable: true, IsVisible: true } && UiInput.HitAll(UiHost.CentreOf(widget.Node)).FirstOrDefault() == widget.Node)
            .Select(static widget => widget.Node).ToList();
        if (controls.Count == 0) return Anywhere();
        if (m_chance.Next(4) == 0 && controls.Find(static control => INTO_BATTLE.Contains(control.Name)) is { } start) return UiHost.CentreOf(start);
        static string NameOf(Node control) => $"{Place} {control.Parent?.Name}/{control.Name}";
        var chosen = Enumerable.Range(0, CURIOSITY).Select(_ => Any(controls)).MinBy(control => m_touched.GetValueOrDefault(NameOf(control)))!;
        m_touched[NameOf(chosen)] = m_touched.GetValueOrDefault(NameOf(chosen)) + 1;
        Note(NameOf(chosen));
        return UiHost.CentreOf(chosen);
    }

    /// <summary>Nor would they find a small building within the hour.</summary>
    Vector2 OnABuilding() =>
        Scene.Find(Any(Enum.GetNames<BuildingType>())) is { } building && Camera.Main?.ToScreen(building.Position) is { Z: > 0 } at ? new(at.X, at.Y) : Anywhere();

    void Note(string step)
    {
        if (m_trail.LastOrDefault() == step) return;
        m_trail.Enqueue(step);
        if (m_trail.Count > TRAIL) m_trail.Dequeue();
    }

    Vector2 Anywhere() => new(m_chance.Next(Screen.Width), m_chance.Next(Screen.Height));

    T Any<T>(IReadOnlyList<T> all) => all[m_chance.Next(all.Count)];

    /// <summary>From wherever it is, the back key leads to the city. Only where it leads nowhere the place waits for an answer.</summary>
    void ComeHome()
    {
        var before = "";
        for (var i = 0; i < WAYS_BACK && !IsHome; i++)
        {
            var here = Place;
            if (GameUI.GetCurDialogName() == "CombatPause" && GameUI.IsIdle) FightOn();
            else if (GameUI.Objects is null) Game.Step();
            else if (here == before || GameUI.IsPrompting)
            {
                Game.Hand.Click(OnAControl());
                here = "";      // the key may help again
            }
            else Game.Hand.Back();
            before = here;
            Game.Step(60);
        }
        Assert.True(IsHome, $"No way back from {Place}, {ClientControl.Instance?.CurrentState}, \"{GameCore.Instance?.TaskDescription}\". It came by {string.Join("; ", m_trail)}.");
    }

    /// <summary>The back key does not leave a battle.</summary>
    void FightOn()
    {
        Game.Click(Game.Hand.Find("buttonResume").ActiveInScene ? "buttonResume" : "buttonContinue");
        NoteBattle();
        Game.FinishBattle();
    }

    void NoteBattle()
    {
        if (CombatMgr.Instance is { IsInCombat: true } battle) m_battles[battle.BattleId] = battle.BattleMode;
    }

    static string Place => $"{GameUI.CurrentScreen} {GameUI.GetCurDialogName()}";

    static bool IsHome => GameUI.CurrentScreen == "Manor" && GameUI.Objects is { IsIdle: true, MaskUIStatus: false } && !GameUI.IsAnyDialogOpened
        && GameCore.CityCamera is CameraModuleCtrl { ModuleCtrl: { } camera } && camera.AllowsFXs();
}
