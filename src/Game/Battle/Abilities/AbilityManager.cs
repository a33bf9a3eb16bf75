/*
 * Keeps payloads by id from registration until they are done or removed. RegisterPayload only
 * stores one; ActivatePayload marks and executes it, and OnFrame then updates the activated ones
 * until each is done. Removal goes through Finish, which completes a payload that was activated
 * and drops its unfired chain. The manager also gives out ids, and it holds the flag and events by
 * which others learn that a presentation is running.
 */
namespace Quarnel;

/// <summary>
/// Holds the battle's payloads, advances those that are under way, and knows whether a presentation is on screen.
/// </summary>
public sealed class AbilityManager : Component
{
    sealed class Shared
    {
        public AbilityManager? s_instance;
        public bool m_enableDebugDisplay;
    }

    static Shared S => World.State<Shared>();

    // In the order of registration, which decides whose damage comes first.
    readonly OrderedDictionary<int, AbilityPayload> m_payloads = [];
    readonly List<AbilityPayload> m_pass = [];
    readonly List<int> m_payloadsToDelete = [];
    readonly AbilityPayloadIdMgr m_idMgr = new();

    public event Action? OnPresentationStart, OnPresentationEnd;

    /// <summary>
    /// Made on first use; InstanceValid asks without making one.
    /// </summary>
    public static AbilityManager Instance =>
        S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("AbilityManager").Add<AbilityManager>());

    public static bool InstanceValid => S.s_instance.OrNone() is not null;

    /// <summary>Logs each firing.</summary>
    public static bool DebugEnabled { get => S.m_enableDebugDisplay; set => S.m_enableDebugDisplay = value; }

    /// <summary>Whether payloads are accepted.</summary>
    public bool Enable { get; set; }

    public bool PresentationActive { get; private set; }

    public int PayloadCount => m_payloads.Count;

    /// <summary>The presentation that had the screen and the camera last.</summary>
    internal AbilityPresentationBase? OnStage { get; set; }

    /// <summary>It waits until it is activated.</summary>
    public void RegisterPayload(AbilityPayload payload)
    {
        // The caller is not told: its id then finds nothing in GetPayload, ActivatePayload or
        // RemovePayload.
        if (!Enable) return;
        if (!AbilityPayloadIdMgr.IsExecutable(payload.GetId()))
            Log.Error("Attempt to register a non-executable ability payload.");
        else if (m_payloads.TryAdd(payload.GetId(), payload)) payload.Activated = false;
        else Log.Error("Attempt to register payload that is already registered with the AbilityManager.");
    }

    public void ActivatePayload(int payloadId)
    {
        if (!m_payloads.TryGetValue(payloadId, out var payload)) return;
        // Set before Execute, so that a payload removed during its own execution is still
        // completed by Finish.
        payload.Activated = true;
        payload.Execute();
    }

    public IAbilityPayloadQuery? GetPayload(int id) => m_payloads.TryGetValue(id, out var payload) ? payload : null;

    public void RemovePayload(int payloadId)
    {
        if (!m_payloads.TryGetValue(payloadId, out var payload)) return;
        Finish(payload);
        m_payloads.Remove(payloadId);
    }

    public void Clear()
    {
        // A copy, since a payload that is broken off or finished could change m_payloads, and a
        // changed dictionary cannot be enumerated further.
        foreach (var payload in m_payloads.Values.ToList())
        {
            payload.BreakOff();
            Finish(payload);
        }
        m_payloads.Clear();
        m_idMgr.Reset();
        OnStage?.Cancel();
        OnStage = null;
    }

    public int GetCommanderId(ICombatObject owner) => m_idMgr.GetCommanderId(owner);

    public int GetSoldierId(ICombatObject owner) => m_idMgr.GetSoldierId(owner);

    public int GetDummyId(ICombatObject owner) => m_idMgr.GetDummyId(owner);

    public int GetIdOfMyType(ICombatObject owner, int id) => m_idMgr.GetIdOfSameType(owner, id);

    public void PresentationStarted()
    {
        // Makes start and end alternate: a second start while one is active raises no event.
        if (PresentationActive) return;
        PresentationActive = true;
        OnPresentationStart?.Invoke();
    }

    public void PresentationComplete()
    {
        if (!PresentationActive) return;
        PresentationActive = false;
        OnPresentationEnd?.Invoke();
    }

    protected override void OnFrame()
    {
        // Payloads register others while they are advanced.
        foreach (var (_, payload) in m_payloads) m_pass.Add(payload);
        foreach (var payload in m_pass)
        {
            // Also passes over a payload that an earlier one removed during this pass: Finish has
            // cleared its flag, though it is still in m_pass.
            if (!payload.Activated) continue;
            // If Guard.Call gives false, the payload is finished like one that is done, and is not
            // updated again.
            var isSound = Guard.Call(payload, static payload => payload.Update());
            if (isSound && !payload.IsDone()) continue;
            Finish(payload);
            m_payloadsToDelete.Add(payload.GetId());
        }
        m_pass.Clear();
        foreach (var id in m_payloadsToDelete) m_payloads.Remove(id);
        m_payloadsToDelete.Clear();
    }

    static void Finish(AbilityPayload payload)
    {
        if (payload.Activated) Guard.Call(payload, static payload => payload.OnComplete());
        // Cleared so that a second Finish, such as OnFrame's after a payload was removed during
        // its own Update, does not complete it twice.
        payload.Activated = false;
        payload.DropUnfiredChain();
    }
}
