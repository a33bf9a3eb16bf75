namespace Quarnel;

/// <summary>What a hero wears at one moment.</summary>
sealed record WornRunes(string HeroId, List<Rune> Runes)
{
    public static WornRunes OfCurrentHero()
    {
        var id = PlayerSnapshot.Instance.CurrentUnit?.id ?? "";
        return new(id, [.. HeroMgr.GetMemHero(id)?.runes ?? []]);
    }

    public bool Has(int runeId) => Runes.Exists(rune => rune.id == runeId);

    /// <summary>These very runes, in any order.</summary>
    public bool Are(List<int> runeIds) => Runes.Count == runeIds.Count && Runes.TrueForAll(rune => runeIds.Contains(rune.id));

    /// <summary>The same hero has taken off, replaced or sold one.</summary>
    public bool LacksOneOf(WornRunes before) => before.HeroId == HeroId && before.Runes.Exists(rune => !Has(rune.id));
}
