/*
 * Keeps the battle's own time, which grows by each frame's delta and stands while paused. Only
 * TryPause and TryUnpause change the paused flag; the public methods around them differ in whether
 * CombatMgr is told through TimebaseEnable and whether ownership is checked first. An owner claims
 * the clock with RequestOwn, pauses through the overloads that take an owner, and gives it up with
 * ReleaseOwn. Speed changes are passed on to CombatTimescale.
 */
namespace Quarnel;

/// <summary>Whoever may act while the battle stands still.</summary>
public interface ICombatTimebaseOwner
{
    /// <summary>
    /// Decides who owns the clock, and OnFrame looks up an army by it.
    /// </summary>
    int ICTO_Id { get; }
    Team ICTO_Team { get; }
}

/// <summary>The battle's clock. It can stand still while scene, camera and one owner's presentation go on.</summary>
public sealed class CombatTimebase : Component
{
    const float SPEEDUP_RATE = 2;

    sealed class Shared { public CombatTimebase? s_instance; }

    ICombatTimebaseOwner? m_owner;
    CombatTimescale? m_timescale;
    float m_time;

    /// <summary>Heard before the clock stops, and before it goes on.</summary>
    public event Action? OnPause, OnUnpause;

    public static CombatTimebase Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("CombatTimebase").Add<CombatTimebase>());

    public static bool InstanceValid => World.State<Shared>().s_instance.OrNone() is not null;

    public bool CombatPaused { get; private set; }
    public float DeltaTime => CombatPaused ? 0 : Clock.Delta;
    public float TotalTime => m_time;

    public void PauseCombat()
    {
        // CombatMgr is told only of a real change: a refused second pause stops here.
        if (TryPause()) CombatMgr.Instance.TimebaseEnable(false);
    }

    public void UnpauseCombat()
    {
        if (TryUnpause()) CombatMgr.Instance.TimebaseEnable(true);
    }

    /// <summary>Leaves no trace in the battle's record.</summary>
    public void PauseCombatNoCommander() => TryPause();

    public void UnpauseCombatNoCommander() => TryUnpause();

    public void PauseCombat(ICombatTimebaseOwner owner)
    {
        // A caller who does not own the clock is ignored without a log entry.
        if (IsOwner(owner)) PauseCombat();
    }

    public void UnPauseCombat(ICombatTimebaseOwner owner)
    {
        if (IsOwner(owner)) UnpauseCombat();
    }

    /// <summary>Refused while another owns the clock.</summary>
    public bool RequestOwn(ICombatTimebaseOwner newOwner)
    {
        // The present owner may ask again and gets true.
        if (m_owner is not null && !IsOwner(newOwner)) return false;
        m_owner = newOwner;
        return true;
    }

    public void ReleaseOwn(ICombatTimebaseOwner owner)
    {
        SpeedupFinish(false);
        if (IsOwner(owner)) m_owner = null;
        else if (m_owner is null) Log.Error("Attempt to release timebase with null owner.");
        else Log.Error($"Attempt to release timebase with incorrect owner. Releasing owner: {owner.ICTO_Id}, current owner : {m_owner.ICTO_Id}");
    }

    /// <summary>
    /// Compares ids, not objects. With no owner the left side is null, which equals no id, so the
    /// answer is false.
    /// </summary>
    public bool IsOwner(ICombatTimebaseOwner owner) => m_owner?.ICTO_Id == owner.ICTO_Id;

    public ICombatTimebaseOwner? GetOwner() => m_owner;

    public Team GetOwnerTeam() => m_owner?.ICTO_Team ?? Team.TEAM_UNKNOWN;

    public void RequestSpeedup() => RequestSpeedup(SPEEDUP_RATE, false);

    public void RequestSpeedup(float speedupScale, bool use2XInBattle) => m_timescale.OrNone()?.RequestSpeedup(speedupScale, use2XInBattle);

    public void SpeedupFinish(bool finish2XInBattle) => m_timescale.OrNone()?.RequestSpeedupFinish(finish2XInBattle);

    public void TvSyncOn() => m_timescale.OrNone()?.TvSyncOn();

    public void TvSyncOff() => m_timescale.OrNone()?.TvSyncOff();

    /// <summary>How long loading and deploying took must not round a cooldown one way or the other.</summary>
    public void RestartTime() => m_time = 0;

    public void Reset(bool resetTime)
    {
        if (m_owner is not null)
        {
            Log.Warn("CombatTimebase has been reset with a non-null owner.");
            // Dropped before the clock goes on, so those who hear OnUnpause find no owner.
            m_owner = null;
        }
        // Asked first because TryUnpause logs an error when the clock is already running.
        if (CombatPaused) UnpauseCombat();
        if (resetTime) m_time = 0;
        m_timescale.OrNone()?.Reset();
    }

    protected override void OnCreated() => m_timescale = Node.Add<CombatTimescale>();

    protected override void OnFrame()
    {
        m_time += DeltaTime;
        // An owner whose id belongs to no army gives null here and is not reported.
        if (m_owner is not null && CombatObjMgr.Instance.GetArmy(m_owner.ICTO_Id) is { ActiveAbilityInProgress: false })
            Log.Warn($"Timebase owner in invalid state: {m_owner.ICTO_Id}");
    }

    bool TryPause()
    {
        // Pauses do not nest: after two requests the second has returned false, and a single
        // unpause sets the clock going.
        if (CombatPaused)
        {
            Log.Error("Combat timebase: attempt to pause combat when combat is already paused.  OnPause event will not be raised.");
            return false;
        }
        // Listeners run while CombatPaused is still false, so DeltaTime still gives them the
        // frame's real delta.
        OnPause?.Invoke();
        CombatPaused = true;
        return true;
    }

    bool TryUnpause()
    {
        if (!CombatPaused)
        {
            Log.Error("Combat timebase: attempt to unpause combat when combat is not paused.  OnUnpause event will not be raised.");
            return false;
        }
        // Here the flag is still true, so listeners read a DeltaTime of 0.
        OnUnpause?.Invoke();
        CombatPaused = false;
        return true;
    }
}
