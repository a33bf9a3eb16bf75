using System.Collections.Immutable;

namespace Quarnel.Content;

/// <summary>Everybody who can be drawn.</summary>
public static class Roster
{
    public static readonly ImmutableArray<Role> Heroes =
    [
        new("Brann", "hc0012", "haft", Cast.Brann),
        new("Sorrel", "hc0014", "bow", Cast.Sorrel),
        new("Maren", "maren", "staff", Cast.Maren),
        new("Tibb", "tibb", "smoker", Cast.Tibb) { Size = .92f },
        new("Orrin", "orrin", "sword", Cast.Orrin),
        new("Wenna", "wenna", "oar", Cast.Wenna) { Size = 1.02f, Chapter = 2 },
        new("Pell", "pell", "pipe", Cast.Pell) { Chapter = 3 },
        new("Ansel", "ansel", "lamp", Cast.Ansel) { Size = 1.06f, Chapter = 4 },
        new("Vesper", "vesper", "knives", Cast.Vesper) { Chapter = 4 },
        new("Ivo", "ivo", "harpoon", Cast.Ivo) { Size = 1.05f, Chapter = 5 },
        new("Kesh", "kesh", "ribbons", Cast.Kesh) { Chapter = 5 },
        new("Liss", "liss", "hammer", Cast.Liss) { Size = .80f, Chapter = 3 }
    ];

    public static readonly ImmutableArray<Role> Troops =
    [
        Soldier("Lampling1", "lampling", "light", Cast.Lampling1),
        Soldier("Lampling2", "lampling_2", "light", Cast.Lampling2),
        Soldier("Lampling3", "lampling_3", "light", Cast.Lampling3),
        Soldier("Spearman", "tc0001", "shield", Cast.Spearman),
        Soldier("HedgeArcher", "tc0201", "bow", Cast.HedgeArcher, .98f),
        Soldier("Boar", "tc0007", "", Cast.Boar),
        Soldier("Blank", "tc0035", "club", Cast.Blank),
        Soldier("BlankSlinger", "tc0104", "sling", Cast.BlankSlinger),
        Soldier("KilnHand", "tc0204", "ladle", Cast.KilnHand),
        Soldier("WeirGuard", "weirguard", "plank", Cast.WeirGuard),
        Soldier("CandleNovice", "novice", "snuffer", Cast.CandleNovice, .96f)
    ];

    public static readonly ImmutableArray<Role> Bosses =
    [
        new("Thornback", "thornback", "", Cast.Thornback) { Size = 1.7f },
        new("DameSluice", "sluice", "key", Cast.DameSluice) { Size = 1.5f, Chapter = 2 },
        new("KingClinker", "clinker", "tongs", Cast.KingClinker) { Size = 1.65f, Chapter = 3 },
        new("FaceLender", "facelender", "mask", Cast.FaceLender) { Size = 1.5f, Chapter = 4 },
        new("CaptainMallet", "mallet", "drum", Cast.CaptainMallet) { Size = 1.45f, Chapter = 5 },
        new("Firstcut", "firstcut", "beam", Cast.Firstcut) { Size = 1.9f, Chapter = 5 }
    ];

    public static readonly ImmutableArray<Role> Things =
    [
        Thing("Beacon", "beacon", Cast.Beacon),
        Thing("MoleHole", "molehole", Cast.MoleHole),
        Thing("Brambles", "brambles", Cast.Brambles),
        Thing("ChestWillow", "chest_willow", Cast.ChestWillow),
        Thing("ChestOak", "chest_oak", Cast.ChestOak),
        Thing("ChestYew", "chest_yew", Cast.ChestYew),
        Thing("StarStone", "starstone", Cast.StarStone),
        Thing("FallingStar", "charm_star", Cast.FallingStar),
        Thing("WarmRain", "charm_rain", Cast.WarmRain),
        Thing("OldRoots", "charm_roots", Cast.OldRoots),
        Thing("EarlyEvening", "charm_evening", Cast.EarlyEvening),
        Thing("Stall", "charm_stall", Cast.Stall)
    ];

    public static IEnumerable<Role> All => [.. Heroes, .. Troops, .. Bosses, .. Things];
    public static Role Find(string name) => All.First(r => r.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    static Role Soldier(string name, string stem, string weapon, Func<Figure> make, float size = 1) =>
        new(name, stem, weapon, make) { Size = size, Budget = Role.SOLDIER_BUDGET, IsSoldier = true };

    static Role Thing(string name, string stem, Func<Figure> make) => new(name, stem, "", make) { Budget = Role.SOLDIER_BUDGET };
}
