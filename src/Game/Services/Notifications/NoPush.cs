/*
 * Stands in for a push service on a machine that has none. Register answers through onRegistered
 * with an empty token and a reason, and tags are dropped. The other events take handlers without
 * keeping them, since nothing here raises them.
 */
namespace Quarnel;

/// <summary>Nobody sends notices to a desktop.</summary>
sealed class NoPush : IPush
{
    const string USER = "desktop";

    public event Action<string, string>? onRegistered;
    public event Action<string>? onLaunched { add { } remove { } }
    public event Action<string>? onReceived { add { } remove { } }
    public event Action<string>? onPermission { add { } remove { } }
    public event Action<string, string, bool>? onSubscription { add { } remove { } }

    /// <summary>
    /// Fixed, so NotificationMgr saves the same id each time registration is answered.
    /// </summary>
    public string UserId => USER;
    public bool IsSubscribed => false;
    public IPush.Display InFocusDisplay { set { } }

    /// <summary>
    /// Raised before this call returns, so a handler attached afterwards misses the answer.
    /// </summary>
    public void Register() => onRegistered?.Invoke("", "no push service");

    public void SendTags(Dictionary<string, string> tags) { }

    public void DeleteTags(List<string> tags) { }
}
