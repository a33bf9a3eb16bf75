namespace Quarnel;

/// <summary>Offers the ways to sign in that the account's provider knows. Whoever opens it closes it.</summary>
public sealed class GameDialogLogin : Component, IGameDialog
{
    public Grid? grid;
    public Button? buttonExpress, buttonFacebook, buttonWechat, buttonGameCenter, buttonGooglePlus;

    public bool OnOpen(object? passby) => false;
    public bool OnClose() => false;

    protected override void OnFirstFrame()
    {
        var supported = QAccount.SupportedAccountTypes ?? [];
        Offer(buttonExpress, QAccount.Type.Express);
        Offer(buttonFacebook, QAccount.Type.Facebook);
        Offer(buttonGooglePlus, QAccount.Type.GooglePlay);
        Offer(buttonGameCenter, QAccount.Type.GameCenter);
        Offer(buttonWechat, QAccount.Type.Wechat);
        grid?.Reposition();
        if (supported is [var only]) QAccount.Login(only);

        void Offer(Button? button, QAccount.Type kind)
        {
            button?.Node.Active = supported.Contains(kind);
            button?.OnClick.Add(() => QAccount.Login(kind));
        }
    }
}
