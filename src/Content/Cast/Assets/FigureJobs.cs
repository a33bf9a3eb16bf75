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
        .. Models.Select(role => Job(BundleOf(role.Stem), role)),
        .. Roster.All.Concat(Roster.Outfits.Where(role => role.Stem.Contains("_L01_"))).Select(role => Picture("portrait_", role)),
        .. Roster.Tools.Select(role => Picture("icon_tool_", role)),
        .. Defaults.Select(role => Job("default", role)),
        Shared
    ];

    /// <summary>Everybody with his bones, movements and points but nothing to look at: enough for a battle that nobody watches.</summary>
    public static IEnumerable<ContentJob> Hollow() =>
    [
        .. Models.Select(role => Job(BundleOf(role.Stem), role, isHollow: true)),
        Shared
    ];

    static IEnumerable<Role> Models => [.. Roster.All, .. Roster.Leaders, .. Roster.Outfits, .. Roster.Tools];

    static ContentJob Picture(string prefix, Role role) =>
        new("icons", prefix + role.Stem, context => Portrait.Take(role, Carved(role, context))) { Code = CODE, Inputs = role.Element, Chapter = 1, Cost = 2 };

    static ContentJob Shared => new("char_shared", "figures", _ => [.. SharedAssets.All().Select(AssetFormat.Pack)]) { Code = CODE };

    /// <summary>What stands in for models that are not there yet.</summary>
    static IEnumerable<Role> Defaults =>
    [
        new("Stranger", "DEFAULT", Cast.DAWN, "club", Cast.Blank) { Budget = Role.SOLDIER_BUDGET },
        new("Stranger's bust", "DEFAULT_Bust", Cast.DAWN, "club", Cast.Blank) { Budget = Role.SOLDIER_BUDGET },
        new("Box", "DEFAULT", Cast.DAWN, "", Cast.ChestWillow) { Budget = Role.SOLDIER_BUDGET, Prefix = "PFB_" },
        new("Charm", "DEFAULT", Cast.DAWN, "", Cast.StarStone) { Budget = Role.SOLDIER_BUDGET, Prefix = "WEP_" }
    ];

    static ContentJob Job(string bundle, Role role, bool isHollow = false) => new(bundle, role.Asset,
        context => [.. new FigureAssets(role, Carved(role, context), isHollow).Make().Select(AssetFormat.Pack)])
    {
        Code = CODE, Inputs = $"{role.Name} {role.Weapon} {role.Size} {role.Budget} {isHollow}", Chapter = role.Chapter, Cost = role.Budget / 1000f
    };

    /// <summary>Model and portrait show the same figure; it is carved once.</summary>
    static Figure Carved(Role role, BuildContext context) => context.Share(role.Name, role.Make);

    static string BundleOf(string stem)
    {
        string name = stem.Split('_')[0];
        return (AT_ONCE.Contains(name) ? "char_" : "add_char_") + name;
    }
}
