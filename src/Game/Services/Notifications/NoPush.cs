namespace Quarnel;

/// <summary>Nobody sends notices to a desktop. What the game tells the service is kept here, and delivers nothing.</summary>
sealed class NoPush : IPush
{
    const string USER = "desktop";

    readonly Dictionary<string, string> m_tags = [];

    public event Action<string, string>? onRegistered;
    public event Action<string>? onLaunched { add { } remove { } }
    public event Action<string>? onReceived { add { } remove { } }
    public event Action<string>? onPermission { add { } remove { } }
    public event Action<string, string, bool>? onSubscription { add { } remove { } }

    public string UserId => USER;
    public bool IsSubscribed => false;
    public IPush.Display InFocusDisplay { set { } }
    public IReadOnlyDictionary<string, string> Tags => m_tags;

    public void Register() => onRegistered?.Invoke("", "no push service");

    public void SendTags(Dictionary<string, string> tags)
    {
        foreach (var (name, value) in tags) m_tags[name] = value;
    }

    public void DeleteTags(List<string> tags)
    {
        foreach (var name in tags) m_tags.Remove(name);
    }
}
