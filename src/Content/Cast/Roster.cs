/*
 * Lists the roles and derives further ones from them. A role holds a function and not a figure, so
 * nothing is built until somebody calls Make. Leaders are made from Troops, Outfits from Heroes,
 * and Tools from Heroes, Outfits and the first troop. Static fields are filled in the order in
 * which they are written, so each of these lists must stand below the ones it reads. Cellarers is
 * a property, worked out when asked, and may therefore stand below Bosses.
 */
using System.Collections.Immutable;

namespace Quarnel.Content;

/// <summary>Everybody who can be drawn.</summary>
public static class Roster
{
    /// <summary>
    /// What a hero does not state keeps the defaults of Role: size 1, chapter 1 and 2500 triangles.
    /// Outfits look heroes up by the exact name given here, so a name must be changed in both
    /// places, or the whole class fails to load.
    /// </summary>
    public static readonly ImmutableArray<Role> Heroes =
    [
        new("Brann", "hc0012", Cast.EMBER, "haft", Cast.Brann),
        new("Sorrel", "hc0014", Cast.GROVE, "bow", Cast.Sorrel),
        new("Maren", "maren", Cast.TIDE, "staff", Cast.Maren),
        new("Tibb", "tibb", Cast.GROVE, "smoker", Cast.Tibb) { Size = .92f },
        new("Orrin", "orrin", Cast.DAWN, "sword", Cast.Orrin),
        new("Wenna", "wenna", Cast.TIDE, "oar", Cast.Wenna) { Size = 1.02f, Chapter = 2 },
        new("Pell", "pell", Cast.EMBER, "pipe", Cast.Pell) { Chapter = 3 },
        new("Ansel", "ansel", Cast.DUSK, "lamp", Cast.Ansel) { Size = 1.06f, Chapter = 4 },
        new("Vesper", "vesper", Cast.DUSK, "knives", Cast.Vesper) { Chapter = 4 },
        new("Ivo", "ivo", Cast.TIDE, "harpoon", Cast.Ivo) { Size = 1.05f, Chapter = 5 },
        new("Kesh", "kesh", Cast.DAWN, "ribbons", Cast.Kesh) { Chapter = 5 },
        new("Liss", "liss", Cast.DAWN, "hammer", Cast.Liss) { Size = .80f, Chapter = 3 }
    ];

    /// <summary>
    /// Every entry also yields a leader, with "_Leader" after its stem. The first entry must stay a
    /// Lampling, because Tools takes Troops[0] as the bearer of the spare candle.
    /// </summary>
    public static readonly ImmutableArray<Role> Troops =
    [
        Soldier("Lampling1", "lampling", Cast.DAWN, "light", Cast.Lampling1),
        Soldier("Lampling2", "lampling_2", Cast.DAWN, "light", Cast.Lampling2),
        Soldier("Lampling3", "lampling_3", Cast.DAWN, "light", Cast.Lampling3),
        Soldier("Spearman", "tc0001", Cast.DAWN, "shield", Cast.Spearman),
        Soldier("HedgeArcher", "tc0201", Cast.GROVE, "bow", Cast.HedgeArcher, .98f),
        Soldier("Boar", "tc0007", Cast.GROVE, "", Cast.Boar),
        Soldier("Blank", "tc0035", Cast.DUSK, "club", Cast.Blank),
        Soldier("BlankSlinger", "tc0104", Cast.DUSK, "sling", Cast.BlankSlinger),
        Soldier("KilnHand", "tc0204", Cast.EMBER, "ladle", Cast.KilnHand),
        Soldier("WeirGuard", "weirguard", Cast.TIDE, "plank", Cast.WeirGuard),
        Soldier("CandleNovice", "novice", Cast.DAWN, "snuffer", Cast.CandleNovice, .96f)
    ];

    /// <summary>Whoever leads a troop, or stands for it alone on a stage, is carved as finely as a hero and moved by bones.</summary>
    public static readonly ImmutableArray<Role> Leaders =
        [.. Troops.Select(troop => troop with { Stem = troop.Stem + "_Leader", IsSoldier = false, Budget = Role.HERO_BUDGET })];

    /// <summary>
    /// Size also sets the pace through Slow, its square root: Firstcut at 1.9 takes about 1.38
    /// times as long for a move. The four from the cellar are copied in at the end, so they are
    /// found like any other boss.
    /// </summary>
    public static readonly ImmutableArray<Role> Bosses =
    [
        new("Thornback", "thornback", Cast.GROVE, "", Cast.Thornback) { Size = 1.7f },
        new("DameSluice", "sluice", Cast.TIDE, "key", Cast.DameSluice) { Size = 1.5f, Chapter = 2 },
        new("KingClinker", "clinker", Cast.EMBER, "tongs", Cast.KingClinker) { Size = 1.65f, Chapter = 3 },
        new("FaceLender", "facelender", Cast.DUSK, "mask", Cast.FaceLender) { Size = 1.5f, Chapter = 4 },
        new("CaptainMallet", "mallet", Cast.DUSK, "drum", Cast.CaptainMallet) { Size = 1.45f, Chapter = 5 },
        new("Firstcut", "firstcut", Cast.DAWN, "beam", Cast.Firstcut) { Size = 1.9f, Chapter = 5 },
        .. Cellarers
    ];

    /// <summary>Who comes with the ships.</summary>
    public static readonly ImmutableArray<Role> Merchants =
    [
        new("Pedlar", "pedlar", Cast.EMBER, "staff", Cast.Pedlar),
        new("Tinker", "tinker", Cast.TIDE, "haft", Cast.Tinker),
        new("Finder", "finder", Cast.GROVE, "lamp", Cast.Finder)
    ];

    /// <summary>Who lives under the Root Cellar.</summary>
    static ImmutableArray<Role> Cellarers =>
    [
        new("SackThief", "sackthief", Cast.GROVE, "club", Cast.SackThief) { Size = 1.35f, Chapter = 2 },
        new("Snuffer", "snuffer", Cast.DUSK, "staff", Cast.TheSnuffer) { Size = 1.45f, Chapter = 3 },
        new("Cooper", "cooper", Cast.GROVE, "haft", Cast.Cooper) { Size = 1.6f, Chapter = 3 },
        new("Prop", "prop", Cast.GROVE, "club", Cast.Prop) { Size = 1.5f, Chapter = 3 }
    ];

    /// <summary>
    /// Thing gives 600 triangles. Chests are raised to WHOLE because they open, and ships get as
    /// many as a hero.
    /// </summary>
    public static readonly ImmutableArray<Role> Things =
    [
        Thing("Beacon", "beacon", Cast.EMBER, Cast.Beacon),
        Thing("MoleHole", "molehole", Cast.GROVE, Cast.MoleHole),
        Thing("Brambles", "brambles", Cast.GROVE, Cast.Brambles),
        Thing("ChestWillow", "chest_willow", Cast.DAWN, Cast.ChestWillow) with { Budget = Role.WHOLE },
        Thing("ChestOak", "chest_oak", Cast.DAWN, Cast.ChestOak) with { Budget = Role.WHOLE },
        Thing("ChestYew", "chest_yew", Cast.DAWN, Cast.ChestYew) with { Budget = Role.WHOLE },
        Thing("StarStone", "starstone", Cast.DAWN, Cast.StarStone),
        Thing("FallingStar", "charm_star", Cast.DAWN, Cast.FallingStar),
        Thing("WarmRain", "charm_rain", Cast.TIDE, Cast.WarmRain),
        Thing("OldRoots", "charm_roots", Cast.GROVE, Cast.OldRoots),
        Thing("EarlyEvening", "charm_evening", Cast.DUSK, Cast.EarlyEvening),
        Thing("Stall", "charm_stall", Cast.DAWN, Cast.Stall),
        Thing("PedlarsShip", "ship_pedlar", Cast.EMBER, Cast.PedlarsShip) with { Budget = Role.HERO_BUDGET },
        Thing("TinkersShip", "ship_tinker", Cast.TIDE, Cast.TinkersShip) with { Budget = Role.HERO_BUDGET },
        Thing("FindersShip", "ship_finder", Cast.GROVE, Cast.FindersShip) with { Budget = Role.HERO_BUDGET }
    ];

    /// <summary>Heroes with a finer tool ("L02"), in other clothes, or both.</summary>
    public static readonly ImmutableArray<Role> Outfits =
    [
        Outfit("Brann", "L02", Cast.IronShod),
        Outfit("Brann", "L01_Winter", Cast.WinterCoat),
        Outfit("Brann", "L02_Winter", figure => Cast.IronShod(Cast.WinterCoat(figure))),
        Outfit("Sorrel", "L02", Cast.LongYew),
        Outfit("Maren", "L02", Cast.Driftwood),
        Outfit("Maren", "L01_Fair", Cast.FairDay),
        Outfit("Maren", "L02_Fair", figure => Cast.Driftwood(Cast.FairDay(figure))),
        Outfit("Vesper", "L02", Cast.ThinBlade)
    ];

    /// <summary>What heroes hold, standing by itself.</summary>
    public static readonly ImmutableArray<Role> Tools =
    [
        .. Heroes.Select(hero => Tool(hero, hero.Stem + "_L01", () => hero.Make().ToolAlone())),
        .. Outfits.Where(hero => hero.Stem.EndsWith("_L02")).Select(hero => Tool(hero, hero.Stem, () => hero.Make().ToolAlone())),
        Tool(Troops[0], "lampling_L01", Cast.SpareCandle)
    ];

    /// <summary>
    /// Leaders, outfits and tools are left out, so Find does not know them. The list is put
    /// together anew at each call, so keep it when asking often.
    /// </summary>
    public static IEnumerable<Role> All => [.. Heroes, .. Troops, .. Bosses, .. Merchants, .. Things];
    /// <summary>
    /// Upper and lower case do not matter and the first match wins. An unknown name throws.
    /// </summary>
    public static Role Find(string name) => All.First(r => r.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Dresses a hero: "Brann" with "L02" becomes Brann_L02 with the stem hc0012_L02, and keeps his
    /// size, chapter, element and weapon.
    /// </summary>
    static Role Outfit(string name, string suffix, Func<Figure, Figure> change)
    {
        var hero = Heroes.First(role => role.Name == name);
        // The inner Make is that of the plain hero, so each call builds a fresh figure and then
        // changes it. Changes can be nested, as for winter clothes with the finer tool.
        return hero with { Name = $"{name}_{suffix}", Stem = $"{hero.Stem}_{suffix}", Make = () => change(hero.Make()), ShowsToolApart = true };
    }

    /// <summary>
    /// Takes element and chapter from the bearer but not the size, which stays 1. The stem is given
    /// whole: Brann's first tool becomes the asset WEP_hc0012_L01. Only outfits that end in "_L02"
    /// pass a tool on, so the same tool in winter clothes is not listed twice.
    /// </summary>
    static Role Tool(Role bearer, string stem, Func<Figure> make) =>
        Thing(bearer.Name + "_Tool", stem, bearer.Element, make) with { Prefix = "WEP_", Chapter = bearer.Chapter };

    /// <summary>
    /// The one place that sets IsSoldier. Leaders must clear it again, since they copy everything
    /// else from here.
    /// </summary>
    static Role Soldier(string name, string stem, string element, string weapon, Func<Figure> make, float size = 1) =>
        new(name, stem, element, weapon, make) { Size = size, Budget = Role.SOLDIER_BUDGET, IsSoldier = true };

    /// <summary>
    /// Has an empty weapon and the triangles of a soldier. Callers who need more say so using
    /// "with".
    /// </summary>
    static Role Thing(string name, string stem, string element, Func<Figure> make) => new(name, stem, element, "", make) { Budget = Role.SOLDIER_BUDGET };
}
