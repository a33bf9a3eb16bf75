using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>Somebody who touches everything without sense, for an hour of game time. SOAK_SEED in the environment plays another hour.</summary>
public sealed class SoakTests : GameTest
{
    const int MINUTES = 60, WARMING_MINUTES = 30, COMPARED = 10, WAYS_BACK = 30, PLACES = 40, LAST_CHAPTERS_LEVEL = 28, FOOD = 100;
    const double GROWTH = 1.08;

    static readonly (int Width, int Height)[] WINDOWS = [(1280, 720), (1024, 768), (1950, 900), (1920, 1080), (800, 600), (600, 900)];
    static readonly string[] WORDS = ["Wenna", " ", "[b]{0}[-]", "أهلا", "小桃", new('W', 60)];
    static readonly string[] WARMING_STOPS = ["C1_E7", "C2_E8", "C3_E8", "C4_E8", "C5_E9"];

    readonly HashSet<string> m_visited = [];
    readonly Random m_chance = new(int.Parse(Environment.GetEnvironmentVariable("SOAK_SEED") ?? "12"));
    GameCore? m_warmed;     // a restart destroys it

    [Fact]
    public void Senseless_play_finds_no_fault_no_dead_end_and_no_growth()
    {
        World.HasNeighbours = false;        // it frees what it no longer needs, as in a player's program
        Game.ToCity();
        PlayAMinute();
        Game.Given(player => player.AtRoadsEnd().Data.hasSetName = false);        // more doors to try
        Game.Restart();
        var memory = Enumerable.Range(0, MINUTES).Select(_ => PlayAndMeasure()).ToList();

        Assert.True(m_visited.Count >= PLACES, $"The touches only came to {string.Join(" ", m_visited)}.");
        var (early, late) = (memory[WARMING_MINUTES..(WARMING_MINUTES + COMPARED)].Average(), memory[^COMPARED..].Average());
        Assert.True(late < early * GROWTH, $"The memory grew: {string.Join(" ", memory.Select(bytes => $"{bytes / 1e6:0.0}"))} MB.");
    }

    /// <summary>
    /// Answers the bytes in use after a minute. Battles and the hero screen fill the caches of figures and effects and a restart empties them,
    /// both whenever blind touches get there: only measures with full caches can be compared. Screens are made at the first visit,
    /// and it takes half an hour to have seen most of them.
    /// </summary>
    long PlayAndMeasure()
    {
        PlayAMinute();
        if (m_warmed == null)
        {
            foreach (var stop in WARMING_STOPS) Fight(stop);
            LookAtEveryHero();
        }
        m_warmed = GameCore.Instance;
        Game.Line.Forget();
        GameCore.Instance?.ConsoleMgr.Clear();        // the log that developers read on the device keeps every line
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    void Fight(string stop)
    {
        // The touches may have begun another account.
        Game.Given(player => player.AtRoadsEnd().AtLevel(LAST_CHAPTERS_LEVEL).With(net.quarnel.proto.GameThing.GameFoodCurrency, FOOD));
        Game.Step(60);
        ComeHome();
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle);
        Game.ToDeploy(stop);
        Game.StartBattle();
        Game.FinishBattle();
        ComeHome();
    }

    void LookAtEveryHero()
    {
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(net.quarnel.proto.BuildingType.BUILDING_HEROTEMPLE, true, "tap_building");
        Game.Until(() => GameUI.CurrentScreen == "Hero" && GameUI.IsIdle);
        foreach (var hero in HeroMgr.GetAllDef(UnitClass.HERO, needCitadel: true))
        {
            Game.Hand.Root.Node.GetDown<GameScreenHero>()!.SelectUnitById(hero.id);
            Game.Step(30);
        }
        ComeHome();
    }

    void PlayAMinute()
    {
        for (var end = Clock.RealNow + 60; Clock.RealNow < end; Game.Step(m_chance.Next(30)))
        {
            if (GameUI.Objects is null) Game.Step();        // the game starts again
            else Act(Game.Hand);
            m_visited.UnionWith([GameUI.CurrentScreen ?? "", GameUI.GetCurDialogName() ?? ""]);
        }
        ComeHome();
    }

    void Act(UiHost hand)
    {
        switch (m_chance.Next(20))
        {
            case 0: var (width, height) = Any(WINDOWS); hand.Resize(width, height); break;
            case 1: hand.Back(); break;
            case 2: hand.Type(Any(WORDS)); break;
            case < 6: hand.Drag(Anywhere(), Anywhere()); break;
            case < 8: hand.Click(OnABuilding()); break;
            case < 10: hand.Click(Anywhere()); break;
            default: hand.Click(OnAControl(hand)); break;
        }
    }

    /// <summary>Blind touches alone would seldom get past the first dialog.</summary>
    Vector2 OnAControl(UiHost hand)
    {
        var places = hand.Root.Node.GetAllDown<Widget>()
            .Where(static widget => widget is { Touchable: true, IsVisible: true } && UiInput.HitAll(UiHost.CentreOf(widget.Node)).FirstOrDefault() == widget.Node)
            .Select(static widget => UiHost.CentreOf(widget.Node)).ToList();
        return places.Count > 0 ? Any(places) : Anywhere();
    }

    /// <summary>Nor would they find a small building within the hour.</summary>
    Vector2 OnABuilding() =>
        Scene.Find(Any(Enum.GetNames<net.quarnel.proto.BuildingType>())) is { } building && Camera.Main?.ToScreen(building.Position) is { Z: > 0 } at
            ? new(at.X, at.Y) : Anywhere();

    Vector2 Anywhere() => new(m_chance.Next(Screen.Width), m_chance.Next(Screen.Height));

    T Any<T>(IReadOnlyList<T> all) => all[m_chance.Next(all.Count)];

    /// <summary>From wherever it is, the back key leads to the city.</summary>
    void ComeHome()
    {
        for (var i = 0; i < WAYS_BACK && !IsHome; i++)
        {
            if (GameUI.GetCurDialogName() == "CombatPause" && GameUI.IsIdle) FightOn();
            else if (GameUI.CurrentScreen == "ScreenTV" && GameUI.IsPrompting && GameUI.IsIdle) Game.Click("buttonConfirm");     // the question whether to leave
            else if (GameUI.Objects is not null) Game.Hand.Back();
            Game.Step(60);
        }
        Assert.True(IsHome, $"No way back from the screen {GameUI.CurrentScreen}, dialog {GameUI.GetCurDialogName()}.");
    }

    /// <summary>The back key does not leave a battle.</summary>
    void FightOn()
    {
        Game.Click(Game.Hand.Find("buttonResume").ActiveInScene ? "buttonResume" : "buttonContinue");
        Game.FinishBattle();
    }

    static bool IsHome => GameUI.CurrentScreen == "Manor" && GameUI.Objects is { IsIdle: true, MaskUIStatus: false } && !GameUI.IsAnyDialogOpened
        && GameCore.CityCamera is CameraModuleCtrl { ModuleCtrl: { } camera } && camera.AllowsFXs();
}
