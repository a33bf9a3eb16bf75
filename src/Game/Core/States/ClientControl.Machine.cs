/*
 * Holds the table of states and triggers that drives the client from start through login and data
 * into the game modes. InitStateMachine fills it in OnCreated, before the first frame fires
 * StartClient. Handlers elsewhere in the class fire triggers, and the table decides which state
 * follows and which entry and exit actions run. Triggers from outside events go through
 * FireIfPossible, since they may come in a state that does not expect them.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    public enum State
    {
        /// <summary>
        /// The order matters: IsLogin counts every state from Postload on as logged in, so a new
        /// state's place decides its answer.
        /// </summary>
        Init, Starting, SelectGroup, Login, LoginRetryWaiting, SelectingAccount, UnknownKey, LoadingData, Postload, Idle,
        StateManor, StateCombat, StateCampaign, StateAllianceWar,
    }

    public enum Trigger
    {
        StartClient, ReadyToLogin, ClientReady, SelectGroup, SkipLogin, LoginSuccess, LoginError, LoginRedirect, LoginRetryWaitingTimeout,
        LoginConflict, UnknownKey, AccountSelected, NetworkError, DataLoaded, WaitPostload, PostloadDone, GotoManor, GotoCombat, GotoCampaign,
    }

    void InitStateMachine()
    {
        ConfigureStart();
        ConfigureLogin();
        ConfigureData();
        ConfigureModes();
    }

    void ConfigureStart()
    {
        // Read once while the table is built. A network client that appears or changes later does
        // not alter where ClientReady leads.
        var hasGroups = QNetworkClient.Instance?.ServerGroupEnable ?? false;
        m_sm.Configure(State.Init).Permit(Trigger.StartClient, State.Starting);
        m_sm.Configure(State.Starting).OnEntry(OnEntryStarting).OnExit(OnExitStarting)
            .Permit(Trigger.ClientReady, hasGroups ? State.SelectGroup : State.Login);
        m_sm.Configure(State.SelectGroup).OnEntry(OnEntrySelectGroup)
            .Permit(Trigger.ReadyToLogin, State.Login);
    }

    void ConfigureLogin()
    {
        // Every way of trying again ends here: the redirect re-enters the state, while the retry
        // timer and AccountSelected return from their waiting states. Each entry sends a fresh
        // request.
        m_sm.Configure(State.Login).OnEntry(OnEntryLogin).OnExit(OnExitLogin)
            .Permit(Trigger.SkipLogin, State.Idle)
            .Permit(Trigger.LoginSuccess, State.LoadingData)
            .Permit(Trigger.LoginError, State.LoginRetryWaiting)
            .PermitReentry(Trigger.LoginRedirect)
            .Permit(Trigger.NetworkError, State.LoginRetryWaiting)
            .Permit(Trigger.LoginConflict, State.SelectingAccount)
            .Permit(Trigger.UnknownKey, State.UnknownKey);
        // A further network error while waiting changes nothing, so the running timer keeps its
        // time.
        m_sm.Configure(State.LoginRetryWaiting).OnEntry(OnEntryLoginRetryWaiting).OnExit(OnExitLoginRetryWaiting)
            .Ignore(Trigger.NetworkError)
            .Permit(Trigger.LoginRetryWaitingTimeout, State.Login);
        m_sm.Configure(State.SelectingAccount).OnEntry(OnEntrySelectingAccount)
            .Permit(Trigger.AccountSelected, State.Login);
        m_sm.Configure(State.UnknownKey).OnEntry(OnEntryUnknownKey)
            .Permit(Trigger.AccountSelected, State.Login);
    }

    void ConfigureData()
    {
        m_sm.Configure(State.LoadingData).OnEntry(OnEntryLoadingData).OnExit(OnExitLoadingData)
            .Ignore(Trigger.NetworkError)
            .Permit(Trigger.DataLoaded, State.Idle)
            .Permit(Trigger.WaitPostload, State.Postload);
        m_sm.Configure(State.Postload).OnEntry(OnEntryPostload)
            .Permit(Trigger.PostloadDone, State.Idle);
    }

    void ConfigureModes()
    {
        // The trigger picks the entry action: SkipLogin loads no player data, while DataLoaded and
        // PostloadDone share the full start into the game.
        m_sm.Configure(State.Idle).OnExit(OnExitIdle)
            .OnEntryFrom(Trigger.SkipLogin, OnEntryIdleSkipLogin)
            .OnEntryFrom(Trigger.DataLoaded, OnEntryIdleDataLoaded)
            .OnEntryFrom(Trigger.PostloadDone, OnEntryIdleDataLoaded)
            .Permit(Trigger.GotoManor, State.StateManor).Permit(Trigger.GotoCombat, State.StateCombat).Permit(Trigger.GotoCampaign, State.StateCampaign);
        m_sm.Configure(State.StateManor).OnEntry(OnEntryManor).OnExit(OnExitCurrentState)
            .PermitReentry(Trigger.GotoManor).Permit(Trigger.GotoCombat, State.StateCombat).Permit(Trigger.GotoCampaign, State.StateCampaign);
        // Several modes map to GotoCombat, so going from a battle to a replay leaves and re-enters
        // this state, running both exit and entry.
        m_sm.Configure(State.StateCombat).OnEntry(OnEntryCombat).OnExit(OnExitCurrentState)
            .PermitReentry(Trigger.GotoCombat).Permit(Trigger.GotoManor, State.StateManor).Permit(Trigger.GotoCampaign, State.StateCampaign);
        m_sm.Configure(State.StateCampaign).OnEntry(OnEntryCampaign).OnExit(OnExitCurrentState)
            .Permit(Trigger.GotoCombat, State.StateCombat).Permit(Trigger.GotoManor, State.StateManor);
    }

    /// <summary>
    /// Stateless throws on a trigger the current state has not configured. This drops such a
    /// trigger silently.
    /// </summary>
    void FireIfPossible(Trigger trigger)
    {
        if (m_sm.CanFire(trigger)) m_sm.Fire(trigger);
    }
}
