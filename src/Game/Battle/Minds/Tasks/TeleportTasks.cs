/*
 * Times the mage's jumps between the realm's places and carries them out. The condition counts
 * down, writes the next place to its shared value shortly before the end, and holds for one call
 * when the time is up. The teleport action sends the army to the place in its own shared value and
 * then waits out a delay, so both values must be the same one for the jump to go to the chosen
 * place. A last task reports completion to the realm.
 */
namespace Quarnel;

/// <summary>Holds when the mage's next jump is due, and chooses its place a little before.</summary>
public sealed class AiConditionTeleportTimer : ArmyCondition
{
    const float NOTICE = 3;

    public Shared<Vector3> teleportLocation = new();

    List<Vector3> m_teleportLocations = [];
    RealmTeleport? m_realmTeleport;
    int m_index;
    int durationMin, durationMax;
    float m_transitionTimer;
    bool m_locationSet;

    protected override void OnSetup()
    {
        m_realmTeleport = RealmMgr.Instance.CurrentRealm as RealmTeleport;
        // Without a teleport realm or its info the list stays empty, and Holds then answers false.
        if (m_realmTeleport?.GetTeleportInfo(CombatMgr.Instance.RealmId) is not { } info) return;
        durationMin = info.DurationMin;
        durationMax = info.DurationMax;
        m_teleportLocations = [.. m_realmTeleport.TeleportLocations];
        m_transitionTimer = Rand.Int(durationMin, durationMax);
    }

    protected override bool Holds(ArmyAI ai)
    {
        if (m_teleportLocations.Count == 0 || TargetMgr.Instance.MarchEnabled) return false;
        // Time runs on while the army is busy. A jump that falls due meanwhile waits until the
        // army is idle, and a place not yet chosen is then chosen in the same call.
        m_transitionTimer -= CombatTimebase.Instance.DeltaTime;
        if (!ai.MyArmy.IsIdle) return false;
        if (!m_locationSet && m_transitionTimer <= NOTICE) ChooseLocation();
        if (m_transitionTimer > 0) return false;
        m_locationSet = false;
        m_transitionTimer = Rand.Int(durationMin, durationMax);
        return true;
    }

    void ChooseLocation()
    {
        m_locationSet = true;
        teleportLocation.Value = m_teleportLocations[m_index];
        m_realmTeleport?.SetCurrentLocationIndex(m_index);
        // Goes round in list order: with three places the index runs 0, 1, 2, 0. Holds has already
        // turned away an empty list, so the count is not zero.
        m_index = (m_index + 1) % m_teleportLocations.Count;
    }
}

public sealed class AiActionTeleport : ArmyTask
{
    public Shared<Vector3> teleportLocation = new();
    public float k_delayTime = 1;

    float m_delayTimer;

    protected override void OnStart(ArmyAI ai)
    {
        m_delayTimer = k_delayTime;
        CombatMgr.Instance.TeleportToPoint(ai.MyArmy.ArmyId, teleportLocation.Value);
    }

    protected override TaskResult OnTick(ArmyAI ai)
    {
        m_delayTimer -= Clock.Delta;
        return RunningUntil(m_delayTimer <= 0);
    }
}

public sealed class AiActionTeleportComplete : TreeTask
{
    protected override TaskResult OnTick()
    {
        (RealmMgr.Instance.CurrentRealm as RealmTeleport)?.TeleportComplete();
        return TaskResult.Success;
    }
}
