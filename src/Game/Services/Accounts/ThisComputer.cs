using System.Security.Cryptography;
using System.Text;

namespace Quarnel;

/// <summary>
/// The sign-in of a desktop, where no company vouches for the player: a secret that lies in this computer's vault. It is signed in for one account, and only until
/// the next restart, so that each login has the town bound and hears of the others.
/// </summary>
sealed class ThisComputer : IGooglePlayGames
{
    internal const string SECRET = "ThisComputer_Secret";

    const string FEATS = "ThisComputer_Feats", SIGNED_OUT = "ThisComputer_SignedOut";
    const double COMPLETED = 100;

    sealed class Shared { public string Account = ""; }

    static Shared S => World.State<Shared>();

    public bool IsSupported => true;
    public bool IsAuthenticated => S.Account != "" && S.Account == QAccount.AccountId;
    public string UserId => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Secret)));
    public string UserName => UIUtility.GetLocal("SETTINGS/GOOGLEPLAY");

    /// <summary>Another realm is told another one. What can't be opened is another computer's, to which the data folder may go back.</summary>
    static string Secret
    {
        get
        {
            var name = LocalAccount.Here(SECRET);
            for (var number = 2; Vault.Sealed(name) != ""; number++)
            {
                if (Vault.Text(name) is { Length: > 0 } known) return known;
                name = LocalAccount.Here($"{SECRET}{number}");
            }
            Vault.Agree(name, RandomNumberGenerator.GetHexString(32, lowercase: true));
            Settings.Save();
            return Vault.Text(name);
        }
    }

    public void Activate(bool debugLog) { }

    /// <summary>Before there is an account, nothing can be bound to it. Whoever has disconnected this computer connects it again by himself, also from a new town.</summary>
    public void Authenticate(bool silent, Action<bool, string> done) => Later(() =>
    {
        var (account, signedOut) = (QAccount.AccountId ?? "", LocalAccount.Here(SIGNED_OUT));
        if (account == "") done(false, "canceled: no account yet");
        else if (silent && Settings.Int(signedOut) > 0) done(false, "canceled: disconnected by the player");
        else
        {
            Settings.Delete(signedOut);
            Settings.Save();
            S.Account = account;
            done(true, "");
        }
    });

    public void GetServerAuthCode(Action<string> done) => Later(() => done(Secret));

    public void SignOut()
    {
        S.Account = "";
        Settings.Set(LocalAccount.Here(SIGNED_OUT), 1);
        Settings.Save();
    }

    public void ShowAchievements()
    {
        var done = ReadFeats();
        var lines = SocialServices.ACHIEVEMENTS.Select(feat =>
            UIUtility.Format(UIUtility.GetLocal(done.Contains(feat.Id) ? "SETTINGS/FEAT_DONE" : "SETTINGS/FEAT_OPEN"), feat.Heroes));
        GameUI.MessageBoxTop(string.Join('\n', lines), UIUtility.GetLocal("SETTINGS/FEATS"));
    }

    public void ReportAchievement(string id, double progress, Action<bool> done) => Later(() =>
    {
        var feats = ReadFeats();
        if (progress >= COMPLETED && !feats.Contains(id)) Settings.Set(LocalAccount.Here(FEATS), string.Join(';', [.. feats, id]));
        done(true);
    });

    public void LoadAchievements(Action<IReadOnlyList<Achievement>?> done) => Later(() =>
    {
        var feats = ReadFeats();
        done([.. SocialServices.ACHIEVEMENTS.Select(feat => new Achievement(feat.Id, feats.Contains(feat.Id)))]);
    });

    static string[] ReadFeats() => Settings.Text(LocalAccount.Here(FEATS)).Split(';', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Callers count on an answer after their call, as from a service outside.</summary>
    static void Later(InvokerFunc answer) => Invoker.Instance.Invoke(answer, 0);
}
