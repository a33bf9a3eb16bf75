using System.Collections.Specialized;
using System.Text.Json;

namespace Quarnel.Realm;

/// <summary>Lets players in: an address with their account and key, answered by a few lines of JSON.</summary>
sealed class LoginDesk(Records records, Accounts accounts, TimeProvider time)
{
    /// <summary>Until its key is used, a device's number opens its account: a short one could be guessed.</summary>
    const int SHORTEST_GUID = 16;

    const string GROUP = "quarnel", GROUP_ID = "0";

    readonly Sessions m_sessions = new(records);

    public string Answer(NameValueCollection query) => JsonSerializer.Serialize(records.Change(() =>
        query["username"] is { Length: > 0 } account ? Enter(new(account, query["key"] ?? ""), query["snsid"] ?? "") : Register(query["guid"] ?? "")));

    /// <summary>For whoever has no key with which he could log in and ask for it. Without a town behind the code, the reply names none.</summary>
    public string Recover(string code) => JsonSerializer.Serialize(records.Change(() =>
        AccountCodes.Recover(records, code, time.GetUtcNow()) is { } found ? new() { ["uid"] = found.Account, ["password"] = found.Key } : new Dictionary<string, string>()));

    /// <summary>The one world there is, and for who proves himself, his player in it.</summary>
    public string TellGroups(NameValueCollection query) => JsonSerializer.Serialize(records.Change(() =>
    {
        var player = accounts.Find(new(query["username"] ?? "", query["key"] ?? ""));
        var data = player is { } known ? new Shelf(records, known).Thing<MsgPlayerDataRsp>() : null;
        return new
        {
            groups = new[] { new { key = GROUP, id = GROUP_ID, name = "Quarnel", tag = "" } },
            playerGroups = data is null ? [] : new[] { new { key = GROUP, id = GROUP_ID, data.name, data.level } },
        };
    }));

    Dictionary<string, string> Enter(AccountKey key, string computer)
    {
        if (accounts.Enter(key) is not { } player) return new(TurnAway("The realm does not know this computer's key.")) { ["unknown"] = "key" };
        var reply = Welcome(player);
        reply["googleSnsId"] = SignIns.Named(records, player, computer);
        return reply;
    }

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
