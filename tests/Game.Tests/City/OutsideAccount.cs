/*
 * Plays an account service whose binding finishes only when the test wants it to: BindAccount
 * keeps the callback, and Grant later marks the account as bound and calls it. Logins records the
 * login calls for the test to read.
 */
namespace Quarnel.Tests;

/// <summary>A provider of accounts that binds when the test says so.</summary>
sealed class OutsideAccount(params QAccount.Type[] known) : QAccount.ServiceProvider
{
    QAccount.BindAccountResultHandler? m_waiting;
    bool m_isBound;

    public List<QAccount.Type> Logins { get; } = [];

    public override string ServiceName => "test";
    public override List<QAccount.Type> SupportedAccountTypes => [.. known];
    public override bool IsReady => true;
    public override QAccount.Type AccountType => QAccount.Type.Express;
    public override string AccountId => "anna";
    public override string AccountKey => "";

    public override bool Login(QAccount.Type accountType)
    {
        Logins.Add(accountType);
        return true;
    }

    public override bool Logout() => true;
    public override bool IsThirdPartyConnected(QAccount.Type type) => m_isBound;
    public override void SignOut(QAccount.Type type) => m_isBound = false;
    public override bool BindAccount(QAccount.Type accountType, QAccount.BindAccountResultHandler? callback, bool choosen) => (m_waiting = callback) is not null;

    /// <summary>
    /// The assignment is also the argument, so the flag is already set when the callback runs.
    /// BindAccount must have stored a callback before, or this throws.
    /// </summary>
    public void Grant() => m_waiting!(m_isBound = true);
}
