namespace Quarnel;

/// <summary>A word to a player who is not looking at the game.</summary>
public sealed record Notice(string BarText, string Title, string Body, DateTimeOffset Due);

/// <summary>The device's own notices, which come without any server.</summary>
public interface INotices
{
    /// <summary>A bit for each kind that the player allows.</summary>
    int EnabledTypes { get; }

    /// <summary>With the notice that has brought the player back.</summary>
    event Action<Notice?>? onLaunch;

    void Register(int types);
    /// <summary>Answers the notice's number, or nothing if it can't be sent.</summary>
    string Schedule(Notice notice);
    void CancelAll();
    void ClearShown();
}

/// <summary>Sends notices to this device from outside.</summary>
public interface IPush
{
    enum Display { None, InAppAlert, Notification }

    string UserId { get; }
    bool IsSubscribed { get; }
    Display InFocusDisplay { set; }

    event Action<string, string>? onRegistered;
    event Action<string>? onLaunched;
    event Action<string>? onReceived;
    event Action<string>? onPermission;
    /// <summary>The token, the user's number, and whether he gets anything.</summary>
    event Action<string, string, bool>? onSubscription;

    void Register();
    void SendTags(Dictionary<string, string> tags);
    void DeleteTags(List<string> tags);
}
