namespace Quarnel;

/// <summary>What a hero wears at one moment.</summary>
sealed record WornRunes(string HeroId, List<Rune> Runes)
{
    public static WornRunes OfCurrentHero()
    {
        var id = PlayerSnapshot.Instance.CurrentUnit?.id ?? "";
        return new(id, [.. HeroMgr.GetMemHero(id)?.runes ?? []]);
    }

    public List<int> Ids => Runes.ConvertAll(rune => rune.id);

    /// <summary>These very runes, in any order.</summary>
    public bool Are(List<int> runeIds) => Runes.Count == runeIds.Count && Runes.TrueForAll(rune => runeIds.Contains(rune.id));
}
