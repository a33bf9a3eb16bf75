/*
 * Decides when an army's active ability may fire. Trigger checks the request, reserves the energy
 * and then either fires at once or, for the friendly side, appends the army to the queue. The head
 * stays in the list while it plays; OnActiveAbilityStartComplete, Abort or Remove takes it out,
 * and Remove fires the next. An army stands in the queue at most once.
 */
namespace Quarnel;

/// <summary>The player's abilities play one after another; the head is the one that plays. The enemy's do not wait.</summary>
public sealed class ActiveAbilityQueue
{
    readonly List<int> m_activeAbilityQueue = [];

    public bool IsEmpty => m_activeAbilityQueue.Count == 0;

    public bool Contains(int armyId) => m_activeAbilityQueue.Contains(armyId);

    public void Clear() => m_activeAbilityQueue.Clear();

    public void Trigger(int armyId)
    {
        if (CombatObjMgr.Instance.GetAI(armyId) is not { MyArmy: var army })
        {
            Log.Warn($"Attempt to fire active ability with null AI (Army {armyId})");
            return;
        }
        if (!army.IsAlive)
        {
            Log.Error($"Attempt to fire ability when owning army {army.ArmyId} is dead.  Ability Fire ignored.");
            return;
        }
        if (Contains(armyId))
        {
            Log.Warn($"Attempt to add army to Ability queue that contains the same army. (Army {armyId})");
            return;
        }
        // Nothing would ever free the head for an army that has no ability.
        if (army.ActiveAbility is not { } ability) return;
        // An ability that is already paid for is turned away, so its cost is not reserved twice.
        if (!ability.IsReady() || ability.IsPaidFor)
        {
            Log.Warn($"Attempt to fire ability which is not ready: {ability.Name}");
            return;
        }
        // Paid on entering the queue and not on firing, so an ability that waits cannot lose its
        // energy to a later one. Abort gives it back.
        ability.ReserveEnergyCost();
        if (ShouldQueueAbility(army)) QueueActiveAbilityFire(armyId);
        else FireActiveAbility(armyId);
    }

    public void OnActiveAbilityStartComplete(int armyId)
    {
        // Enemy abilities and replays do not advance the queue. An empty queue is no error here:
        // the army may have been removed meanwhile.
        if (CombatMgr.IsPlayback || !ShouldQueueAbility(CombatObjMgr.Instance.GetArmy(armyId)) || IsEmpty) return;
        if (m_activeAbilityQueue[0] == armyId) Remove(armyId);
        else Log.Error("OnActiveAbilityStartComplete called for an ability not at the head of the queue.");
    }

    /// <summary>Without its head, the next one fires.</summary>
    public void Remove(int armyId)
    {
        var place = m_activeAbilityQueue.IndexOf(armyId);
        if (place < 0) return;
        m_activeAbilityQueue.RemoveAt(place);
        // With 7, 3, 9 in the queue, removing 7 fires 3, while removing 9 fires nothing because 7
        // still plays.
        if (place == 0 && !IsEmpty) FireActiveAbility(m_activeAbilityQueue[0]);
    }

    /// <summary>Answers whether there was an ability to abort.</summary>
    public bool Abort(int armyId)
    {
        if (CombatObjMgr.Instance.GetArmy(armyId)?.ActiveAbility is not { } ability) return false;
        // Does nothing for an army that is not queued, such as an enemy's, so the energy and the
        // cancelling below work for both sides.
        Remove(armyId);
        ability.RestoreEnergyCost();
        ability.Cancel();
        return true;
    }

    static bool ShouldQueueAbility(Army? army)
    {
        if (army == null) Log.Warn("Call to ShouldQueueAbility with a null army.");
        // A missing army is warned about and counts as one that does not queue.
        return army != null && army.Team == Team.TEAM_FRIEND;
    }

    static void FireActiveAbility(int armyId) => CombatObjMgr.Instance.GetAI(armyId)?.TriggerActiveAbility();

    void QueueActiveAbilityFire(int armyId)
    {
        m_activeAbilityQueue.Add(armyId);
        // A count of 1 means nothing was playing. Otherwise the army waits until Remove brings it
        // to the head.
        if (m_activeAbilityQueue.Count == 1) FireActiveAbility(armyId);
    }
}
