/*
 * Prepares the addresses of the asset servers and settles which game server to use. ChooseServer
 * starts either the locator or the selection dialog and waits until the flag of that way is
 * cleared by its callback. OnServerStatusCheckPass sets a third flag, which StartGameManagers
 * waits for later.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    const string PLATFORM_FOLDER = CommonDef.PLATFORM + "/";

    bool m_locatingServer, m_selectingServer, m_serverStatusIsOkay;

    /// <summary>Base addresses, as the configuration has them.</summary>
    public string[] AssetServers { get; set; } = [];

    /// <summary>The one that the bundles come from; null while there are no bundles.</summary>
    public string? SelectedAssetServer =>
        ResourceMgr.Instance is null ? null : AssetServers.ElementAtOrDefault(ResourceMgr.AssetUrlIndex) ?? AssetServers.FirstOrDefault();

    public void OnServerStatusCheckPass(bool isReconnectted) => m_serverStatusIsOkay = true;

    void GetAssetAddresses(out string[] assetVersionAddresses, out string[] assetAddresses)
    {
        assetAddresses = [.. AssetServers.Select(AddPlatform)];
        var versionServers = SplitAddresses(Configuration["AssetVersionServer"]);
        if (Configuration["AssetVersionServer"] == "") Log.Info("AssetVersionServer not set, use AssetServer as fallback.");
        else if (versionServers.Length != AssetServers.Length)
            Log.Warn($"AssetVersionServer(count={versionServers.Length}) does not match AssetServer(count={AssetServers.Length}), use AssetServer as fallback.");
        // The two lists are matched by index, so their lengths must agree. With two asset servers
        // and one version server, the asset addresses serve for both.
        assetVersionAddresses = versionServers.Length == AssetServers.Length ? [.. versionServers.Select(AddPlatform)] : [.. assetAddresses];
    }

    static string[] SplitAddresses(string addresses) => addresses.Split([',', ';'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The folder is simply appended, so a configured address must end in a slash.
    /// </summary>
    static string AddPlatform(string address) => address.Trim() + PLATFORM_FOLDER;

    IEnumerator<Wait> ChooseServer()
    {
        if (Configuration.GetBool("ServerLocatorEnabled", false)) StartServerLocator();
        else
        {
            // Set before the call, so that a dialog which answers at once can still clear it; the
            // other order would leave ChooseServer waiting for good.
            m_selectingServer = true;
            GameDialogSelectServer.CheckToShow(OnServerSelected);
        }
        while (m_locatingServer || m_selectingServer) yield return Wait.Frame;
    }

    void OnServerSelected() => m_selectingServer = false;

    void StartServerLocator()
    {
        m_locatingServer = true;
        ServerLocator.Locate(ResourceMgr.AssetBaseUrl ?? "", BundleVersion, Configuration.GetInt("ServerLocatorTryCount", 3),
            Configuration.GetFloat("ServerLocatorRetryWait", 1), Configuration.GetFloat("ServerLocatorTimeout", 10), OnServerLocated);
    }

    void OnServerLocated(string? error, string url, string? gameAddr, string? chatAddr, bool isDefault)
    {
        if (!string.IsNullOrEmpty(error))
        {
            Log.Error($"Failed to locate server: \"{error}\".");
            GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("STARTUP/LOCATE_SERVER_FAILED_MSG"), url, error),
                UIUtility.GetLocal("STARTUP/LOCATE_SERVER_FAILED_TITLE"), UIUtility.GetLocal("STARTUP/LOCATE_SERVER_FAILED_CONFIRM"),
                OnServerLocateFailedDialogConfirmed, false);
            // m_locatingServer stays true, so the start goes on waiting. Confirming the message
            // begins the search anew, as often as it fails.
            return;
        }
        // A reply may lack either address; the one in use then stays.
        if (!string.IsNullOrEmpty(gameAddr))
        {
            QNetworkClient.Instance?.SetServerAddress(gameAddr);
            Log.Info($"Game address set to: {gameAddr}");
        }
        if (!string.IsNullOrEmpty(chatAddr))
        {
            ChatMgr.ChatServer = chatAddr;
            Log.Info($"Chat address set to: {chatAddr}");
        }
        m_locatingServer = false;
    }

    void OnServerLocateFailedDialogConfirmed() => StartServerLocator();
}
