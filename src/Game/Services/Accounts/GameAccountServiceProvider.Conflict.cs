/*
 * Settles a conflict between the current account and another one that the sign-in belongs to.
 * AskWhichAccount opens the prompt and moves the machine to BindingAccountSelect; the prompt's
 * callback takes the chosen account from m_bindAccountRsp. Loading the other account restarts the
 * game, while keeping the current one may move Facebook's sign-in over through RebindingAccount,
 * which ends by HandleOnRebind or a timeout.
 */
using static Quarnel.UIPromptInfo;
using Move = Stateless.StateMachine<Quarnel.GameAccountServiceProvider.State, Quarnel.GameAccountServiceProvider.Trigger>.Transition;

namespace Quarnel;

/// <summary>When an outside sign-in belongs to another account already, the player says which of the two he wants to play.</summary>
public sealed partial class GameAccountServiceProvider
{
    const int SHOWN_NAME_LENGTH = 16;
    const float REBIND_TIMEOUT = 60;

    /// <summary>The account that the player has chosen, so that the next start does not ask him again.</summary>
    const string KEPT_ACCOUNT = "KeptAccount";

    InvokerEntry? m_rebindAccountTimeoutInvoker;

    public override void HandleOnRebind(ErrorCode err)
    {
        if (err != ErrorCode.NONE)
        {
            FireIfPossible(Trigger.RebindAccountFail);
            return;
        }
        // Set before firing, since leaving the state calls the callback, which may read the id.
        if (!string.IsNullOrEmpty(m_facebookSnsId)) m_accountFacebookSnsId = m_facebookSnsId;
        FireIfPossible(Trigger.RebindAccountSuccess);
    }

    void AskWhichAccount(MsgBindAccountRsp rsp)
    {
        if (rsp.authProvider == "GAMECENTER" && IsThirdPartyConnected(QAccount.Type.Facebook))
        {
            Log.Info("Facebook account not match GameCenter Account, So disable GameCenter Conflict choose.");
            return;
        }
        if (rsp.authProvider == AUTH_PROVIDER_GOOGLE_PLAY)
        {
            m_accountGoogleSnsId = rsp.snsId;       // it knows them both
            m_knowsOtherTown = true;
            // A binding that began by itself does not ask again if the kept account is the one in
            // play. It ends as cancelled, so the callback hears false. A binding the player
            // started still shows the prompt.
            if (m_isBindingSilently && Settings.Text(LocalAccount.Here(KEPT_ACCOUNT)) == m_puid)
            {
                FireIfPossible(Trigger.BindAccountCancel);
                return;
            }
        }
        var (name, level) = Describe(rsp.currentAccount);
        var (otherName, otherLevel) = Describe(rsp.otherAccount);
        Log.Warn($"Account conflict with \"{otherName}\" level {otherLevel}");
        GameUI.PerfectPrompt(UIUtility.Format(UIUtility.GetLocal("BIND_ACCOUNT_CONFLICT_CHOOSE_DESC"), otherName, otherLevel),
            UIUtility.GetLocal("BIND_ACCOUNT_CONFLICT_CHOOSE_TITLE"), HandleOnBindAccountConflictPromptConfirmed,
            UIUtility.Format(UIUtility.GetLocal("BIND_ACCOUNT_KEEP"), name, level), UIUtility.Format(UIUtility.GetLocal("BIND_ACCOUNT_LOAD"), otherName, otherLevel));
        FireIfPossible(Trigger.BindAccountConflict);
    }

    /// <summary>
    /// A missing account is described by an empty name and level 0.
    /// </summary>
    static (string Name, int Level) Describe(BindAccountInfo? account) =>
        (UIUtility.LimitLength(account?.playerName ?? "", SHOWN_NAME_LENGTH, true, "..."), account?.playerLevel ?? 0);

    /// <summary>
    /// Yes keeps the current account and No loads the other, in the order of the prompt's two
    /// labels. Any other detail takes neither and cancels the binding.
    /// </summary>
    void HandleOnBindAccountConflictPromptConfirmed(CallbackDetail detail)
    {
        Log.Info($"account conflict prompt callback {detail}");
        if (m_bindAccountRsp is not { } rsp)
        {
            FireIfPossible(Trigger.BindAccountError);
            return;
        }
        if (detail is CallbackDetail.Yes or CallbackDetail.No)
        {
            if (!TakeAccount(detail == CallbackDetail.Yes ? rsp.currentAccount : rsp.otherAccount)) return;
            m_accountType = m_bindingType;
            // KeepAccount reads m_puid, so it must come after TakeAccount.
            KeepAccount();
        }
        if (detail == CallbackDetail.No)
        {
            GameCore.Restart();
            return;
        }
        // If Rebind answers true, the machine has already left the selection and the callback
        // waits for that outcome; cancelling is only for when no rebind began.
        if (detail == CallbackDetail.Yes && Rebind(rsp)) return;
        FireIfPossible(Trigger.BindAccountCancel);
    }

    void KeepAccount()
    {
        Settings.Set(LocalAccount.Here(KEPT_ACCOUNT), m_puid ?? "");
        Settings.Save();
    }

    /// <summary>Facebook's sign-in knows one town only, and follows the player from one that is behind.</summary>
    bool Rebind(MsgBindAccountRsp rsp)
    {
        if (rsp.authProvider != AUTH_PROVIDER_FACEBOOK || !GameCore.Configuration.GetBool("EnableFacebookRebind", true)) return false;
        // The other account must be strictly behind: 5 against a current 20 rebinds, 12 against 12
        // does not. If either account is missing the comparison is false, and the negation turns
        // that into a refusal too.
        if (!(rsp.otherAccount?.playerLevel < rsp.currentAccount?.playerLevel) || !m_sm.CanFire(Trigger.RebindAccount)) return false;
        PlayerMessage.SendRebindAccountReq(AUTH_PROVIDER_FACEBOOK, Facebook.Token?.Text ?? "", m_facebookSnsId ?? "");
        Fire(Trigger.RebindAccount);
        return true;
    }

    void ConfigureRebinding() =>
        m_sm.Configure(State.RebindingAccount).OnEntry(OnEntryRebindAccount).OnExit(OnExitRebindAccount)
            .Permit(Trigger.RebindAccountTimeOut, State.Ready).Permit(Trigger.RebindAccountFail, State.Ready).Permit(Trigger.RebindAccountSuccess, State.Ready);

    /// <summary>
    /// Each entry starts a fresh timeout, so a server that stays silent cannot hold the machine in
    /// this state.
    /// </summary>
    void OnEntryRebindAccount() => m_rebindAccountTimeoutInvoker = Invoker.Instance.Invoke(() =>
    {
        FireIfPossible(Trigger.RebindAccountTimeOut);
        Log.Info("rebind account time out");
    }, REBIND_TIMEOUT);

    void OnExitRebindAccount(Move move)
    {
        Invoker.Instance.CancelInvoke(m_rebindAccountTimeoutInvoker);
        m_rebindAccountTimeoutInvoker = null;
        // Timeout and failure both answer false; only success answers true.
        m_bindAccountCallback?.Invoke(move.Trigger == Trigger.RebindAccountSuccess);
    }
}
