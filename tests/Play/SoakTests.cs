using System.Collections.Frozen;
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>
/// A curious player on a faulty line, who touches whatever he has not touched yet. SOAK_SEED and SOAK_EVENINGS in the environment
/// play other hours: tests/Play/soak.
/// </summary>
public sealed partial class SoakTests : GameTest
{
    const int EVENING = 400, LONGEST_BATTLE = 200, REST = 100, RESTED = 1000;       // touches, and frames
    const int SHORT = 4, LONG = 24, GAMES = 6, WARMING_GAMES = 1;       // evenings, and games that last as long as each other
    const int FOOD = 100, PLACES = 40;
    const double GROWTH = 1.04, FULL = 1.6;

    /// <summary>Only the gallery or the developers' menu opens these. Their own tests do.</summary>
    static readonly FrozenSet<string> BACKSTAGE =
    [
        "Barrack", "BarrackFinishTraining", "BarrackInfo", "BarrackUpgrade", "BattleAllianceWarEditTeam", "BattlePvpEditTeam", "CastleInfo", "CastleUpgrade",
        "ChestHeroRelicGain", "ChestSpellBook", "CombatEmpty", "Console", "ContinuousPurchase", "FarmInfo", "FarmUpgrade", "FortressUpgrade", "FXTest",
        "HeroesPromoDialog", "LevelPackage", "Login", "LoginServerSelect", "ManaWellInfo", "ManaWellUpgrade", "MarketInfo", "MarketUpgrade", "MineInfo",
        "MineUpgrade", "OutOfResource", "PlayerPeek", "Promotion", "RewardReceived", "SeasonEvent", "SelectServer", "StorePremium",
        "TempleInfo", "TempleUpgrade", "TroopIntroduce", "WareHouseInfo", "WareHouseUpgrade",
    ];

    readonly HashSet<string> m_visited = [];
    readonly Dictionary<long, BattleMode> m_battles = [];
    string? m_home;
    TimeSpan m_ahead;
    string m_neighboursCode = "";

    readonly TextWriter m_diary = Environment.GetEnvironmentVariable("SOAK_LOG") is { Length: > 0 } file
        ? new StreamWriter(file) { AutoFlush = true }
        : TextWriter.Null;

    public SoakTests()
    {
        World.Frame.On(Phase.FrameEnd, Look);
        Log.OnMessage += (text, _, kind) =>
        {
            m_diary.WriteLine($"{Clock.RealNow:0.0}   {text}");
            if (kind >= LogKind.Error) TestContext.Current.TestOutputHelper?.WriteLine($"{text}: after {string.Join("; ", m_trail)}");
        };
    }

    public override void Dispose()
    {
        using (m_diary) base.Dispose();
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
        var evenings = Math.Max(1, Setting("SOAK_EVENINGS", LONG) / GAMES);
        var games = Enumerable.Range(0, GAMES).Select(_ => PlayAGame(evenings)).ToList();
        Tell();
        var told = $"The memory grew: {string.Join(" ", games.Select(static game => $"{game.Fresh / 1e6:0.0} to {game.Played / 1e6:0.0}"))} MB.";
        TestContext.Current.TestOutputHelper?.WriteLine(told);
        Assert.True(games[^1].Fresh < games[WARMING_GAMES].Fresh * GROWTH, told);
        Assert.All(games, game => Assert.True(game.Played < games[WARMING_GAMES].Fresh * FULL, told));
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
        if (PlayerMgr.LocalPlayerLevel < Veteran.LEVEL) BecomeVeteran();        // he has moved into another town
        Game.Pass(UntilHeReturns());
        Game.UntilAnswered();       // a new day may have asked for his data already, without the gifts that follow
        var turns = m_chance.GetItems(TURNS, 2);
        var neighbour = long.Parse(Game.Realm.Admit("bert").Account);
        Game.Given(player =>
        {
            m_neighboursCode = AccountCodes.New(player.Turn.Records, neighbour, recovers: false, player.Turn.Now).Code;
            player.With(GameThing.GameFoodCurrency, FOOD);
            Veteran.GatherCompany(player);
            foreach (var turn in turns) turn(player);
            Veteran.MakeUpTeams(player);
            CallToTheHeath(player);
        });
        PlayAnEvening();
    }

    /// <summary>So many touches, and more if a battle is on.</summary>
    void PlayAnEvening()
    {
        m_home ??= UserId;
        for (var i = 0; i < EVENING || IsFighting && i < EVENING + LONGEST_BATTLE; i++)
        {
            if (GameUI.Objects is null) Game.Step();        // the game starts again
            else Act();
            Game.Step(m_chance.Next(30));
            Disturb();
            if (m_chance.Next(REST) == 0 && GameUI.Place is not ("CombatNew" or null)) LookAway();
        }
        Game.Line.Mend();
        ComeHome();
        if (UserId == m_home && Game.Line.Count(MessageId.MSG_PLAYER_UPDATE_TIME_ZONE_REQ) == 0) Game.AssertSameAfterLogin();      // else he is to start anew
    }

    /// <summary>Some things go on while he does something else. Somebody may set the computer's clock ahead, and right again the next time.</summary>
    void LookAway()
    {
        Game.Line.Mend();
        if (m_ahead > TimeSpan.Zero)
        {
            World.Time.Begin -= m_ahead;
            m_ahead = default;
            return;
        }
        if (m_chance.Next(3) == 0) m_ahead = TimeSpan.FromHours(m_chance.Next(1, 200));
        Game.Pass(m_ahead + TimeSpan.FromMinutes(m_chance.Next(1, 10)));
    }

    static string? UserId => PlayerMgr.GetLocalPlayer()?.m_userId;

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
        var seen = Holders.Remember();
        Game.Restart();
        Game.Step(RESTED);
        Holders.AssertForgotten(seen);
    }

    /// <summary>
    /// Answers the bytes in use when the game has begun anew, and after some evenings. Views keep their rows, and figures and effects
    /// their copies, so a game that runs on grows until he has seen everything; only at its beginning can it be compared with others.
    /// </summary>
    (long Fresh, long Played) PlayAGame(int evenings)
    {
        AssertRestartForgetsAll();
        var fresh = Measure();
        for (var i = 0; i < evenings; i++) PlayAnotherEvening();
        return (fresh, Measure());
    }

    long Measure()
    {
        Game.Line.Forget();
        GameCore.Instance?.ConsoleMgr.Clear();        // the log that developers read on the device keeps every line
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}
