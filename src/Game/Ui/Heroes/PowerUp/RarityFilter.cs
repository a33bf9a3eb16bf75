namespace Quarnel;

/// <summary>The tabs by which lists of units and artifacts are narrowed to one rarity.</summary>
static class RarityFilter
{
    public const string ALL = "RARITY_ALL";

    /// <param name="rarity">Null for all.</param>
    public static bool TryRead(string? filter, out Rarity? rarity)
    {
        rarity = filter switch
        {
            "RARITY_SSR" => Rarity.SSR,
            "RARITY_SR" => Rarity.SR,
            "RARITY_R" => Rarity.R,
            "RARITY_N" => Rarity.N,
            _ => null,
        };
        return rarity is not null || filter == ALL;
    }
}
