/*
 * Plays two clients against one realm whose data lies in a file, and checks that they see each
 * other's names and that changes survive a restart of the realm. Each client has its own world,
 * and everything done for it runs through Do, inside a Visit to that world. Both transports read
 * m_realm at each request, so setting the field to null takes the realm down for both, and a new
 * service brings it back.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Two clients of one realm, which may go down and come again.</summary>
public sealed class TwoPlayersTests : WorldTest
{
    sealed record Client(World World, Game Game)
    {
        public string UserId => Do(() => QNetworkClient.Instance!.UserId);
        public string Name => Do(() => PlayerMgr.LocalPlayerName);

        /// <summary>
        /// The static instances of the game are only to be used inside the visit, which ends when
        /// this returns. The function should therefore return a finished value, not a query that is
        /// read later.
        /// </summary>
        public T Do<T>(Func<T> what)
        {
            using var _ = new Visit(World);
            return what();
        }

        /// <summary>
        /// The inner lambda returns a value, so it binds to the overload above and doesn't call
        /// this one again.
        /// </summary>
        public void Do(Action what) => Do(() => { what(); return true; });

        public void Rename(string name)
        {
            Do(() => PlayerMgr.Instance.UpdatePlayerName(name));
            Do(() => Game.Until(() => PlayerMgr.LocalPlayerName == name));
        }
    }

    readonly string m_file = Path.Combine(Directory.CreateTempSubdirectory("realm").FullName, "players.db");
    readonly Client m_anna, m_bert;
    RealmService? m_realm;

    public TwoPlayersTests()
    {
        // The realm must stand before the clients enter, since Enter logs them in through it.
        m_realm = new(m_file);
        (m_anna, m_bert) = (Enter("anna"), Enter("bert"));
    }

    public override void Dispose()
    {
        // The realm goes first because it uses the file in the directory. It is null if a test
        // ended while the realm was down.
        m_realm?.Dispose();
        Directory.Delete(Path.GetDirectoryName(m_file)!, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void They_know_each_other_and_outlive_the_realm()
    {
        m_anna.Rename("Anna the Bold");
        m_bert.Rename("Bert");
        Assert.NotEqual(m_anna.UserId, m_bert.UserId);
        Assert.Equal("Anna the Bold", SeenBy(m_bert, m_anna));
        Assert.Equal("Bert", SeenBy(m_anna, m_bert));

        m_realm!.Dispose();
        m_realm = null;
        m_anna.Do(() => PlayerMgr.Instance.UpdatePlayerIcon("icon_gear", ""));
        m_anna.Do(() => m_anna.Game.Step(60));
        // The portrait changes only when the realm has answered, so it is still the old one after
        // 60 steps.
        Assert.NotEqual("icon_gear", m_anna.Do(() => PlayerMgr.GetLocalPlayer()!.portrait));

        m_realm = new(m_file);
        // Nobody asks for the icon again: the request made while the realm was down has to get
        // through by itself.
        m_anna.Do(() => m_anna.Game.Until(() => PlayerMgr.GetLocalPlayer()!.portrait == "icon_gear"));
        m_bert.Do(() =>
        {
            GameCore.Restart();
            m_bert.Game.Step(30);
            m_bert.Game.Until(() => ClientControl.Instance is { IsReady: true });
        });
        // Both the client and the realm have begun anew, so the name can only come from the file.
        Assert.Equal("Bert", m_bert.Name);
    }

    Client Enter(string name)
    {
        var world = new World();
        using var _ = new Visit(world);
        var game = new Game(world, m_realm, name);
        world.Http = new FunctionTransport(request => (m_realm ?? throw new IOException("The realm is down.")).Answer(request));
        game.ToCity();
        return new(world, game);
    }

    static string? SeenBy(Client who, Client whom)
    {
        // The id is read in the world of the one who is looked for, before the other world is
        // entered.
        var id = whom.UserId;
        who.Do(() => who.Game.Until(() => PlayerMgr.Instance.GetNameById(id) is not null));
        return who.Do(() => PlayerMgr.Instance.GetNameById(id));
    }
}
