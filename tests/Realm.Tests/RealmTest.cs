using Quarnel.Realm;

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

    protected RealmTest() => Realm = new(File, time: m_clock, seed: 1);

    protected RealmService Realm { get; }

    string File => Path.Combine(m_folder.FullName, "players.db");

    protected void Wait(TimeSpan time) => m_clock.Now += time;

    protected GameClient Player(string name = "ada")
    {
        var client = new GameClient(Realm.Answer);
        Assert.Equal("success", client.Login(name));
        return client;
    }

    /// <summary>Changes what the realm keeps of a player, past all rules.</summary>
    private protected void Change(GameClient client, Action<Player> change)
    {
        using var records = new Records(File);
        records.Change(() =>
        {
            var player = new Player(records, long.Parse(client.Id));
            change(player);
            player.Save();
            return true;
        });
    }

    public override void Dispose()
    {
        Realm.Dispose();
        m_folder.Delete(recursive: true);
        base.Dispose();
    }
}
