/*
 * Lets the player in without contacting a server. RequestLogin hands LetIn to Call, and LetIn sets
 * UserId and raises onLogin, after which IsLogin is true. Setting an address or asking the server
 * only leaves a note with Unbuilt. OnCreated puts the client into the world's shared state, where
 * Instance finds it.
 */
namespace Quarnel;

public sealed partial class QNetworkClient : Component
{
    public enum Error { None, Redirect, Timeout, Network, Server, Ban, Conflict, Unknown = 99 }

    sealed class Shared { public QNetworkClient? Instance; }

    public static QNetworkClient? Instance => World.State<Shared>().Instance.OrNone();

    public event Action<Error, string, string>? onLogin;
    public event Action<MessageId, string>? onError;

    public string UserId { get; private set; } = "";
    public string SessionId => UserId;
    public string ServerAddr => "";
    public bool ServerGroupEnable => false;
    public bool CanProcessResponse { get; set; }

    public static void Init(bool traceServiceEnabled, bool acceptRedirect, float manualTimeout, int maxRetryCount, float maxRetryTimeout, float minRetryWindow,
        float retryWindowWait, bool errorRetryPrompt, int invalidIndexRetryMax, float networkRequestInterval, bool compression, bool decompression,
        int compressionThreshold) => Unbuilt.Note("QNetworkClient.Init");

    public static void Reset() { }

    public bool IsLogin() => UserId != "";

    public void SetServerAddress(string addr) => Unbuilt.Note("QNetworkClient.SetServerAddress");

    public void RequestLogin(string id, string key, string? group, string service, string authProvider, string authData, bool forceConnect)
    {
        Unbuilt.Note("QNetworkClient.RequestLogin");
        // None of the login arguments is read, so the outcome is the same for any id or key.
        Call(nameof(LetIn), 0.1f);
    }

    public void RequestServer(MessageId messageId, MessageBody? body) => Unbuilt.Note("QNetworkClient.RequestServer");

    protected override void OnCreated() => World.State<Shared>().Instance = this;

    void LetIn()
    {
        // Set before the event, so that its listeners already find IsLogin true.
        UserId = "player";
        onLogin?.Invoke(Error.None, "", "");
    }

    /// <summary>
    /// No request is involved, so MSG_CLIENT_ERROR fills the place of its id.
    /// </summary>
    void Fail(string error) => onError?.Invoke(MessageId.MSG_CLIENT_ERROR, error);
}
