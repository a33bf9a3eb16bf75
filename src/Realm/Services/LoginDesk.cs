using System.Collections.Specialized;
using System.Text.Json;

namespace Quarnel.Realm;

/// <summary>Lets players in: an address with their account and key, answered by a few lines of JSON.</summary>
sealed class LoginDesk(Records records, Accounts accounts, TimeProvider time)
{
    /// <summary>Until its key is used, a device's number opens its account: a short one could be guessed.</summary>
    const int SHORTEST_GUID = 16;

    readonly Sessions m_sessions = new(records);

    public string Answer(NameValueCollection query) => JsonSerializer.Serialize(records.Change(() =>
        query["username"] is { Length: > 0 } account ? Enter(new(account, query["key"] ?? "")) : Register(query["guid"] ?? "")));

    Dictionary<string, string> Enter(AccountKey key) =>
        accounts.Enter(key) is { } player ? Welcome(player) : TurnAway("The realm does not know this computer's key.");

    Dictionary<string, string> Register(string guid)
    {
        if (guid.Length < SHORTEST_GUID) return TurnAway("The login names nobody.");
        var key = accounts.Register(guid);
        var reply = Welcome(long.Parse(key.Account));
        reply["uid"] = key.Account;
        reply["password"] = key.Key;
        return reply;
    }

    Dictionary<string, string> Welcome(long player) => new()
    {
        ["result"] = "success",
        ["id"] = player.ToString(),
        ["session"] = m_sessions.Begin(player, time.GetUtcNow()),
        ["session_key"] = "",
        ["version"] = "",
    };

    /// <summary>The client shows these words.</summary>
    static Dictionary<string, string> TurnAway(string why) => new() { ["result"] = why };
}
