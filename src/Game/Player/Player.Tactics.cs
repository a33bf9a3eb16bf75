/*
 * Keeps the player's bag of tactics, one for each id, and tells the rest of the game when it
 * changes. SetTactics replaces the whole bag without raising an item event, while adding, updating
 * or removing a single one raises an event with its id. GetTacticSpace measures the bag against a
 * maximum that TacticsSnapshot gives.
 */
namespace Quarnel;

public sealed partial class Player
{
    readonly Dictionary<int, Tactics> m_tactics = [];

    public event Action<Tactics>? OnTacticsPowerUp;

    /// <summary>Those in the bag.</summary>
    public ICollection<Tactics> Tactics => m_tactics.Values;

    public Tactics? GetTactics(int id) => m_tactics.GetValueOrDefault(id);

    public int GetTacticSpace() => TacticsSnapshot.GetTacticsMaxCount() - m_tactics.Count;

    public void SetTactics(List<Tactics>? tList)
    {
        // Null leaves the bag as it is, whereas an empty list empties it.
        if (tList is null) return;
        m_tactics.Clear();
        foreach (var t in tList) m_tactics[t.id] = t;
    }

    /// <param name="notifyGetNew">The player has won it; otherwise it comes back from a troop.</param>
    public void AddTactics(Tactics t, bool notifyGetNew)
    {
        m_tactics[t.id] = t;
        TriggerPlayerItemChanged(t.id, ItemEvent.CountChanged);
        TacticsMgr.GetSetDef(t.setSerial);
        if (notifyGetNew) TacticsGetHelper.NotifyGetTactics(t);
    }

    public void UpdateTactics(int id, Tactics t)
    {
        // An id that is not in the bag is ignored, so an update can't add a tactic.
        if (!m_tactics.ContainsKey(id)) return;
        m_tactics[id] = t;
        TriggerPlayerItemChanged(id, ItemEvent.DataUpdated);
    }

    public void RemoveTactics(int id)
    {
        m_tactics.Remove(id);
        TriggerPlayerItemChanged(id, ItemEvent.CountChanged);
        TacticsGetHelper.AddToOld(id);
    }

    public void TriggerTacticsPowerUp(Tactics t) => OnTacticsPowerUp?.Invoke(t);
}
