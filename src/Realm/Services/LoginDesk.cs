using System.Collections.Specialized;
using System.Text.Json;

namespace Quarnel.Realm;

/// <summary>Lets players in: an address with their name and password, answered by a few lines of JSON.</summary>
sealed class LoginDesk(Records records, Random dice, TimeProvider time)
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
            Welcome(new Turn(records, number, time.GetUtcNow(), dice), name);
            var session = m_sessions.Begin(number, time.GetUtcNow());
            return Json(("result", "success"), ("id", number.ToString()), ("session", session), ("session_key", ""), ("version", ""));
        });
    }

    static void Welcome(Turn turn, string name)
    {
        if (turn.Player.Data.level > 0) return;
        StartKit.Give(turn.Player, name);
        turn.Save();
    }

    static string Json(params (string Name, string Value)[] pairs) => JsonSerializer.Serialize(pairs.ToDictionary(pair => pair.Name, pair => pair.Value));
}
