using System.Collections.Specialized;
using System.Text.Json;

namespace Quarnel.Realm;

/// <summary>Lets players in: an address with their name and password, answered by a few lines of JSON.</summary>
sealed class LoginDesk(Records records, TimeProvider time)
{
    readonly Accounts m_accounts = new(records);
    readonly Sessions m_sessions = new(records);

    public string Answer(NameValueCollection query)
    {
        // Who has no name yet is known by the number that his program made up.
        var name = query["username"] is { Length: > 0 } given ? given : query["guid"];
        if (string.IsNullOrEmpty(name)) return Json(("result", "No name"));
        return records.Change(() =>
        {
            if (m_accounts.Enter(name, query["key"] ?? "") is not { } number) return Json(("result", "Wrong password"));
            Welcome(new Player(records, number), name);
            var session = m_sessions.Begin(number, time.GetUtcNow());
            return Json(("result", "success"), ("id", number.ToString()), ("session", session), ("session_key", ""), ("version", ""));
        });
    }

    void Welcome(Player player, string name)
    {
        if (player.Data.level > 0) return;
        StartKit.Give(player, name, time.GetUtcNow());
        player.Save();
    }

    static string Json(params (string Name, string Value)[] pairs) => JsonSerializer.Serialize(pairs.ToDictionary(pair => pair.Name, pair => pair.Value));
}
