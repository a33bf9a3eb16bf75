using static Quarnel.UIPromptInfo;

namespace Quarnel;

public sealed partial class ClientControl
{
    int m_refusedKeys;

    /// <summary>Where another realm was at this address before, this computer has a key to each.</summary>
    void HandleUnknownKey()
    {
        m_refusedKeys++;
        var keys = GameAccountServiceProvider.TakeNextAccount();        // after the last one, the first again
        if (m_refusedKeys < keys)
        {
            m_sm.Fire(Trigger.LoginRedirect);
            return;
        }
        m_refusedKeys = 0;
        m_sm.Fire(Trigger.UnknownKey);
    }

    void OnEntryUnknownKey() => Run(AskForTheWayIn());

    /// <summary>Until he has chosen one: the question comes back after a code that opens nothing.</summary>
    IEnumerator<Wait> AskForTheWayIn()
    {
        while (m_sm.State == State.UnknownKey)
        {
            if (GameUI.IsIdle && !GameUI.IsAnyDialogOpened)
            {
                GameUI.PerfectPrompt(UIUtility.Format(UIUtility.GetLocal("LOGIN_UNKNOWN_KEY_MESSAGE"), QAccount.AccountId), UIUtility.GetLocal("LOGIN_UNKNOWN_KEY_TITLE"),
                    TakeTheWayIn, UIUtility.GetLocal("LOGIN_UNKNOWN_KEY_CODE"), UIUtility.GetLocal("LOGIN_UNKNOWN_KEY_NEW_TOWN"));
                while (!GameUI.IsAnyDialogOpened) yield return Wait.Frame;      // the last one may still be fading
            }
            yield return Wait.Frame;
        }
    }

    void TakeTheWayIn(CallbackDetail answer)
    {
        switch (answer)
        {
            case CallbackDetail.Yes: GameUI.OpenDialog("InputRecoverCode"); break;
            case CallbackDetail.No:
                LocalAccount.PutAside();
                QAccount.Logout();
                GameCore.Restart();
                break;
            default: FireIfPossible(Trigger.AccountSelected); break;       // the realm may know him by now
        }
    }
}
