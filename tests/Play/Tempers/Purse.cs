/*
 * Flattens what the player owns into names and amounts, so that two moments can be compared entry
 * by entry. The constructor reads everything at once and needs a local player; LossSince then sets
 * this later purse against an earlier one.
 */
namespace Quarnel.Tests;

/// <summary>What the player owns at one moment.</summary>
sealed class Purse
{
    readonly Dictionary<string, long> m_things = [];

    public Purse()
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        m_things["gems"] = player.gemCurrency;
        // Runes on heroes count with the loose ones, so moving one to a hero leaves the sum as it
        // was.
        m_things["runes"] = player.Runes.Count + HeroMgr.GetAllUnit(UnitClass.HERO)!.Sum(static hero => hero.info.runes.Count);
        m_things["tactics"] = player.Tactics.Count + HeroMgr.GetAllUnit(UnitClass.TROOP)!.Sum(static troop => troop.info.tacticsData?.tactics.Count ?? 0);
        // The keys are the enum's own names, which lets LossSince leave out food by nameof.
        for (var place = ResourceType.ResNone + 1; place < ResourceType.ResEnd; place++) m_things[place.ToString()] = player.GetResource(place);
        foreach (var item in player.Items) m_things[item.name] = item.number;
        foreach (var unit in HeroMgr.GetAllUnit(UnitClass.UC_NONE)!)
        {
            m_things[unit.info.id] = 1;
            m_things[unit.info.id + "'s exp"] = unit.info.exp;
            m_things[unit.info.id + "'s stars"] = unit.info.star;
            m_things[unit.info.id + "'s abilities"] = unit.info.abilities.Sum(static ability => ability.level);
        }
    }

    /// <summary>Empty if he got anything in return, or went into a battle, which takes food alone.</summary>
    public string LossSince(Purse before)
    {
        // A thing found in one purse only counts as 0 in the other.
        var all = m_things.Keys.Union(before.m_things.Keys).ToList();
        if (all.Exists(thing => Count(thing) > before.Count(thing))) return "";
        var lost = all.FindAll(thing => Count(thing) < before.Count(thing) && thing != nameof(ResourceType.ResFoodCurrency));
        return string.Join(", ", lost.Select(thing => $"{thing} {before.Count(thing)} to {Count(thing)}"));
    }

    long Count(string thing) => m_things.GetValueOrDefault(thing);
}
