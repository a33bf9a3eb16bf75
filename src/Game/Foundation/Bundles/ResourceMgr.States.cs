/*
 * Steers start, update and preloading of bundles through a state machine. The public Begin methods
 * and Skip fire triggers, entering a working state starts its coroutine, and the coroutine fires
 * the trigger that leads on. The main path runs from Init through manifest check, downloads and
 * hot updates to Updated, then over initializing and preloading to AllDone; the additional bundles
 * follow from there to AddDone. ConfigureStates has to run before a trigger is fired. Stateless
 * throws by default on a trigger the state neither permits nor ignores, which is why TryFire asks
 * first.
 */
using Stateless;

namespace Quarnel;

public sealed partial class ResourceMgr
{
    /// <summary>
    /// TaskDescription compares by order: new states that are not part of the check for updates
    /// belong after LoadingManifest.
    /// </summary>
    public enum State
    {
        Init, Starting, Started, CheckingManifest, LoadingManifest, DownloadingAssets, DownloadingHotUpdates, Updated,
        Initializing, Initialized, Preloading, AddUpdating, AddPreloading, Error, AllDone, AddDone, Fini,
    }

    public enum Trigger
    {
        Init, Started, Skip, Error, Quit, BeginUpdate, DoneCheckingManifest, SameManifest, DifferentManifest, DoneUpdating, DoneHotUpdating,
        BeginInitializing, DoneInitializing, BeginPreloading, DonePreloading, BeginAddUpdate, SkipAddUpdate,
    }

    /// <summary>
    /// Immediate handles a trigger fired inside an entry action on the spot instead of queuing it.
    /// </summary>
    readonly StateMachine<State, Trigger> m_sm = new(State.Init, FiringMode.Immediate);

    public State CurrentState => m_sm.State;
    public bool IsStarting => CurrentState == State.Starting;
    public bool IsUpdating => CurrentState is State.CheckingManifest or State.LoadingManifest or State.DownloadingAssets or State.DownloadingHotUpdates;
    public bool IsInitializing => CurrentState == State.Initializing;
    public bool IsPreloading => CurrentState == State.Preloading;
    public bool IsAddUpdating => CurrentState is State.AddUpdating or State.AddPreloading;
    public bool HasAddUpdateBegunOrDone => IsAddUpdating || IsAddUpdateDone;
    public bool IsAddUpdateDone => CurrentState == State.AddDone;
    /// <summary>
    /// Turns false again while the additional bundles are updated and preloaded.
    /// </summary>
    public bool IsDone => Success || CurrentState == State.Fini;
    public bool Success => CurrentState is State.AllDone or State.AddDone;

    public void Skip() => m_sm.Fire(Trigger.Skip);

    void ConfigureStates()
    {
        m_sm.Configure(State.Init)
            .Permit(Trigger.Init, State.Starting).Permit(Trigger.Skip, State.Started);
        // An error in StartUp leads on to Started as well, so a start without the built-in
        // checksum does not end in Error.
        m_sm.Configure(State.Starting).OnEntry(() => Run(StartUp()))
            .Permit(Trigger.Started, State.Started).Permit(Trigger.Error, State.Started);
        m_sm.Configure(State.Started)
            .Permit(Trigger.BeginUpdate, State.CheckingManifest).Permit(Trigger.Skip, State.DownloadingHotUpdates);
        ConfigureUpdate();
        ConfigurePreload();
        ConfigureAdditional();
        // A further error enters the state again and so shows its own message.
        m_sm.Configure(State.Error).OnEntry(OnEntryError)
            .PermitReentry(Trigger.Error).Permit(Trigger.Quit, State.Fini).Ignore(Trigger.Skip);
    }

    void ConfigureUpdate()
    {
        // LoadingManifest and DownloadingAssets start nothing on entry, so the Update begun here
        // has to carry the work through them.
        m_sm.Configure(State.CheckingManifest).OnEntry(() => Run(Update(m_mainContext)))
            .Permit(Trigger.DoneCheckingManifest, State.LoadingManifest).Permit(Trigger.Skip, State.DownloadingHotUpdates).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.LoadingManifest)
            .Permit(Trigger.SameManifest, State.DownloadingHotUpdates).Permit(Trigger.DifferentManifest, State.DownloadingAssets)
            .Permit(Trigger.Skip, State.DownloadingHotUpdates).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.DownloadingAssets)
            .Permit(Trigger.DoneUpdating, State.DownloadingHotUpdates).Permit(Trigger.Skip, State.DownloadingHotUpdates).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.DownloadingHotUpdates).OnEntry(OnEntryHotUpdates)
            .Permit(Trigger.DoneHotUpdating, State.Updated).Permit(Trigger.Error, State.Error);
    }

    void ConfigurePreload()
    {
        // BeginInitialize fires DoneInitializing straight from here when this build's bundles have
        // passed through the cache before.
        m_sm.Configure(State.Updated)
            .Permit(Trigger.BeginInitializing, State.Initializing).Permit(Trigger.DoneInitializing, State.Initialized)
            .Permit(Trigger.BeginPreloading, State.Preloading).Permit(Trigger.Skip, State.AllDone).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.Initializing).OnEntry(() => Run(Initialize()))
            .Permit(Trigger.DoneInitializing, State.Initialized).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.Initialized)
            .Permit(Trigger.BeginPreloading, State.Preloading).Permit(Trigger.Error, State.Error);
        m_sm.Configure(State.Preloading).OnEntry(() => Run(Preload()))
            .Permit(Trigger.DonePreloading, State.AllDone).Permit(Trigger.Error, State.Error);
    }

    void ConfigureAdditional()
    {
        m_sm.Configure(State.AllDone)
            .Permit(Trigger.BeginAddUpdate, State.AddUpdating).Permit(Trigger.SkipAddUpdate, State.AddPreloading).Ignore(Trigger.Skip).Ignore(Trigger.Error);
        // Each way out, an error too, leads to AddPreloading, so trouble with additional bundles
        // does not stop the running game. Update also serves the main bundles, and its
        // intermediate triggers are ignored here.
        m_sm.Configure(State.AddUpdating).OnEntry(OnEntryAddUpdate)
            .Permit(Trigger.DoneUpdating, State.AddPreloading).Permit(Trigger.SameManifest, State.AddPreloading)
            .Permit(Trigger.Skip, State.AddPreloading).Permit(Trigger.Error, State.AddPreloading)
            .Ignore(Trigger.DoneCheckingManifest).Ignore(Trigger.DifferentManifest);
        m_sm.Configure(State.AddPreloading).OnEntry(OnEntryAddPreload)
            .Permit(Trigger.DonePreloading, State.AddDone).Ignore(Trigger.Error);
        m_sm.Configure(State.AddDone).Ignore(Trigger.Skip).Ignore(Trigger.Error);
    }

    void OnEntryHotUpdates(StateMachine<State, Trigger>.Transition entry)
    {
        // A skip from these two states comes before LoadingManifest, so the built-in manifest is
        // loaded, and that before HotUpdate starts. A skip from LoadingManifest or
        // DownloadingAssets loads nothing here.
        if (entry is { Trigger: Trigger.Skip, Source: State.CheckingManifest or State.Started }) LoadBuildinManifest(m_mainContext);
        Run(HotUpdate());
    }

    void OnEntryAddUpdate()
    {
        m_meter.Begin([]);
        Run(Update(m_addContext));
    }

    void OnEntryAddPreload(StateMachine<State, Trigger>.Transition entry)
    {
        // Both skip triggers pass over the server's answer, so the built-in manifest is used;
        // after an error or an unchanged manifest nothing is loaded here.
        if (entry.Trigger is Trigger.Skip or Trigger.SkipAddUpdate) LoadBuildinManifest(m_addContext);
        Run(PreloadAdditional());
    }

    void OnEntryError()
    {
        if (GameCore.Configuration.GetBool("ResourceMgrErrorCrashlyticsLogEnabled", true)) GameCore.ReportError("ResourceMgr.OnEntryError: " + m_error);
        GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("AUTO_UPDATE_ERROR_DLG_MSG"), m_error), UIUtility.GetLocal("AUTO_UPDATE_ERROR_DLG_TITLE"),
            UIUtility.GetLocal("AUTO_UPDATE_ERROR_DLG_CONFIRM"), OnErrorPrompt, false);
    }

    /// <summary>
    /// No state follows Fini, so confirming the message ends this manager's run.
    /// </summary>
    void OnErrorPrompt() => m_sm.Fire(Trigger.Quit);

    /// <summary>What failed has ended before the state changes.</summary>
    void FireErrorLater() => Call(nameof(FireError));

    void FireError() => m_sm.Fire(Trigger.Error);

    /// <summary>Fires if the present state allows it, else says what could not be done.</summary>
    bool TryFire(Trigger trigger, string what)
    {
        if (m_sm.CanFire(trigger))
        {
            m_sm.Fire(trigger);
            return true;
        }
        Log.Warn($"ResourceMgr can not {what} in state {CurrentState}");
        return false;
    }
}
