namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>Where the support pages log a player in: beside the game server. Worked out once.</summary>
    public static string ZendeskAddr
    {
        get
        {
            if (S.m_zendeskAddr == "") S.m_zendeskAddr = FindZendeskAddr(QNetworkClient.Instance?.ServerAddr ?? "");
            return S.m_zendeskAddr;
        }
    }

    /// <summary>Opens the community's pages with the player logged in there.</summary>
    public static void OpenCommunity(string? returnToUrl)
    {
        if (QNetworkClient.Instance is not { UserId: { Length: > 0 } userId, SessionId: { Length: > 0 } sessionId })
        {
            Log.Error("OpenCommunity Error!");
            return;
        }
        if (string.IsNullOrEmpty(returnToUrl)) returnToUrl = Configuration["CommunityUrl"];
        Log.Info($"OpenCommunity: {ZendeskAddr}");
        var login = $"{ZendeskAddr}?sessionid={Uri.EscapeDataString(sessionId)}&userid={userId}&returnTo={returnToUrl}";
        if (WebUtility.LoadURL(login, tells: false)) return;
        WebUtility.TellAddress(returnToUrl == "" ? ZendeskAddr : returnToUrl);      // whoever reads the other one over his shoulder is logged in as him
    }

    public static void OpenHeroTopic(HeroDef? def) =>
        OpenCommunity(def is null ? "" : $"{Configuration["CommunityUrl"]}hc/en-us/community/topics/{def.ZendeskTopic}");

    static string FindZendeskAddr(string server)
    {
        var end = server.LastIndexOf("game", StringComparison.Ordinal);
        if (end >= 0) return server[..end] + "zendesk/login";
        Log.Error($"ZendeskAddr Error:{server}");
        return server;
    }
}
