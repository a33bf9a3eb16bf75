/*
 * Shows a button for each account type that QAccount supports, and passes the type of the clicked
 * one to QAccount.Login. All of it is set up in OnFirstFrame, and OnOpen does nothing but return
 * false.
 */
namespace Quarnel;

/// <summary>Offers the ways to sign in that the account's provider knows. Whoever opens it closes it.</summary>
public sealed class GameDialogLogin : Component, IGameDialog
{
    public Grid? grid;
    public Button? buttonExpress, buttonFacebook, buttonWechat, buttonGameCenter, buttonGooglePlus;

    public bool OnOpen(object? passby) => false;

    protected override void OnFirstFrame()
    {
        // Null counts as no types at all, which hides all five buttons.
        var supported = QAccount.SupportedAccountTypes ?? [];
        Offer(buttonExpress, QAccount.Type.Express, HandleOnButtonExpressClick);
        Offer(buttonFacebook, QAccount.Type.Facebook, HandleOnButtonFacebookClick);
        Offer(buttonGooglePlus, QAccount.Type.GooglePlay, HandleOnButtonGooglePlusClick);
        Offer(buttonGameCenter, QAccount.Type.GameCenter, HandleOnButtonGameCenterClick);
        Offer(buttonWechat, QAccount.Type.Wechat, HandleOnButtonWechatClick);
        // Comes after the offers, so that the grid is laid out with the final set of active
        // buttons.
        grid?.Reposition();
        // With a single supported type there is nothing to choose, so the login starts without a
        // click; with two or more it waits for one.
        if (supported is [var only]) QAccount.Login(only);

        void Offer(Button? button, QAccount.Type kind, Action click)
        {
            button?.Node.Active = supported.Contains(kind);
            button?.OnClick.Add(click);
        }
    }

    static void HandleOnButtonExpressClick() => QAccount.Login(QAccount.Type.Express);
    static void HandleOnButtonFacebookClick() => QAccount.Login(QAccount.Type.Facebook);
    static void HandleOnButtonGooglePlusClick() => QAccount.Login(QAccount.Type.GooglePlay);
    static void HandleOnButtonGameCenterClick() => QAccount.Login(QAccount.Type.GameCenter);
    static void HandleOnButtonWechatClick() => QAccount.Login(QAccount.Type.Wechat);
}
