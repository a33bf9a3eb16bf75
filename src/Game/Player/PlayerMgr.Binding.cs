/*
 * Lets a logged-in player tie his account to an outside service. The Get...ConnectCallback methods
 * return the matching Bind method, or null while nobody is logged in, and the Bind methods all
 * lead to BindAccount. Google takes a detour if somebody is already authenticated there: a
 * coroutine signs him out first and binds afterwards.
 */
using static Quarnel.QAccount;

namespace Quarnel;

public sealed partial class PlayerMgr
{
    public Action<BindAccountResultHandler>? GetGooglePlusConnectCallback() => IsLogin ? BindAccountToGooglePlus : null;

    public Action<BindAccountResultHandler>? GetFacebookConnectCallback() => IsLogin ? BindAccountToFacebook : null;

    public Action<BindAccountResultHandler>? GetAmazonConnectCallback() => IsLogin ? BindAccountToAmazon : null;

    /// <summary>Whoever plays with that account already gets its name instead.</summary>
    public Action<BindAccountResultHandler>? GetGameCenterConnectCallback(ref string? snsName, ref string? snsId)
    {
        if (!IsLogin) return null;
        // For any other account type the two ref arguments stay as the caller passed them; they
        // are filled only when null is returned for an account already on Game Center.
        if (AccountType != QAccount.Type.GameCenter) return BindAccountToGameCenter;
        (snsName, snsId) = (SnsName, SnsId);
        return null;
    }

    public void BindAccountToFacebook(BindAccountResultHandler? handler) => BindAccount(QAccount.Type.Facebook, handler, false);

    public void BindAccountToAmazon(BindAccountResultHandler? handler) => BindAccount(QAccount.Type.Amazon, handler, false);

    public void BindAccountToGameCenter(BindAccountResultHandler? handler) => BindAccount(QAccount.Type.GameCenter, handler, false);

    /// <summary>Lets the player choose another account of his.</summary>
    public void BindAccountToGooglePlus(BindAccountResultHandler? handler)
    {
        if (IsAuthenticated()) Run(SignOutThenBindAccountGoogle(QAccount.Type.GooglePlay, handler));
        else BindAccount(QAccount.Type.GooglePlay, handler, false);
    }

    static IEnumerator<Wait> SignOutThenBindAccountGoogle(QAccount.Type accountType, BindAccountResultHandler? handler)
    {
        SignOut(QAccount.Type.GooglePlay);
        // Puts the end of the frame between signing out and binding, so the two do not run in the
        // same step.
        yield return Wait.FrameEnd;
        BindAccount(accountType, handler, false);
    }
}
