namespace Quarnel.Tests;

/// <summary>
/// Somebody who touches everything without sense, while things go wrong on the line. SOAK_SEED and SOAK_MINUTES in the environment
/// play other hours: tests/Play/soak.
/// </summary>
public sealed partial class SoakTests : GameTest
{
    const int BEGINNERS_MINUTES = 5, VETERANS_MINUTES = 10, WARMING_MINUTES = 5, COMPARED = 8, LAST_CHAPTERS_LEVEL = 28, FOOD = 100;
    const double GROWTH = 1.08;

    static readonly string[] WARMING_STOPS = ["C1_E7", "C2_E8", "C3_E8", "C4_E8", "C5_E9"];

    GameCore? m_warmed;     // a restart destroys it

    [Fact]
    public void Senseless_play_finds_no_fault_and_no_dead_end()
    {
        PlayAsBeginner();
        BecomeVeteran();
        for (var i = 0; i < VETERANS_MINUTES; i++) PlayAMinute();
        Finish();
    }

    [Fact(Explicit = true)]
    public void A_long_play_does_not_fill_the_memory()
    {
        PlayAsBeginner();
        BecomeVeteran();
        var memory = Enumerable.Range(0, Setting("SOAK_MINUTES", 60)).Select(_ => PlayAndMeasure()).ToList();
        Finish();
        var (early, late) = (memory[WARMING_MINUTES..(WARMING_MINUTES + COMPARED)].Average(), memory[^COMPARED..].Average());
        Assert.True(late < early * GROWTH, $"The memory grew: {string.Join(" ", memory.Select(bytes => $"{bytes / 1e6:0.0}"))} MB.");
    }

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : usual;

    void PlayAsBeginner()
    {
        World.HasNeighbours = false;        // it frees what it no longer needs, as in a player's program
        Game.ToCity();
        for (var i = 0; i < BEGINNERS_MINUTES; i++) PlayAMinute();
        Tell("The beginner");
    }

    void BecomeVeteran()
    {
        Game.Given(static player =>
        {
            Veteran.MakeOf(player);
            player.InHouse();
        });
        Game.Restart();
    }

    void Finish()
    {
        Tell("The veteran");
        ForgetErrors("Enter Manor (Safe Mode)");        // so it notes that the realm refused him the town
    }

    void Tell(string who)
    {
        var all = GameUI.Objects!.screens.Select(screen => screen.name).Concat(GameUI.Objects.dialogs.Select(dialog => dialog.name));
        TestContext.Current.TestOutputHelper?.WriteLine($"""
            {who} has seen {string.Join(" ", m_visited.Order())}
            not {string.Join(" ", all.Except(m_visited).Order())}
            and fought {string.Join(", ", m_battles.CountBy(static battle => battle.Value).Select(static mode => $"{mode.Value} {mode.Key}"))}.
            """);
    }

    /// <summary>
    /// Answers the bytes in use after a minute. Battles and the hero screen fill the caches of figures and effects, each place is made at the
    /// first visit, and a restart forgets it all: only measures with everything made can be compared.
    /// </summary>
    long PlayAndMeasure()
    {
        PlayAMinute();
        if (m_warmed == null)
        {
            foreach (var stop in WARMING_STOPS) Fight(stop);
            LookAtEveryHero();
            MakeEveryPlace();
        }
        m_warmed = GameCore.Instance;
        Game.Line.Forget();
        GameCore.Instance?.ConsoleMgr.Clear();        // the log that developers read on the device keeps every line
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    void Fight(string stop)
    {
        // The touches may have begun another account.
        Game.Given(static player => player.AtRoadsEnd().AtLevel(LAST_CHAPTERS_LEVEL).With(GameThing.GameFoodCurrency, FOOD));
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
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_HEROTEMPLE, true, "tap_building");
        Game.Until(() => GameUI.CurrentScreen == "Hero" && GameUI.IsIdle);
        foreach (var hero in HeroMgr.GetAllDef(UnitClass.HERO, needCitadel: true))
        {
            Game.Hand.Root.Node.GetDown<GameScreenHero>()!.SelectUnitById(hero.id);
            Game.Step(30);
        }
        ComeHome();
    }

    static void MakeEveryPlace()
    {
        var places = GameUI.Objects!;
        foreach (var screen in places.screens) places.Node.Send("LoadScreen", screen);
        foreach (var dialog in places.dialogs) places.Node.Send("LoadDialog", dialog);
    }
}
