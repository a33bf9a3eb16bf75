/*
 * Runs the binding of an outside sign-in through the state machine m_sm. BindAccount starts the
 * platform's sign-in, SendIdentity passes the identity found to the server, and OnBindAccountRsp
 * finishes, fails or asks the player which account he wants. The callback is not called by these
 * steps but by the exit actions of the states, so a trigger must be fired for the waiting caller
 * to hear anything. The type, callback and reply of the current binding are shared fields, reset
 * or replaced by the next one.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QAccount;
using Move = Stateless.StateMachine<Quarnel.GameAccountServiceProvider.State, Quarnel.GameAccountServiceProvider.Trigger>.Transition;

namespace Quarnel;

/// <summary>Binds outside sign-ins to the account, so that it is found again on another device.</summary>
public sealed partial class GameAccountServiceProvider
{
    const string AUTH_PROVIDER_FACEBOOK = "FACEBOOK", AUTH_PROVIDER_AMAZON = "AMAZON";
    const float BIND_TIMEOUT = 50;

    QAccount.Type m_bindingType = QAccount.Type.Unknown;
    BindAccountResultHandler? m_bindAccountCallback;
    MsgBindAccountRsp? m_bindAccountRsp;
    bool m_bindingChoosen, m_isBindingSilently, m_knowsOtherTown;
    InvokerEntry? m_bindAccountTimeoutInvoker;

    /// <summary>
    /// Returns true once the sign-in has started; the outcome comes through the callback. On false
    /// the new callback is not kept and will not be called.
    /// </summary>
    public override bool BindAccount(QAccount.Type accountType, BindAccountResultHandler? callback, bool choosen)
    {
        if (!m_sm.CanFire(choosen ? Trigger.BindAccountChoosen : Trigger.BindAccount))
        {
            Log.Error($"Unable to Bind{(choosen ? "(choosen)" : "")} in state {m_sm.State}");
            return false;
        }
        m_bindingType = QAccount.Type.Unknown;
        m_bindAccountRsp = null;
        m_bindingChoosen = m_isBindingSilently = false;
        switch (accountType)
        {
            // The guards do the work: each starts its sign-in while the case is being tested. If
            // StartBindFacebook answers false, Facebook falls through to the case that returns
            // false, without the log of an unsupported type.
            case QAccount.Type.Facebook when StartBindFacebook(choosen): break;
            case QAccount.Type.GooglePlay when StartLoginGooglePlay(false, choosen): break;
            case QAccount.Type.Mirevant when StartLoginMirevant(false, choosen): break;
            case QAccount.Type.Facebook or QAccount.Type.GooglePlay or QAccount.Type.Mirevant: return false;
            case QAccount.Type.GameCenter:
                Log.Error("Game Center login not supported on this platform.");
                return false;
            default:
                Log.Error($"Unsupported Bind account type {accountType}");
                return false;
        }
        m_bindingType = accountType;
        m_bindAccountCallback = callback;
        m_bindingChoosen = choosen;
        return true;
    }

    public override void OnBindAccountRsp(MsgBindAccountRsp? rsp)
    {
        if (rsp is null) return;
        m_bindAccountRsp = rsp;
        switch (rsp.status)
        {
            case "LOGIN" or "CONNECT": FinishBinding(rsp); break;
            case "CONFLICT_CHOOSE": AskWhichAccount(rsp); break;
            case "ERROR" or "CONFLICT_NEW": FailBinding("Bind"); break;
            default: FailBinding("Unknown bind"); break;
        }

        void FailBinding(string what)
        {
            // Firing comes first, so leaving the state answers the callback and ends the
            // connecting display before the message appears.
            FireIfPossible(Trigger.BindAccountError);
            Log.Warn($"{what} account status \"{rsp.status}\".");
            BindErrorMessage("");
        }
    }

    void ConfigureBinding()
    {
        // Reentry runs the exit and entry actions again, which restarts the timeout. A sign-in
        // that took 40 of its 50 still leaves the server a full 50 to answer.
        m_sm.Configure(State.BindingAccount).OnEntry(OnEntryBindingAccount).OnExit(OnExitBindingAccount)
            .PermitReentry(Trigger.BindAccountIdentityGenerated).PermitReentry(Trigger.BindAccountChoosen)
            .Permit(Trigger.BindAccountConflict, State.BindingAccountSelect)
            .Permit(Trigger.BindAccountError, State.Ready).Permit(Trigger.BindAccountSuccess, State.Ready)
            .Permit(Trigger.BindAccountTimeOut, State.Ready).Permit(Trigger.BindAccountCancel, State.Ready);
        m_sm.Configure(State.BindingAccountSelect).OnExit(OnExitBindAccountSelect)
            .Permit(Trigger.BindAccountError, State.Ready).Permit(Trigger.BindAccountSuccess, State.Ready)
            .Permit(Trigger.BindAccountCancel, State.Ready).Permit(Trigger.RebindAccount, State.RebindingAccount);
        ConfigureUnbinding();
    }

    void OnEntryBindingAccount(Move move)
    {
        // Entering by FBBindAccount sets no timeout; one starts when BindAccountIdentityGenerated
        // reenters the state.
        if (move.Trigger != Trigger.FBBindAccount)
            m_bindAccountTimeoutInvoker = Invoker.Instance.Invoke(HandleBindTimeout, BIND_TIMEOUT);
        BeginConnecting("CONNECTING");
    }

    void HandleBindTimeout()
    {
        FireIfPossible(Trigger.BindAccountTimeOut);
        m_bindAccountTimeoutInvoker = null;
    }

    /// <summary>Whoever waits hears "no" once in between, when the identity is known and the server has yet to answer.</summary>
    void OnExitBindingAccount(Move move)
    {
        // A conflict leaves the question open, so the callback is held back until the player has
        // chosen. Any other trigger than success, reentry included, answers false.
        if (move.Trigger != Trigger.BindAccountConflict) m_bindAccountCallback?.Invoke(move.Trigger == Trigger.BindAccountSuccess);
        Invoker.Instance.CancelInvoke(m_bindAccountTimeoutInvoker);
        m_bindAccountTimeoutInvoker = null;
        EndConnecting();
        if (move.Trigger == Trigger.BindAccountTimeOut) BindErrorMessage(UIUtility.GetLocal("SETTINGS/BIND_TIME_OUT"));
    }

    void OnExitBindAccountSelect(Move move)
    {
        // A rebind is still under way at this point; OnExitRebindAccount answers the callback
        // instead.
        if (move.Trigger != Trigger.RebindAccount) m_bindAccountCallback?.Invoke(move.Trigger == Trigger.BindAccountSuccess);
    }

    /// <summary>Asks the server to bind the sign-in whose identity has just been found.</summary>
    void SendIdentity(string authProvider, string authData, string snsId)
    {
        // An identity that arrives in a state which cannot take it is dropped before anything is
        // sent.
        if (!m_sm.CanFire(Trigger.BindAccountIdentityGenerated)) return;
        // forceConnect repeats the choosen flag of BindAccount, and missing credentials go out as
        // empty strings.
        QNetworkClient.Ask(MSG_BIND_ACCOUNT_REQ, new MsgBindAccountReq
        {
            puid = m_puid ?? "", password = m_password ?? "", authProvider = authProvider, authData = authData, snsId = snsId, forceConnect = m_bindingChoosen,
        });
        Fire(Trigger.BindAccountIdentityGenerated);
    }

    /// <summary>
    /// The account and its ids are stored before success is fired, because that calls the callback,
    /// which may read them. A reply without a usable account still counts as success; the stored
    /// credentials then stay as they were.
    /// </summary>
    void FinishBinding(MsgBindAccountRsp rsp)
    {
        m_accountType = m_bindingType;
        TakeAccount(rsp.currentAccount);
        switch (rsp.authProvider)
        {
            case AUTH_PROVIDER_FACEBOOK: m_accountFacebookSnsId = rsp.snsId; break;
            case AUTH_PROVIDER_AMAZON: m_accountAmazonSnsId = rsp.snsId; break;
            // Every provider other than Facebook and Amazon ends up here and sets the Google id.
            default:
                m_accountGoogleSnsId = rsp.snsId;
                m_knowsOtherTown = false;
                break;
        }
        FireIfPossible(Trigger.BindAccountSuccess);
        Log.Info($"Account bind success. provider={rsp.authProvider} \"{rsp.status}\".");
    }

    /// <summary>Answers whether there was anything to take.</summary>
    bool TakeAccount(BindAccountInfo? account)
    {
        // The pattern fails for a null account as well as for a null or empty puid or password, so
        // half an account is not stored.
        if (account is not { puid.Length: > 0, password.Length: > 0 }) return false;
        StoreAccount(account.puid, account.password);
        return true;
    }

    /// <summary>Only the settings speak of it: a binding that began by itself must not bother anybody.</summary>
    static void BindErrorMessage(string msg)
    {
        if (GameUI.IsDialogOpened("Options"))
            GameUI.Message(msg == "" ? UIUtility.GetLocal("SETTINGS/ACCOUNT_BIND_ALREADY") : msg, GameUI.MessageType.Error);
    }
}
