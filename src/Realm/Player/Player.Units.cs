namespace Quarnel.Realm;

/// <summary>Heroes, troops, structures and spells.</summary>
sealed partial class Player
{
    public IEnumerable<MemHero> Company => Data.unitLists.SelectMany(list => list.units);

    public IEnumerable<MemHero> Heroes => Data.unitLists.Where(list => list.unit == UnitClass.HERO).SelectMany(list => list.units);

    public MemHero? FindUnit(string id) => Company.FirstOrDefault(unit => unit.id == id);

    /// <exception cref="Refusal">The player has no such unit.</exception>
    public MemHero Unit(string id) => FindUnit(id) ?? throw new Refusal(ErrorCode.HERO_NOT_FOUND);

    /// <summary>A second unit of a kind gets a number behind its name, which none after it ever gets. The client is not told.</summary>
    public MemHero AddUnit(string kind, int star = 0, int level = 1)
    {
        var unit = Growth.NewUnit(kind, star, level);
        var list = ListOf(Growth.ClassOf(kind));
        if (FindUnit(kind) is not null) unit.id = $"{kind}#{++list.usableId}";
        if (Growth.ClassOf(kind) == UnitClass.STRUCTURE) Lessons.Flag(this, Lessons.FIRST_TOWER);
        Artifacts.GiveTool(unit, NextNumber);
        list.units.Add(unit);
        Quests.Note(this, GAME_EVENT_TYPE_ACQUIREHEROES, unit.id, unit.star);       // also for a troop: the client counts its heroes anew then
        return unit;
    }

    /// <summary>Experience from a deed, as far as the player's own level allows. Answers whether the unit reached a higher level.</summary>
    public bool Train(MemHero unit, int exp) => Growth.GiveExp(unit, exp, LevelRow.Int("Unit Level Cap"));

    /// <summary>Uses a unit up. What it wore goes back into the bag, and its places in the teams are free.</summary>
    public void RemoveUnit(MemHero unit)
    {
        foreach (var list in Data.unitLists) list.units.Remove(unit);
        Data.runes.AddRange(unit.runes);
        Artifacts.Free(this, unit);
        if (unit.tacticsData is { } worn) Data.tactics.AddRange(worn.tactics);
        foreach (var team in Data.battleTeam) team.heroes.RemoveAll(member => member.unitId == unit.id);
    }

    public Units ListOf(UnitClass kind)
    {
        if (Data.unitLists.Find(list => list.unit == kind) is { } found) return found;
        var made = new Units { unit = kind };
        Data.unitLists.Add(made);
        return made;
    }
}
