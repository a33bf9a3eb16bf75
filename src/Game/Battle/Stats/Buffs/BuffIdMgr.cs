/*
 * Hands out buff ids from one AbilityIdSet per caster, which is made on the first request and kept
 * under ICO_Id until Reset.
 */
namespace Quarnel;

/// <summary>Counts each caster's buffs by themselves.</summary>
public sealed class BuffIdMgr
{
    const int BUFF_TYPE = 1;

    readonly Dictionary<int, AbilityIdSet> m_ids = [];

    public int GetId(ICombatObject owner) => GetIdSet(owner).GetId(BUFF_TYPE);

    public AbilityIdSet GetIdSet(ICombatObject owner)
    {
        if (!m_ids.TryGetValue(owner.ICO_Id, out var set)) m_ids[owner.ICO_Id] = set = new(owner);
        return set;
    }

    public void Reset() => m_ids.Clear();
}
