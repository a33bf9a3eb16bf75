using Quarnel.Realm;

// Each test has a realm of its own, so those of one class need not wait for each other either.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace Quarnel.Tests;

/// <summary>A realm of its own, whose clock stands until the test moves it.</summary>
public abstract class RealmTest : WorldTest
{
    sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("quarnel-realm");
    readonly HandClock m_clock = new();

    protected RealmTest() => Realm = Open();

    protected RealmService Realm { get; private set; }
    protected string File => Path.Combine(m_folder.FullName, "players.db");

    /// <summary>The realm's owner lets developers change their towns.</summary>
    protected virtual bool HasCommands => false;

    /// <summary>Another program on the same file.</summary>
    protected RealmService Open() => new(File, time: m_clock, seed: 1, hasCommands: HasCommands);

    /// <param name="meanwhile">Happens while no program has the file open.</param>
    protected void Restart(Action? meanwhile = null)
    {
        Realm.Dispose();
        meanwhile?.Invoke();
        Realm = Open();
    }

    protected void Wait(TimeSpan time) => m_clock.Now += time;

    protected GameClient Player(string name = "ada")
    {
        var client = new GameClient(request => Realm.Answer(request));
        var (account, key) = Realm.Admit(name);
        Assert.Equal("success", client.Login(account, key));
        return client;
    }

    /// <summary>Changes what the realm keeps of a player, past all rules and without a word to him.</summary>
    private protected void Change(GameClient client, Action<Player> change) => Realm.Change(client.Id, turn =>
    {
        change(turn.Player);
        turn.Player.DropAllNews();
    });

    private protected T Look<T>(GameClient client, Func<Player, T> look)
    {
        var seen = default(T)!;
        Realm.Change(client.Id, turn => seen = look(turn.Player));
        return seen;
    }

    public override void Dispose()
    {
        Realm.Dispose();
        m_folder.Delete(recursive: true);
        base.Dispose();
    }
}
