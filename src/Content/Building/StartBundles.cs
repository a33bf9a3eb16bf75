using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>What the game's start asks for beside the great books: settings and quality levels.</summary>
static class StartBundles
{
    const string CODE = "Building", COMMANDS = "Building/commands.txt";

    public static IEnumerable<ContentJob> Jobs() =>
    [
        new("chaos", "config", _ => new TextAsset("")) { Code = CODE },       // lines KEY=VALUE that change the built-in settings
        new("chaos", "qualities", _ => [DataAsset.Pack("qualities", "Quarnel.GameQualities", new Dictionary<string, object?> { ["levels"] = LEVELS })]) { Code = CODE },
        new("chaos", "gm_auto_completion", _ => new TextAsset(string.Join('\n', TextBook.Read(COMMANDS).Select(line => line.Text))))
            { Code = CODE, Inputs = ContentFiles.Text(COMMANDS) },
        new("shaders", "shaders", _ => new TextAsset("")) { Code = CODE },
    ];

    /// <summary>In the order of the levels' numbers. The cap limits the soldiers of an army; 0 is none.</summary>
    static readonly Dictionary<string, object?>[] LEVELS =
    [
        Level("Low", hasExtras: false, troopCap: 1),
        Level("Medium", hasExtras: true, troopCap: 2),
        Level("High", hasExtras: true, troopCap: 0),
        Level("Ultra", hasExtras: true, troopCap: 0),
    ];

    static Dictionary<string, object?> Level(string name, bool hasExtras, int troopCap) => new()
    {
        ["name"] = name, ["fog"] = hasExtras, ["blur"] = hasExtras, ["adaptResolution"] = !hasExtras, ["troopCapLevel"] = troopCap, ["vSyncCount"] = 1,
    };
}
