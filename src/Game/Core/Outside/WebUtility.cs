namespace Quarnel;

public static class WebUtility
{
    /// <summary>Shows a page in the player's browser. Answers whether it could.</summary>
    /// <param name="url">A relative one, as in the design sheets, is a page of the realm.</param>
    public static bool LoadURL(string url) => App.OpenPage(IsWhole(url) ? url : OfRealm(url));

    static bool IsWhole(string url) => url == "" || Uri.TryCreate(url, UriKind.Absolute, out _);

    static string OfRealm(string url) =>
        Uri.TryCreate(QNetworkClient.Instance?.ServerAddr, UriKind.Absolute, out var game) && Uri.TryCreate(game, "../" + url, out var page) ? page.AbsoluteUri : url;
}
