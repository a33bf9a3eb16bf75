using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Builds everybody, one job a figure.</summary>
public static class FigureJobs
{
    const string CODE = "Modelling Cast";

    // These come with the first download of the game; all others may follow later.
    static readonly string[] AT_ONCE = ["hc0012", "hc0014", "tc0001", "tc0007", "tc0035", "tc0104", "tc0201", "tc0204"];

    public static IEnumerable<ContentJob> All() =>
    [
        .. Roster.All.Select(role => Job(BundleOf(role.Stem), role)),
        .. Defaults.Select(role => Job("default", role)),
        new("char_shared", "figures", _ => [.. SharedAssets.All().Select(AssetFormat.Pack)]) { Code = CODE }
    ];

    /// <summary>What stands in for models that are not there yet.</summary>
    static IEnumerable<Role> Defaults =>
    [
        new("Stranger", "DEFAULT", "club", Cast.Blank) { Budget = Role.SOLDIER_BUDGET },
        new("Stranger's bust", "DEFAULT_Bust", "club", Cast.Blank) { Budget = Role.SOLDIER_BUDGET },
        new("Box", "DEFAULT", "", Cast.ChestWillow) { Budget = Role.SOLDIER_BUDGET, Prefix = "PFB_" },
        new("Charm", "DEFAULT", "", Cast.StarStone) { Budget = Role.SOLDIER_BUDGET, Prefix = "WEP_" }
    ];

    static ContentJob Job(string bundle, Role role) => new(bundle, role.Asset, _ => [.. new FigureAssets(role).Make().Select(AssetFormat.Pack)])
    {
        Code = CODE, Inputs = $"{role.Name} {role.Weapon} {role.Size} {role.Budget}", Chapter = role.Chapter, Cost = role.Budget / 1000f
    };

    static string BundleOf(string stem)
    {
        string name = stem.Split('_')[0];
        return (AT_ONCE.Contains(name) ? "char_" : "add_char_") + name;
    }
}
