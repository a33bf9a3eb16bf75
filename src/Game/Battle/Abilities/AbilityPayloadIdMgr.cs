/*
 * Gives each fighter its own AbilityIdSet, made on first request, and names the three kinds of id
 * drawn from it. The kinds share the fighter's counter: a commander id with index 0 is followed by
 * a soldier id with index 1.
 */
namespace Quarnel;

public sealed class AbilityPayloadIdMgr
{
    /// <summary>
    /// Kind 0 is left free, so the 0 that GetId returns for an invalid type belongs to none of
    /// these and is not executable.
    /// </summary>
    const int COMMANDER_TYPE = 1, SOLDIER_TYPE = 2, DUMMY_TYPE = 3;

    readonly Dictionary<int, AbilityIdSet> m_ids = [];

    public static bool IsCommanderId(int id) => AbilityIdSet.GetTypeFromId(id) == COMMANDER_TYPE;

    public static bool IsSoldierId(int id) => AbilityIdSet.GetTypeFromId(id) == SOLDIER_TYPE;

    public static bool IsDummyId(int id) => AbilityIdSet.GetTypeFromId(id) == DUMMY_TYPE;

    public static bool IsExecutable(int id) => IsCommanderId(id) || IsSoldierId(id);

    public AbilityIdSet GetIdSet(ICombatObject owner)
    {
        if (!m_ids.TryGetValue(owner.ICO_Id, out var ids)) m_ids[owner.ICO_Id] = ids = new(owner);
        return ids;
    }

    public int GetCommanderId(ICombatObject owner) => GetIdSet(owner).GetId(COMMANDER_TYPE);

    public int GetSoldierId(ICombatObject owner) => GetIdSet(owner).GetId(SOLDIER_TYPE);

    public int GetDummyId(ICombatObject owner) => GetIdSet(owner).GetId(DUMMY_TYPE);

    public int GetIdOfSameType(ICombatObject owner, int inId) => GetIdSet(owner).GetIdOfSameType(inId);

    public void Reset() => m_ids.Clear();
}
