/*
 * Keeps the runes in the player's bag by id, and finds those on heroes by asking HeroMgr. AddRune,
 * UpdateRune and RemoveRune go through TriggerPlayerItemChanged, which marks the purse as old and
 * raises OnPlayerItemChanged; SetRunes replaces the bag without an event.
 */
namespace Quarnel;

public sealed partial class Player
{
    readonly Dictionary<int, Rune> m_runes = [];
    Dictionary<int, Rune> m_heroRunes = [];

    public event Action<Rune>? OnRunePowerUp;

    /// <summary>Those in the bag.</summary>
    public ICollection<Rune> Runes => m_runes.Values;

    /// <summary>Those that ready heroes carry.</summary>
    public Dictionary<int, Rune> GetRuneInHero
    {
        get
        {
            // Built anew at each read, so it follows the heroes, but a loop should read it once
            // and keep the result.
            m_heroRunes = [];
            foreach (var hero in HeroMgr.ReadyHeroes)
                foreach (var rune in hero.info?.runes ?? []) m_heroRunes[rune.id] = rune;
            return m_heroRunes;
        }
    }

    public Rune? GetRune(int id) => m_runes.GetValueOrDefault(id);

    /// <summary>In the bag or on any hero.</summary>
    public Rune? FindRune(int id) => GetRune(id) ?? GetRuneInHero.GetValueOrDefault(id);

    /// <summary>
    /// Runes on heroes take no space. The result falls below 0 when the bag holds more than the
    /// limit.
    /// </summary>
    public int GetRuneSpace() => RuneSnapshot.GetRuneCountLimit() - m_runes.Count;

    public int GetRuneNumWithStar(int star) => m_runes.Values.Count(rune => rune.star == star);

    public void SetRunes(List<Rune> runeList)
    {
        m_runes.Clear();
        m_runes.EnsureCapacity(runeList.Count);
        foreach (var rune in runeList) m_runes[rune.id] = rune;
    }

    /// <param name="notifyGetNew">The player has won it; otherwise it comes back from a hero.</param>
    public void AddRune(Rune rune, bool notifyGetNew)
    {
        m_runes[rune.id] = rune;
        // Raised for a rune that comes back from a hero too; only the notices further down are
        // kept for new ones.
        TriggerPlayerItemChanged(rune.id, ItemEvent.CountChanged);
        var set = RuneMgr.GetSetDef(rune.setSerial);
        if (!notifyGetNew) return;
        RuneGetHelper.NotifyGetRune(rune);
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_GETRUNE, new(set.set, rune.star));
    }

    public void UpdateRune(int id, Rune rune)
    {
        // A rune that is not in the bag is neither added nor announced.
        if (!m_runes.ContainsKey(id)) return;
        m_runes[id] = rune;
        TriggerPlayerItemChanged(id, ItemEvent.DataUpdated);
    }

    public void RemoveRune(int id)
    {
        m_runes.Remove(id);
        TriggerPlayerItemChanged(id, ItemEvent.CountChanged);
        RuneGetHelper.AddToOld(id);
    }

    public void TriggerRunePowerUp(Rune r) => OnRunePowerUp?.Invoke(r);
}
