namespace Quarnel;

public static class WebUtility
{
    /// <summary>Shows a page in the player's browser, or tells him its address. Answers whether it could.</summary>
    /// <param name="url">A relative one, as in the design sheets, is a page of the realm.</param>
    /// <param name="tells">Otherwise the caller finds words of his own.</param>
    public static bool LoadURL(string url, bool tells = true)
    {
        var page = IsWhole(url) ? url : OfRealm(url);
        var isOpen = App.OpenPage(page);
        if (!isOpen && tells) TellAddress(page);
        return isOpen;
    }

    public static void TellAddress(string page) =>
        GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("NO_BROWSER_TEXT"), page), UIUtility.GetLocal("NO_BROWSER_TITLE"));

    static bool IsWhole(string url) => url == "" || Uri.TryCreate(url, UriKind.Absolute, out _);

    static string OfRealm(string url) =>
        Uri.TryCreate(QNetworkClient.Instance?.ServerAddr, UriKind.Absolute, out var game) && Uri.TryCreate(game, "../" + url, out var page) ? page.AbsoluteUri : url;
}
