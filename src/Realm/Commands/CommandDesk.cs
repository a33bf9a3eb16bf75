using System.Net;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Carries out a developer's commands: an address with a word, the player's own id and perhaps a value.</summary>
sealed class CommandDesk(Records records, GameExchange game, bool isOpen)
{
    /// <summary>Any page in a browser can ask an address of this machine, but none can add this to its request.</summary>
    const string SESSION = "Session";
    const string OWNER = "id=";

    readonly Sessions m_sessions = new(records);

    public string Answer(string word, string parameter, IReadOnlyDictionary<string, string> headers)
    {
        if (!isOpen) return Page("error: commands are off");
        var (owner, value) = parameter.Split('/', 2) is [var id, var rest] ? (id, rest) : (parameter, "");
        if (!owner.StartsWith(OWNER, StringComparison.OrdinalIgnoreCase)) return Page($"error: {word} needs id=PLAYER, and perhaps a value behind a slash");
        var player = owner[OWNER.Length..];
        var secret = headers.FirstOrDefault(static header => header.Key.Equals(SESSION, StringComparison.OrdinalIgnoreCase)).Value ?? "";
        if (records.Change(() => m_sessions.Find(secret, player)) is not { } session) return Page($"error: no session of player {player}");
        if (!CommandWords.ALL.TryGetValue(word, out var command)) return Page($"error: unknown command {word}");
        try
        {
            var result = "";
            game.Change(session.Player, turn => result = command(turn, value.Trim()));
            Log.Info($"Player {player} commands: {word} {value}");
            return Page(result);
        }
        catch (Exception e) when (e is Refusal or CommandFault) { return Page($"error: {e.Message}"); }
    }

    /// <summary>The console takes a page for a failure exactly when it speaks of an error.</summary>
    static string Page(string text) => $"<html><body>{WebUtility.HtmlEncode(text)}</body></html>";
}

/// <summary>Why a command can't be carried out, in words for whoever typed it.</summary>
sealed class CommandFault(string why) : Exception(why);
