/*
 * Gives an account without any real sign-in, so Login and Logout merely agree. The constructor
 * settles the name and the service name once, from the configuration or from a developer's
 * settings, while the key is read from the vault whenever it is asked for.
 */
using static Quarnel.QAccount;

namespace Quarnel;

/// <summary>Logs in at once with the name that the configuration gives, or with a developer's own.</summary>
public sealed class StandaloneAccountServiceProvider : ServiceProvider
{
    const string k_customUserName = "Custom User Name", k_customUserOption = "Custom User Option";
    const string k_customSessionKey = "Custom Session Key", k_customSessionKeyOption = "Custom Session Key Option";

    /// <summary>
    /// "editor" stays unless both a custom name and a custom key are switched on.
    /// </summary>
    readonly string m_accountId, m_service = "editor";

    public StandaloneAccountServiceProvider()
    {
        m_accountId = GameCore.Configuration["UserName"];
        // A custom key counts only together with a custom name; alone it changes nothing.
        if (!HasCustomUserName) return;
        m_accountId = Settings.Text(k_customUserName);
        if (HasCustomKey) m_service = "quarnel";
        Log.Info($"Custom Server Setting - User Name: {m_accountId}{(HasCustomKey ? " (quarnel)" : "")}");
    }

    /// <summary>
    /// The option must be 1 or more and a name must be stored; either alone leaves the configured
    /// name.
    /// </summary>
    public static bool HasCustomUserName => Settings.Int(k_customUserOption) >= 1 && Settings.Has(k_customUserName);
    public static bool HasCustomKey => Settings.Int(k_customSessionKeyOption) >= 1 && Vault.Has(k_customSessionKey);

    public override string ServiceName => m_service;
    public override List<QAccount.Type> SupportedAccountTypes => [QAccount.Type.Express, QAccount.Type.GooglePlay];
    public override bool IsReady => true;
    public override QAccount.Type AccountType => QAccount.Type.Express;
    public override string AccountId => m_accountId;
    public override string AccountKey => HasCustomUserName && HasCustomKey ? Vault.Text(k_customSessionKey) : "";

    public override bool Login(QAccount.Type accountType) => true;
    public override bool Logout() => true;
}
