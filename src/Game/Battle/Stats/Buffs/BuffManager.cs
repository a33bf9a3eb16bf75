/*
 * Owns the registered buffs and drives them frame by frame. AddBuff only queues; OnFrame registers
 * the queue, updates each buff and drops those that are Done. In playback AddBuff turns buffs
 * away, and AddRecorded puts them straight into the collection. Purges, cleanses and
 * DisableAllBuffs merely ask buffs to Disable, so these stay listed until their removal has been
 * carried out. Reset leaves Enable false, and it must be set again before AddBuff accepts
 * anything.
 */
using static net.quarnel.proto.AbilityPayloadBehaviorType;

namespace Quarnel;

/// <summary>All buffs of the battle, in the order in which they came.</summary>
public sealed class BuffManager : Component
{
    sealed class Shared { public BuffManager? m_instance; }

    readonly List<Buff> m_pendingBuffs = [];
    readonly OrderedDictionary<int, Buff> m_buffs = [];
    readonly BuffIdMgr m_idMgr = new();

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Made on first use and then remembered in the world's state, so callers need no set-up before
    /// the first access.
    /// </summary>
    public static BuffManager Instance => S.m_instance.OrNone() ?? (S.m_instance = Node.Kept("BuffManager").Add<BuffManager>());

    public bool Enable { get; set; }

    public OrderedDictionary<int, Buff>.ValueCollection AllBuffs => m_buffs.Values;

    public void Init() { }

    public int GetId(ICombatObject owner) => m_idMgr.GetId(owner);

    /// <summary>It is registered, and may switch on, in the manager's next frame.</summary>
    public void AddBuff(Buff buff)
    {
        if (!Enable) Log.Warn("BuffMgr: Attempt to register buff while BuffMgr is not enabled.  Buff registration rejected.");
        // The constructor has already subscribed the buff to its target and its triggers' events.
        // A rejected one has to be released, or those events would go on reaching it.
        if (Enable && !CombatMgr.IsPlayback) m_pendingBuffs.Add(buff);
        else buff.StopListening();
    }

    /// <summary>A replay's payloads may reach other armies than the battle's did, so its buffs come from the stream alone.</summary>
    public void AddRecorded(Buff buff)
    {
        // When the id is already taken, the earlier buff stays and the newcomer is released.
        if (!m_buffs.TryAdd(buff.Id, buff)) buff.StopListening();
    }

    public Buff? GetBuff(int buffId) => m_buffs.GetValueOrDefault(buffId);

    public bool CheckBuffExist(int buffId) => m_buffs.ContainsKey(buffId);

    /// <summary>Whether it is switched on or not.</summary>
    public bool CheckBuffExist(int armyId, AbilityBuffStat inStatType)
    {
        foreach (var buff in AllBuffs)
            if (buff.TargetId == armyId && buff.BuffStatType == inStatType) return true;
        return false;
    }

    /// <summary>Empties the list first.</summary>
    public List<Buff> GetBuffsOnTarget(int targetId, List<Buff> into)
    {
        into.Clear();
        foreach (var buff in AllBuffs)
            if (buff.TargetId == targetId) into.Add(buff);
        return into;
    }

    public List<Buff> GetBuffsOnTarget(int targetId) => GetBuffsOnTarget(targetId, []);

    /// <summary>A purge.</summary>
    public void RemoveBuffsFrom(int targetId, AbilityPayloadBehaviorType type)
    {
        if (type is APBT_Purge or APBT_PurgeOne) Strip(targetId, debuffs: false, onlyOne: type == APBT_PurgeOne);
        else Log.Error($"BuffManager: Incorrect operation type {type} in RemoveDebuffs. Type must be Purge or PurgeOne.");
    }

    /// <summary>A cleanse.</summary>
    public void RemoveDebuffsFrom(int targetId, AbilityPayloadBehaviorType type)
    {
        if (type is APBT_Cleanse or APBT_CleanseOne) Strip(targetId, debuffs: true, onlyOne: type == APBT_CleanseOne);
        else Log.Error($"BuffManager: Incorrect operation type {type} in RemoveDebuffs. Type must be Cleanse or CleanseOne.");
    }

    public void DisableAllBuffs()
    {
        foreach (var buff in AllBuffs) buff.Disable();
    }

    public void Reset()
    {
        // Waiting buffs listen to events just as the registered ones do, so both groups are
        // released before the lists are cleared.
        foreach (var buff in m_pendingBuffs.Concat(AllBuffs)) buff.StopListening();
        m_buffs.Clear();
        m_pendingBuffs.Clear();
        m_idMgr.Reset();
        Enable = false;
    }

    protected override void OnFrame()
    {
        // Count is read anew in each round, so a buff that is queued while another registers is
        // still taken in before the list is cleared.
        for (var i = 0; i < m_pendingBuffs.Count; i++) Register(m_pendingBuffs[i]);
        m_pendingBuffs.Clear();

        for (var i = 0; i < m_buffs.Count; i++)
        {
            var buff = m_buffs.GetAt(i).Value;
            buff.Update();
            // Removal moves the next buff into this place, and stepping back keeps it from being
            // skipped: after removing index 2, the loop visits index 2 again.
            if (buff.Done) m_buffs.RemoveAt(i--);
        }
    }

    void Register(Buff buff)
    {
        if (m_buffs.TryAdd(buff.Id, buff)) buff.Execute();
    }

    void Strip(int targetId, bool debuffs, bool onlyOne)
    {
        foreach (var buff in AllBuffs)
        {
            var rightKind = debuffs ? buff.IsDeBuff : buff.IsBuff;
            // Buffs that are not switched on are passed over, so a purge does not use itself up on
            // one that has no effect yet.
            if (buff.TargetId != targetId || !rightKind || !buff.Active || !buff.AllowCleanseOrPurge) continue;
            buff.Disable();
            // The collection keeps the order of arrival, so the single buff taken is the oldest
            // that qualifies.
            if (onlyOne) return;
        }
    }
}
