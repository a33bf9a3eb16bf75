using Quarnel.Engine;
using Quarnel.Realm;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>What is read once for the whole process, done on idle cores while the window opens. What fails here fails again where it is needed, and is told there.</summary>
static class WarmUp
{
    public static void Begin(Task<RealmServer> realm)
    {
        Task.Run(() => Layouts.ReadAhead(typeof(GameCore).Assembly));
        Task.Run(() => BuiltIn.ReadAhead(typeof(GameCore).Assembly));
        Task.Run(RealmService.ReadAhead);
        Task.Run(async () => await Call(await realm));
    }

    /// <summary>The bundles that every start opens, one after the other.</summary>
    public static FileStore ReadBundles(FileStore package)
    {
        var files = new ReadAheadFiles(package, GameCore.GetPreloadAssetbundles().Select(bundle => bundle + ".ab"));
        Task.Run(files.ReadAhead);
        return files;
    }

    /// <summary>The first exchange loads both ends' network code, and leaves a connection open.</summary>
    static Task Call(RealmServer realm) =>
        new SocketTransport().Send(new("GET", RealmService.SettingsFor(realm.Address)["ServerStatusAddress"], new Dictionary<string, string>(), []), _ => { }, CancellationToken.None);
}
