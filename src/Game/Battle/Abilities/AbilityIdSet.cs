/*
 * Packs kind, team, owner and a running index into one int, so that an id alone tells where it
 * comes from. The constructor sets owner and team; each GetId writes the kind and the next index
 * and returns the whole value. For team 1, owner 5 and kind 1 the first id is 0x50050000.
 */
namespace Quarnel;

/// <summary>
/// Hands out one fighter's payload or buff ids. From the highest bit: 2 of kind, 2 of team, 12 of owner, 16 of index.
/// </summary>
public sealed class AbilityIdSet
{
    const int INDEX_MASK = 0xFFFF, INDEX_SHIFT = 0;
    const int OWNER_MASK = 0xFFF, OWNER_SHIFT = 16;
    const int TEAM_MASK = 3, TEAM_SHIFT = 28;
    const int TYPE_MASK = 3, TYPE_SHIFT = 30;

    int m_value, m_nextId;

    public AbilityIdSet(ICombatObject owner)
    {
        Owner = owner.ICO_Id;
        Team = (int)owner.ICO_Team;
    }

    public int Index { get => Read(INDEX_MASK, INDEX_SHIFT); set => Write(INDEX_MASK, INDEX_SHIFT, value); }
    public int Owner { get => Read(OWNER_MASK, OWNER_SHIFT); set => Write(OWNER_MASK, OWNER_SHIFT, value); }
    public int Team { get => Read(TEAM_MASK, TEAM_SHIFT); set => Write(TEAM_MASK, TEAM_SHIFT, value); }
    public int Type { get => Read(TYPE_MASK, TYPE_SHIFT); set => Write(TYPE_MASK, TYPE_SHIFT, value); }

    public static int GetTypeFromId(int id) => id >> TYPE_SHIFT & TYPE_MASK;

    public static bool IsTypeValid(int type)
    {
        if (type is >= 0 and <= TYPE_MASK) return true;
        Log.Error($"Id type {type} is too large to fit in type field.");
        return false;
    }

    public int GetId(int type)
    {
        if (!IsTypeValid(type)) return 0;
        Type = type;
        Index = m_nextId++;
        // The call that gives out index 0xFFFE raises m_nextId to 0xFFFF, logs and resets it; it
        // still returns its own id, and the next call starts again at index 0.
        if (m_nextId < INDEX_MASK) return m_value;
        Log.Error("AbilityPayloadId has wrapped.");
        m_nextId = 0;
        return m_value;
    }

    public int GetIdOfSameType(int inId) => GetId(GetTypeFromId(inId));

    /// <summary>
    /// The shift copies the sign bit when the kind is 2 or 3; the mask removes those copies.
    /// </summary>
    int Read(int mask, int shift) => m_value >> shift & mask;

    void Write(int mask, int shift, int value) => m_value = m_value & ~(mask << shift) | (value & mask) << shift;
}
