using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>What a test does behind the player's back: gifts, time, other players.</summary>
public sealed partial class Game
{
    readonly List<Action<RealmPlayer>> m_gifts = [];

    Action<Game>? m_prepare;

    /// <summary>All who play on this realm, and so share its clock.</summary>
    List<Game> m_party;

    /// <summary>Changes the player in the realm; see <see cref="Gifts"/>. One who is logged in already loads himself anew.</summary>
    internal void Given(Action<RealmPlayer> change)
    {
        m_gifts.Add(change);
        if (QNetworkClient.Instance?.IsLogin() != true) return;
        PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);
        UntilAnswered();
    }

    /// <summary>Lets time pass for the realm and all its players in one frame, in which the game's own time stands still.</summary>
    public void Pass(TimeSpan time)
    {
        foreach (var game in m_party) game.Do(() => game.Sleep(time));
    }

    /// <summary>Does something to this player's program, and to each that joins his party, before it starts.</summary>
    public void Prepare(Action<Game> how)
    {
        m_prepare = how;
        how(this);
    }

    /// <summary>Another player in his city, on the same realm. He stands still but inside his <see cref="Do"/>; his errors fail the test.</summary>
    public Game Meet(string player)
    {
        var other = Beside(new World(), player);
        other.m_party = m_party;
        m_party.Add(other);
        other.Do(other.ToCity);
        return other;
    }

    /// <summary>This player's program is killed at this moment. Answers a new one, not started yet, that finds the same files.</summary>
    public Game Kill()
    {
        var next = OpenAgain();
        m_party.Remove(this);
        return next;
    }

    /// <summary>A second program with the same files, not started yet.</summary>
    public Game OpenAgain()
    {
        var other = Beside(new World { Files = m_world.Files }, m_player);
        other.m_party = m_party;
        m_party.Add(other);
        return other;
    }

    /// <summary>Runs something in this player's World.</summary>
    public void Do(Action what)
    {
        using var visit = new Visit(m_world);
        what();
    }

    public T Read<T>(Func<T> what)
    {
        using var visit = new Visit(m_world);
        return what();
    }

    /// <summary>
    /// Logs the player in from a fresh program, at this very moment, and fails if any of his numbers differs there, or if a purse on the screen lags behind.
    /// </summary>
    public void AssertSameAfterLogin()
    {
        UntilAnswered();
        AssertPursesAreUpToDate();
        var before = new PlayerNumbers();
        var world = new World { Files = m_world.Files };
        var fresh = Beside(world, m_player);
        var now = world.Time.Date;
        world.Frame.On(Phase.Scenes, () => world.Time.Begin += now - world.Time.Date);       // nothing may be produced meanwhile
        fresh.Do(fresh.ToCity);
        var differences = before.DifferencesTo(fresh.Read(() => new PlayerNumbers())).ToList();
        world.Close();      // its line to the chat would keep all of it
        Assert.True(differences.Count == 0, $"Client and realm have booked differently:\n{string.Join('\n', differences)}");
    }

    /// <summary>Production is looked at once a second, and for a second the numbers count.</summary>
    void AssertPursesAreUpToDate()
    {
        Step(FRAMES_TO_COUNT);
        foreach (var purse in m_world.Root.GetAllDown<UIGameResourcePanel>())
        {
            var shown = Numbers();
            purse.SetResource(isInit: true);
            Assert.Equal(Numbers(), shown);

            List<string> Numbers() => purse.Node.GetAllDown<UIReportLabelControl>().ConvertAll(static number => $"{number.Node.Name}: {number.lastValue}");
        }
    }

    Game Beside(World world, string player)
    {
        world.Time.Begin = m_party.Max(game => game.m_world.Time.Date);
        using var visit = new Visit(world);
        Log.OnMessage += (text, stack, kind) =>
        {
            if (kind >= LogKind.Error) Do(() => Log.Error($"In the game of {player}: {text}\n{stack}"));
        };
        var game = new Game(world, Realm, player);
        if (m_prepare is not null) game.Prepare(m_prepare);
        return game;
    }

    void Sleep(TimeSpan time)
    {
        UntilAnswered();
        var scale = Clock.Scale;
        Clock.Scale = 0;
        m_world.Step((float)time.TotalSeconds);
        if (Clock.Scale == 0) Clock.Scale = scale;      // else a pause has ended in this very frame
        Step();
    }

    void HandOverGifts(string playerId)
    {
        foreach (var change in m_gifts)
            Realm.Change(playerId, turn =>
            {
                // He has not told yet where he lives, and would get it on Greenwich's date.
                if (turn.Player.Zone == 0) turn.Player.Zone = (int)m_world.Time.Date.ToLocalTime().Offset.TotalSeconds;
                change(turn.Player);
            });
        m_gifts.Clear();
    }

    /// <summary>The realm's days pass with the game's.</summary>
    sealed class PartyTime(List<Game> party) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => party.Max(game => game.m_world.Time.Date);
    }
}
