/*
 * Asks a translation server for a text in the device's language and hands the outcome to a
 * callback. Trans looks up the language code, creates the one shared component when there is none
 * and passes the text to Translate, which answers from the cache or starts the coroutine Ask. Ask
 * waits for the HTTP request frame by frame, reads the JSON reply, calls back and then caches a
 * single translation. A cached text is answered before Trans returns, so callers must be ready for
 * both.
 */
namespace Quarnel;

/// <summary>Has texts translated into the device's language, and remembers the latest.</summary>
public sealed class GoogleTranslationHelper : Component
{
    const int TRANS_BUFF_MAX_LENGTH = 100, FULL_TURN = 360, TURN_STEP = 45;
    const float PATIENCE = 5, TURN_STEP_SECONDS = 0.1f;

    sealed class Shared { public GoogleTranslationHelper? s_instance; }

    readonly Dictionary<string, string> translationBuff = [];

    /// <summary>Turns the button that has asked once round.</summary>
    public static IEnumerator<Wait> Turn(Node button)
    {
        // Both ends are included: nine steps from 0 to -360 degrees, about 0.9 seconds in all, and
        // the last leaves the button upright.
        for (var angle = 0; angle <= FULL_TURN; angle += TURN_STEP)
        {
            button.LocalAngles = new(0, 0, -angle);
            yield return Wait.Seconds(TURN_STEP_SECONDS);
        }
    }

    /// <param name="callback">Gets null if there is no translation, or none that says it in other words.</param>
    public static void Trans(string source, Action<List<string>?> callback)
    {
        var language = Device.Language;
        // The map can hold an empty code for a language, which counts as no target, just like
        // null.
        if (GoogleLanguageMap.Get(language) is not { Length: > 0 } target)
        {
            Log.Warn("target not found " + language);
            callback(null);
            return;
        }
        var s = World.State<Shared>();
        if (s.s_instance == null) s.s_instance = Node.Kept("GoogleTranslationHelper").Add<GoogleTranslationHelper>();
        // A lone translation equal to the source becomes null here, after the cache, so asking for
        // such a text again needs no new request.
        s.s_instance.Translate(source, target, texts => callback(texts is [var only] && only == source ? null : texts));
    }

    void Translate(string source, string target, Action<List<string>?> callback)
    {
        // An empty translation in the cache counts as a miss and is asked for again.
        if (translationBuff.GetValueOrDefault(source + target) is { Length: > 0 } known)
        {
            callback([known]);
            return;
        }
        // Tested only on a miss: 100 entries stay, 101 are all dropped together.
        if (translationBuff.Count > TRANS_BUFF_MAX_LENGTH) translationBuff.Clear();
        if (source == "")
        {
            Log.Warn("[GoogleTranslationHelper] source should not be null!");
            callback(null);
        }
        else Run(Ask(source, target, callback));
    }

    IEnumerator<Wait> Ask(string source, string target, Action<List<string>?> callback)
    {
        var config = GameCore.Configuration;
        var secrets = new Secrets();
        var key = config.Get("GoogleTransAPIKey", "");
        // The key is part of the request's address, which an error text might repeat, so the
        // warning below goes through Hide.
        secrets.Keep(key);
        var server = config.Get("TranslationServer", "").TrimEnd('/');
        // Both key and text are escaped, or a & in the text would end the q parameter early. The
        // using also disposes of the request when the wait is given up.
        using var request = HttpCall.Get($"{server}/language/translate/v2?format=text&key={Uri.EscapeDataString(key)}&target={target}&q={Uri.EscapeDataString(source)}");
        var start = QUtility.realtimeSinceStartup;
        while (!request.Done)
        {
            if (QUtility.realtimeSinceStartup - start >= PATIENCE)
            {
                Log.Warn("[GoogleTranslationHelper] request google trans time out!");
                callback(null);
                yield break;
            }
            yield return Wait.Frame;
        }
        if (request.Error != "")
        {
            Log.Warn(secrets.Hide($"Error happen when use google translate {request.Error}, total response is {request.Text}"));
            callback(null);
            yield break;
        }
        var translations = ReadReply(request.Text);
        // A reply that can't be read arrives here as null and is passed on, but not cached.
        callback(translations);
        // TryAdd, because two requests for the same text may run at once; the later one then
        // changes nothing instead of throwing.
        if (translations is [var only]) translationBuff.TryAdd(source + target, only);
    }

    /// <summary>Null for a reply without translations.</summary>
    static List<string>? ReadReply(string reply)
    {
        try
        {
            // Each level is checked for its type, so a reply of another shape gives null. An empty
            // list of translations gives an empty list, not null.
            if (Json.Read(reply) is not IReadOnlyDictionary<string, object?> root || root.GetValueOrDefault("data") is not IReadOnlyDictionary<string, object?> data
                || data.GetValueOrDefault("translations") is not IEnumerable<object?> entries) return null;
            return [.. entries.OfType<IReadOnlyDictionary<string, object?>>().Select(static entry => PlayerText.Clean(entry.GetValueOrDefault("translatedText") as string ?? "", keepsLines: true))];
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
