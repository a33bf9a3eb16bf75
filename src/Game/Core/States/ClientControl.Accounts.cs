/*
 * Lets the player settle a conflict between two accounts. The server's JSON is accepted only if it
 * holds both; the prompt then offers them by name and level, and the chosen one's credentials
 * become the local account before the state machine moves on.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    const int NAME_LENGTH = 16;

    /// <summary>The two accounts between which the player has to choose; null when the server's document doesn't hold them.</summary>
    static Dictionary<string, object?>? ParseLoginAccountConflictData(string jsonData)
    {
        try
        {
            // Both are checked here because the prompt and its handler later take them from
            // m_accountConflictData without a null check.
            return Json.Read(jsonData) is Dictionary<string, object?> data && Account(data, "accountA") is not null && Account(data, "accountB") is not null ? data : null;
        }
        catch (FormatException e)
        {
            Log.Warn($"Failed to parse login extra json data \"{jsonData}\" with exception \"{e.Message}\".");
            return null;
        }
    }

    /// <summary>
    /// Null when the key is missing and also when its value is not an object.
    /// </summary>
    static Dictionary<string, object?>? Account(Dictionary<string, object?> data, string which) => data.GetValueOrDefault(which) as Dictionary<string, object?>;

    void OnEntrySelectingAccount()
    {
        var (a, b) = (Account(m_accountConflictData, "accountA")!, Account(m_accountConflictData, "accountB")!);
        var (nameA, nameB) = (NameOf(a), NameOf(b));
        var content = UIUtility.Format(
            "Please choose your preferred game account.\n[FFFF00]Warning: the other one will be lost forever.[FFFFFF]\n{0}(Lv.{1}) or {2}(Lv.{3})",
            nameA, a.GetValueOrDefault("playerLevel"), nameB, b.GetValueOrDefault("playerLevel"));
        GameUI.Prompt(content, "Choose Account", (UIPromptInfo.CallbackDetail answer) =>
        {
            // "Yes" carries the first name and means accountA, "No" the second and accountB. This
            // order has to match the labels passed below.
            if (answer is UIPromptInfo.CallbackDetail.Yes or UIPromptInfo.CallbackDetail.No)
                HandleOnAccountSelectionConfirmed(answer == UIPromptInfo.CallbackDetail.Yes);
            else OnEntrySelectingAccount();     // to close the question is no choice, and one of them would be lost
        }, nameA, nameB);
    }

    static string NameOf(Dictionary<string, object?> account) =>
        UIUtility.LimitLength(QUtility.GetStringFromDict(account, "playerName") ?? "", NAME_LENGTH, true, "...");

    void HandleOnAccountSelectionConfirmed(bool selection)
    {
        var account = Account(m_accountConflictData, selection ? "accountA" : "accountB")!;
        GameAccountServiceProvider.UpdateLocalAccount(QUtility.GetStringFromDict(account, "puid"), QUtility.GetStringFromDict(account, "password"));
        // Account and flag are both set before the trigger fires, so whatever the transition
        // starts already finds them.
        m_forceConnect = true;
        m_sm.Fire(Trigger.AccountSelected);
    }
}
