/*
 * Keeps a player's belongings: items as counts by name, and runes, tactics and artifacts as single
 * things with a number each. Whatever is gained is put into Data, marked in News so that his
 * client hears of it, and noted for his quests. The Find methods search the bag and then the
 * units, and hand out the list as well, so that a caller can take the thing out of it.
 */
namespace Quarnel.Realm;

/// <summary>Items, runes, tactics and artifacts.</summary>
sealed partial class Player
{
    /// <summary>In the bag and worn.</summary>
    public IEnumerable<Rune> AllRunes => Data.runes.Concat(Company.SelectMany(unit => unit.runes));

    /// <summary>
    /// A unit may have no tactics data, and then adds none.
    /// </summary>
    public IEnumerable<Tactics> AllTactics => Data.tactics.Concat(Company.SelectMany(unit => unit.tacticsData?.tactics ?? []));

    public int CountOf(string item) => Data.items.Find(held => held.name == item)?.number ?? 0;

    public void AddItem(string item, int count)
    {
        SetCount(item, Sum(CountOf(item), count));
        Quests.Note(this, GAME_EVENT_TYPE_GETITEM, item, count: count);
        // An item that belongs to a troop counts for two quest events; one of another class of
        // unit counts only as an item.
        if (Items.UnitOf(item) is { } unit && Growth.ClassOf(unit) == UnitClass.TROOP) Quests.Note(this, GAME_EVENT_TYPE_ACQUIRETROOPRELIC, item, count: count);
    }

    /// <exception cref="Refusal">There are fewer.</exception>
    public void TakeItem(string item, int count, ErrorCode shortage = ErrorCode.NOT_ENOUGH_ITEM)
    {
        // A negative count has to be refused, as subtracting -5 would add 5. Zero passes, and
        // changes and marks nothing.
        if (count < 0 || CountOf(item) < count) throw new Refusal(shortage);
        if (count > 0) SetCount(item, CountOf(item) - count);
    }

    public Rune AddRune(Rune rune)
    {
        // The number comes first because News marks the rune by it. It replaces any id the rune
        // came with.
        rune.id = NextNumber();
        Data.runes.Add(rune);
        News.Runes.Add(rune.id);
        Quests.Note(this, GAME_EVENT_TYPE_GETRUNE, level: rune.star);
        return rune;
    }

    public Tactics AddTactics(Tactics tactics)
    {
        tactics.id = NextNumber();
        Data.tactics.Add(tactics);
        News.Tactics.Add(tactics.id);
        Quests.Note(this, GAME_EVENT_TYPE_GETTACTICS, level: tactics.star);
        return tactics;
    }

    public Artifact AddArtifact(string name)
    {
        var artifact = Artifacts.New(name, NextNumber());
        Data.artifacts.Add(artifact);
        News.Artifacts.Add(artifact.id);
        Quests.Note(this, GAME_EVENT_TYPE_ACQUIREARTIFACT, name, artifact.star);
        return artifact;
    }

    /// <summary>A rune in the bag, or one that somebody wears, with the list it lies in.</summary>
    public (Rune Rune, List<Rune> Place) FindRune(int id)
    {
        // The bag comes first, then each unit's runes. The list is the live one, so a change to it
        // changes the player.
        foreach (var place in Company.Select(unit => unit.runes).Prepend(Data.runes))
            if (place.Find(rune => rune.id == id) is { } found) return (found, place);
        throw new Refusal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER);
    }

    public (Tactics Tactics, List<Tactics> Place) FindTactics(int id)
    {
        foreach (var place in Company.Select(unit => unit.tacticsData).OfType<TroopTacticsData>().Select(worn => worn.tactics).Prepend(Data.tactics))
            if (place.Find(tactics => tactics.id == id) is { } found) return (found, place);
        throw new Refusal(ErrorCode.PLAYER_DOEES_NOT_HAS_THIS_TACTICS);
    }

    void SetCount(string item, int count)
    {
        News.Items.Add(item);
        if (Data.items.Find(held => held.name == item) is { } found) found.number = count;
        else Data.items.Add(new() { name = item, number = count });
        // No entry stays at 0, and CountOf answers 0 for a missing one. Taking 3 of 3 removes the
        // entry, while the mark in News still lets the client hear of the 0.
        Data.items.RemoveAll(held => held.number == 0);
    }
}
