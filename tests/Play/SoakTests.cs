using System.Collections.Frozen;
using System.Runtime.CompilerServices;
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>
/// A curious player on a faulty line, who touches whatever he has not touched yet. SOAK_SEED and SOAK_EVENINGS in the environment
/// play other hours: tests/Play/soak.
/// </summary>
public sealed partial class SoakTests : GameTest
{
    const int EVENING = 400, LONGEST_BATTLE = 200, REST = 100, RESTED = 1000;       // touches, and frames
    const int SHORT = 4, LONG = 24, WARMING_EVENINGS = 4, COMPARED = 6;             // evenings
    const int LAST_CHAPTERS_LEVEL = 28, FOOD = 100, PLACES = 40;
    const double GROWTH = 1.08;

    /// <summary>Only the gallery or the developers' menu opens these. Their own tests do.</summary>
    static readonly FrozenSet<string> BACKSTAGE =
    [
        "Barrack", "BarrackFinishTraining", "BarrackInfo", "BarrackUpgrade", "BattleAllianceWarEditTeam", "BattlePvpEditTeam", "CastleInfo", "CastleUpgrade",
        "ChestHeroRelicGain", "ChestSpellBook", "CombatEmpty", "Console", "ContinuousPurchase", "FarmInfo", "FarmUpgrade", "FortressUpgrade", "FXTest",
        "HeroesPromoDialog", "LevelPackage", "Login", "LoginServerSelect", "ManaWellInfo", "ManaWellUpgrade", "MarketInfo", "MarketUpgrade", "MineInfo",
        "MineUpgrade", "OutOfResource", "PlayerPeek", "Promotion", "RaidCampaign", "RewardReceived", "SeasonEvent", "SelectServer", "StorePremium",
        "TempleInfo", "TempleUpgrade", "TroopIntroduce", "WareHouseInfo", "WareHouseUpgrade",
    ];

    static readonly string[] WARMING_STOPS = ["C1_E7", "C2_E8", "C3_E8", "C4_E8", "C5_E9"];

    readonly HashSet<string> m_visited = [];
    readonly Dictionary<long, BattleMode> m_battles = [];

    readonly TextWriter m_diary = Environment.GetEnvironmentVariable("SOAK_LOG") is { Length: > 0 } file
        ? new StreamWriter(file) { AutoFlush = true }
        : TextWriter.Null;

    GameCore? m_warmed;     // a restart destroys it

    public SoakTests()
    {
        World.Frame.On(Phase.FrameEnd, Look);
        Log.OnMessage += (text, _, kind) =>
        {
            m_diary.WriteLine($"{Clock.RealNow:0.0}   {text}");
            if (kind >= LogKind.Error) TestContext.Current.TestOutputHelper?.WriteLine($"{text}: after {string.Join("; ", m_trail)}");
        };
    }

    [Fact]
    public void Curious_play_finds_no_fault_and_no_dead_end()
    {
        World.HasNeighbours = false;        // it frees what it no longer needs, as in a player's program
        Game.ToCity();
        PlayAnEvening();
        BecomeVeteran();
        for (var i = 0; i < SHORT; i++) PlayAnotherEvening();
        Tell();
        AssertRestartForgetsAll();
    }

    [Fact(Explicit = true)]
    public void A_long_play_sees_every_place_and_does_not_fill_the_memory()
    {
        World.HasNeighbours = false;
        Game.ToCity();
        PlayAnEvening();
        BecomeVeteran();
        var memory = Enumerable.Range(0, Math.Max(WARMING_EVENINGS + 2 * COMPARED, Setting("SOAK_EVENINGS", LONG))).Select(_ => PlayAndMeasure()).ToList();
        Tell();
        var early = memory.Skip(WARMING_EVENINGS).Take(COMPARED).Average();
        var late = memory.TakeLast(COMPARED).Average();
        Assert.True(late < early * GROWTH, $"The memory grew: {string.Join(" ", memory.Select(bytes => $"{bytes / 1e6:0.0}"))} MB.");
    }

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : usual;

    void BecomeVeteran()
    {
        Settings.Delete(NotificationMgr.kNotificationAskedKey);
        Game.Given(static player =>
        {
            Veteran.MakeOf(player);
            player.InHouse(position: AlliancePosition.AlliancePosOfficer);
        });
        Game.Restart();
    }

    /// <summary>He comes back well rested, to a house that is at war if it may.</summary>
    void PlayAnotherEvening()
    {
        Game.Pass(UntilHeReturns());
        var turn = Any(TURNS);
        Game.Given(player =>
        {
            player.With(GameThing.GameFoodCurrency, FOOD);
            Veteran.GatherCompany(player);
            turn(player);
            Veteran.MakeUpTeams(player);
            CallToTheHeath(player);
        });
        PlayAnEvening();
    }

    /// <summary>So many touches, and more if a battle is on.</summary>
    void PlayAnEvening()
    {
        for (var i = 0; i < EVENING || IsFighting && i < EVENING + LONGEST_BATTLE; i++)
        {
            if (GameUI.Objects is null) Game.Step();        // the game starts again
            else Act();
            Game.Step(m_chance.Next(30));
            Disturb();
            if (m_chance.Next(REST) == 0 && GameUI.CurrentScreen is not ("Loading" or "CombatNew" or null)) LookAway();
        }
        Game.Line.Mend();
        ComeHome();
    }

    /// <summary>Some things go on while he does something else.</summary>
    void LookAway()
    {
        Game.Line.Mend();
        Game.Pass(TimeSpan.FromMinutes(m_chance.Next(1, 10)));
    }

    static bool IsFighting => CombatMgr.Instance is { IsInCombat: true };

    /// <summary>Some things come at the full hour, others on some days of a fortnight.</summary>
    TimeSpan UntilHeReturns() => m_chance.Next(3) switch
    {
        0 => TimeSpan.FromSeconds(3605 - QUtility.NowSecond % 3600),
        1 => TimeSpan.FromHours(m_chance.Next(12)),
        _ => TimeSpan.FromDays(m_chance.Next(1, 4)),
    };

    static void CallToTheHeath(Quarnel.Realm.Player player)
    {
        var turn = player.Turn;
        if (player.Data.allianceId == 0 || Houses.Find(turn, player.Data.allianceId) is not { } house) return;
        if (Wars.IsAtWar(turn, house) || Wars.RestUntil(Wars.Of(turn, house.Id)) > turn.Millisecond) return;
        Wars.Declare(turn, house, Wars.Opponents(turn, house)[0].Id);
    }

    void Look()
    {
        if (GameUI.Objects is not { } places) return;
        if (places.Current is { } screen) m_visited.Add(screen.name);
        foreach (var dialog in places.OpenDialogs) m_visited.Add(dialog.name);
        if (CombatMgr.Instance is { IsInCombat: true } battle) m_battles[battle.BattleId] = battle.BattleMode;
    }

    void Tell()
    {
        var all = GameUI.Objects!.screens.Select(screen => screen.name).Concat(GameUI.Objects.dialogs.Select(dialog => dialog.name)).Except(BACKSTAGE).ToList();
        TestContext.Current.TestOutputHelper?.WriteLine($"""
            He has seen {all.Count(m_visited.Contains)} of {all.Count} screens and dialogs, never {string.Join(" ", all.Except(m_visited).Order())}
            and fought {string.Join(", ", m_battles.CountBy(static battle => battle.Value).Select(static mode => $"{mode.Value} {mode.Key}"))}.
            """);
        ForgetErrors("Enter Manor (Safe Mode)");        // so it notes that the realm refused him the town
        Assert.True(m_visited.Count >= PLACES, $"He only came to {string.Join(" ", m_visited)}.");
    }

    /// <summary>Whatever he has done, nothing of it outlives his game.</summary>
    void AssertRestartForgetsAll()
    {
        var seen = Remember();
        Game.Restart();
        Game.Step(RESTED);
        GC.Collect();
        var kept = seen.Select(static part => part.Target).OfType<Component>().Where(static part => !Live.Exists(part)).ToList();
        Assert.True(kept.Count == 0, $"{string.Join(" ", kept.Select(static part => part.Node.Name).Distinct())} are kept by {string.Join("\n", Holders.Of(kept))}");
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    List<WeakReference> Remember() => World.Root.GetAllDown<Component>(inactiveToo: true).ConvertAll(static part => new WeakReference(part));

    /// <summary>
    /// Answers the bytes in use after an evening. Battles and the hero screen fill the caches of figures and effects, each place is made at the
    /// first visit, and a restart forgets it all: only measures with everything made can be compared.
    /// </summary>
    long PlayAndMeasure()
    {
        PlayAnotherEvening();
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
