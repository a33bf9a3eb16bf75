using static System.MathF;

namespace Quarnel.Content;

/// <summary>Everybody who can be drawn: how to make them, what they hold, how big they are.</summary>
public sealed record Role(string Name, string Weapon, Func<Figure> Make, float Size = 1, int BattleBudget = Role.HERO_BUDGET)
{
    public const int HERO_BUDGET = 2500, SOLDIER_BUDGET = 600, FAR_BUDGET = 250;

    /// <summary>Big figures need longer for every move.</summary>
    public float Slow => Sqrt(Max(1, Size));
}

public static class Roster
{
    public static readonly Role[] Heroes =
    {
        new("Brann", "haft", Cast.Brann),
        new("Sorrel", "bow", Cast.Sorrel),
        new("Maren", "staff", Cast.Maren),
        new("Tibb", "smoker", Cast.Tibb, .92f),
        new("Orrin", "sword", Cast.Orrin),
        new("Wenna", "oar", Cast.Wenna, 1.02f),
        new("Pell", "pipe", Cast.Pell),
        new("Ansel", "lamp", Cast.Ansel, 1.06f),
        new("Vesper", "knives", Cast.Vesper),
        new("Ivo", "harpoon", Cast.Ivo, 1.05f),
        new("Kesh", "ribbons", Cast.Kesh),
        new("Liss", "hammer", Cast.Liss, .80f),
        new("Lampling1", "light", Cast.Lampling1, 1, Role.SOLDIER_BUDGET),
        new("Lampling2", "light", Cast.Lampling2, 1, Role.SOLDIER_BUDGET),
        new("Lampling3", "light", Cast.Lampling3, 1, Role.SOLDIER_BUDGET),
    };

    public static readonly Role[] Troops =
    {
        new("Spearman", "shield", Cast.Spearman, 1, Role.SOLDIER_BUDGET),
        new("HedgeArcher", "bow", Cast.HedgeArcher, .98f, Role.SOLDIER_BUDGET),
        new("Boar", "", Cast.Boar, 1, Role.SOLDIER_BUDGET),
        new("Blank", "club", Cast.Blank, 1, Role.SOLDIER_BUDGET),
        new("BlankSlinger", "sling", Cast.BlankSlinger, 1, Role.SOLDIER_BUDGET),
        new("KilnHand", "ladle", Cast.KilnHand, 1, Role.SOLDIER_BUDGET),
        new("WeirGuard", "plank", Cast.WeirGuard, 1, Role.SOLDIER_BUDGET),
        new("CandleNovice", "snuffer", Cast.CandleNovice, .96f, Role.SOLDIER_BUDGET),
    };

    public static readonly Role[] Bosses =
    {
        new("Thornback", "", Cast.Thornback, 1.7f),
        new("DameSluice", "key", Cast.DameSluice, 1.5f),
        new("KingClinker", "tongs", Cast.KingClinker, 1.65f),
        new("FaceLender", "mask", Cast.FaceLender, 1.5f),
        new("CaptainMallet", "drum", Cast.CaptainMallet, 1.45f),
        new("Firstcut", "beam", Cast.Firstcut, 1.9f),
    };

    public static readonly Role[] Things =
    {
        new("Beacon", "", Cast.Beacon, 1, Role.SOLDIER_BUDGET),
        new("MoleHole", "", Cast.MoleHole, 1, Role.SOLDIER_BUDGET),
        new("Brambles", "", Cast.Brambles, 1, Role.SOLDIER_BUDGET),
        new("ChestWillow", "", Cast.ChestWillow, 1, Role.SOLDIER_BUDGET),
        new("ChestOak", "", Cast.ChestOak, 1, Role.SOLDIER_BUDGET),
        new("ChestYew", "", Cast.ChestYew, 1, Role.SOLDIER_BUDGET),
        new("StarStone", "", Cast.StarStone, 1, Role.SOLDIER_BUDGET),
    };

    public static IEnumerable<Role> All => Heroes.Concat(Troops).Concat(Bosses).Concat(Things);
    public static Role Find(string name) => All.First(r => r.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
