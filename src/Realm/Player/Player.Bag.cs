namespace Quarnel.Realm;

/// <summary>Items, runes and tactics.</summary>
sealed partial class Player
{
    readonly HashSet<string> m_changedItems = [];
    readonly List<Rune> m_newRunes = [];
    readonly List<Tactics> m_newTactics = [];

    public int CountOf(string item) => Data.items.Find(held => held.name == item)?.number ?? 0;

    public void AddItem(string item, int count)
    {
        m_changedItems.Add(item);
        if (Data.items.Find(held => held.name == item) is { } found) found.number += count;
        else Data.items.Add(new() { name = item, number = count });
    }

    /// <exception cref="Refusal">There are fewer.</exception>
    public void TakeItem(string item, int count, ErrorCode shortage = ErrorCode.NOT_ENOUGH_ITEM)
    {
        if (count < 0 || CountOf(item) < count) throw new Refusal(shortage);
        if (count == 0) return;
        AddItem(item, -count);
        Data.items.RemoveAll(held => held.number == 0);
    }

    public Rune AddRune(Rune rune)
    {
        rune.id = NextNumber();
        Data.runes.Add(rune);
        m_newRunes.Add(rune);
        return rune;
    }

    public Tactics AddTactics(Tactics tactics)
    {
        tactics.id = NextNumber();
        Data.tactics.Add(tactics);
        m_newTactics.Add(tactics);
        return tactics;
    }

    /// <summary>A rune in the bag, or one that somebody wears, with the list it lies in.</summary>
    public (Rune Rune, List<Rune> Place) FindRune(int id)
    {
        foreach (var place in Company.Select(unit => unit.runes).Prepend(Data.runes))
            if (place.Find(rune => rune.id == id) is { } found) return (found, place);
        throw new Refusal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER);
    }

    public (Tactics Tactics, List<Tactics> Place) FindTactics(int id)
    {
        foreach (var place in Company.Select(unit => unit.tacticsData).OfType<TroopTacticsData>().Select(worn => worn.tactics).Prepend(Data.tactics))
            if (place.Find(tactics => tactics.id == id) is { } found) return (found, place);
        throw new Refusal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER);
    }

    /// <summary>Differs from those of all other players too.</summary>
    public long NewBattleId() => number << 32 | (uint)NextNumber();

    /// <summary>Runes, tactics and battles are numbered together, and no number comes twice.</summary>
    int NextNumber() => (int)(long)records.Row("UPDATE players SET made = made + 1 WHERE id = $0 RETURNING made", number)![0];
}
