/*
 * Times reading a large player message from bytes and applying it to the running game. Run first
 * sets up enough of the game to receive it: design sheets, managers, a login answered by a canned
 * reply, and a local player. Describe then makes the message, for which the hero designs must
 * already be loaded. Before anything is timed, the message is applied once and its contents are
 * counted in the managers.
 */
using Quarnel.Content;

namespace Quarnel.Bench;

/// <summary>A rich player's data, as the server sends it at every login.</summary>
static class PlayerBench
{
    const int UNITS = 300, RUNES = 1000, ITEMS = 500;

    public static void Run()
    {
        using var visit = new Tests.Visit(Faults.WatchedWorld());
        BeginGame();
        var bytes = QuarnelSerializer.ToBytes(Describe());
        var reply = QuarnelSerializer.Read<MsgPlayerDataRsp>(bytes);
        PlayerMessage.HandlePlayerDataRsp(reply);
        var player = PlayerMgr.GetLocalPlayer()!;
        var arrived = (HeroMgr.GetUnitListByScreenType(ScreenUnitType.NONE)?.Count, player.Runes.Count, player.Items.Count);
        // Guards against timing a message that was partly dropped. A missing unit list gives a
        // null count, which differs from 300 and so throws as well.
        if (arrived != (UNITS, RUNES, ITEMS)) throw new InvalidOperationException("Not all of it has arrived.");
        Measure.Print(
            ($"read a player with {UNITS} units, {RUNES:N0} runes and {ITEMS} items", () => QuarnelSerializer.Read<MsgPlayerDataRsp>(bytes)),
            ("apply it (aim: 20 ms)", () => PlayerMessage.HandlePlayerDataRsp(reply)));
    }

    static void BeginGame()
    {
        var files = DesignSheets.Names.ToDictionary(name => name + "b", name => new TextAsset(DesignSheets.Get(name).ToBytes()));
        // The loader answers true in any case, with a null asset for a name it doesn't know; "||
        // true" lets a single expression both set the out parameter and return that.
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) => (asset = files.GetValueOrDefault(name)) is null || true;
        foreach (var load in (Action[])[HeroMgr.Init, PlayerMgr.Init, ItemMgr.Init, RuneMgr.Init, TacticsMgr.Init, ArtifactMgr.Init]) load();
        new Node("GameCore").Add<GameCore>();
        var client = new Node("Network").Add<QNetworkClient>();
        client.StopAllRequest(true);
        World.Current.Http = new FunctionTransport(_ => new(200, """{"result":"success","id":"1","session":"1","version":""}"""u8.ToArray()));
        client.RequestLogin("1", "", null, "", null, null, false);
        World.Current.Step(0.1f);
        // The id is the one the canned login reply gives and Describe writes as userId.
        PlayerMgr.Instance.UpdatePlayer("1", "anna");
    }

    static MsgPlayerDataRsp Describe()
    {
        var player = new MsgPlayerDataRsp { userId = "1", level = 40, portrait = "", fortuneTellerLootStr = "" };
        var designs = HeroMgr.AllHeroDef.ToArray();
        // Runs on across all groups, so that two heroes of one design still get different ids. The
        // designs repeat from the first when there are fewer than 300.
        var number = 0;
        foreach (var group in Enumerable.Range(0, UNITS).Select(i => designs[i % designs.Length]).GroupBy(def => def.unitClass))
        {
            var units = new Units { unit = group.Key };
            units.units.AddRange(group.Select(def => new MemHero { id = $"{def.id}#{++number}", level = 30, star = 3, state = HeroState.HERO_STATE_READY }));
            player.unitLists.Add(units);
        }
        player.runes.AddRange(Enumerable.Range(1, RUNES).Select(id => new Rune { id = id, star = 3 }));
        player.items.AddRange(Enumerable.Range(1, ITEMS).Select(id => new PropertyItem { name = $"item{id}", number = id }));
        return player;
    }
}
