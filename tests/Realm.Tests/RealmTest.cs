using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>A realm of its own in memory, whose clock stands until the test moves it.</summary>
public abstract class RealmTest : WorldTest
{
    sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly HandClock m_clock = new();

    protected RealmTest() => Realm = new(time: m_clock, seed: 1);

    protected RealmService Realm { get; }

    protected void Wait(TimeSpan time) => m_clock.Now += time;

    internal GameClient Player(string name = "ada")
    {
        var client = new GameClient(Realm.Answer);
        Assert.Equal("success", client.Login(name));
        return client;
    }

    public override void Dispose()
    {
        Realm.Dispose();
        base.Dispose();
    }
}
