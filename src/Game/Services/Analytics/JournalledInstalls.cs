namespace Quarnel;

/// <summary>The service that knows where players come from.</summary>
public interface IInstallTracker
{
    void Start(string key, bool isDebug, string appId);
    void SetCustomer(string id);
    void Track(string eventName, Dictionary<string, string> values);
    /// <summary>Answers the device's advertising identifier, whether it may be used, and an error.</summary>
    void AskAdvertisingId(Action<string, bool, string> done);
}

/// <summary>On a desktop it is a journal among the player's own files, which goes nowhere.</summary>
sealed class JournalledInstalls : IInstallTracker
{
    const string JOURNAL = "journal.txt";

    public void Start(string key, bool isDebug, string appId) => Write("start", appId);

    public void SetCustomer(string id) => Write("player", id);

    public void Track(string eventName, Dictionary<string, string> values) => Write(eventName, Json.Write(values));

    /// <summary>A desktop has none.</summary>
    public void AskAdvertisingId(Action<string, bool, string> done) { }

    static void Write(string what, string details) => Files.AppendLine(JOURNAL, $"{Clock.Date:yyyy-MM-dd HH:mm:ss} {what} {details}");
}
