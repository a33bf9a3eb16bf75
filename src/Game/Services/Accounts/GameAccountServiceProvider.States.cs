/*
 * Defines the states of the account and the triggers that lead between them, and gives the two
 * ways to fire one. ConfigureStates sets up the login and hands on to ConfigureBinding for the
 * rest. It must run before the first Login, because an unconfigured state permits no trigger and
 * Login would be refused.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    public enum State
    {
        Init, SelectingMethod, LoggingIn, LoginError, LoginSkipped, Ready, AccountLoggingOut,
        BindingAccount, BindingAccountSelect, UnbindingAccount, QueryingBoundSnsInfo, RebindingAccount,
    }

    public enum Trigger
    {
        SelectMethod, Login, LoginSuccess, LoginError, LoginErrorTimeout, LogoutAccount, AccountLogout,
        BindAccount, FBBindAccount, BindAccountIdentityGenerated, BindAccountSuccess, BindAccountError, BindAccountTimeOut, BindAccountChoosen, BindAccountCancel,
        BindAccountConflict, UnbindAccount, UnbindAccountSuccess, UnbindAccountError, UnbindAccountTimeOut, QueryBoundSnsInfo, QueryBoundSnsInfoDone,
        QueryBoundSnsInfoTimeout, RebindAccount, RebindAccountTimeOut, RebindAccountSuccess, RebindAccountFail,
    }

    void ConfigureStates()
    {
        m_sm.Configure(State.Init).Permit(Trigger.SelectMethod, State.SelectingMethod).Permit(Trigger.Login, State.LoggingIn);
        m_sm.Configure(State.SelectingMethod).OnEntry(OnEntrySelectingMethod).Permit(Trigger.Login, State.LoggingIn);
        // EndConnecting hangs on the exit, so the connecting notice ends after success and failure
        // alike.
        m_sm.Configure(State.LoggingIn).OnEntry(OnEntryLoggingIn).OnExit(EndConnecting)
            .Permit(Trigger.LoginSuccess, State.Ready).Permit(Trigger.LoginError, State.LoginError);
        // Login is permitted here because the entry action itself starts the next kind of sign-in.
        m_sm.Configure(State.LoginError).OnEntry(OnEntryLoginError)
            .Permit(Trigger.LoginErrorTimeout, State.SelectingMethod).Permit(Trigger.Login, State.LoggingIn);
        m_sm.Configure(State.Ready)
            .Permit(Trigger.BindAccount, State.BindingAccount).Permit(Trigger.FBBindAccount, State.BindingAccount)
            .Permit(Trigger.LogoutAccount, State.Init).Permit(Trigger.UnbindAccount, State.UnbindingAccount);
        ConfigureBinding();
    }

    /// <summary>
    /// For a trigger that the state must permit: Stateless by default throws on one that it does
    /// not.
    /// </summary>
    void Fire(Trigger trigger)
    {
        Log.Info($"Game Account State Mashine state={m_sm.State}, trigger={trigger}");
        m_sm.Fire(trigger);
    }

    /// <summary>Answers of outside services may come when nobody waits for them any more.</summary>
    bool FireIfPossible(Trigger trigger)
    {
        if (!m_sm.CanFire(trigger)) return false;
        Fire(trigger);
        return true;
    }
}
