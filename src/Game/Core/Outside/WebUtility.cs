namespace Quarnel;

public static class WebUtility
{
    /// <summary>Shows a page in the player's browser.</summary>
    public static bool LoadURL(string url)
    {
        App.OpenPage(url);
        return true;
    }
}
