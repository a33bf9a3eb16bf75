namespace Quarnel;

/// <summary>What a hero wears at one moment.</summary>
sealed record WornRunes(string HeroId, List<Rune> Runes)
{
    public static WornRunes OfCurrentHero() => Of(PlayerSnapshot.Instance.CurrentUnit?.id ?? "");

    public static WornRunes Of(string heroId) => new(heroId, [.. HeroMgr.GetMemHero(heroId)?.runes ?? []]);

    public List<int> Ids => Runes.ConvertAll(rune => rune.id);

    /// <summary>These very runes, in any order.</summary>
    public bool Are(List<int> runeIds) => Runes.Count == runeIds.Count && Runes.TrueForAll(rune => runeIds.Contains(rune.id));
}
