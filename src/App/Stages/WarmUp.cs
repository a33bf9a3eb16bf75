using System.Reflection;
using System.Runtime;
using Quarnel.Content;
using Quarnel.Content.Vistas;
using Quarnel.Engine;
using Quarnel.Realm;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>What is read once for the whole process, done on idle cores while the window opens. What fails here fails again where it is needed, and is told there.</summary>
static class WarmUp
{
    static readonly TimeSpan LONGEST_START = TimeSpan.FromSeconds(20);

    /// <summary>The runtime notes which code a start needs, and makes it ready beside the next one.</summary>
    public static void Code(string dataFolder)
    {
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile("start.profile");
    }

    public static void Begin(Task<string> realmAddress, IHttpTransport network)
    {
        Task.Run(() => Layouts.ReadAhead(typeof(GameCore).Assembly));
        Task.Run(() => BuiltIn.ReadAhead(typeof(GameCore).Assembly));
        Task.Run(RealmService.ReadAhead);
        Task.Run(async () => await Call(await realmAddress, network));
    }

    /// <summary>The bundles that every start opens, one after the other: from then on the system has them at hand.</summary>
    public static void Bundles(FileStore package) => Task.Run(() =>
    {
        foreach (var bundle in GameCore.GetPreloadAssetbundles())
        {
            using var file = package.Open(bundle + ".ab");
            file?.CopyTo(Stream.Null);
        }
    });

    /// <summary>The program's own bundle, with the interface's large atlas unpacked.</summary>
    public static Task<Bundle> Carried(FileStore package) => Task.Run(() =>
    {
        var carried = BuiltContent.Carried(package);
        carried.Load<Texture>(Skin.NAME);
        return carried;
    });

    /// <summary>The first great picture, at hand until it shows.</summary>
    public static void Title(CarriedVistas vistas) => Task.Run(async () =>
    {
        var title = vistas.Load(VistaJobs.TITLE, typeof(Texture));
        await Task.Delay(LONGEST_START);
        GC.KeepAlive(title);
    });

    /// <summary>Not before the town stands: until then the other cores are busy. A debug build would compile for seconds.</summary>
    public static void BeginViews()
    {
#if !DEBUG
        Task.Run(() =>
        {
            Layouts.WriteOutAhead();
            Views();
        });
#endif
    }

    /// <summary>The code that runs when a view first shows, and then that of a fight, whose first moments call most of it at once.</summary>
    public static IReadOnlySet<MethodBase> Views()
    {
        var ahead = new CodeAhead(typeof(GameCore).Assembly, typeof(Layouts).Assembly, typeof(World).Assembly);
        ahead.Prepare(nameof(IGameDialog.OnOpen), "OnCreated", "OnEnabled", "OnFirstFrame", "OnFill");
        return ahead.Prepare(nameof(CommandBase.Process), nameof(Ability.StartPassive), nameof(Ability.Execute), "OnFrame", "OnLateFrame", "OnDisabled", "OnDestroyed");
    }

    /// <summary>The first exchange loads both ends' network code, and leaves a connection open.</summary>
    static Task Call(string realmAddress, IHttpTransport network) =>
        network.Send(new("GET", RealmService.SettingsFor(realmAddress)["ServerStatusAddress"], new Dictionary<string, string>(), []), _ => { }, CancellationToken.None);
}
